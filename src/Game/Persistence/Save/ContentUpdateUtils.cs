namespace Game;

/// <summary>Finds out what must still come over the network before some rooms can be opened as they were left.</summary>
public static class ContentUpdateUtils
{
    /// <summary>Null when there is nothing to look for.</summary>
    public static async Task<UpdateLocations> GetUpdateLocationsAsync(
        IReadOnlyCollection<Room> rooms,
        RoomSaver roomSaver,
        CancellationToken cancellation = default
    )
    {
        cancellation.ThrowIfCancellationRequested();
        var addresses = GetAddresses(rooms, roomSaver, cancellation);
        if (addresses.Count == 0)
            return null;
        var handle = Assets.Locate(addresses);
        var found = await handle;
        handle.Release();
        return new(found);
    }

    /// <summary>The rooms' saved halves, and the templates of everything that stands or waits in them.</summary>
    public static IReadOnlyCollection<string> GetAddresses(
        IReadOnlyCollection<Room> rooms,
        RoomSaver roomSaver,
        CancellationToken cancellation = default
    )
    {
        var addresses = new HashSet<string>();
        var templates = new HashSet<SGUID>();
        foreach (var room in rooms ?? [])
        {
            cancellation.ThrowIfCancellationRequested();
            addresses.Add(room.SaveHierarchy.Path);
            new SaveableSceneData([room.Plan.root]).GetUsedGuids(templates);
            roomSaver.GetSceneUsedGUIDs(room.RoomIdentifier, templates);
            roomSaver.GetUnlinkedUsedGUIDs(room.RoomIdentifier, templates);
        }
        addresses.UnionWith(templates.Select(static id => id.ToString()));
        return addresses;
    }
}

public sealed class UpdateLocations(IReadOnlyList<AssetLocation> items)
{
    public IReadOnlyList<AssetLocation> Items => items;

    /// <summary>In bytes.</summary>
    public long CalculateDownloadSize() => items.Sum(static item => item.BytesToDownload);

    public bool RequiresDownload() => items.Any(static item => item.BytesToDownload > 0);
}
