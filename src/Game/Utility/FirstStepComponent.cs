namespace Game;

/// <summary>Gives the first-step hook another name, for components that have a member called "Started" themselves.</summary>
public abstract class FirstStepComponent : Component
{
    protected sealed override void Started() => FirstStep();

    protected abstract void FirstStep();
}
