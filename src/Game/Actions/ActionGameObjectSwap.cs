namespace Game;

/// <summary>Swaps two objects: executed, the second is active in place of the first.</summary>
public sealed class ActionGameObjectSwap : ActionBase
{
    public ActionModuleSceneObjectSwap actionModule;

    /// <summary>Refits the colliders to the sprites after a change.</summary>
    public bool updateColliders;
    public bool updateOnStart;

    protected override void Started()
    {
        if (updateOnStart)
            Reapply();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        actionModule.Execute();
        isOn = true;
        Refit();
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        actionModule.Revert();
        isOn = false;
        Refit();
    }

    public void Toggle()
    {
        if (!enabled)
            return;
        if (actionModule.targetSceneObject != null)
        {
            bool executes = actionModule.targetSceneObject.ActiveSelf;
            actionModule.Toggle();
            isOn = executes;
        }
        Refit();
    }

    void Refit()
    {
        if (updateColliders)
            this.RefitColliders();
    }
}
