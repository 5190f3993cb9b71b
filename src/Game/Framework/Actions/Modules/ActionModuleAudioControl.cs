namespace Game;

/// <summary>Plays a sound where its target is, and stops it. Its end is not told: sounds tell that themselves.</summary>
public sealed class ActionModuleAudioControl : ActionModule
{
    public AudioClip clip;
    public float volume = 1;
    public bool loop;

    /// <summary>Nobody else plays this sound on the same player.</summary>
    public bool lockController;
    public bool is3D = true;

    /// <summary>Being done stops it, being taken back plays it.</summary>
    public bool inversed;
    public bool fade;
    public float fadeDuration,
        delay;

    /// <summary>It stays where the player was when it was made.</summary>
    public bool consistentPlay;

    /// <summary>Taken at the first sound and kept.</summary>
    public AudioController AudioController { get; private set; }

    Action ended;

    /// <summary>Does it, and calls when its sound has ended by itself; a loop never does.</summary>
    public void Begin(Transform target, Action ended)
    {
        Forget();
        Execute(target, null);
        this.ended = ended;
        if (AudioController != null)
            AudioController.OnSoundEnd += SoundEnded;
    }

    public void TakeBack(Transform target)
    {
        Forget();
        Revert(target, null);
    }

    /// <summary>Nobody hears of its end any more.</summary>
    public void Forget()
    {
        if (AudioController != null)
            AudioController.OnSoundEnd -= SoundEnded;
    }

    void SoundEnded(AudioController sound)
    {
        if (loop)
            return;
        Forget();
        ExecuteEnd();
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

    /// <summary>Answers whether there is anything to play on.</summary>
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
        // A sound that is begun anew must not tell the end of the first time.
        AudioController.Stop();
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
