using System.Collections.Concurrent;

namespace Game;

/// <summary>
/// Writes down what the player has done to the rooms and puts it back. What is carried to another room leaves this one with the next save,
/// in the same commit: it is always in one of the two.
/// </summary>
public sealed class RoomSaver
{
    public const string RoomExtension = ".room",
        RoomStateExtension = ".roomState";

    [Serializable]
    public sealed class RoomStateData
    {
        /// <summary>Of the room's content when it was last saved.</summary>
        public string Hash = "";
    }

    readonly SaveManager saveManager;
    readonly RoomManager roomManager;

    /// <summary>What leaves with the next save, and where it goes. It stands in the open room until that has succeeded.</summary>
    readonly Dictionary<RoomIdentifier, List<SaveableObject>> leaving = [];

    /// <summary>What was brought in since the last save, whose files go with the next one.</summary>
    readonly List<string> loadedUnlinked = [];
    RoomIdentifier? goal;

    public ShareableReferenceProvider ReferenceProvider { get; }

    public RoomSaver(SaveManager saveManager, RoomManager roomManager)
    {
        (this.saveManager, this.roomManager) = (saveManager, roomManager);
        ReferenceProvider = new(() => goal ?? roomManager.CurrentRoom.RoomIdentifier, saveManager.RuntimeShareables);
    }

    string PathOf(RoomIdentifier room) => saveManager.GetRoomFilePath(room, RoomExtension);

    string FolderOf(RoomIdentifier room) => saveManager.GetRoomFilePath(room, "");

    // ---- saving ----

    public void Save(Scene scene, RoomIdentifier room, string hash, FileSandbox files)
    {
        SetRoomState(new() { Hash = hash }, room, files);
        SendAway(roomManager.CurrentRoom.name, files);
        var data = new SaveableSceneData(scene.Roots, files, ReferenceProvider);
        files.Write(PathOf(room), data);
        files.Write(MetaData.PathOf(PathOf(room)), new MetaData(data));
        saveManager.SaveShareableData(files);
        DeleteUnlinked(files);
    }

    /// <summary>
    /// Forgets the room's save, so that it begins anew. What belongs to other rooms goes home first; whoever exists only once keeps their file.
    /// The scene is of no use afterwards.
    /// </summary>
    public void Reset(Scene scene, RoomIdentifier room, FileSandbox files)
    {
        DeleteUnlinked(files);
        foreach (var one in scene.All<Shareable>(inactive: true))
            if (one != null && one.Get<SaveableObject>() is { } thing && ReferenceProvider.TryBuildExternalReference(thing, files, out _))
                thing.sceneObject.DestroyNow();
        saveManager.SaveShareableData(files);

        foreach (var thing in scene.All<SaveableObject>(inactive: true))
        {
            // What lies in a socket doesn't go where that goes.
            if (thing.IsOwned(out var slot) && slot is Socket)
                thing.transform.SetParent(null);
            if (thing.ParentRoom is not RoomIdentifier.Invalid and var home && home != room)
                AddRoomAppend(thing, home);
        }
        SendAway("", files);
        files.DeleteFile(PathOf(room));
        files.DeleteFile(MetaData.PathOf(PathOf(room)));
    }

    void DeleteUnlinked(FileSandbox files)
    {
        loadedUnlinked.ForEach(files.DeleteFile);
        files.Ended += isSafe =>
        {
            if (isSafe)
                loadedUnlinked.Clear();
        };
    }

    /// <summary>Takes it to another room with the next save of this one. What must never be saved stays.</summary>
    public void AddRoomAppend(SaveableObject thing, RoomIdentifier room)
    {
        if (thing.sceneObject.dontSave)
            return;
        if (!leaving.TryGetValue(room, out var list))
            leaving[room] = list = [];
        list.Add(thing);
    }

    public void AddRoomAppend(SaveableObject thing, Room room) => AddRoomAppend(thing, room.RoomIdentifier);

    void SendAway(string comingRoom, FileSandbox files)
    {
        var sent = new List<SceneObject>();
        foreach (var (room, things) in leaving)
        {
            goal = room;
            try
            {
                foreach (var thing in Outermost(things))
                    if (Send(thing, comingRoom, FolderOf(room), files))
                        sent.Add(thing.sceneObject);
            }
            finally
            {
                goal = null;
            }
        }
        // Until they are safe in their new place they stay, but this room's save is without them.
        sent.ForEach(static thing => thing.dontSave = true);
        files.Ended += isSafe =>
        {
            foreach (var thing in sent)
                if (isSafe)
                    thing.DestroyNow();
                else
                    thing.dontSave = false;
            if (isSafe)
                leaving.Clear();
        };
    }

    /// <summary>The others travel inside them.</summary>
    static IEnumerable<SaveableObject> Outermost(List<SaveableObject> things)
    {
        var all = things.Where(static thing => thing != null && !thing.IsLeaving).ToHashSet();
        return all.Where(thing =>
        {
            for (var at = thing.transform.parent; at is not null; at = at.parent)
                if (at.Get<SaveableObject>() is { } above && all.Contains(above))
                    return false;
            return true;
        });
    }

    bool Send(SaveableObject thing, string comingRoom, string folder, FileSandbox files)
    {
        if (!thing.IsShareable)
            UnlinkedSaveUtilities.AppendSaveableRoom(new(thing, files, ReferenceProvider), comingRoom, folder, files);
        else if (ReferenceProvider.TryBuildExternalReference(thing, files, out var reference))
            UnlinkedSaveUtilities.AppendShareableToRoom(reference, comingRoom, folder, files);
        else
        {
            Debug.LogError($"{thing} is shareable but could not get reference to it!", thing); // somebody who stays has it
            return false;
        }
        return true;
    }

    // ---- opening ----

    public bool IsRoomSaved(RoomIdentifier room) => File.Exists(PathOf(room));

    /// <summary>Empty when nothing can be read.</summary>
    public RoomStateData GetRoomState(RoomIdentifier room) =>
        SavedRecord.Read<RoomStateData>(saveManager.GetRoomFilePath(room, RoomStateExtension)) ?? new();

    public void SetRoomState(RoomStateData state, RoomIdentifier room, FileSandbox files) =>
        files.Write(saveManager.GetRoomFilePath(room, RoomStateExtension), state);

    /// <summary>Puts everything back to where it was saved. The handle holds what the things are made from; null when there is no save that can be read.</summary>
    public Task<AssetHandle> LoadAsync(Scene scene, RoomIdentifier room)
    {
        loadedUnlinked.Clear(); // of a room that could not be saved, or not be opened
        return SavedRecord.Read<SaveableSceneData>(PathOf(room), out var again) is { } data
            ? SaveUtilities.LoadSceneAsync(data, again, scene, ReferenceProvider)
            : Task.FromResult<AssetHandle>(null);
    }

    /// <summary>Brings in what was sent here while the room was closed.</summary>
    public Task<AssetHandle> LoadUnlinked(Scene scene, RoomIdentifier room) =>
        Directory.Exists(FolderOf(room))
            ? UnlinkedSaveUtilities.LoadUnlinked(scene, FolderOf(room), loadedUnlinked, ReferenceProvider)
            : Task.FromResult<AssetHandle>(null);

    /// <summary>Takes out of a room that begins anew what the player has carried away long ago.</summary>
    public void DestroyNonOwnedObjects(Scene scene)
    {
        SaveableObject[] things = [.. scene.All<SaveableObject>(inactive: true)];
        var here = new ConcurrentDictionary<SGUID, SaveableObject>();
        foreach (var thing in things)
            if (thing.InstanceId.IsValid && !here.TryAdd(thing.InstanceId, thing))
                Debug.LogError($"Duplicate instance id! {here[thing.InstanceId]} {thing}", thing);

        var elsewhere = new ConcurrentBag<SaveableObject>();
        Parallel.ForEach(
            AllFiles(),
            path =>
            {
                foreach (var id in MetaData.Of(path)?.InstanceIds ?? [])
                    if (here.TryRemove(id, out var thing))
                        elsewhere.Add(thing);
            }
        );

        var gone = elsewhere.ToHashSet();
        gone.UnionWith(
            things.Where(thing => thing.Get<Shareable>() is { } one && saveManager.RuntimeShareables.IsSomewhere(one.shareableTag))
        );
        foreach (var thing in gone)
        {
            // What it holds and is nowhere else stays here without it.
            foreach (var slot in thing.SaveableParents)
            foreach (var held in slot.transform.Children.Select(static child => child.Get<SaveableObject>()).ToArray())
                if (held is not null && !gone.Contains(held))
                    held.transform.SetParent(null);
        }
        foreach (var thing in gone)
            thing.sceneObject.DestroyNow();
    }

    IEnumerable<string> AllFiles() =>
        Directory
            .GetFiles(saveManager.GetRoomsPath(), "*" + RoomExtension)
            .Concat(saveManager.RuntimeShareables.GetAllShareableFiles())
            .Concat(
                Directory.GetFiles(
                    saveManager.GetRoomsPath(),
                    "*" + UnlinkedSaveUtilities.RoomAppendedObjectsExtension,
                    SearchOption.AllDirectories
                )
            );

    // ---- those who exist only once ----

    /// <summary>
    /// Brings them into the open room: from their file, or made for the first time. Null when they can't come.
    /// Without a parent they stand at the top of the scene, which is the saved half of the room unless told otherwise.
    /// </summary>
    /// <param name="loadSync">They are there when this returns.</param>
    public async Task<SceneObject> LoadShareableToRoom(
        string tag,
        CancellationToken cancellation = default,
        Transform parent = null,
        Scene scene = null,
        bool loadSync = false
    )
    {
        var room = roomManager.CurrentRoom;
        var (thing, handle) = await saveManager.RuntimeShareables.LoadShareableAsync(
            tag,
            parent,
            scene ?? room.SaveScene,
            ReferenceProvider,
            cancellation,
            loadSync
        );
        room.AddLoadHandleToRoom(handle);
        return thing;
    }

    /// <summary>They came into the game before, wherever they are now.</summary>
    public bool ShareableAlreadySaved(ShareableTag tag) => saveManager.RuntimeShareables.GetExistingShareablePath(tag, out _);

    // ---- what must be there before a room can open ----

    /// <summary>Adds the templates of all that was saved in a room.</summary>
    public void GetSceneUsedGUIDs(RoomIdentifier room, HashSet<SGUID> templates)
    {
        if (IsRoomSaved(room))
            MetaData.Of(PathOf(room))?.AddTemplates(ReferenceProvider, templates);
    }

    /// <summary>Adds the templates of all that waits for the room to be opened.</summary>
    public void GetUnlinkedUsedGUIDs(RoomIdentifier room, HashSet<SGUID> templates)
    {
        if (Directory.Exists(FolderOf(room)))
            UnlinkedSaveUtilities.GetUsedGUIDs(FolderOf(room), ReferenceProvider, templates);
    }
}
