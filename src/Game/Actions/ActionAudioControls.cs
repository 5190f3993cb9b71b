namespace Game;

/// <summary>Plays the next sound of a list each time, or one after the other by itself.</summary>
public sealed class ActionAudioControls : ActionBase
{
    public sealed class AudioClipModule
    {
        public AudioClip audioClip;

        /// <summary>Where it plays; the action's own target when empty.</summary>
        public Transform target;

        /// <summary>Replays the clip until its duration is over.</summary>
        public bool loop;
        public float volume = 1;

        /// <summary>Seconds; 0 = until the sound ends.</summary>
        public float duration;
    }

    public ActionModuleAudioControl actionAudioControl;
    public AudioClipModule[] audioClipModules;
    public bool autoPlayNext,
        lockControllers = true,
        is3D = true;

    /// <summary>A revert goes straight on to the next entry.</summary>
    public bool playNextSoundAfterRevert;

    /// <summary>The entry that the next execution plays.</summary>
    public int audioModuleIndex;

    public FrameworkEvent ExecuteAllStart,
        ExecuteNextStarted,
        ExecuteNextEnded,
        ExecutedAllEnd;
    public event Action OnExecuteAllStart,
        OnExecuteNextStarted,
        OnExecuteNextEnded,
        OnExecutedAllEnded;

    AudioController Player => actionAudioControl.AudioController;

    protected override void Started()
    {
        actionAudioControl.debugGO = sceneObject;
        foreach (var module in audioClipModules)
            if (module.target == null)
                module.target = target;
        Reapply();
    }

    protected override void Destroyed()
    {
        StopWatching();
        base.Destroyed();
    }

    public override void Execute()
    {
        if (!enabled || GetAudioModule() is not { } next)
            return;
        isOn = true;
        StopWatching();
        (actionAudioControl.loop, actionAudioControl.volume) = (next.loop, next.volume);
        (actionAudioControl.lockController, actionAudioControl.is3D) = (lockControllers, is3D);
        actionAudioControl.SetAudioClip(next.target, next.audioClip);
        if (Player != null)
            Player.Loop = next.loop && next.duration <= 0; // within a duration it is replayed, so that it can end
        actionAudioControl.Execute(target, null);
        if (audioModuleIndex == 0)
            ExecuteAllStart.InvokeThen(OnExecuteAllStart);
        else
            ExecuteNextStarted.InvokeThen(OnExecuteNextStarted);

        if (next.duration > 0)
            CallLater(nameof(AudioModuleDurationEndedInvoke), next.duration);
        if (Player != null && next.duration <= 0)
            Player.OnSoundEnd += SoundEnded;
        else if (Player != null && next.loop)
            Player.OnSoundEnd += LoopedSoundEnded;
        audioModuleIndex++;
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        isOn = false;
        StopWatching();
        actionAudioControl.Revert(target, null);
        if (playNextSoundAfterRevert)
            Execute();
    }

    void StopWatching()
    {
        CancelCalls(nameof(AudioModuleDurationEndedInvoke));
        if (Player == null)
            return;
        Player.OnSoundEnd -= SoundEnded;
        Player.OnSoundEnd -= LoopedSoundEnded;
    }

    void LoopedSoundEnded(AudioController sound) => actionAudioControl.Execute(target, null);

    void SoundEnded(AudioController sound) => AudioModuleDurationEndedInvoke();

    void AudioModuleDurationEndedInvoke()
    {
        StopWatching();
        isOn = false;
        ExecuteNextEnded.InvokeThen(OnExecuteNextEnded);
        if (audioModuleIndex >= audioClipModules.Length)
        {
            audioModuleIndex = 0;
            ExecutedAllEnd.InvokeThen(OnExecutedAllEnded);
        }
        else if (autoPlayNext)
            Execute();
    }

    public void SetAutoPlayValue(bool value) => autoPlayNext = value;

    public void SetVolume(float volume, float duration) => actionAudioControl.SetVolume(target, volume, duration);

    public void SetIndex(int value) => audioModuleIndex = Math.Max(0, Math.Min(value, audioClipModules.Length - 1));

    /// <summary>The clip of the next entry; null after the last.</summary>
    public AudioClip GetCurrentAudioClip() =>
        audioModuleIndex < audioClipModules.Length ? audioClipModules[audioModuleIndex].audioClip : null;

    /// <summary>The next entry, wrapping round after the last. Null when the list is empty.</summary>
    public AudioClipModule GetAudioModule()
    {
        if (audioModuleIndex >= audioClipModules.Length)
            audioModuleIndex = 0;
        return audioClipModules.Length == 0 ? null : audioClipModules[audioModuleIndex];
    }
}
