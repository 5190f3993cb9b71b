namespace Game;

/// <summary>Holds plates, trays and cups, throws out anything else, and cleans them when it is told to.</summary>
public sealed class Dishwasher : Component
{
    const string Tray = "FoodTray";

    [InNames]
    const string Cup = "cup";

    [Needed]
    public Socket socket;

    /// <summary>What plates are.</summary>
    [Needed]
    public KeyTag plateKeyTag;

    /// <summary>The places for food on what it holds.</summary>
    readonly List<Socket> closed = [];

    protected override void Started()
    {
        socket.onReceivedHandlerBase += Received;
        socket.onRemovedHandlerBase += Removed;
    }

    protected override void Destroyed()
    {
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= Received;
        socket.onRemovedHandlerBase -= Removed;
    }

    void Received(SocketBase rack, SocketHandlerBase item)
    {
        DisableColliders(item);
        if (!IsDish(item))
            socket.TryToRemove(item, drop: true);
    }

    bool IsDish(SocketHandlerBase item) =>
        item.Get<DraggableStackable>() is { } stackable && (stackable.KeyTag == plateKeyTag || stackable.KeyTag.OrNull()?.name == Tray)
        || item.name.Contains(Cup, StringComparison.OrdinalIgnoreCase);

    void Removed(SocketBase rack, SocketHandlerBase item) => EnableColliders(item);

    /// <summary>Nothing can be put on it.</summary>
    public void DisableColliders(SocketHandlerBase item)
    {
        foreach (var place in item.sceneObject.AllBelow<Socket>())
            if (place.zone.zoneCollider.enabled)
            {
                place.zone.zoneCollider.enabled = false;
                place.onRemovedHandlerBase += Removed; // what lies there may have such places too
                closed.Add(place);
            }
    }

    /// <summary>Undoes that, and leaves shut what was shut before, like a finished burger.</summary>
    public void EnableColliders(SocketHandlerBase item)
    {
        foreach (var place in closed.Where(one => one == null || one.transform.IsBelow(item.transform)).ToArray())
        {
            closed.Remove(place);
            if (place == null)
                continue;
            place.onRemovedHandlerBase -= Removed;
            place.zone.zoneCollider.enabled = true;
        }
    }

    /// <summary>Leftovers go home, drinks run out.</summary>
    public void CleanPlates()
    {
        foreach (var thing in sceneObject.AllBelow<Draggable>())
        {
            if (thing.Get<DraggableStackable>() is null && thing.Get<FoodItem>() is not null)
                thing.DestroyMe(forever: false, scaleDown: true, deactivate: true);
            thing.Get<LiquidItem>()?.StartAutoEmpty();
        }
    }
}
