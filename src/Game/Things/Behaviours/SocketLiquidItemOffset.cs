namespace Game;

/// <summary>Moves a cup or a jug sideways when its socket receives it, until the opening and not the handle is in the middle.</summary>
public sealed class SocketLiquidItemOffset : Component
{
    Socket liquidItemSocket;

    protected override void Started()
    {
        liquidItemSocket = Get<Socket>();
        liquidItemSocket.onReceivedHandlerBase += Received;
    }

    protected override void Destroyed()
    {
        if (liquidItemSocket != null)
            liquidItemSocket.onReceivedHandlerBase -= Received;
    }

    void Received(SocketBase by, SocketHandlerBase item)
    {
        if (item.sceneObject.Below<Socket>() is { } opening)
            item.SetXPosition(item.GetXPosition() + liquidItemSocket.GetXPosition() - opening.GetXPosition());
    }
}
