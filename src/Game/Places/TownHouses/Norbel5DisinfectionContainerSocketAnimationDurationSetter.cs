namespace Game;

/// <summary>What is put into a container glides slowly while that stands in the machine, and quickly elsewhere.</summary>
public sealed class Norbel5DisinfectionContainerSocketAnimationDurationSetter : Component
{
    public const string SocketTagName = "Nb5DisinfectionContainer";
    public const float InSocketSnapDuration = 0.9f,
        OutOfSocketSnapDuration = 0.1f;

    [NotStored]
    public Socket socket;

    protected override void Started()
    {
        socket = Get<Socket>();
        socket.onReceivedHandlerBase += SocketReceived;
        socket.onRemovedHandlerBase += SocketRemoved;
    }

    protected override void Destroyed()
    {
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= SocketReceived;
        socket.onRemovedHandlerBase -= SocketRemoved;
    }

    void SocketReceived(SocketBase machine, SocketHandlerBase container)
    {
        Debug.LogInfo($"{container.sceneObject.name} {container.Get<DraggableSocketHandler>().OrNull()?.sceneObject.name}");
        SetSnapDuration(container, InSocketSnapDuration);
    }

    void SocketRemoved(SocketBase machine, SocketHandlerBase container) => SetSnapDuration(container, OutOfSocketSnapDuration);

    static void SetSnapDuration(SocketHandlerBase container, float seconds)
    {
        if (container.Get<DraggableSocketHandler>()?.HasTag(SocketTagName) is not null)
            container.sceneObject.Below<Socket>().OrNull()?.receiveData.snapDuration = seconds;
    }
}
