namespace Game;

/// <summary>
/// Loads a container that is shared between rooms, so that what is put into it in one is found in another. On the sending side
/// it keeps what it gets; on the receiving side it hands that to another socket, or drops it before the room is saved.
/// </summary>
public sealed class DraggableTransfer : IntergameRoomTransferHandler
{
    /// <summary>What arrives goes on to the other socket; not together with <see cref="canSend"/>.</summary>
    public bool transferToOtherSocketOnLoad;
    public Socket otherReceivingSocket;

    /// <summary>Raised at the first hand-over of a visit.</summary>
    public FrameworkEvent OnShareableBroughtSomething;

    /// <summary>What is put in moves to <see cref="moveOffset"/>.</summary>
    public bool canSend;

    /// <summary>Nothing sinks there: the container seats low things so high that they look over its front.</summary>
    public Vector2 moveOffset;

    /// <summary>Duration of that move in seconds.</summary>
    public int moveSpeed = 1;

    /// <summary>After the move the game goes to that room.</summary>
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
        OnShareableFound += ListenToContainer;
        roomManager.OnRoomBeforeSave += EmptyBeforeSave;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= EmptyBeforeSave;
    }

    void ListenToContainer(SceneObject container)
    {
        foreach (var child in transform.Children.ToArray())
            if (child.sceneObject != container && child.sceneObject.Has<Shareable>())
                child.sceneObject.Destroy();
        shareableSocket = container.Below<Socket>(inactive: true);
        if (shareableSocket == null)
            Debug.LogWarning($"{GetType()} {container} has no socket", this);
        else
            shareableSocket.onReceivedHandlerBase += HandleReceived;
    }

    void HandleReceived(SocketBase socket, SocketHandlerBase received)
    {
        if (canSend && !transferToOtherSocketOnLoad)
        {
            var goal = moveOffset with { Y = MathF.Max(moveOffset.Y, received.transform.localPosition.Y) };
            var move = received.Get<Draggable>().TransformOffset(goal, moveSpeed); // ends when somebody takes it out again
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

    void EmptyBeforeSave(Room room)
    {
        if (!canSend && shareableSocket != null)
            shareableSocket.TryToRemoveAll();
    }

    public void ChangeRoom() => roomManager.SaveUnloadAndGoToRoom(roomName, roomPosition);
}
