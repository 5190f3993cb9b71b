namespace Game;

/// <summary>
/// Shuts a shelf, an oven or a hut away while its door is seen: nothing is put in, and what is in there neither eats nor drinks nor takes what is
/// held before it, even where it sticks out from behind the door.
/// </summary>
public sealed class BehindDoor : Component
{
    /// <summary>A pane that has been slid up further than this is open.</summary>
    const float SlidUp = 0.6f;

    [Needed]
    public Renderer door;

    protected override void Created() => Get<PlacementCollider>()?.canHoldCollider += IsBeside;

    bool IsBeside(Collider what) => !Hides(what.Bounds);

    /// <summary>Whether a thing is in a place that is shut, be it in a bowl there.</summary>
    public static bool IsShutAway(Transform thing)
    {
        for (var above = thing; above is not null; above = above.parent)
            foreach (var place in above.sceneObject.All<BehindDoor>())
                if (place.Hides(Rect.Around(thing.Place, Vector2.Zero)))
                    return true;
        return false;
    }

    bool Hides(Rect what) =>
        door.IsRunning
        && door.Bounds is var shut
        && what.Right >= shut.Left
        && what.Left <= shut.Right
        && shut.Bottom < transform.Place.Y + SlidUp;
}
