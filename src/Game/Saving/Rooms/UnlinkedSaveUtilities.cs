namespace Game;

/// <summary>
/// Writes and loads append files. An object that is sent to a closed room waits in that room's append folder, in a file of its own; the
/// room's next save takes the object in and deletes the file. Lists called <c>used</c> receive the files to delete then.
/// </summary>
public static class UnlinkedSaveUtilities
{
    public const string RoomAppendedObjectsExtension = ".append",
        RoomAppendedLinksObjectsExtension = ".appendLink";

    public static void AppendSaveableRoom(SaveableObjectData thing, string comingRoom, string folder, FileSandbox files)
    {
        var path = NewPath(folder, RoomAppendedObjectsExtension);
        files.Write(path, new AppendedObjectData(thing, comingRoom));
        files.Write(MetaData.PathOf(path), new MetaData(thing));
    }

    public static void AppendShareableToRoom(string reference, string comingRoom, string folder, FileSandbox files) =>
        files.Write(NewPath(folder, RoomAppendedLinksObjectsExtension), new AppendedReference(reference, comingRoom));

    /// <summary>The names sort by time, so that things arrive in the order in which they were sent.</summary>
    static string NewPath(string folder, string extension) => Path.Combine(folder, Guid.CreateVersion7() + extension);

    /// <summary>Rebuilds everything that waits in the folder. The caller keeps the handle of the templates.</summary>
    public static async Task<AssetHandle> LoadUnlinked(Scene scene, string folder, List<string> used, IReferenceProvider references)
    {
        var (links, addresses) = await GetAddressesAsync(folder, references, used);
        var (templates, handle) = await SaveUtilities.GetMapAsync(addresses);
        SaveUtilities.Restore(
            scene,
            toActivate =>
            {
                foreach (var link in links)
                    if (references.ShouldLoadReference(link.Reference))
                        references
                            .RebuildExternalObject(link.Reference, templates, null, scene, toActivate)
                            ?.Add(new UnlinkedObjectBehaviour { CameFromRoom = link.CameFromRoom ?? "" });
            }
        );
        GetAppendedSaveables(folder, templates, scene, references, used);
        return handle;
    }

    /// <summary>Rebuilds the objects of the folder's append files.</summary>
    public static void GetAppendedSaveables(
        string folder,
        Dictionary<SGUID, SceneObject> templates,
        Scene scene,
        IReferenceProvider references,
        List<string> used
    ) =>
        SaveUtilities.Restore(
            scene,
            toActivate =>
            {
                foreach (var path in GetAppendedObjectsPaths(folder))
                {
                    used.Add(path);
                    if (SavedRecord.Read<AppendedObjectData>(path, out var again) is not { SaveableData: not null } data)
                        continue;
                    var thing = data.SaveableData.Rebuild(templates, null, scene, toActivate, references);
                    SerializationUtils.Deserialize(again, ref data);
                    if (thing is not null && !string.IsNullOrEmpty(data.Name))
                        thing.name = data.Name;
                    bool isGoingHome = thing?.Get<Draggable>() is { IsRespawning: true };
                    thing?.Add(new UnlinkedObjectBehaviour { CameFromRoom = isGoingHome ? "" : data.CameFromRoom ?? "" });
                }
            }
        );

    /// <summary>Reads the folder's links, and the addresses of all templates that it needs, on a worker thread.</summary>
    public static Task<(List<AppendedReference> links, List<string> addresses)> GetAddressesAsync(
        string folder,
        IReferenceProvider references,
        List<string> used
    ) =>
        Workers.Run(() =>
        {
            var links = GetAppendedLinks(folder, used);
            return (links, SaveUtilities.CollectAddresses(templates => InsertTemplates(folder, links, references, templates, used)));
        });

    /// <summary>Inserts the templates of everything that waits in the folder.</summary>
    public static void GetUsedGUIDs(string folder, IReferenceProvider references, SGUIDMap templates) =>
        InsertTemplates(folder, GetAppendedLinks(folder), references, templates, used: null);

    static void InsertTemplates(
        string folder,
        List<AppendedReference> links,
        IReferenceProvider references,
        SGUIDMap templates,
        List<string> used
    )
    {
        foreach (var link in links)
            references.GetUsedGuidsForExternalObject(link.Reference, templates);
        GetUsedGuidsForAppendedObjects(folder, templates, references, used);
    }

    public static List<AppendedReference> GetAppendedLinks(string folder, List<string> used = null)
    {
        var links = new List<AppendedReference>();
        foreach (var path in SaveFiles.List(folder, RoomAppendedLinksObjectsExtension))
        {
            used?.Add(path);
            if (SavedRecord.Read<AppendedReference>(path) is { Reference: not null } link)
                links.Add(link);
        }
        return links;
    }

    public static void GetUsedGuidsForAppendedObjects(
        string folder,
        SGUIDMap templates,
        IReferenceProvider references,
        List<string> used = null
    )
    {
        foreach (var path in GetAppendedObjectsPaths(folder))
        {
            used?.Add(MetaData.PathOf(path));
            if (MetaData.Of(path) is { } index)
                index.AddTemplates(references, templates);
            else if (SavedRecord.Read<AppendedObjectData>(path) is { SaveableData: { } thing })
                new MetaData(thing).AddTemplates(references, templates);
        }
    }

    public static IEnumerable<string> GetAppendedObjectsPaths(string folder) => SaveFiles.List(folder, RoomAppendedObjectsExtension);
}
