using System.Collections;

namespace Game;

/// <summary>Plays one sound, with delay, fades and 3D placement, and reports its start and its end.</summary>
public sealed class AudioController : Component
{
    const float DESTROY_GAME_OBJECT_DELAY = 0.5f,
        MAX_DISTANCE = 500,
        SPREAD_DEGREES = 360;

    sealed class PlayCounter
    {
        public int last = int.MinValue + 1;
    }

    public bool DestroyWhenFinished;

    Routine fadeIn,
        fadeOut;

    public event Action<AudioController> OnSoundStart;

    /// <summary>When the sound's length has passed, loops too.</summary>
    public event Action<AudioController> OnSoundEnd;

    /// <summary>Counts up with every sound of the game; the smallest number = never played.</summary>
    public int PlayID { get; private set; } = int.MinValue;

    /// <summary>The one on its object, which gets a silent one if it has none.</summary>
    public AudioSource Source => field != null ? field : field = Get<AudioSource>() ?? sceneObject.Add(new AudioSource());

    public bool IsPlaying => Source.isPlaying;
    public bool Loop
    {
        get => Source.loop;
        set => Source.loop = value;
    }
    public float Volume
    {
        get => Source.volume;
        set => Source.volume = Math.Clamp(value, 0, 1);
    }
    public float Pitch
    {
        get => Source.pitch;
        set => Source.pitch = value;
    }
    public bool is3D
    {
        get => Source.spatialBlend > 0;
        set => Source.spatialBlend = value ? 1 : 0;
    }
    public float MinDistance
    {
        get => Source.minDistance;
        set => Source.minDistance = value is > 0 and < MAX_DISTANCE ? value : 1;
    }

    public float MaxDistance
    {
        get => Source.maxDistance;
        set => Source.maxDistance = value is > 0 and < MAX_DISTANCE ? value : MAX_DISTANCE;
    }

    /// <summary>Read in degrees, but set as a fraction of a full turn.</summary>
    public float Spread
    {
        get => Source.spread;
        set => Source.spread = value is > 0 and <= 1 ? value * SPREAD_DEGREES : 0;
    }
    public Rolloff Rolloff
    {
        get => Source.rolloff;
        set => Source.rolloff = value is Rolloff.Logarithmic or Rolloff.Linear ? value : Rolloff.Custom;
    }

    /// <summary>A flag for its owner. Reading it while the sound plays or loops clears it.</summary>
    public bool CanBeUsed
    {
        get => field &= !Loop && !IsPlaying;
        set;
    } = true;

    public Transform Parent
    {
        get => transform.parent;
        set
        {
            if (value == null)
                return;
            transform.SetParent(value);
            transform.localPosition = Vector3.Zero;
        }
    }

    protected override void Created() => sceneObject.dontSave = true;

    /// <summary>0 is the same everywhere, 1 comes from its place.</summary>
    public void Set3D(float value = 1) => Source.spatialBlend = value;

    public void Play(AudioClip clip, float delay)
    {
        Source.clip = clip;
        Play(delay);
    }

    public void Play(float delay = 0)
    {
        if (Source.clip == null)
            return;
        fadeOut?.Stop(); // or the new sound would go out with the old one
        if (!sceneObject.ActiveSelf)
            sceneObject.SetActive(true);

        PlayID = ++World.Own<PlayCounter>().last;
        if (delay == 0)
            Source.Play();
        else
            StartIfActive(PlayLater(delay));
        OnSoundStart.Raise(this);

        CallLater(nameof(RaiseSoundEnd), Source.clip.length + delay);
        if (DestroyWhenFinished)
            CallLater(nameof(DestroyIfFinished), Source.clip.length + DESTROY_GAME_OBJECT_DELAY + delay);
    }

    IEnumerator PlayLater(float delay)
    {
        yield return Wait.Seconds(delay);
        Source.Play();
        if (DestroyWhenFinished && Source.clip != null)
            CallLater(nameof(DestroyIfFinished), Source.clip.length);
    }

    void RaiseSoundEnd() => OnSoundEnd.Raise(this);

    /// <summary>No end is reported for the plays so far, not even for one that was stopped during its delay.</summary>
    internal void CancelSoundEnd() => CancelCalls(nameof(RaiseSoundEnd));

    void DestroyIfFinished()
    {
        if (DestroyWhenFinished)
            sceneObject.Destroy();
    }

    /// <summary>Also cancels a delayed start, whose end is reported all the same.</summary>
    public void Stop()
    {
        StopRoutines();
        if (!IsPlaying)
            return;
        Source.Stop();
        CancelCalls(nameof(RaiseSoundEnd));
    }

    /// <summary>From the present volume to full.</summary>
    public void FadeIn(float duration = 1)
    {
        if (Source.clip == null)
            return;
        float now = Volume;
        EndFades();
        Volume = now;
        if (!IsPlaying)
            Play();
        fadeIn = StartIfActive(FadeInRoutine(duration));
        OnSoundStart.Raise(this);
        CallLater(nameof(RaiseSoundEnd), Source.clip.length);
    }

    IEnumerator FadeInRoutine(float duration)
    {
        while (Volume < 1)
        {
            Volume += Time.Step / duration;
            yield return Next.Tick;
        }
    }

    /// <summary>Stops when it is silent, and restores the volume for the next play.</summary>
    public void FadeOut(float duration = 1)
    {
        if (Source.clip == null)
            return;
        float now = Volume;
        EndFades();
        if (!IsPlaying)
            Play();
        fadeOut = StartIfActive(FadeOutRoutine(now, duration));
    }

    /// <summary>A routine for the caller to start: plays unless it is playing, waits, then fades out.</summary>
    public IEnumerator FadeOutWithDelay(float delay, float duration = 1)
    {
        if (Source.clip == null)
            yield break;
        if (!IsPlaying)
            Play();
        yield return Wait.Seconds(delay);
        if (this != null)
            FadeOut(duration);
    }

    IEnumerator FadeOutRoutine(float from, float duration)
    {
        float before = Volume;
        try
        {
            Volume = from;
            while (Volume > 0)
            {
                Volume -= Time.Step / duration;
                yield return Next.Tick;
            }
        }
        finally
        {
            Volume = before;
        }
        Stop();
        if (DestroyWhenFinished)
            sceneObject.Destroy();
    }

    void EndFades()
    {
        fadeIn?.Stop();
        fadeOut?.Stop();
    }

    /// <summary>An inactive object makes no sound and can run no routine.</summary>
    Routine StartIfActive(IEnumerator steps) => sceneObject.IsActive ? StartRoutine(steps) : null;

    /// <summary>The sound manager's list of the players of its clip.</summary>
    internal List<AudioController> pool;

    // Left in the pool, a player that was destroyed with its room would keep all of that room in memory.
    protected override void Destroyed() => pool?.Remove(this);
}
