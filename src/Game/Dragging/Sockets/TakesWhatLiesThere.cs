namespace Game;

/// <summary>What lies before the socket beside it when the room opens is in it at once, as if somebody had let it go there.</summary>
public sealed class TakesWhatLiesThere : Component
{
    protected override void Started() => CallLater(nameof(Take), 0); // its machine listens by then

    /// <summary>Also for a socket that was closed for a while.</summary>
    public void Take()
    {
        var (socket, lying) = (Get<Socket>(), new List<IBlocker>());
        if (socket.zone.zoneCollider.enabled)
            IBlockerExtensions.CastColliderForBlockers(socket.zone.zoneCollider, Layers.Usual, lying);
        foreach (var thing in lying.OfType<Draggable>())
            if (!thing.IsInHand && !socket.IsFull && thing.Get<SocketHandlerBase>() is { InSocket: false } handler) // or it would push out what somebody put there
                socket.TryToSilentReceive(handler);
    }
}
