namespace Game;

/// <summary>Empties sockets before a room is saved, or at its own end: what they hold belongs nowhere.</summary>
public sealed class SocketAutoDiscarder : Component
{
    public enum DiscardOptions
    {
        BeforeSave = 0,
        OnDestroyed = 1,
    }

    public DiscardOptions discardOptions;
    public Socket[] sockets;

    /// <summary>Things fall out; otherwise they are only let go.</summary>
    public bool drop = true;

    RoomManager roomManager;

    protected override void Created()
    {
        roomManager = DraggableBase.RoomManager;
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += DiscardBeforeSave;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= DiscardBeforeSave;
        if (discardOptions == DiscardOptions.OnDestroyed)
            DiscardItems();
    }

    void DiscardBeforeSave(Room room)
    {
        if (discardOptions == DiscardOptions.BeforeSave)
            DiscardItems();
    }

    public void DiscardItems()
    {
        foreach (var socket in sockets)
            if (socket != null)
                socket.TryToRemoveAll(drop);
    }
}
