namespace Game;

/// <summary>A lock for three kinds of keys. Each lets the next piece of its game's picture into the chest, once the last one lies in its place.</summary>
public sealed class OndrelSecondPuzzleKeys : Component
{
    [InNames]
    const string Ondrel = "ONDREL",
        Skylad = "SKYLAD",
        Rosehall = "ROSEHALL";

    /// <summary>Where the pieces of each game wait.</summary>
    [Needed]
    public Socket ondrelPuzzles,
        skyladPuzzles,
        rosehallPuzzles;

    [Needed]
    public Socket keySocket,
        chestSocket;

    [Needed]
    public OndrelSecondPuzzleGame puzzleGame;

    // Not the key that was left in the lock at the last visit: that comes back before.
    protected override void Started() => CallLater(nameof(Listen), 0);

    void Listen() => keySocket.onReceivedHandlerBase += KeyReceived;

    void KeyReceived(SocketBase keyhole, SocketHandlerBase key)
    {
        if (!puzzleGame.chestSocketCanAccept || chestSocket.Count > 0)
            return;
        _ = Releases(Ondrel, ondrelPuzzles) && Releases(Skylad, skyladPuzzles) && Releases(Rosehall, rosehallPuzzles);

        // False when the store of its game is empty: then no other word counts.
        bool Releases(string word, Socket store)
        {
            if (!key.sceneObject.name.Contains(word, StringComparison.OrdinalIgnoreCase))
                return true;
            if (store.sceneObject.Below<Draggable>() is not { } piece)
                return false;
            var handler = piece.Get<SocketHandlerBase>();
            bool isOut = store.TryToRemove(handler);
            bool isInChest = chestSocket.TryToReceive(handler);
            if (store == rosehallPuzzles)
                Debug.LogInfo($"{piece.name} {isOut} {isInChest}");
            piece.transform.SetParent(chestSocket.transform);
            piece.transform.localPosition = Vector3.Zero;
            puzzleGame.chestSocketCanAccept = false;
            return true;
        }
    }
}
