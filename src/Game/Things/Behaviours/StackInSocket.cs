namespace Game;

/// <summary>Piles up what its socket holds. Only the top one can be taken.</summary>
public sealed class StackInSocket : Component
{
    [Needed]
    public Socket socket;

    /// <summary>From one to the next.</summary>
    public float yDistance = 0.05f;

    /// <summary>One for each place, from the lowest up; it is seen while the place is taken.</summary>
    public List<SpriteRenderer> maskRenderers = [];

    RoomManager roomManager;

    protected override void Created()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        roomManager.OrNull()?.OnRoomLoaded += LayOut;
    }

    protected override void Started()
    {
        socket.onReceivedHandlerBase += Received;
        socket.onRemovedHandlerBase += Removed;
    }

    protected override void Destroyed()
    {
        roomManager.OrNull()?.OnRoomLoaded -= LayOut;
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= Received;
        socket.onRemovedHandlerBase -= Removed;
    }

    void LayOut(Room room)
    {
        Draggable[] pile =
            socket.Count == 0
                ? [.. socket.sceneObject.AllBelow<Draggable>()]
                : [.. Enumerable.Range(0, socket.Count).Select(i => socket.ElementAt(i).Get<Draggable>())];
        for (int i = 0; i < pile.Length; i++)
        {
            var item = pile[i];
            item.sortingGroup.order = i;
            item.transform.localPosition = new(0, item.transform.Place.Y - item.supportCollider.Bounds.Bottom + yDistance * i, 0);
            item.draggableRigidbody2D.simulated = i == pile.Length - 1;
        }
        ShowMasks(pile.Length);
    }

    void ShowMasks(int count)
    {
        for (int i = 0; i < maskRenderers.Count; i++)
            maskRenderers[i].enabled = i < count;
    }

    void Received(SocketBase by, SocketHandlerBase received)
    {
        var item = received.Get<Draggable>();
        float foot = item.transform.Place.Y - item.GetLowestPoint;
        for (int i = 0; i < socket.Count; i++)
            socket.ElementAt(i).Get<Draggable>().draggableRigidbody2D.simulated = false;
        item.draggableRigidbody2D.simulated = true;
        if (item.IsRespawning)
            item.initialLocalPosition = new(0, foot + yDistance * socket.Count, 0);
        item.transform.localPosition = new(0, foot + yDistance * (socket.Count - 1), 0);
        ShowMasks(socket.Count);
    }

    void Removed(SocketBase by, SocketHandlerBase removed)
    {
        if (socket.Count > 0)
            socket.ElementAt(socket.Count - 1).Get<Draggable>().draggableRigidbody2D.simulated = true;
        if (socket.Count < maskRenderers.Count)
            maskRenderers[socket.Count].enabled = false;
    }
}
