namespace Game;

/// <summary>Limits how many items of one kind a socket takes, and can let the item sit there without using up the socket's capacity.</summary>
public sealed class DraggableSocketExclusive : Component
{
    public event Action<DraggableSocketExclusive, Socket> onReceived,
        onRemoved;

    /// <summary>Raised with the socket's transform.</summary>
    public FrameworkEventTransform Received,
        Removed;

    /// <summary>The sockets that the rules are for.</summary>
    public SocketTag[] socketTags = [];

    /// <summary>Two items are of one kind when they share one of these.</summary>
    public KeyTag[] keyTags = [];

    /// <summary>How many of its kind a socket may have; 0 refuses every socket, below 0 lifts the limit and the conditions.</summary>
    public int limit = 1;

    /// <summary>It stays in the socket's place, but is not among its elements.</summary>
    public bool outOfSocket;

    /// <summary>Checked with this item as the source and the socket as the target.</summary>
    public RawConditions.Block conditions = new();

    DraggableSocketHandler handler;
    int overridenSocketMax;

    public Draggable draggable { get; private set; }

    protected override void Created()
    {
        handler = Get<DraggableSocketHandler>();
        if (handler == null)
        {
            Debug.LogError($"{GetType().Name} needs a DraggableSocketHandler in order to function on <b> {sceneObject.name}</b>!", this);
            return;
        }
        handler.shouldBeReceivedBySocket += ShouldBeReceived;
        handler.onBeforeRecevingTry += LiftCapacity;
        handler.onAfterRecevingTry += RestoreCapacity;
        handler.onReceivedBySocket += Arrived;
        handler.onRemovedFromSocket += Left;
        draggable = handler.draggable;
    }

    protected override void Destroyed()
    {
        if (handler == null)
            return;
        handler.shouldBeReceivedBySocket -= ShouldBeReceived;
        handler.onBeforeRecevingTry -= LiftCapacity;
        handler.onAfterRecevingTry -= RestoreCapacity;
        handler.onReceivedBySocket -= Arrived;
        handler.onRemovedFromSocket -= Left;
    }

    public bool ShouldBeReceived(Socket socket, ZoneEventData zone, DraggableEventData by)
    {
        if (limit == 0)
            return false;
        if (limit < 0 || !socket.HasTag(socketTags))
            return true;
        int rivals = 0;
        for (int i = 0; i < socket.transform.childCount; i++)
            // A restored item is the socket's child before the socket receives it, and is no rival to itself.
            if (socket.transform.Child(i).Get<DraggableSocketExclusive>() is { } other && other != this && IsOfKind(other))
                rivals++;
        return rivals < limit && conditions.Check(sceneObject, socket.sceneObject);
    }

    bool IsOfKind(DraggableSocketExclusive other)
    {
        foreach (var tag in keyTags)
            if (Array.IndexOf(other.keyTags, tag) >= 0)
                return true;
        return false;
    }

    bool AppliesTo(Socket socket) => IsRunning && socket.HasTag(socketTags);

    void LiftCapacity(Socket socket)
    {
        if (outOfSocket && AppliesTo(socket))
            (overridenSocketMax, socket.maxAcceptedItems) = (socket.maxAcceptedItems, -1);
    }

    void RestoreCapacity(Socket socket)
    {
        if (outOfSocket && AppliesTo(socket))
            socket.maxAcceptedItems = overridenSocketMax;
    }

    void Arrived(Socket socket)
    {
        if (!AppliesTo(socket))
            return;
        if (outOfSocket)
            socket.TryToRemove(handler, drop: false, supressWarnings: true);
        onReceived.Raise(this, socket);
        Received.Invoke(socket.transform);
    }

    void Left(Socket socket)
    {
        if (!AppliesTo(socket))
            return;
        onRemoved.Raise(this, socket);
        Removed.Invoke(socket.transform);
    }
}
