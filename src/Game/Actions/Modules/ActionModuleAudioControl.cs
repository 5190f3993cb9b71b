namespace Game;

/// <summary>Starts and stops a sound at its target. It raises no end events by itself.</summary>
public sealed class ActionModuleAudioControl : ActionModule
{
    public AudioClip clip;
    public float volume = 1;
    public bool loop;

    /// <summary>Reserves the audio controller for this module.</summary>
    public bool lockController;
    public bool is3D = true;

    /// <summary>Executing stops the sound, reverting plays it.</summary>
    public bool inversed;
    public bool fade;
    public float fadeDuration,
        delay;

    /// <summary>The sound is not attached to the target.</summary>
    public bool consistentPlay;

    /// <summary>Allocated at the first sound operation, and kept.</summary>
    public AudioController AudioController { get; private set; }

    Action ended;

    /// <summary>Executes, and calls back once when the clip has played to its end.</summary>
    public void ExecuteAndWatch(Transform target, Action ended)
    {
        StopWatching();
        Execute(target, null);
        this.ended = ended;
        if (AudioController != null)
            AudioController.OnSoundEnd += SoundEnded;
    }

    public void StopWatching()
    {
        if (AudioController != null)
            AudioController.OnSoundEnd -= SoundEnded;
    }

    void SoundEnded(AudioController sound)
    {
        StopWatching();
        ended();
    }

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        if (!Init(target))
            return;
        if (inversed)
            StopSound(target);
        else
            PlaySound(target);
        base.Execute(target, property);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        if (is3D && target != null && !target.sceneObject.IsActive)
            return;
        if (!inversed && AudioController == null)
        {
            base.Revert(target, property); // nothing to stop: no player is taken for that
            return;
        }
        if (!Init(target))
            return;
        if (inversed)
            PlaySound(target);
        else
            StopSound(target);
        base.Revert(target, property);
    }

    /// <summary>Allocates its controller if need be; false when it can't.</summary>
    public bool Init(Transform target)
    {
        if (AudioController != null)
            return true;
        if (SoundManager.GetSoundManager() is { } sounds)
        {
            AudioController = sounds.Allocate(clip, lockController, is3D, consistentPlay ? null : target);
            AudioController.Volume = volume;
            AudioController.Loop = loop;
            return true;
        }
        Debug.LogWarning("You're trying to access an AudioController on a ActionModuleAudio before initialization.");
        return false;
    }

    public void PlaySound(Transform target)
    {
        if (!Init(target))
            return;
        // A sound that is restarted must not report the end of its first play.
        AudioController.Stop();
        AudioController.CancelSoundEnd();
        AudioController.StopTweens();
        AudioController.Volume = fade ? 0 : volume;
        AudioController.Play(fade ? 0 : delay);
        if (fade)
            Fade(volume, fadeDuration);
    }

    public void StopSound(Transform target)
    {
        if (!Init(target))
            return;
        AudioController.StopTweens();
        if (fade && AudioController.IsPlaying)
            AudioController.FadeOut();
        else
            AudioController.Stop();
    }

    public void SetAudioClip(Transform target, AudioClip clip)
    {
        if (Init(target))
            AudioController.Source.clip = clip;
    }

    public void SetVolume(Transform target, float volume, float duration)
    {
        if (!Init(target))
            return;
        this.volume = volume;
        AudioController.StopTweens();
        Fade(volume, duration);
    }

    void Fade(float to, float seconds) =>
        AudioController.TweenTo(static on => on.Volume, static (on, volume) => on.Volume = volume, to, seconds);
}
