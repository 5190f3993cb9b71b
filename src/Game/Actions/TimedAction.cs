namespace Game;

/// <summary>An action that hands its work to a module, with a timing record.</summary>
public abstract class TimedAction<T> : ActionBase
    where T : ActionModule
{
    public ActionBasicProperty property;

    protected abstract T Module { get; }

    protected override void Created()
    {
        base.Created();
        Module.debugGO = sceneObject;
        Module.InitSaveLoad();
    }

    // Unlike most actions it stays enabled: what is being destroyed may still move.
    protected override void Destroyed() => Module.UninitSaveLoad();

    public override void Execute()
    {
        if (!enabled)
            return;
        Module.Execute(target, property);
        isOn = true;
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        Module.Revert(target, property);
        isOn = false;
    }

    /// <inheritdoc cref="ActionModule.Halt"/>
    public virtual void Halt(bool finish)
    {
        if (enabled)
            Module.Halt(finish);
    }

    public void SetDuration(float duration) => property.duration = duration;

    public void SetRandomDuration(float duration1, float duration2) => property.duration = ((Between)(duration1, duration2)).Any();

    public void SetProperties(ActionBasicProperty property) => this.property = property;
}
