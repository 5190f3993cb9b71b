namespace Game;

/// <summary>Makes draggables of chosen kinds children of this object while they hover over its socket, so that they are drawn inside it.</summary>
public sealed class SocketOnHoverParentDraggable : Component
{
    public KeyTag[] keyTags = [];

    /// <summary>Raised with the draggable's transform.</summary>
    public FrameworkEventTransform DraggableBecameChild,
        DraggableLeft;

    readonly List<Draggable> hoveringDraggables = [];
    Socket socket;

    protected override void Started()
    {
        socket = Get<Socket>();
        if (socket == null)
        {
            Debug.LogWarning("In order to work, SocketOnHoverParentDraggable needs to be next to a Socket component", sceneObject);
            return;
        }
        socket.onEnteringOverSocket += Entering;
        socket.onStayingOverSocket += Staying;
        socket.onExitingFromSocket += Exiting;
    }

    Draggable OfListedKind(SocketHandlerBase item) =>
        item.Get<Draggable>() is { } draggable && draggable.keyTag != null && keyTags.Contains(draggable.keyTag) ? draggable : null;

    void Entering(SocketBase own, SocketHandlerBase item, ZoneEventData zone, DraggableEventData by)
    {
        if (OfListedKind(item) is not { } draggable)
            return;
        draggable.transform.SetParent(transform);
        if (hoveringDraggables.Contains(draggable))
            return;
        hoveringDraggables.Add(draggable);
        DraggableBecameChild.Invoke(draggable.transform);
    }

    /// <summary>One that lay over the socket already is detached from everything when it is picked up, a moment after it has entered.</summary>
    void Staying(SocketBase own, SocketHandlerBase item, ZoneEventData zone, DraggableEventData by)
    {
        if (by.draggable.transform.parent == null && OfListedKind(item) is { } draggable && hoveringDraggables.Contains(draggable))
            draggable.transform.SetParent(transform);
    }

    void Exiting(SocketBase own, SocketHandlerBase item, ZoneEventData zone, DraggableEventData by)
    {
        if (OfListedKind(item) is { } draggable)
            LetGo(draggable);
    }

    public void UnParentCurrentDraggables()
    {
        while (hoveringDraggables.Count > 0)
            LetGo(hoveringDraggables[0]);
    }

    void LetGo(Draggable draggable)
    {
        hoveringDraggables.Remove(draggable);
        if (draggable == null)
            return;
        draggable.transform.SetParent(null);
        DraggableLeft.Invoke(draggable.transform);
    }
}
