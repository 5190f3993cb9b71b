using System.Collections;

namespace Game;

/// <summary>
/// Plays a sound and tells how loud it is right now, in as many steps from its quietest to its loudest passage as its author wants.
/// </summary>
public class LoudnessAudioControlBase : FirstStepComponent
{
    public const int CONST_sampleDataLength = 1024;
    const float Silence = 0.001f;

    public sealed class LoudnessInterval
    {
        public FrameworkEvent LoudnessReachedInterval = new();

        /// <summary>From x to y; measured.</summary>
        public Vector2 intervalLimit;
    }

    /// <summary>Seconds between two measurements.</summary>
    public float coolDown = 0.1f;

    /// <summary>The quietest first.</summary>
    public LoudnessInterval[] loudnessIntervals = [];
    public AudioClip audioClip;
    public float volume = 1;
    public bool loop,
        is3D;

    /// <summary>Where it is heard from; here, when it is empty.</summary>
    public Transform sourceParent;
    public new FrameworkEvent Started;
    public FrameworkEvent Stopped,
        SilentSound;
    public event Action OnSoundStart,
        OnSoundStop,
        OnSilentSound;

    /// <summary>Raised with the number of the interval.</summary>
    public event Action<int> OnLoudnessReachedInterval;

    /// <summary>It plays. Set by its author, it begins with the room.</summary>
    public bool isOn;

    [NotStored]
    public float minLoudness,
        maxLoudness;

    [NotStored]
    public AudioController audioController;

    [NotStored]
    public float[] clipSampleData = [];

    /// <summary>A sound may still be being made when it begins to play; it is measured as soon as it is there.</summary>
    bool isMeasured;

    protected override void FirstStep()
    {
        clipSampleData = new float[CONST_sampleDataLength];
        CalculateIntervals();
        sourceParent = sourceParent.OrNull() ?? transform;
        audioController = SoundManager.GetSoundManager()?.Allocate(audioClip, true, is3D, sourceParent);
        if (audioController == null)
            return;
        audioController.Loop = loop;
        if (isOn)
            StartSound();
    }

    // ---- playing ----

    public virtual void StartSound()
    {
        if (audioController == null || audioController.Source.clip == null)
            return;
        audioController.Play();
        Started.InvokeThen(OnSoundStart);
        StartRoutine(Listen());
        if (!loop)
            CallLater(nameof(StopSound), audioClip.length);
        isOn = true;
    }

    public virtual void StopSound()
    {
        audioController.OrNull()?.Stop();
        CancelCalls();
        StopRoutines();
        isOn = false;
        Stopped.InvokeThen(OnSoundStop);
    }

    IEnumerator Listen()
    {
        var wait = Wait.Seconds(coolDown);
        while (true)
        {
            yield return wait;
            if (isMeasured || CalculateIntervals())
                Sort(audioClip.LoudnessAt(audioController.Source.SamplePosition(), clipSampleData));
        }
    }

    // ---- intervals ----

    /// <summary>Goes once through the whole sound. False when that isn't there yet.</summary>
    bool CalculateIntervals()
    {
        isMeasured = audioClip != null && audioClip.isReady;
        if (!isMeasured)
            return false;
        (minLoudness, maxLoudness) = (100, -100);
        for (int from = 0; from + CONST_sampleDataLength <= audioClip.samples; from += CONST_sampleDataLength)
        {
            float loudness = audioClip.LoudnessAt(from, clipSampleData);
            (minLoudness, maxLoudness) = (MathF.Min(minLoudness, loudness), MathF.Max(maxLoudness, loudness));
        }
        float width = (maxLoudness - minLoudness) / loudnessIntervals.Length;
        for (int i = 0; i < loudnessIntervals.Length; i++)
            loudnessIntervals[i].intervalLimit = new(minLoudness + width * i, minLoudness + width * (i + 1));
        return true;
    }

    void Sort(float loudness)
    {
        if (loudness < Silence)
        {
            LoudnessIsZero();
            return;
        }
        for (int i = 0; i < loudnessIntervals.Length; i++)
            if (loudnessIntervals[i].intervalLimit is var limit && limit.X < loudness && loudness < limit.Y)
            {
                OnLoudnessReachedInterval.Raise(i);
                LoudnessSorted(i);
            }
    }

    protected virtual void LoudnessSorted(int index) => loudnessIntervals[index].LoudnessReachedInterval.Invoke();

    protected virtual void LoudnessIsZero() => SilentSound.InvokeThen(OnSilentSound);

    // ---- settings: all but the sound count from the next room on ----

    public void SetAudioClip(AudioClip clip)
    {
        audioClip = clip;
        if (audioController != null)
            audioController.Source.clip = clip;
        CalculateIntervals();
    }

    public AudioClip GetAudioClip() => audioClip;

    public void SetVolume(float value) => volume = value;

    public float GetVolume() => volume;

    public void SetLoop(bool value) => loop = value;

    public bool GetLoop() => loop;

    public void SetIs3D(bool value) => is3D = value;

    public bool GetIs3D() => is3D;

    public void SetSourceParent(Transform value) => sourceParent = value;

    public Transform GetSourceParent() => sourceParent;
}
