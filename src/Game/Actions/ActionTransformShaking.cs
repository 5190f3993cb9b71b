namespace Game;

/// <summary>The base of the punch and shake actions.</summary>
public abstract class ActionTransformShaking : TimedAction<ActionModuleShaking>
{
    public override void Revert() => Revert(Module.revertSpeed);

    public void Revert(float revertSpeed)
    {
        if (enabled)
            Module.revertSpeed = revertSpeed;
        base.Revert();
    }
}
