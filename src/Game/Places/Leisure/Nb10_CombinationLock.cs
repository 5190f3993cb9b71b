namespace Game;

/// <summary>A place in a combination lock, and the number of the piece that belongs there.</summary>
[Serializable]
public sealed class CombinationSocket
{
    internal const int None = -1;

    public Socket socket;
    public int matchIndex = None;

    /// <summary>The piece that is there.</summary>
    [NotStored]
    public int socketElementIndex = None;
}

/// <summary>Opens when the right piece lies in each of its places. A piece has its number in a <see cref="DataHolderInt"/>.</summary>
public sealed class Nb10_CombinationLock : Component
{
    public CombinationSocket[] combinationSockets;

    [NotStored]
    public int fullSocketCounter;
    public FrameworkEvent OnCodeOK,
        OnCodeNotOK,
        OnCodeIncomplet;

    protected override void Started()
    {
        foreach (var place in combinationSockets ?? [])
        {
            place.socket.onReceivedHandlerBase += PieceCame;
            place.socket.onRemovedHandlerBase += PieceLeft;
        }
    }

    protected override void Destroyed()
    {
        foreach (var place in combinationSockets ?? [])
            if (place.socket != null)
            {
                place.socket.onReceivedHandlerBase -= PieceCame;
                place.socket.onRemovedHandlerBase -= PieceLeft;
            }
    }

    CombinationSocket PlaceOf(SocketBase socket) => Array.Find(combinationSockets, place => place.socket == socket);

    void PieceCame(SocketBase socket, SocketHandlerBase piece)
    {
        if (PlaceOf(socket) is { } place)
            place.socketElementIndex = piece.Get<DataHolderInt>() is { } number ? number.GetValue() : CombinationSocket.None;
        if (++fullSocketCounter != combinationSockets.Length)
            return;
        if (Array.TrueForAll(combinationSockets, static place => place.socketElementIndex == place.matchIndex))
            OnCodeOK.Invoke();
        else
            OnCodeNotOK.Invoke();
    }

    void PieceLeft(SocketBase socket, SocketHandlerBase piece)
    {
        if (PlaceOf(socket) is { } place)
            place.socketElementIndex = CombinationSocket.None;
        fullSocketCounter = Math.Max(fullSocketCounter - 1, 0);
        OnCodeIncomplet.Invoke();
    }
}
