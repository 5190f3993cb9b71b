namespace Game;

/// <summary>Keeps things from landing on the surfaces behind a door while that is shut.</summary>
public sealed class Cover : Component
{
    [Needed]
    public Renderer door;
    public PlacementCollider[] behind;

    protected override void Created()
    {
        foreach (var surface in behind)
            surface.canHoldCollider += what => !IsRunning || what.Bounds.Right < door.Bounds.Left || what.Bounds.Left > door.Bounds.Right;
    }
}
