namespace Game;

/// <summary>A zone that hands what is dropped on it to one of the sockets below it.</summary>
public sealed class ZoneSocketDistributor : Zone
{
    public enum DistributeSettings
    {
        Closest = 0,
        FirstFree = 1,
        Random = 2,
    }

    const float MaxDistance = 100;

    public DistributeSettings distributeSettings;

    /// <summary>In hierarchy order; collected at its first frame.</summary>
    [NotStored]
    public Socket[] sockets = [];

    protected override void Started() => sockets = [.. sceneObject.AllBelow<Socket>(inactive: true)];

    public override void OnDraggableDrop(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        var draggable = draggableEventData.draggable;
        if (!enabled || !draggable.MayBeTaken || draggable.Get<SocketHandlerBase>() is not { } handler)
            return;
        if (handler.InSocket && sockets.Contains(handler.CurrentSocket))
            handler.CurrentSocket.TryToRemove(handler, drop: false);

        bool isRandom = distributeSettings == DistributeSettings.Random;
        foreach (var socket in Candidates(draggable.transform.Position))
            if (
                (isRandom || socket.CanReceive(handler, zoneEventData, draggableEventData))
                && socket.TryToReceive(handler, zoneEventData, draggableEventData)
            )
                return;
    }

    IEnumerable<Socket> Candidates(Vector3 dropPosition)
    {
        var existing = sockets.Where(static socket => socket != null);
        return distributeSettings switch
        {
            DistributeSettings.FirstFree => existing,
            DistributeSettings.Random => existing.OrderBy(static _ => World.Random.NextSingle()),
            _ => existing.Where(socket => Distance(socket) < MaxDistance).OrderBy(Distance),
        };

        float Distance(Socket socket) => Vector3.Distance(socket.transform.Position, dropPosition);
    }
}
