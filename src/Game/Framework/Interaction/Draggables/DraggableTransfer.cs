namespace Game;

/// <summary>
/// A box that exists only once and stands in several rooms: what is put into it in one is found in it in the other.
/// One that sends keeps what it gets; one that doesn't hands it on or, at the latest when the room closes, lets it fall.
/// </summary>
public sealed class DraggableTransfer : IntergameRoomTransferHandler
{
    /// <summary>What arrives goes on to the other socket; not together with <see cref="canSend"/>.</summary>
    public bool transferToOtherSocketOnLoad;
    public Socket otherReceivingSocket;

    /// <summary>When the first thing was handed on in this visit.</summary>
    public FrameworkEvent OnShareableBroughtSomething;

    /// <summary>What is put in moves there.</summary>
    public bool canSend;
    public Vector2 moveOffset;

    /// <summary>Seconds.</summary>
    public int moveSpeed = 1;

    /// <summary>And then the player follows it.</summary>
    public bool changeRoomOnSocketReceive;
    public string roomName;
    public float roomPosition;

    Socket shareableSocket;
    bool eventAlreadyCalled;

    protected override void Created()
    {
        base.Created();
        if (roomManager == null)
            return;
        OnShareableFound += Take;
        roomManager.OnRoomBeforeSave += Empty;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= Empty;
    }

    void Take(SceneObject box)
    {
        foreach (var child in transform.Children.ToArray())
            if (child.sceneObject != box && child.sceneObject.Has<Shareable>())
                child.sceneObject.Destroy();
        shareableSocket = box.Below<Socket>(inactive: true);
        if (shareableSocket == null)
            Debug.LogWarning($"{GetType()} {box} has no socket", this);
        else
            shareableSocket.onReceivedHandlerBase += Pass;
    }

    void Pass(SocketBase socket, SocketHandlerBase received)
    {
        if (canSend && !transferToOtherSocketOnLoad)
        {
            var move = received.MoveTo(new Vector3(moveOffset, 0), moveSpeed);
            if (changeRoomOnSocketReceive)
                move.Do(ChangeRoom);
        }
        else if (!canSend && transferToOtherSocketOnLoad)
        {
            if (!eventAlreadyCalled)
                OnShareableBroughtSomething.Invoke();
            eventAlreadyCalled = true;
            shareableSocket.TryToRemove(received, drop: false);
            otherReceivingSocket.TryToReceive(received);
        }
    }

    void Empty(Room room)
    {
        if (!canSend && shareableSocket != null)
            shareableSocket.TryToRemoveAll();
    }

    public void ChangeRoom() => roomManager.SaveUnloadAndGoToRoom(roomName, roomPosition);
}
