namespace Game;

/// <summary>Moves, turns or scales its target, there and back.</summary>
public class ActionTransform : ActionBase
{
    public ActionModuleTransform m_transform;
    public ActionBasicProperty property;

    protected override void Created()
    {
        base.Created();
        m_transform.debugGO = m_transform.position.debugGO = m_transform.rotation.debugGO = m_transform.scale.debugGO = sceneObject;
        m_transform.InitSaveLoad();
    }

    // It stays switched on, other than most actions: what is being destroyed may still move.
    protected override void Destroyed() => m_transform.UninitSaveLoad();

    public override void Execute()
    {
        if (!enabled)
            return;
        m_transform.Execute(target, property);
        isOn = true;
    }

    /// <summary>Only says that it doesn't work with sockets.</summary>
    public void Execute(Socket socket) => Debug.Log($"Execute (Socket) is not working for {socket} on {target}");

    public override void Revert()
    {
        if (!enabled)
            return;
        m_transform.Revert(target, property);
        isOn = false;
    }

    /// <inheritdoc cref="ActionModuleMoving.Halt"/>
    public virtual void Halt(bool finish)
    {
        if (enabled)
            m_transform.Halt(finish);
    }

    /// <summary>The next time is not told.</summary>
    public void NoEventsNextRound() => m_transform.noEventsNextRound = true;

    public void SetExecutePositionValue(Vector2 amount) => m_transform.position.offset = amount;
    public void SetRevertPositionValue(Vector2 amount) => m_transform.position.origin = amount;
    public void SetExecuteRotationValue(float amount) => m_transform.rotation.rotation = amount;
    public void SetRevertRotationValue(float amount) => m_transform.rotation.origin = amount;
    public void SetExecuteScaleValue(float amount) => SetExecuteScaleValue(new Vector2(amount));
    public void SetExecuteScaleValue(Vector2 amount) => m_transform.scale.scale = new(amount, 0);
    public void SetRevertScaleValue(float amount) => SetRevertScaleValue(new Vector2(amount));
    public void SetRevertScaleValue(Vector2 amount) => m_transform.scale.origin = new(amount, 0);

    public void SetDuration(float duration) => property.duration = duration;
    public void SetRandomDuration(float duration1, float duration2) => property.duration = ((Between)(duration1, duration2)).Any();
    public void SetProperties(ActionBasicProperty property) => this.property = property;
}

/// <summary>Moves its target along drawn lines.</summary>
public sealed class ActionTransformCurves : ActionBase
{
    public ActionModuleTransformCurves curves;
    public ActionBasicProperty property;

    protected override void Created()
    {
        base.Created();
        curves.debugGO = sceneObject;
        curves.InitSaveLoad();
    }

    protected override void Destroyed() => curves.UninitSaveLoad();

    public override void Execute()
    {
        if (!enabled)
            return;
        curves.Execute(target, property);
        isOn = true;
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        curves.Revert(target, property);
        isOn = false;
    }

    /// <inheritdoc cref="ActionModuleMoving.Halt"/>
    public void Halt(bool finish)
    {
        if (enabled)
            curves.Halt(finish);
    }

    /// <summary>The first movement of this kind; null when there is none.</summary>
    public ActionModuleTransformCurves.Module GetModule(ActionModuleTransformCurves.AnimationType type)
        => Array.Find(curves.modules, module => module is not null && module.type == type);

    public void SetPositionValues(float x, float y) => Set(ActionModuleTransformCurves.AnimationType.Position, x, y);
    public void SetLocalPositionValues(float x, float y) => Set(ActionModuleTransformCurves.AnimationType.LocalPosition, x, y);
    public void SetRotationValues(float rotation) => Set(ActionModuleTransformCurves.AnimationType.Rotation, rotation);
    public void SetLocalRotationValues(float rotation) => Set(ActionModuleTransformCurves.AnimationType.LocalRotation, rotation);
    public void SetUniformScaleValues(float scale) => Set(ActionModuleTransformCurves.AnimationType.UniformScale, scale);
    public void SetFreeScaleValues(float scaleX, float scaleY) => Set(ActionModuleTransformCurves.AnimationType.FreeScale, scaleX, scaleY);

    void Set(ActionModuleTransformCurves.AnimationType type, float x, float? y = null)
    {
        if (GetModule(type) is { } module)
            module.value = new(x, y ?? module.value.Y);
    }

    public void SetValueForModule(int index, float x, float y)
    {
        if (index < 0 || index >= curves.modules.Length)
            Debug.LogWarningFormat(sceneObject, "{0} You're trying to set a value to a module with an index higher than max on ", GetType().Name);
        else if (curves.modules[index] is { } module)
            module.value = new(x, y);
    }
}

/// <summary>Knocks its target about.</summary>
public abstract class ActionTransformShaking : ActionBase
{
    public ActionBasicProperty property;

    protected abstract ActionModuleShaking Module { get; }

    protected override void Created()
    {
        base.Created();
        Module.InitSaveLoad();
    }

    protected override void Destroyed() => Module.UninitSaveLoad();

    public override void Execute()
    {
        if (!enabled)
            return;
        Module.Execute(target, property);
        isOn = true;
    }

    public override void Revert() => Revert(Module.revertSpeed);

    public void Revert(float revertSpeed)
    {
        if (!enabled)
            return;
        Module.revertSpeed = revertSpeed;
        Module.Revert(target, property);
        isOn = false;
    }

    /// <summary>It comes to rest at once.</summary>
    public virtual void Halt(bool finish)
    {
        if (enabled)
            Module.Halt();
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
        if (TargetActionBase is not ActionTransform { isOn: true } action)
            return;
        if (action.target == null)      // it may not have woken yet
            action.target = action.transform;
        if (action.m_transform is { doRotation: true, rotation.mode: RotateMode.WorldAxisAdd or RotateMode.LocalAxisAdd })
            action.Execute();
        else
            action.m_transform.Put(action.target);
    }
}
