namespace Game;

/// <summary>Moves, turns and scales its target along animation curves.</summary>
public sealed class ActionTransformCurves : TimedAction<ActionModuleTransformCurves>
{
    public ActionModuleTransformCurves curves;
    protected override ActionModuleTransformCurves Module => curves;

    /// <summary>The first module of this type, or null.</summary>
    public ActionModuleTransformCurves.Module GetModule(ActionModuleTransformCurves.AnimationType type) =>
        Array.Find(curves.modules, module => module is not null && module.type == type);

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
            Debug.LogWarningFormat(
                sceneObject,
                "{0} You're trying to set a value to a module with an index higher than max on ",
                GetType().Name
            );
        else if (curves.modules[index] is { } module)
            module.value = new(x, y);
    }
}
