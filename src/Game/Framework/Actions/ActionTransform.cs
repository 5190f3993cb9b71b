/*
 * Moves, turns, scales or shakes a target over time. Each action hands its module to the
 * TimedAction base through Module, and the setters only write values into that module, so nothing
 * moves until the action runs. In ActionTransform the execute setters write where it goes and the
 * revert setters the origin that it returns to. The saver at the end puts a loaded target in its
 * place without playing the way there, except for a turn that adds up, which it starts again.
 */
namespace Game;

/// <summary>Moves, turns or scales its target, there and back.</summary>
public class ActionTransform : TimedAction<ActionModuleTransform>
{
    public ActionModuleTransform m_transform;
    protected override ActionModuleTransform Module => m_transform;

    protected override void Created()
    {
        base.Created();
        // All three parts get this object, whether or not they are in use, so the module must be
        // set by now.
        m_transform.position.debugGO = m_transform.rotation.debugGO = m_transform.scale.debugGO = sceneObject;
    }

    /// <summary>Only says that it doesn't work with sockets.</summary>
    public void Execute(Socket socket) => Debug.Log($"Execute (Socket) is not working for {socket} on {target}");

    /// <summary>The next time is not told.</summary>
    public void NoEventsNextRound() => m_transform.noEventsNextRound = true;

    public void SetExecutePositionValue(Vector2 amount) => m_transform.position.offset = amount;

    public void SetRevertPositionValue(Vector2 amount) => m_transform.position.origin = amount;

    public void SetExecuteRotationValue(float amount) => m_transform.rotation.rotation = amount;

    public void SetRevertRotationValue(float amount) => m_transform.rotation.origin = amount;

    public void SetExecuteScaleValue(float amount) => SetExecuteScaleValue(new Vector2(amount));

    /// <summary>
    /// The third component is 0: a single amount of 2 arrives here as (2, 2) and is stored as (2,
    /// 2, 0).
    /// </summary>
    public void SetExecuteScaleValue(Vector2 amount) => m_transform.scale.scale = new(amount, 0);

    public void SetRevertScaleValue(float amount) => SetRevertScaleValue(new Vector2(amount));

    public void SetRevertScaleValue(Vector2 amount) => m_transform.scale.origin = new(amount, 0);
}

/// <summary>Moves its target along drawn lines.</summary>
public sealed class ActionTransformCurves : TimedAction<ActionModuleTransformCurves>
{
    public ActionModuleTransformCurves curves;
    protected override ActionModuleTransformCurves Module => curves;

    /// <summary>The first movement of this kind; null when there is none.</summary>
    public ActionModuleTransformCurves.Module GetModule(ActionModuleTransformCurves.AnimationType type) =>
        Array.Find(curves.modules, module => module is not null && module.type == type);

    public void SetPositionValues(float x, float y) => Set(ActionModuleTransformCurves.AnimationType.Position, x, y);

    public void SetLocalPositionValues(float x, float y) => Set(ActionModuleTransformCurves.AnimationType.LocalPosition, x, y);

    public void SetRotationValues(float rotation) => Set(ActionModuleTransformCurves.AnimationType.Rotation, rotation);

    public void SetLocalRotationValues(float rotation) => Set(ActionModuleTransformCurves.AnimationType.LocalRotation, rotation);

    public void SetUniformScaleValues(float scale) => Set(ActionModuleTransformCurves.AnimationType.UniformScale, scale);

    public void SetFreeScaleValues(float scaleX, float scaleY) => Set(ActionModuleTransformCurves.AnimationType.FreeScale, scaleX, scaleY);

    /// <summary>
    /// Changes only the first module of the type, and nothing when there is none. Without y the old
    /// one stays: a rotation of 90 set on (10, 5) gives (90, 5).
    /// </summary>
    void Set(ActionModuleTransformCurves.AnimationType type, float x, float? y = null)
    {
        if (GetModule(type) is { } module)
            module.value = new(x, y ?? module.value.Y);
    }

    /// <summary>
    /// Reaches modules by place, so also a second one of the same type, which the setters above
    /// can't. An index out of range is logged; an empty entry is passed over silently.
    /// </summary>
    public void SetValueForModule(int index, float x, float y)
    {
        if (index < 0 || index >= curves.modules.Length)
            Debug.LogWarningFormat(
                sceneObject,
                "{0} You're trying to set a value to a module with an index higher than max on ",
                GetType().Name
            );
        else if (curves.modules[index] is { } module)
            module.value = new(x, y);
    }
}

/// <summary>Knocks its target about.</summary>
public abstract class ActionTransformShaking : TimedAction<ActionModuleShaking>
{
    public override void Revert() => Revert(Module.revertSpeed);

    public void Revert(float revertSpeed)
    {
        // The speed is written into the module and so stays for later reverts too. A disabled
        // action keeps its old speed, though the base is still called.
        if (enabled)
            Module.revertSpeed = revertSpeed;
        base.Revert();
    }
}

/// <summary>One springy knock.</summary>
public class ActionTransformPunch : ActionTransformShaking
{
    public ActionModulePunch m_punch;
    protected override ActionModuleShaking Module => m_punch;
}

/// <summary>It trembles.</summary>
public class ActionTransformShake : ActionTransformShaking
{
    public ActionModuleShake m_shake;
    protected override ActionModuleShaking Module => m_shake;
}

/// <summary>Whether something was moved: then it is found at the end of its way, also when it was still moving. What goes round goes on.</summary>
public sealed class ActionTransformSaver : ActionBaseSaver
{
    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        // Only an action that is on needs placing; after the base has loaded, one that is off is
        // left where it stands.
        if (TargetActionBase is not ActionTransform { isOn: true } action)
            return;
        if (action.target == null) // it may not have woken yet
            action.target = action.transform;
        // A turn that adds to the angle is run again by Execute. The mode counts only when
        // doRotation is on; otherwise the target is put in place at once.
        if (action.m_transform is { doRotation: true, rotation.mode: RotateMode.WorldAxisAdd or RotateMode.LocalAxisAdd })
            action.Execute();
        else
            action.m_transform.Put(action.target);
    }
}
