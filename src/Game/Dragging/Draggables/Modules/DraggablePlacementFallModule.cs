namespace Game;

/// <summary>Places a released draggable on the trigger surface under it; without one, or over another draggable, it is thrown or falls.</summary>
public sealed class DraggablePlacementFallModule : DraggablePlacementFallModuleBase
{
    readonly List<IBlocker> blockersUnder = [];

    Body Body => draggable.draggableRigidbody2D;

    public override void TryToPlace(Vector2 worldPosition, int pointerID, int pointerIndex, bool isTap)
    {
        var surface = RaycastForPlacementCollider(draggable.supportCollider);
        var other = FindDraggableUnder(worldPosition, pointerID, pointerIndex);
        if (other == null && surface != null)
            Place(surface, isTap);
        else
            DropInAir(other);
    }

    void Place(PlacementCollider surface, bool isTap)
    {
        draggable.HoldStill();
        draggable.transform.SetParent(surface.transform);
        surface.UpdateOrder(draggable);
        surface.Get<ColliderMaterialEntity>()?.TriggerPlaced(draggable.transform, draggable, 0.3f);
        if (!isTap)
            draggable.PlayDropSound(surface.transform, 0.2f);
        draggable.DispatchPlacedOnGround(surface);
    }

    void DropInAir(Draggable other)
    {
        Body.type = BodyType.Dynamic;
        Body.Stop();
        Throw();
        draggable.DispatchOnDroppedInAir();
        draggable.LetGo(
            other == null ? []
                : other.Get<Zone>() is { } zone ? draggable.GetCollidersToIgnore(zone, 10, "L_FLOOR")
                : [other.draggableCollider],
            // Whoever only taps a heap chooses no spot for what comes out of it, nor does whoever pours something.
            isAimed: draggable.IsCarried && !IsOverItsUse()
        );
    }

    /// <summary>Whether it was held over a machine that uses it and gives it back, such as a tube over a funnel, also while that is busy.</summary>
    bool IsOverItsUse()
    {
        if (draggable.Get<DraggableSocketHandler>() is not { } handler || !Array.Exists(handler.tagData, static fit => fit.hoverOnly))
            return false;
        var area = draggable.draggableCollider.Bounds;
        using var sockets = SceneExtensions.FindComponentsIterator<Socket>();
        foreach (var user in sockets)
            if (
                user.zone != null
                && user.zone.zoneCollider.Bounds.Overlaps(area)
                && handler.OnlyHoverAndDontReceive(user)
                && user.sceneObject.Above<Draggable>() == null
            )
                return true;
        return false;
    }

    /// <summary>Only a quick upward swipe throws.</summary>
    void Throw()
    {
        const float SlowestSwipe = 0.2f,
            ForcePerSwipe = 250,
            MaxForce = 500;

        var swipe = draggable.SmoothedDelta;
        float length = swipe.Length();
        if (length <= SlowestSwipe || swipe.Y <= 0)
            return;
        Body.AddForce(swipe / length * MathF.Min(ForcePerSwipe * length, MaxForce) * draggable.throwScale);
        draggable.SmoothedDelta = default;
    }

    /// <summary>The front-most other draggable that it overlaps, apart from what it carries.</summary>
    Draggable FindDraggableUnder(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        draggable.GetBlockersUnderMe(worldPosition, pointerID, pointerIndex, isDrag: false, delta: default, blockersUnder);
        IBlockerExtensions.GetSortedBlockers(blockersUnder);
        foreach (var blocker in blockersUnder)
            if (blocker is Draggable other && !other.transform.IsBelow(draggable.transform))
                return other;
        return null;
    }

    public override PlacementCollider RaycastForPlacementCollider(Collider collider)
    {
        if (collider == null)
            return null;
        var hits = new Hits();
        foreach (var hit in collider.Cast(Vector2.Zero, 0, hits, Layers.Meeting(collider.sceneObject.Layer)))
            if (
                hit.Collider.isTrigger
                && hit.Collider.Get<PlacementCollider>() is { } surface
                && surface.CanHoldCollider(collider)
                && !surface.transform.IsBelow(draggable.transform)
            )
                return surface;
        return null;
    }

    public override void SetInitialPlacement()
    {
        if (draggable.sceneObject.Above<Socket>() is not null)
            Body.type = BodyType.Kinematic;
        else if (draggable.transform.parent == null && !draggable.ignoreGravity)
        {
            Body.type = BodyType.Dynamic;
            Body.simulated = true;
            draggable.BeginFall();
        }
    }
}
