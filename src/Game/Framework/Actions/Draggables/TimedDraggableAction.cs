namespace Game;

/// <summary>Does with a toy what a <see cref="TimedAction{T}"/> does with anything, while the toy is handled. Whoever hears that it begins finds it on already.</summary>
public abstract class TimedDraggableAction<T> : DraggableActionBase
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

    protected override void Destroyed()
    {
        base.Destroyed();
        Module.UninitSaveLoad();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        isOn = true;
        Module.Execute(Target, property);
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        isOn = false;
        Module.Revert(Target, property);
    }

    /// <inheritdoc cref="ActionModule.Halt"/>
    public void Halt(bool finish)
    {
        if (enabled)
            Module.Halt(finish);
    }

    /// <summary>The next time is not told.</summary>
    public void NoEventsNextRound() => Module.noEventsNextRound = true;

    public void SetDuration(float duration) => property.duration = duration;

    public void SetRandomDuration(float duration1, float duration2) => property.duration = ((Between)(duration1, duration2)).Any();

    public void SetProperties(ActionBasicProperty property) => this.property = property;
}
