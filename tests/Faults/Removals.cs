using Play;

/// <summary>
/// Carries things about the real town, uses some up on the way and closes the game now and then. At the end everything that the rooms came
/// with must be in one of them, and once.
/// </summary>
static class Removals
{
    public const int Count = 150;

    /// <summary>A line for each thing that was lost or doubled.</summary>
    public static IEnumerable<string> Run(int seed = 1)
    {
        using var silence = new Silence();
        Storage.StartEmpty();
        var random = new Random(seed);
        var player = Visit.OpenTown();
        var before = Inventory(player);
        for (int i = 0; i < Count; i++)
        {
            Room[] rooms = [.. Rooms];
            SaveableObject[] things = [.. Saved.Where(static thing => thing.sceneObject is { IsActive: true } it && it.Has<Draggable>())];
            if (things.Length > 0)
            {
                var sent = random.GetItems(things, 2);
                Visit.Manager.RoomSaver.AddRoomAppend(sent[0], random.GetItems(rooms, 1)[0]);
                if (!sent[1].sceneObject.Tree().Any(static part => part.Has<CharacterBase>()))
                    sent[1].Get<Draggable>().DestroyMe(forever: false, scaleDown: true, deactivate: true);
            }
            // Never here again: what was sent away would still be there, and could be used up.
            player.GoTo(random.GetItems(Array.FindAll(rooms, static room => room != Visit.Manager.CurrentRoom), 1)[0]);
            player.Run(0.2f);
            if (i % 20 == 19)
            {
                player.CloseGame();
                player = Visit.OpenTown();
            }
        }
        var after = Inventory(player);
        player.CloseGame();

        return before
            .UnionBy(after, static thing => thing.Id)
            .Select(thing => (thing.Name, Rooms: after.Where(other => other.Id == thing.Id).Select(static found => found.Room).ToArray()))
            .Where(static one => one.Rooms.Length != 1)
            .Select(static one => $"{one.Name} is there {one.Rooms.Length} times: {string.Join(", ", one.Rooms)}");
    }

    public static IEnumerable<Room> Rooms =>
        Visit.Manager.Rooms.Where(static room => room.RoomType is Room.RoomTypes.Default or Room.RoomTypes.Entrance);

    static IEnumerable<SaveableObject> Saved =>
        Visit.Manager.CurrentRoom.SaveScene.All<SaveableObject>(inactive: true).Where(static thing => !thing.sceneObject.dontSave);

    /// <summary>Everything that a room came with, but for what hangs in several rooms at once.</summary>
    static List<(SGUID Id, string Name, string Room)> Inventory(Player player)
    {
        var all = new List<(SGUID, string, string)>();
        foreach (var room in Rooms.ToArray())
        {
            if (Visit.Manager.CurrentRoom != room)
                player.GoTo(room);
            all.AddRange(
                from thing in Saved
                where thing.InstanceId.IsValid && thing.Get<Shareable>()?.shareableTag is not ShareableRoomTag
                select (thing.InstanceId, Template.Find(thing.Sguid).name, room.AuthorsName)
            );
        }
        return all;
    }
}
