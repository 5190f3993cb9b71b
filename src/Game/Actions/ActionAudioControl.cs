/*
 * Hands playing, stopping and watching for the sound's end to the control, and keeps isOn in step:
 * an execution sets it, and a revert or the end of a sound that does not loop clears it.
 */
namespace Game;

/// <summary>Plays one clip when executed and stops it when reverted.</summary>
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
        control.StopWatching();
        base.Destroyed();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        isOn = true;
        // The delegate is made once and then reused, so repeated executions pass the same
        // instance.
        control.ExecuteAndWatch(target, ended ??= SoundEnded);
    }

    void SoundEnded()
    {
        if (control.loop)
            return;
        control.ExecuteEnd();
        isOn = false;
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        isOn = false;
        control.StopWatching();
        control.Revert(target, null);
    }

    public void SetAudioClip(AudioClip clip) => control.SetAudioClip(target, clip);

    public void SetVolume(float volume, float duration) => control.SetVolume(target, volume, duration);
}
