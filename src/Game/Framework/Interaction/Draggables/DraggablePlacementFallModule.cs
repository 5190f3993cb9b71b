/*
 * Settles where a draggable goes when it is let go or set up: it is parented to a surface and kept
 * kinematic, or its body turns dynamic and it falls, perhaps with a push. TryToPlace chooses by
 * two lookups, the trigger surface that the support collider touches and the front-most other
 * draggable under the point; the surface wins only if there is no such draggable.
 * SetInitialPlacement looks only at sockets, the parent and ignoreGravity.
 */
namespace Game;

/// <summary>Decides what becomes of a thing that nobody holds: it stays where it was put, flies or falls.</summary>
public sealed class DraggablePlacementFallModule(Draggable draggable)
{
    readonly List<IBlocker> under = [];

    Body Body => draggable.draggableRigidbody2D;

    public void TryToPlace(Vector2 worldPosition)
    {
        var surface = RaycastForPlacementCollider(draggable.supportCollider);
        var thing = FindUnder(worldPosition);
        if (thing == null && surface != null)
            Place(surface);
        else
            DropInAir(thing);
    }

    void Place(PlacementCollider surface)
    {
        Body.type = BodyType.Kinematic;
        Body.Stop();
        draggable.transform.SetParent(surface.transform);
        // Comes after SetParent, since the material hangs its effect on the draggable's parent,
        // and before the drop sound, since the material may set muteNextDropsound.
        surface.Get<ColliderMaterialEntity>()?.TriggerPlaced(draggable, 0.3f);
        draggable.PlayDropSound(surface.transform, 0.2f);
        draggable.DispatchPlacedOnGround(surface);
    }

    void DropInAir(Draggable thing)
    {
        Body.type = BodyType.Dynamic;
        Body.Stop();
        Throw();
        draggable.DispatchOnDroppedInAir();
        // What it was let go over is passed along to be ignored, so that the fall isn't stopped by
        // it at once.
        if (thing == null)
            draggable.BeginFall();
        else if (thing.Get<Zone>() is { } zone)
            draggable.BeginFall(draggable.GetCollidersToIgnore(zone, 10));
        else
            draggable.BeginFall([thing.draggableCollider]);
    }

    /// <summary>Only a quick finger that moves upwards throws.</summary>
    void Throw()
    {
        const float SlowestSwipe = 0.2f,
            Strength = 250,
            Strongest = 500;

        var swipe = draggable.SmoothedDelta;
        float length = swipe.Length();
        // This also keeps a length of zero out of the division below.
        if (length <= SlowestSwipe || swipe.Y <= 0)
            return;
        // Direction times strength, capped: a length of 1 gives 250, 2 gives 500, and 3 still
        // gives 500 instead of 750.
        Body.AddForce(swipe / length * MathF.Min(Strength * length, Strongest));
        draggable.SmoothedDelta = default;
    }

    /// <summary>The front-most other thing that it covers.</summary>
    Draggable FindUnder(Vector2 worldPosition)
    {
        under.Clear();
        draggable.GetBlockersUnderMe(worldPosition, under);
        IBlockerExtensions.GetSortedBlockers(under);
        foreach (var one in under)
            if (one is Draggable other && !other.transform.IsBelow(draggable.transform))
                return other;
        return null;
    }

    /// <summary>The area on which it stands as it is now.</summary>
    public PlacementCollider RaycastForPlacementCollider(Collider collider)
    {
        var hits = new Hits();
        // A cast of no length finds what the collider touches now. Solid surfaces are passed over,
        // so over those the thing falls.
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

    /// <summary>When it begins to live, and when it came home.</summary>
    public void SetInitialPlacement()
    {
        // With any other parent, or with ignoreGravity, the body stays as it is.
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
