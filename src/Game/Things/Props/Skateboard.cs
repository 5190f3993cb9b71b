namespace Game;

/// <summary>A board that rolls off with whoever stands on it. While it is ridden it fits neither into hands nor onto shelves nor into the bin.</summary>
public sealed class Skateboard : DraggableSlideOnCollider
{
    /// <summary>The rider's place.</summary>
    Socket socket;
    Collider socketCollider;
    DraggableSocketHandler socketHandler;
    public Vector3 socketScale = Vector3.One;

    protected override void Started()
    {
        socket = sceneObject.Below<Socket>(inactive: true);
        base.Started();
        if (spritesTransform.localScale.X < 0)
            FaceRiderWithBoard();
        socketHandler = Get<DraggableSocketHandler>();
        socketCollider = socket.Get<BoxCollider>();
        if (socketHandler != null)
        {
            socketHandler.onReceivedBySocket += ReceivedBySocket;
            socketHandler.onRemovedFromSocket += RemovedFromSocket;
        }
        socket.onReceivedHandlerBase += SocketReceived;
        socket.onRemovedHandlerBase += SocketRemoved;
        socket.sceneObject.Below<Limbs>()?.SetFreeze(true);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (socketHandler != null)
        {
            socketHandler.onReceivedBySocket -= ReceivedBySocket;
            socketHandler.onRemovedFromSocket -= RemovedFromSocket;
        }
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= SocketReceived;
        socket.onRemovedHandlerBase -= SocketRemoved;
    }

    /// <summary>Whether it fits into hands, shelves and bins.</summary>
    public void SetTags(bool active)
    {
        foreach (
            var tag in (ReadOnlySpan<SocketTag>)
                [
                    SocketTagValues.CHARACTER_HAND_LEFT,
                    SocketTagValues.CHARACTER_HAND_RIGHT,
                    SocketTagValues.SHELF,
                    SocketTagValues.SANITARY_TRASHCAN,
                ]
        )
            socketHandler.SetActiveTagData(tag, active);
    }

    // In a hand or on a shelf nobody steps onto it.
    void ReceivedBySocket(Socket holder) => socketCollider.enabled = false;

    void RemovedFromSocket(Socket holder) => socketCollider.enabled = true;

    void SocketReceived(SocketBase on, SocketHandlerBase rider) => SetTags(false);

    void SocketRemoved(SocketBase on, SocketHandlerBase rider)
    {
        SetTags(true);
        rider.sceneObject.Below<Limbs>()?.SetFreeze(false); // it has left the socket already
    }

    public override void FlipX()
    {
        base.FlipX();
        FaceRiderWithBoard();
    }

    void FaceRiderWithBoard() => socket.transform.localScale = spritesTransform.localScale;

    public override void ResetScale()
    {
        base.ResetScale();
        socket.transform.localScale = socketScale;
    }
}
