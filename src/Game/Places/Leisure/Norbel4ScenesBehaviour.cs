namespace Game;

/// <summary>The two switches of the studio's desk: they reach whatever show is on stage.</summary>
public sealed class Norbel4ScenesBehaviour : Component
{
    /// <summary>Found each time a room has been loaded.</summary>
    [NotStored]
    public Norbel4SceneHandler sceneHandler;
    public RoomManager roomManager;

    protected override void Created()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomLoaded += FindHandler;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= FindHandler;
    }

    void FindHandler(Room room) => sceneHandler = SceneExtensions.FindComponent<Norbel4SceneHandler>(static _ => true);

    public void ToggleLights() => sceneHandler.OrNull()?.ToggleLights();

    public void ToggleSound() => sceneHandler.OrNull()?.ToggleSound();
}
