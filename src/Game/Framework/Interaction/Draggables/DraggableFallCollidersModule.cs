namespace Game;

/// <summary>Steers a fall: through everything that can't hold the thing, down to the first surface that can.</summary>
public sealed class DraggableFallCollidersModule(Draggable draggable)
{
    const float Far = 9999;

    /// <summary>What it passes through while it falls.</summary>
    readonly List<Collider> ignored = [];

    /// <summary>It has not landed yet.</summary>
    bool isFalling;

    Collider Support => draggable.supportCollider;

    /// <summary>False when there is no such surface, neither below nor above.</summary>
    public bool DetermineFallCollider(List<Collider> collidersToIgnore)
    {
        isFalling = true;
        draggable.draggableRigidbody2D.type = BodyType.Dynamic;
        draggable.draggableRigidbody2D.Wake();
        if (collidersToIgnore is not null)
            foreach (var collider in collidersToIgnore)
                PassThrough(collider);
        return FindHolder();
    }

    /// <summary>It stays where it is, but belongs to the surface below it: what belongs to nobody isn't saved.</summary>
    public void Hover()
    {
        FindHolder();
        MeetAllAgain();
    }

    public void MeetAllAgain()
    {
        isFalling = false;
        foreach (var collider in ignored)
            if (collider != null)
                Physics.Ignore(Support, collider, false);
        ignored.Clear();
    }

    bool FindHolder()
    {
        foreach (var own in draggable.sceneObject.AllBelow<PlacementCollider>(inactive: true))
            PassThrough(own.EventCollider);
        if (FindSurface() is not { } surface)
            return false;
        if (!surface.IsHoldingMe(draggable.sceneObject))
            surface.HoldMe(draggable.sceneObject);
        return true;
    }

    /// <summary>Whatever else it meets on its way, it passes through.</summary>
    public bool CanLandOn(Collider touched)
    {
        if (SurfaceOf(touched) is not null)
            return true;
        if (draggable.kinematicWhenDown)
            PassThrough(touched);
        return false;
    }

    /// <summary>Null when the thing can't stand there. What hovers above a toy doesn't go where that goes.</summary>
    PlacementCollider SurfaceOf(Collider touched) =>
        touched.Get<PlacementCollider>() is { } surface
        && surface.CanHoldCollider(Support)
        && !(draggable.ignoreGravity && surface.sceneObject.Above<Draggable>() is not null)
            ? surface
            : null;

    /// <summary>The first surface below it; when there is none, or it is below the room, it is put on top of the lowest one there.</summary>
    PlacementCollider FindSurface()
    {
        var hits = new Hits();
        int layers = Layers.Meeting(Support.sceneObject.Layer);
        var surface = FirstOf(Support.Cast(-Vector2.UnitY, Far, hits, layers, triggers: false));
        if (surface != null && draggable.GetLowestPoint > 0)
            return surface;

        var box = Support.Bounds;
        var lowest = FirstOf(Physics.CastBox(new(box.Middle.X, -Far), box.Size, 0, Vector2.UnitY, 2 * Far, hits, layers, triggers: false));
        if (lowest == null)
            return surface;
        PlaceOnTopOfCollider(lowest);
        return lowest;
    }

    PlacementCollider FirstOf(Span<Hit> hits)
    {
        foreach (var hit in hits)
            if (SurfaceOf(hit.Collider) is not { } surface)
                PassThrough(hit.Collider);
            else if (!Physics.Ignores(Support, hit.Collider))
                return surface;
        return null;
    }

    void PassThrough(Collider collider)
    {
        Physics.Ignore(Support, collider);
        ignored.Add(collider);
    }

    /// <summary>Its support stands where one that came from above would land.</summary>
    void PlaceOnTopOfCollider(PlacementCollider placementCollider)
    {
        var box = Support.Bounds;
        var hits = new Hits();
        foreach (
            var hit in Physics.CastBox(
                new(box.Middle.X, Far),
                box.Size,
                0,
                -Vector2.UnitY,
                2 * Far,
                hits,
                1 << placementCollider.sceneObject.Layer,
                triggers: false
            )
        )
            if (ReferenceEquals(hit.Collider, placementCollider.EventCollider))
            {
                draggable.transform.Position += new Vector3(0, Far - hit.Distance - box.Middle.Y, 0);
                return;
            }
    }

    /// <summary>Seats it exactly where it landed. What bounces on is lifted only once, or it would never rest.</summary>
    public void SetYPositionOnCollider(Contact collision)
    {
        var (touched, place) = (collision.Other, draggable.transform.Position);
        touched.Get<PlacementCollider>().HoldMe(draggable.sceneObject);
        float edge = touched switch
        {
            BoxCollider box => box.edgeRadius,
            EdgeCollider line => line.edgeRadius,
            _ => 0,
        };
        float up = touched.TopAt(place.X) + edge - draggable.GetLowestPoint;
        if (draggable.kinematicWhenDown || isFalling)
            draggable.transform.Position = new(place.X, place.Y + up, 0);
    }
}
