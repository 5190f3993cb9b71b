namespace Game;

/// <summary>What is let go a little beside narrow boards goes onto them, instead of falling past.</summary>
public sealed class DrawsIn : Component
{
    [Needed]
    public Zone around;

    [Needed]
    public PlacementCollider[] boards;

    /// <summary>So far beside a board.</summary>
    public float reach;

    protected override void Created() => around.onDraggableDrop += Catch;

    protected override void Destroyed() => around.OrNull()?.onDraggableDrop -= Catch;

    void Catch(ZoneEventData zone, DraggableEventData by)
    {
        var foot = by.draggable.supportCollider;
        if (by.draggable.ignoreGravity || by.draggable.Get<SocketHandlerBase>() is { InSocket: true })
            return;
        float x = foot.Bounds.Middle.X,
            nearest = float.MaxValue;
        foreach (var board in boards)
            if (board.EventCollider.Bounds is var top && foot.Bounds.Bottom > top.Bottom && board.CanHoldCollider(foot))
            {
                float way = Math.Clamp(x, top.Left, top.Right) - x;
                if (MathF.Abs(way) < MathF.Abs(nearest))
                    nearest = way;
            }
        if (MathF.Abs(nearest) <= reach)
            by.draggable.transform.Place += new Vector2(nearest, 0);
    }
}
