namespace Game;

/// <summary>Takes any ball out of a pile and puts it where it rolls out.</summary>
public sealed class Carried06TransferBallToSocket : Component
{
    [Needed]
    public Socket ballsSocket,
        transportSocket;

    public void TransferRandomBallToSocket()
    {
        if (ballsSocket.Count == 0)
            return;
        var ball = ballsSocket.ElementAt(World.Random.Next(ballsSocket.Count));
        if (ballsSocket.TryToRemove(ball, drop: true, supressWarnings: true))
            transportSocket.TryToReceive(ball);
    }
}
