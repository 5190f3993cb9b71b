namespace Game;

/// <summary>Empties sockets before the room is saved, or when it is destroyed, so that their contents are not stored.</summary>
public sealed class SocketAutoDiscarder : Component
{
    public enum DiscardOptions
    {
        BeforeSave = 0,
        OnDestroyed = 1,
    }

    public DiscardOptions discardOptions;
    public Socket[] sockets;

    /// <summary>The things fall out; otherwise they are only removed.</summary>
    public bool drop = true;

    /// <summary>Arms it at creation.</summary>
    public bool resetOnStart = true;

    bool isArmed = true;
    RoomManager roomManager;

    protected override void Created()
    {
        isArmed |= resetOnStart;
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += DiscardBeforeSave;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= DiscardBeforeSave;
        if (isArmed && discardOptions == DiscardOptions.OnDestroyed)
            DiscardItems();
    }

    void DiscardBeforeSave(Room room)
    {
        if (isArmed && discardOptions == DiscardOptions.BeforeSave)
            DiscardItems();
    }

    /// <summary>Arms or disarms the emptying.</summary>
    public void ShouldDiscard(bool activate) => isArmed = activate;

    public void DiscardItems()
    {
        foreach (var socket in sockets)
            if (socket != null)
                socket.TryToRemoveAll(drop);
    }
}
