namespace Game;

/// <summary>Makes a draggable find its zones under one point instead of under its whole collider.</summary>
public abstract class DraggablePointCast : Component
{
    Draggable draggable;

    protected abstract Vector2 PointFor(Vector2 finger);

    protected override void Created()
    {
        draggable = Get<Draggable>();
        if (draggable != null)
            draggable.zoneCastOverride += ZoneCastOvveride;
    }

    protected override void Destroyed()
    {
        if (draggable != null)
            draggable.zoneCastOverride -= ZoneCastOvveride;
    }

    void ZoneCastOvveride(
        Vector2 worldPosition,
        int pointerID,
        int pointerIndex,
        bool isDrag,
        Vector2 delta,
        int layerMask,
        List<IBlocker> blockers,
        List<Collider> colliders
    ) => IBlockerExtensions.PointCastForBlockers(PointFor(worldPosition), layerMask, blockers, colliders);
}
