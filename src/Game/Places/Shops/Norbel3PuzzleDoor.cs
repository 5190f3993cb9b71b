namespace Game;

/// <summary>Opens when all pieces of the puzzle on it are in their places.</summary>
public sealed class Norbel3PuzzleDoor : Component
{
    /// <summary>The open door.</summary>
    [Needed]
    public SceneObject doorGO;

    /// <summary>The puzzle.</summary>
    [Needed]
    public SceneObject socketsGO;

    /// <summary>What is behind the door.</summary>
    [Needed]
    public SceneObject socketGO;

    /// <summary>One for each piece.</summary>
    [Needed]
    public Socket[] sockets = [];

    protected override void Started()
    {
        foreach (var place in sockets)
            place.onReceivedHandlerBase += Received;
    }

    protected override void Destroyed()
    {
        foreach (var place in sockets)
            if (place != null)
                place.onReceivedHandlerBase -= Received;
    }

    void Received(SocketBase place, SocketHandlerBase piece)
    {
        if (Array.TrueForAll(sockets, static one => one.Count > 0))
            Execute();
    }

    public void Execute()
    {
        doorGO.SetActive(true);
        socketGO.SetActive(true);
        socketsGO.SetActive(false);
    }
}
