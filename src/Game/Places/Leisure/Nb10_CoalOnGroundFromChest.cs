namespace Game;

/// <summary>A heap that grows by one lump each time, and is gone when the room is opened again.</summary>
public sealed class Nb10_CoalOnGroundFromChest : Component
{
    /// <summary>In the order in which they appear.</summary>
    public SceneObject[] coalSprites = [];

    [NotStored]
    public RoomManager roomManager;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += Clear;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= Clear;
    }

    public void ActivateNextSprite() => Array.Find(coalSprites, static coal => !coal.ActiveSelf)?.SetActive(true);

    void Clear(Room room)
    {
        foreach (var coal in coalSprites)
            coal.SetActive(false);
    }
}
