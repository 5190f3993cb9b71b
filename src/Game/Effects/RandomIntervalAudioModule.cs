using System.Collections;

namespace Game;

/// <summary>Plays a sound now and then, for as long as its target is there.</summary>
public class RandomIntervalAudioModule
{
    public event Action OnExecuteStarted,
        OnExecuteEnded;
    public FrameworkEvent ExecuteStarted = new(),
        ExecuteEnded = new();

    /// <summary>How likely it is to be heard each time.</summary>
    public float playPercentage = 50;

    /// <summary>Seconds.</summary>
    public float playSoundInterval = 5;

    protected AudioClip audioClip;
    protected Transform target;
    protected AudioController audioController;
    protected ManagerRunner managerRunner;
    Routine _coroutine;

    public void Setup(AudioClip audioClip, Transform target) => (this.audioClip, this.target) = (audioClip, target);

    public virtual void StartPlaying()
    {
        if (managerRunner == null)
            managerRunner = ManagerRunner.FindManagerRunner();
        if (target == null)
        {
            Debug.LogWarningFormat("{0} target must be set! Call Setup() before!", GetType().FullName);
            return;
        }
        _coroutine?.Stop();
        if (managerRunner != null)
            _coroutine = managerRunner.StartRoutine(CheckIfShouldPlay());
    }

    public virtual void StopPlaying()
    {
        _coroutine?.Stop();
        StopSound();
    }

    // The runner, on which this runs, outlives every room.
    IEnumerator CheckIfShouldPlay()
    {
        while (true)
        {
            yield return Wait.Seconds(playSoundInterval);
            if (target == null)
                yield break;
            if (playPercentage > World.Random.Next(100))
                PlaySound();
        }
    }

    public virtual void PlaySound()
    {
        if (audioController == null && audioClip != null)
            audioController = SoundManager.GetSoundManager()?.Allocate(audioClip, true, true, target);
        if (audioController == null || audioController.IsPlaying)
            return;
        audioController.Play();
        audioController.OnSoundEnd += SoundEnded;
        DispatchPlayStartedEvents();
    }

    public virtual void StopSound()
    {
        if (audioController == null || !audioController.IsPlaying)
            return;
        audioController.Stop();
        SoundEnded(audioController);
    }

    void SoundEnded(AudioController sound)
    {
        sound.OnSoundEnd -= SoundEnded;
        DispatchPlayEndedEvents();
    }

    protected void DispatchPlayStartedEvents() => OnExecuteStarted.RaiseThen(ExecuteStarted);

    protected void DispatchPlayEndedEvents() => OnExecuteEnded.RaiseThen(ExecuteEnded);
}
