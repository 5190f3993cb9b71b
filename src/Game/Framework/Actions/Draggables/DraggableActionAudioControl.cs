/*
 * Begins a sound through its control on Execute and takes it back on Revert; an inversed control
 * swaps playing and stopping.
 */
namespace Game;

/// <summary>Lets a toy be heard when it is handled.</summary>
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
        control.Forget();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        isOn = true;
        // A sound that ends by itself clears isOn here without a Revert, whereas a looping one
        // leaves it on.
        control.Begin(Target, ended ??= () => isOn = false);
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        isOn = false;
        control.TakeBack(Target);
    }

    public void SetAudioClip(AudioClip clip) => control.SetAudioClip(Target, clip);
}
