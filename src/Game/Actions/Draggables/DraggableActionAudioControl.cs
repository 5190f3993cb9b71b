namespace Game;

/// <summary>Plays a sound when its draggable is handled.</summary>
public class DraggableActionAudioControl : DraggableActionBase
{
    public ActionModuleAudioControl control;
    Action ended;

    protected override void Started()
    {
        control.debugGO = sceneObject;
        if (updateOnStart)
            Reapply();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        control.StopWatching();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        isOn = true;
        control.ExecuteAndWatch(Target, ended ??= SoundEnded);
    }

    // Also after the first round of a loop, which plays on.
    void SoundEnded()
    {
        control.ExecuteEnd();
        isOn = false;
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        isOn = false;
        control.StopWatching();
        control.Revert(Target, null);
    }

    public void SetAudioClip(AudioClip clip) => control.SetAudioClip(Target, clip);
}
