namespace Game;

/// <summary>A shut door: as long as it is seen, surfaces behind it catch nothing that falls before it, and sockets take nothing.</summary>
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
