namespace Game;

/// <summary>The draggable counterpart of <see cref="TimedAction{T}"/>. Its flag is set before the module's start events.</summary>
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

    /// <summary>The next execution or revert raises no events.</summary>
    public void NoEventsNextRound() => Module.noEventsNextRound = true;

    public void SetDuration(float duration) => property.duration = duration;

    public void SetRandomDuration(float duration1, float duration2) => property.duration = ((Between)(duration1, duration2)).Any();

    public void SetProperties(ActionBasicProperty property) => this.property = property;
}
