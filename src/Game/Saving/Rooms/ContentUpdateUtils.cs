using System.Collections.Concurrent;

namespace Game;

/// <summary>Finds out what must still be downloaded before some rooms can be opened as they were left.</summary>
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
        var addresses = await GetAddressesAsync(rooms, roomSaver, cancellation);
        if (addresses.IsEmpty)
            return null;
        var handle = Assets.Locate(addresses);
        var found = await handle;
        handle.Release();
        return new(found);
    }

    /// <summary>The addresses of the rooms' save scenes, and of the templates of everything that stands or waits in them.</summary>
    public static async Task<ConcurrentBag<string>> GetAddressesAsync(
        IReadOnlyCollection<Room> rooms,
        RoomSaver roomSaver,
        CancellationToken cancellation = default
    )
    {
        var addresses = new ConcurrentBag<string>();
        var saves = new List<(byte[] InitialSave, RoomIdentifier Id)>();
        foreach (var room in rooms ?? [])
        {
            if (room == null)
                continue;
            addresses.Add(room.CurrentSaveHierarchy.Path);
            saves.Add((room.Plan.InitialSave(), room.RoomIdentifier));
        }
        if (saves.Count > 0)
            await Workers.Run(() => SaveUtilities.CollectAddresses(InsertTemplates).ForEach(addresses.Add));
        return addresses;

        void InsertTemplates(SGUIDMap templates)
        {
            foreach (var (initialSave, id) in saves)
            {
                GetRoomAddresses(roomSaver, initialSave, id, templates);
                cancellation.ThrowIfCancellationRequested();
            }
        }
    }

    /// <summary>Inserts the templates of one room: those of its initial save, its own save and its append files.</summary>
    public static void GetRoomAddresses(RoomSaver roomSaver, byte[] initialSave, RoomIdentifier room, SGUIDMap templates)
    {
        if (initialSave is not null)
            SerializationUtils.Deserialize<SaveableSceneData>(new MemoryStream(initialSave)).GetUsedGuids(templates);
        roomSaver.GetSceneUsedGUIDs(room, templates);
        roomSaver.GetUnlinkedUsedGUIDs(room, templates);
    }
}
