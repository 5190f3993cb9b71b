namespace Game;

/// <summary>
/// What is sent to a room that isn't open waits beside its save, each thing in a file of its own, until somebody goes there. The files go
/// with the next save of that room, which has the things in it.
/// </summary>
public static class UnlinkedSaveUtilities
{
    public const string RoomAppendedObjectsExtension = ".append",
        RoomAppendedLinksObjectsExtension = ".appendLink";

    [Serializable]
    public sealed class AppendedObjectData
    {
        public SaveableObjectData SaveableData;

        /// <summary>The name of the room that it left; empty when it was sent home.</summary>
        public string CameFromRoom = "";
    }

    /// <summary>Only the reference travels with those who have files of their own.</summary>
    [Serializable]
    public sealed class AppendedReference
    {
        public string Reference = "",
            CameFromRoom = "";
    }

    public static void AppendSaveableRoom(SaveableObjectData thing, string comingRoom, string folder, FileSandbox files)
    {
        var path = NewPath(folder, RoomAppendedObjectsExtension);
        files.Write(path, new AppendedObjectData { SaveableData = thing, CameFromRoom = comingRoom });
        files.Write(MetaData.PathOf(path), new MetaData(thing));
    }

    public static void AppendShareableToRoom(string reference, string comingRoom, string folder, FileSandbox files) =>
        files.Write(
            NewPath(folder, RoomAppendedLinksObjectsExtension),
            new AppendedReference { Reference = reference, CameFromRoom = comingRoom }
        );

    /// <summary>Later ones come later in the alphabet, so that things arrive in the order in which they were sent.</summary>
    static string NewPath(string folder, string extension) => Path.Combine(folder, Guid.CreateVersion7() + extension);

    static string[] FilesIn(string folder, string extension) =>
        [.. Directory.GetFiles(folder, "*" + extension).Order(StringComparer.Ordinal)];

    /// <summary>Brings them all in. The handle holds what they are made from.</summary>
    /// <param name="used">Gets the files that the room's next save makes superfluous.</param>
    public static async Task<AssetHandle> LoadUnlinked(Scene scene, string folder, List<string> used, ShareableReferenceProvider references)
    {
        var needed = new HashSet<SGUID>();
        var links = new List<(string path, AppendedReference link)>();
        foreach (var path in FilesIn(folder, RoomAppendedLinksObjectsExtension))
            if (SavedRecord.Read<AppendedReference>(path) is { } link)
            {
                links.Add((path, link));
                references.GetUsedGuidsForExternalObject(link.Reference, needed);
            }
        var things = new List<(string path, AppendedObjectData data, Stream again)>();
        foreach (var path in FilesIn(folder, RoomAppendedObjectsExtension))
            if (SavedRecord.Read<AppendedObjectData>(path, out var again) is { SaveableData: not null } data)
            {
                things.Add((path, data, again));
                new MetaData(data.SaveableData).AddTemplates(references, needed);
            }
        var (templates, handle) = await SaveUtilities.GetMapAsync(needed);

        using var _ = new TempActiveScene(scene);
        var restoring = new Restoring(templates, scene, references);
        foreach (var (path, link) in links)
        {
            used.Add(path);
            if (
                references.ShouldLoadReference(link.Reference)
                && references.RebuildExternalObject(link.Reference, restoring, null) is { } thing
            )
                thing.Add(new UnlinkedObjectBehaviour { CameFromRoom = link.CameFromRoom });
        }
        foreach (var (path, data, again) in things)
            if (restoring.From(again, () => data.SaveableData.Rebuild(restoring, null)) is { } thing)
            {
                used.Add(path);
                used.Add(MetaData.PathOf(path));
                bool isGoingHome = thing.Get<Draggable>() is { IsRespawning: true };
                thing.Add(new UnlinkedObjectBehaviour { CameFromRoom = isGoingHome ? "" : data.CameFromRoom });
            }
        restoring.Wake();
        return handle;
    }

    /// <summary>Adds the templates of all that waits there.</summary>
    public static void GetUsedGUIDs(string folder, ShareableReferenceProvider references, HashSet<SGUID> templates)
    {
        foreach (var path in FilesIn(folder, RoomAppendedLinksObjectsExtension))
            if (SavedRecord.Read<AppendedReference>(path) is { } link)
                references.GetUsedGuidsForExternalObject(link.Reference, templates);
        foreach (var path in FilesIn(folder, RoomAppendedObjectsExtension))
            if (MetaData.Of(path) is { } meta)
                meta.AddTemplates(references, templates);
    }
}

/// <summary>It has just arrived from another room; its next save makes it one of this room's things.</summary>
public sealed class UnlinkedObjectBehaviour : Component
{
    /// <summary>The name of the room that it left; empty when it was sent home.</summary>
    public string CameFromRoom = "";
}
