namespace Game;

public sealed class DraggableActionTransformCurves : TimedDraggableAction<ActionModuleTransformCurves>
{
    public ActionModuleTransformCurves curves;
    protected override ActionModuleTransformCurves Module => curves;
}
