namespace Game;

/// <summary>Moves two people between their places and two others.</summary>
public sealed class Carried07TransferCharacterToSocket : Component
{
    [Needed]
    public Socket leftSocketA,
        leftSocketB,
        rightSocketA,
        rightSocketB;

    public void TransferCharactersToB()
    {
        TransferToSocket(leftSocketA, leftSocketB);
        TransferToSocket(rightSocketA, rightSocketB);
    }

    public void TransferCharactersToA()
    {
        TransferToSocket(leftSocketB, leftSocketA);
        TransferToSocket(rightSocketB, rightSocketA);
    }

    static void TransferToSocket(Socket from, Socket to)
    {
        if (from.Count == 0)
            return;
        var first = from.ElementAt(0);
        from.TryToRemoveAll(drop: false);
        to.TryToReceive(first);
    }
}
