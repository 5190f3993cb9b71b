namespace Game;

/// <summary>Plays a sound until it ends or is taken back.</summary>
public class ActionAudioControl : ActionBase
{
    public ActionModuleAudioControl control;
    Action ended;

    protected override void Started()
    {
        control.debugGO = sceneObject;
        Reapply();
    }

    protected override void Destroyed()
    {
        control.Forget();
        base.Destroyed();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        isOn = true;
        control.Begin(target, ended ??= () => isOn = false);
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        isOn = false;
        control.TakeBack(target);
    }

    public void SetAudioClip(AudioClip clip) => control.SetAudioClip(target, clip);

    public void SetVolume(float volume, float duration) => control.SetVolume(target, volume, duration);
}

/// <summary>Plays the next sound of a list each time, or one after the other by itself.</summary>
public sealed class ActionAudioControls : ActionBase
{
    public sealed class AudioClipModule
    {
        public AudioClip audioClip;

        /// <summary>Where it plays; at the action's own target without one.</summary>
        public Transform target;

        /// <summary>Begins again until its duration is over.</summary>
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

    /// <summary>Taking one back begins the next.</summary>
    public bool playNextSoundAfterRevert;

    /// <summary>The one that comes next.</summary>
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
        Forget();
        base.Destroyed();
    }

    public override void Execute()
    {
        if (!enabled || GetAudioModule() is not { } next)
            return;
        isOn = true;
        Forget();
        (actionAudioControl.loop, actionAudioControl.volume) = (next.loop, next.volume);
        (actionAudioControl.lockController, actionAudioControl.is3D) = (lockControllers, is3D);
        actionAudioControl.SetAudioClip(next.target, next.audioClip);
        actionAudioControl.Execute(target, null);
        if (audioModuleIndex == 0)
            Tell(ExecuteAllStart, OnExecuteAllStart);
        else
            Tell(ExecuteNextStarted, OnExecuteNextStarted);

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
        Forget();
        actionAudioControl.Revert(target, null);
        if (playNextSoundAfterRevert)
            Execute();
    }

    void Forget()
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
        Forget();
        isOn = false;
        Tell(ExecuteNextEnded, OnExecuteNextEnded);
        if (audioModuleIndex >= audioClipModules.Length)
        {
            audioModuleIndex = 0;
            Tell(ExecutedAllEnd, OnExecutedAllEnded);
        }
        else if (autoPlayNext)
            Execute();
    }

    static void Tell(FrameworkEvent wired, Action code)
    {
        wired.Invoke();
        code.Raise();
    }

    public void SetAutoPlayValue(bool value) => autoPlayNext = value;

    public void SetVolume(float volume, float duration) => actionAudioControl.SetVolume(target, volume, duration);

    public void SetIndex(int value) => audioModuleIndex = Math.Max(0, Math.Min(value, audioClipModules.Length - 1));

    /// <summary>Of the one that comes next; null after the last.</summary>
    public AudioClip GetCurrentAudioClip() =>
        audioModuleIndex < audioClipModules.Length ? audioClipModules[audioModuleIndex].audioClip : null;

    /// <summary>The one that comes next: after the last, the first. Null when there are none.</summary>
    public AudioClipModule GetAudioModule()
    {
        if (audioModuleIndex >= audioClipModules.Length)
            audioModuleIndex = 0;
        return audioClipModules.Length == 0 ? null : audioClipModules[audioModuleIndex];
    }
}

/// <summary>Makes itself heard now and then until it is taken back.</summary>
public class ActionRandomIntervalAudioPlay : ActionBase
{
    public RandomIntervalAudioModule module;
    public AudioClip audioClip;

    protected override void Started() => module.Setup(audioClip, target);

    protected override void Destroyed()
    {
        module.StopPlaying();
        base.Destroyed();
    }

    public override void Execute()
    {
        base.Execute();
        module.StartPlaying();
    }

    public override void Revert()
    {
        base.Revert();
        module.StopPlaying();
    }
}

/// <summary>Whether a sound was on, which one of several, and how loud.</summary>
public sealed class ActionAudioControlSaver : ActionSaver<ActionAudioControl, ActionAudioControlSaver.CustomState>
{
    [Serializable]
    public sealed class CustomState
    {
        public int index;
        public float volume;
    }

    /// <summary>All that it may play. Saves hold their places here, so new ones go to the end.</summary>
    public AudioClip[] audioClips;

    protected override void Note(ActionAudioControl from, CustomState state)
    {
        var sound = from.control;
        // Play may have chosen another than its author did.
        int index = Array.LastIndexOf(audioClips, sound.AudioController == null ? sound.clip : sound.AudioController.Source.clip);
        if (index >= 0)
            state.index = index;
        state.volume = sound.volume;
    }

    protected override void Apply(CustomState state, ActionAudioControl to)
    {
        if (state.index >= 0 && state.index < audioClips.Length)
            to.control.clip = audioClips[state.index];
        to.control.volume = state.volume;
    }
}
