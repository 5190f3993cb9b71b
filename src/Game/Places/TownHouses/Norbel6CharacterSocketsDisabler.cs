namespace Game;

/// <summary>Whoever sits here takes nothing into the hands or the mouth, and is lifted out before the room is saved.</summary>
public sealed class Norbel6CharacterSocketsDisabler : Component
{
    [NotStored]
    public Socket socket;

    [NotStored]
    public RoomManager roomManager;

    /// <summary>What such sockets hold can be changed all the same. Two tags ignore only what has both.</summary>
    public SocketTag[] socketsToIgnore = [];

    protected override void Started()
    {
        socket = Get<Socket>();
        if (socket != null)
        {
            socket.onReceivedHandlerBase += SocketReceive;
            socket.onRemovedHandlerBase += SocketRemove;
        }
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += RoomBeforeSave;
    }

    protected override void Destroyed()
    {
        if (socket != null)
        {
            socket.onReceivedHandlerBase -= SocketReceive;
            socket.onRemovedHandlerBase -= SocketRemove;
        }
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= RoomBeforeSave;
    }

    void SocketReceive(SocketBase by, SocketHandlerBase arrived) => ToggleSockets(arrived.Get<CharacterController>(), enable: false);

    void SocketRemove(SocketBase by, SocketHandlerBase left) => ToggleSockets(left.Get<CharacterController>(), enable: true);

    void ToggleSockets(CharacterController character, bool enable)
    {
        if (character == null)
            return;
        foreach (var own in character.socketData.GetAllSockets())
        foreach (var tag in socketsToIgnore)
            if (own != null && own.Get<BoxCollider>() is { } touched && !own.HasTag(tag))
                touched.enabled = enable;
        if (character.sceneObject.Below<CharacterFace>()?.Get<BoxCollider>() is { } face)
            face.enabled = enable;
    }

    void RoomBeforeSave(Room room)
    {
        if (socket != null)
            socket.TryToRemoveAll(drop: true, supressErrors: false);
    }
}
