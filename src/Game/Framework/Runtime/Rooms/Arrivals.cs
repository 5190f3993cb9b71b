namespace Game;

/// <summary>Where things appear that were carried here from one certain room.</summary>
public class RoomSpawnPoint : Component
{
    sealed class Registry
    {
        public readonly List<RoomSpawnPoint> points = [];
    }

    public Room originalRoom;

    /// <summary>They fall to the floor from here.</summary>
    public bool beginFall = true;
    public FrameworkEventTransform ItemSpawned;

    public event Action<Draggable> OnItemSpawned;

    protected override void Created() => World.Own<Registry>().points.Add(this);

    protected override void Destroyed() => World.Own<Registry>().points.Remove(this);

    /// <summary>False when nothing arrives here from that room.</summary>
    public static bool TryToSpawn(Transform loadedObject, string originRoomName)
    {
        foreach (var point in World.Own<Registry>().points)
            if (point.originalRoom != null && point.originalRoom.name == originRoomName)
            {
                point.Spawn(loadedObject);
                return true;
            }
        return false;
    }

    /// <summary>What arrives stays in the saved half of the room and never hangs on the door itself, which isn't saved.</summary>
    public virtual void Spawn(Transform loadedObject)
    {
        loadedObject.Place = transform.Place;
        var draggable = loadedObject.sceneObject.Get<Draggable>();
        if (draggable != null)
            loadedObject.Place += new Vector2(Elbowroom.Aside(draggable, transform.Place), 0);
        if (draggable != null && beginFall)
            draggable.BeginFall();
        OnItemSpawned.Raise(draggable);
        if (draggable != null)
            ItemSpawned.Invoke(loadedObject);
    }
}

/// <summary>Brings what was carried here to the door through which it came, and into the room when there is none.</summary>
public sealed class ObjectTransferHandler : RoomHandlerBase
{
    protected override void HandleRoomLoaded(Room room)
    {
        foreach (var arrived in Find<UnlinkedObjectBehaviour>(room))
            if (
                arrived.sceneObject.ActiveSelf
                && arrived.CameFromRoom != ""
                && !RoomSpawnPoint.TryToSpawn(arrived.transform, arrived.CameFromRoom)
            )
            {
                var place = arrived.transform.Place;
                arrived.transform.Place = place with { X = Math.Clamp(place.X, room.LeftLimit, room.RightLimit) };
                arrived.Get<Draggable>()?.BeginFall();
            }
    }
}

/// <summary>The one place in this room where somebody or something stands that exists only once, such as the cabin of a lift.</summary>
public class IntergameRoomTransferHandler : Component
{
    public ShareableTag shareable;

    protected RoomManager roomManager;

    /// <summary>With what stood here before when it doesn't come.</summary>
    public event Action<SceneObject> OnShareableFound;

    protected override void Created()
    {
        if (shareable == null)
        {
            Debug.LogWarning($"{GetType().Name} No shareable set! Can not transfer items on {this}");
            return;
        }
        roomManager = ManagerRunner.Find<RoomManager>();
        roomManager.OnRoomLoaded += Load;
        if (sceneObject.Below<Shareable>() is { } placeholder)
            placeholder.shareableTag = shareable;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= Load;
    }

    async void Load(Room room)
    {
        try
        {
            await LoadCharacter(roomManager.RoomSaver);
        }
        catch (Exception error)
        {
            Debug.LogException(error, this);
        }
    }

    public async Task LoadCharacter(RoomSaver roomSaver)
    {
        var placeholder = transform.childCount > 0 ? transform.Child(0).sceneObject : null;
        var loaded = await roomSaver.LoadShareableToRoom(shareable.name, parent: transform);
        if (loaded != null && loaded.transform.childCount > 0)
        {
            if (placeholder != null)
                placeholder.Destroy();
            loaded.transform.localPosition = Vector3.Zero;
            OnShareableFound.Raise(loaded);
        }
        else if (placeholder != null)
            OnShareableFound.Raise(placeholder);
    }
}
