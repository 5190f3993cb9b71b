namespace Game;

/// <summary>Writes and reads what the player has done to the rooms.</summary>
public sealed class RoomSaver(SaveManager saveManager, RoomManager roomManager)
{
    public sealed class RoomStateData
    {
        /// <summary>Of the room's content when it was last saved.</summary>
        public string Hash = "";
    }

    readonly SaveManager saveManager = saveManager;
    readonly RoomManager roomManager = roomManager;

    public bool IsRoomSaved(RoomIdentifier room) => false;
    public void Save(Scene scene, RoomIdentifier room, string hash, FileSandbox files) { }

    /// <summary>Sends home what belongs elsewhere and forgets the room's save.</summary>
    public void Reset(Scene scene, RoomIdentifier room, FileSandbox files) { }

    public RoomStateData GetRoomState(RoomIdentifier room) => new();
    public void SetRoomState(RoomStateData state, RoomIdentifier room, FileSandbox files) { }

    /// <summary>Puts everything back to where it was saved. The handle holds what the things are made from; it may be null.</summary>
    public Task<AssetHandle> LoadAsync(Scene scene, RoomIdentifier room) => Task.FromResult<AssetHandle>(null);

    /// <summary>Brings in what was sent here while the room was closed.</summary>
    public Task<AssetHandle> LoadUnlinked(Scene scene, RoomIdentifier room) => Task.FromResult<AssetHandle>(null);

    /// <summary>Takes out what the player has carried away to other rooms long ago.</summary>
    public void DestroyNonOwnedObjects(Scene scene) { }

    /// <summary>Takes it to another room at the next save of this one. What must never be saved stays.</summary>
    public void AddRoomAppend(SaveableObject thing, RoomIdentifier room) { }
    public void AddRoomAppend(SaveableObject thing, Room room) => AddRoomAppend(thing, room.RoomIdentifier);

    /// <summary>
    /// Brings somebody who exists only once into the open room: from their file, or made for the first time. Null when they can't come.
    /// Without a parent they stand at the top of the scene, which is the saved half of the room unless told otherwise.
    /// </summary>
    /// <param name="loadSync">They are there when this returns.</param>
    public Task<SceneObject> LoadShareableToRoom(string tag, CancellationToken cancellation = default, Transform parent = null, Scene scene = null, bool loadSync = false)
        => Task.FromResult<SceneObject>(null);

    /// <summary>They came into the game before, wherever they are now.</summary>
    public bool ShareableAlreadySaved(ShareableTag tag) => saveManager.RuntimeShareables.GetExistingShareablePath(tag, out _);
}
