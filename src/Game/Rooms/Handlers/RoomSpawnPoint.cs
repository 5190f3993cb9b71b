namespace Game;

/// <summary>Where things appear that were carried here from one certain room. It is a saved slot, so what stays on it is saved with the room.</summary>
public class RoomSpawnPoint : SaveableParent
{
    sealed class Registry
    {
        public readonly List<RoomSpawnPoint> spawnPoints = [];
    }

    public Room originalRoom;

    /// <summary>Arrivals fall to the floor from here.</summary>
    public bool beginFall = true;
    public FrameworkEventTransform ItemSpawned;

    /// <summary>With null when what arrived is no draggable.</summary>
    public event Action<Draggable> OnItemSpawned;

    static List<RoomSpawnPoint> SpawnPoints => World.Own<Registry>().spawnPoints;

    protected override void Created()
    {
        base.Created();
        SpawnPoints.Add(this);
    }

    protected override void Destroyed()
    {
        SpawnPoints.Remove(this);
        base.Destroyed();
    }

    /// <summary>False when no spawn point takes arrivals from that room.</summary>
    public static bool TryToSpawn(Transform loadedObject, string originRoomName)
    {
        var point = SpawnPoints.Find(point => point.originalRoom != null && point.originalRoom.name == originRoomName);
        if (point == null)
            return false;
        point.Spawn(loadedObject);
        return true;
    }

    /// <summary>Moves it here and makes it a child of the spawn point.</summary>
    public virtual void Spawn(Transform loadedObject)
    {
        var draggable = loadedObject.Get<Draggable>();
        loadedObject.Place = transform.Place;
        loadedObject.SetParent(transform);
        if (draggable != null && beginFall)
        {
            draggable.BeginFall();
            if (draggable.ignoreGravity)
                draggable.LandBesideOthers(); // whoever swims falls nowhere
        }
        OnItemSpawned.Raise(draggable);
        if (draggable == null)
            return;
        ItemSpawned.Invoke(loadedObject);
        DraggableTransferIn.TakesOffMark(draggable); // where no machine has waited for it
    }
}
