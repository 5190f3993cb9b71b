namespace Game;

/// <summary>A swim ring. Empty it stays where it is; with somebody in it, it floats about.</summary>
public sealed class PoolSocket : Component
{
    [Needed]
    public Socket socket;

    [Needed]
    public Body rigidbody2d;

    /// <summary>It is as heavy as half the height of what it holds, times this.</summary>
    public float massTransfere = 0.5f;

    [NotStored]
    public bool isEmpty = true;

    SortingGroup sortingGroup;

    /// <summary>What is still growing after its return floats only when it is as large as ever.</summary>
    Draggable growing;

    protected override void Created() => sortingGroup = Get<SortingGroup>();

    protected override void Started()
    {
        StartSocketCheck();
        socket.onReceivedHandlerBase += Received;
        socket.onRemovedHandlerBase += Removed;
    }

    protected override void Destroyed()
    {
        socket.OrNull()?.onReceivedHandlerBase -= Received;
        socket.OrNull()?.onRemovedHandlerBase -= Removed;
        growing.OrNull()?.onRespawned -= Respawned;
    }

    public void StartSocketCheck()
    {
        if (socket.Count == 0)
            ResetSocketBehaviour();
    }

    public void AddDraggable(DraggableSocketHandler handler, int sortingOrder)
    {
        if (handler == null)
            return;
        socket.TryToReceive(handler);
        sortingGroup.order = sortingOrder;
    }

    void Received(SocketBase by, SocketHandlerBase handler)
    {
        if (handler.Get<Draggable>() is not { } item)
            return;
        if (item.transform.childCount > 0 && item.Look.transform.localScale.Y < 1)
        {
            growing = item;
            item.onRespawned += Respawned;
        }
        else
            SetSocketBehaviour(item);
    }

    void Respawned(Draggable item)
    {
        item.onRespawned -= Respawned;
        growing = null;
        if (socket.HasElement(item.Get<SocketHandlerBase>()))
            SetSocketBehaviour(item);
    }

    void Removed(SocketBase by, SocketHandlerBase handler)
    {
        growing.OrNull()?.onRespawned -= Respawned;
        growing = null;
        ResetSocketBehaviour();
    }

    public void SetSocketBehaviour(Draggable draggable)
    {
        rigidbody2d.type = BodyType.Dynamic;
        rigidbody2d.mass = draggable.draggableCollider.Bounds.Height / 2 * massTransfere;
        isEmpty = false;
    }

    public void ResetSocketBehaviour()
    {
        rigidbody2d.type = BodyType.Kinematic;
        rigidbody2d.Stop();
        isEmpty = true;
    }
}
