/*
 * Carries the handling of a toy over to a module that changes its transform. The inherited trigger
 * handling calls Execute and Revert, which record isOn and pass Target and the shared timing in
 * property to Module. Each sealed class supplies its own kind of module from a public field and
 * adds setters where values may be changed from outside. Those setters only store values and start
 * no step themselves.
 */
namespace Game;

/// <summary>Moves, turns or scales a toy's picture while the toy is handled.</summary>
public abstract class DraggableActionMove<T> : DraggableActionBase where T : ActionModuleMoving
{
    public ActionBasicProperty property;

    /// <summary>
    /// Created already reads this, so the field behind it must be filled before then.
    /// </summary>
    protected abstract T Module { get; }

    protected override void Created()
    {
        base.Created();
        Module.debugGO = sceneObject;
        Module.InitSaveLoad();
    }

    protected override void Destroyed()
    {
        // Undoes the InitSaveLoad of Created; the two calls must stay paired.
        base.Destroyed();
        Module.UninitSaveLoad();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        // Set before the module runs, so whatever it calls back finds the new state. While
        // disabled, neither isOn nor the module changes.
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

    /// <inheritdoc cref="ActionModuleMoving.Halt"/>
    public void Halt(bool finish)
    {
        if (enabled)
            Module.Halt(finish);
    }

    /// <summary>The next time is not told.</summary>
    public void NoEventsNextRound() => Module.noEventsNextRound = true;

    public void SetDuration(float duration) => property.duration = duration;
    /// <summary>
    /// The draw happens once, in this call, and the result serves every later step until the
    /// duration is set again.
    /// </summary>
    public void SetRandomDuration(float duration1, float duration2) => property.duration = ((Between)(duration1, duration2)).Any();
    /// <summary>
    /// Keeps the given object itself, not a copy, so a later SetDuration also changes it for
    /// whoever else holds it.
    /// </summary>
    public void SetProperties(ActionBasicProperty property) => this.property = property;
}

public sealed class DraggableActionTransform : DraggableActionMove<ActionModuleTransform>
{
    public ActionModuleTransform m_transform;
    protected override ActionModuleTransform Module => m_transform;

    protected override void Created()
    {
        base.Created();
        // The base names the scene object only on the outer module; its three parts each hold
        // their own reference and need it too.
        m_transform.position.debugGO = m_transform.rotation.debugGO = m_transform.scale.debugGO = sceneObject;
    }

    public void SetExecutePositionValue(Vector2 amount) => m_transform.position.offset = amount;
    public void SetRevertPositionValue(Vector2 amount) => m_transform.position.origin = amount;
    public void SetExecuteRotationValue(float amount) => m_transform.rotation.rotation = amount;
    public void SetRevertRotationValue(float amount) => m_transform.rotation.origin = amount;
    /// <summary>
    /// One number serves both axes: 1.5 becomes (1.5, 1.5), which the overload stores as (1.5, 1.5,
    /// 0).
    /// </summary>
    public void SetExecuteScaleValue(float amount) => SetExecuteScaleValue(new Vector2(amount));
    public void SetExecuteScaleValue(Vector2 amount) => m_transform.scale.scale = new(amount, 0);
    public void SetRevertScaleValue(float amount) => SetRevertScaleValue(new Vector2(amount));
    public void SetRevertScaleValue(Vector2 amount) => m_transform.scale.origin = new(amount, 0);
}

public sealed class DraggableActionTransformCurves : DraggableActionMove<ActionModuleTransformCurves>
{
    public ActionModuleTransformCurves curves;
    protected override ActionModuleTransformCurves Module => curves;
}

public sealed class DraggableActionTransformPosition : DraggableActionMove<ActionModuleTransformPosition>
{
    public ActionModuleTransformPosition position;
    protected override ActionModuleTransformPosition Module => position;

    /// <summary>
    /// The offset belongs to Execute and the origin to Revert, so setting one leaves the other
    /// direction as it was.
    /// </summary>
    public void SetExecuteValue(Vector2 amount) => position.offset = amount;
    public void SetRevertValue(Vector2 amount) => position.origin = amount;
}

public sealed class DraggableActionTransformRotation : DraggableActionMove<ActionModuleTransformRotation>
{
    public ActionModuleTransformRotation rotation;
    protected override ActionModuleTransformRotation Module => rotation;

    public void SetExecuteValue(float amount) => rotation.rotation = amount;
    public void SetRevertValue(float amount) => rotation.origin = amount;
}

public sealed class DraggableActionTransformScale : DraggableActionMove<ActionModuleTransformScale>
{
    public ActionModuleTransformScale scale;
    protected override ActionModuleTransformScale Module => scale;

    public void SetExecuteValue(float amount) => SetExecuteValue(new Vector2(amount));
    public void SetExecuteValue(Vector2 amount) => scale.scale = new(amount, 0);
    public void SetRevertValue(float amount) => SetRevertValue(new Vector2(amount));
    public void SetRevertValue(Vector2 amount) => scale.origin = new(amount, 0);
}
