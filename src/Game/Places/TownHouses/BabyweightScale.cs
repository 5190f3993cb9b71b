namespace Game;

/// <summary>Weighs whoever sits on it. Nobody's weight changes during a visit.</summary>
public sealed class BabyweightScale : DigitalNumberDisplay
{
    const int Least = 25,
        Range = 40;

    [NotStored]
    public Socket socket;

    protected override void Started()
    {
        base.Started();
        socket = Get<Socket>();
        if (socket == null || numbers == null)
            return;
        socket.onReceivedHandlerBase += Received;
        socket.onRemovedHandlerBase += Removed;
    }

    protected override void Destroyed()
    {
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= Received;
        socket.onRemovedHandlerBase -= Removed;
    }

    void Received(SocketBase scale, SocketHandlerBase baby)
    {
        int instance = baby.sceneObject.identity;
        Debug.LogInfo($"{baby.name} {instance}");
        SetNum((int)(Math.Abs((long)instance) % Range) + Least);
    }

    void Removed(SocketBase scale, SocketHandlerBase baby) => SetNum(0);
}
