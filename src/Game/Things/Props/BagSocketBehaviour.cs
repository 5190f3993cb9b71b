namespace Game;

/// <summary>What a <see cref="Bag"/> makes of its socket's events. A bag of another kind may bring its own.</summary>
public interface IBagSocketBehaviour
{
    void AddEventListeners();
    void RemoveEventListeners();
    bool Socket_ShouldReceiveInterogation(SocketHandlerBase item, ZoneEventData zone, DraggableEventData by);
    void Zone_OnDraggableDropped(ZoneEventData zone, DraggableEventData by);
    void Socket_OnReceiving(SocketBase socket, SocketHandlerBase item, ReceiveData data);
    void Socket_OnReceived(SocketBase socket, SocketHandlerBase item);
    void Socket_OnRemoved(SocketBase socket, SocketHandlerBase item);
}

/// <summary>Lets in what fits, stands it upright, and keeps the bag out of the bin while something in it doesn't belong there.</summary>
public sealed class BagSocketBehaviour : IBagSocketBehaviour
{
    readonly Socket socket;
    readonly Bag bag;

    public BagSocketBehaviour(Socket socket, Bag bag)
    {
        (this.socket, this.bag) = (socket, bag);
        AddEventListeners();
    }

    public void AddEventListeners()
    {
        if (socket == null)
            return;
        socket.shouldReceiveSocketHandler += Socket_ShouldReceiveInterogation;
        socket.onReceivingHandlerBase += Socket_OnReceiving;
        socket.onReceivedHandlerBase += Socket_OnReceived;
        socket.onRemovedHandlerBase += Socket_OnRemoved;
        socket.zone.onDraggableDrop += Zone_OnDraggableDropped;
    }

    public void RemoveEventListeners()
    {
        if (socket == null)
            return;
        socket.shouldReceiveSocketHandler -= Socket_ShouldReceiveInterogation;
        socket.onReceivingHandlerBase -= Socket_OnReceiving;
        socket.onReceivedHandlerBase -= Socket_OnReceived;
        socket.onRemovedHandlerBase -= Socket_OnRemoved;
        if (socket.zone != null)
            socket.zone.onDraggableDrop -= Zone_OnDraggableDropped;
    }

    public bool Socket_ShouldReceiveInterogation(SocketHandlerBase item, ZoneEventData zone, DraggableEventData by)
    {
        if (item.transform.parent == socket.transform)
            return true; // it was in there when the room was left
        if (!bag.IsOpen)
            return false;
        // Without a finger there is no opening to go through: it comes home.
        if (MathF.Abs(bag.shrinkFactor) > 1e-6f || zone is null)
            return true;
        var opening = SocketPositionHandler.GetReceivingCollider(socket, zone).Bounds.Size;
        if (item.sceneObject.CalculateBoundsFromRenderers(out var seen))
            return bag.CheckForSize(opening.X, opening.Y, seen.Width, seen.Height);
        Debug.LogError("Could not get handler size!", item);
        return opening is { X: >= 1, Y: >= 1 };
    }

    public void Socket_OnReceiving(SocketBase receiving, SocketHandlerBase item, ReceiveData data)
    {
        if (bag.socketTagsToDiscard.Length > 0 && socket.HasTag(bag.socketTagsToDiscard) && socket.sceneObject.Below<Bag>() is { } inside)
            socket.TryToRemove(inside.sceneObject);
    }

    public void Socket_OnReceived(SocketBase receiving, SocketHandlerBase item)
    {
        bag.StandUpright(item);
        CheckForTrashcan();
    }

    public void Socket_OnRemoved(SocketBase from, SocketHandlerBase item) => CheckForTrashcan();

    void CheckForTrashcan()
    {
        bool allMayGo = true;
        for (int i = 0; i < socket.Count; i++)
            allMayGo &= socket.ElementAt(i).HasTag(SocketTagValues.SANITARY_TRASHCAN) is not null;
        bag.Get<SocketHandlerBase>()?.SetActiveTagData(SocketTagValues.SANITARY_TRASHCAN, allMayGo);
    }

    public void Zone_OnDraggableDropped(ZoneEventData zone, DraggableEventData by)
    {
        if (socket.Count >= socket.maxAcceptedItems && !socket.HasElement(by.draggable.Get<SocketHandlerBase>()))
            bag.ShowThatItIsFull();
    }
}
