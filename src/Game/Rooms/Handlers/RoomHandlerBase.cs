namespace Game;

/// <summary>Base of the components that react to every room load. They stand in the runner's scene and outlive the rooms.</summary>
public abstract class RoomHandlerBase : Component
{
    /// <summary>The one on its own object unless another is set.</summary>
    public ManagerRunner managerRunner;

    protected RoomManager roomManager;

    protected override void Created()
    {
        if (managerRunner == null)
            managerRunner = Get<ManagerRunner>();
        if (managerRunner == null)
        {
            Debug.LogError(
                $"{GetType().Name} No manager runner refference set on {sceneObject.name}! Items might be lost during room transition/respawn/room transfer.",
                this
            );
            return;
        }
        roomManager = managerRunner.GetManager<RoomManager>();
        roomManager.OnRoomsInitialized += RoomManager_OnRoomInitialized;
        roomManager.OnRoomLoaded += HandleRoomLoaded;
    }

    protected override void Destroyed()
    {
        if (roomManager == null)
            return;
        roomManager.OnRoomsInitialized -= RoomManager_OnRoomInitialized;
        roomManager.OnRoomLoaded -= HandleRoomLoaded;
    }

    protected virtual void RoomManager_OnRoomInitialized() { }

    protected abstract void HandleRoomLoaded(Room room);

    /// <summary>All such components in the room's save scene, inactive ones included.</summary>
    protected static List<T> Find<T>(Room room)
        where T : class => room.IsLoaded ? room.SaveScene.FindComponents<T>() : [];
}
