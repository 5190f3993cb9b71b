using System.Globalization;
using Play;

/// <summary>Where something is: in a slot, by its identifier, or in none, and then it falls somewhere when the room opens.</summary>
record struct Place(string Thing, string Room, string Slot, Vector2 At)
{
    public const string Loose = "loose";

    public override readonly string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Thing},{Room},{Slot},{At.X},{At.Y}");

    public static Place Parse(string line)
    {
        var parts = line.Split(',');
        return new(
            parts[0],
            parts[1],
            parts[2],
            new(float.Parse(parts[3], CultureInfo.InvariantCulture), float.Parse(parts[4], CultureInfo.InvariantCulture))
        );
    }

    public readonly bool IsAt(Place other) => Room == other.Room && Slot == other.Slot && Vector2.Distance(At, other.At) < 0.02f;
}

/// <summary>Plays like a child and tells before every save what will be where, until it is killed.</summary>
sealed class Child
{
    readonly Player player = new();
    readonly Random chance;
    readonly Room[] rooms = Array.ConvertAll(House.Rooms, Room.Of);
    bool isSaving,
        isUnsure;

    public Child(int seed)
    {
        chance = new(seed);
        Opening.Begin();
        Assets.Add(new AuthoredContent(typeof(House).Assembly, rooms));
        player.WaitForRoom();
        Visit.AddToTown(rooms);
        Manager.OnBeforeRoomLoaded += _ => Saved();
    }

    static RoomManager Manager => ManagerRunner.FindManagerRunner().GetManager<RoomManager>();

    static void Tell(string what) => Console.Out.WriteLine(what);

    /// <param name="diskFails">The last save meets a disk that refuses some of its steps.</param>
    public void Play(bool diskFails)
    {
        player.GoTo(rooms[0]);
        for (int i = 0; i < rooms.Length; i++)
        {
            Tell($"found {string.Join(';', Census())}");
            Leave(rooms[(i + 1) % rooms.Length], carried: 0);
        }
        Tell("ready");

        for (int saves = chance.Next(1, 4); !diskFails || saves > 0; saves--)
        {
            DragSomething();
            LeaveSomehow();
        }
        DragSomething();
        Disk.Current = new FailingDisk(chance.Next(12), chance.Next(1, 6));
        isUnsure = true;
        LeaveSomehow();
        Tell("stuck");
        Thread.Sleep(Timeout.Infinite);
    }

    IEnumerable<Place> Census() =>
        from thing in Things.All
        let saved = thing.Get<SaveableObject>()
        where saved is not null
        let slot = saved.IsOwned(out var holder) ? holder.InstanceId.ToString() : Place.Loose
        select new Place(
            $"{Things.NameOf(thing)} {saved.InstanceId}",
            Manager.CurrentRoom.name,
            slot,
            new(thing.transform.localPosition.X, thing.transform.localPosition.Y)
        );

    void DragSomething()
    {
        for (int i = chance.Next(4); i > 0; i--)
            try
            {
                var all = Things.All.Where(static thing => thing.Has<Draggable>()).ToArray();
                if (all.Length > 0)
                    player.Drag(all[chance.Next(all.Length)], new Vector2(chance.NextSingle() * 13, chance.NextSingle() * 7));
            }
            catch (InvalidOperationException)
            {
                // Something is in front of it.
            }
    }

    void LeaveSomehow()
    {
        if (chance.Next(3) == 0)
            Leave(null, carried: 0);
        else
            Leave(
                rooms.Where(static room => room != Manager.CurrentRoom).ElementAt(chance.Next(rooms.Length - 1)),
                carried: chance.Next(4)
            );
    }

    /// <param name="to">Null for a pause.</param>
    void Leave(Room to, int carried)
    {
        player.Run(2.5f);
        var things = Things.All.Select(static thing => thing.Get<SaveableObject>()).Where(static saved => saved is not null).ToArray();
        chance.Shuffle(things);
        var taken = things[..Math.Min(carried, things.Length)];

        var after = Census()
            .Zip(
                Things.All.Where(static thing => thing.Has<SaveableObject>()),
                (place, thing) =>
                {
                    var holders = taken.Where(one => thing == one.sceneObject || thing.transform.IsBelow(one.transform)).ToArray();
                    if (holders.Length == 0)
                        return place;
                    bool isOutermost = holders.Length == 1 && holders[0].sceneObject == thing;
                    return place with { Room = to.name, Slot = isOutermost ? Place.Loose : place.Slot };
                }
            );
        Tell($"saving {string.Join(';', after)}");
        isSaving = !isUnsure;
        foreach (var thing in taken)
            Manager.RoomSaver.AddRoomAppend(thing, to);
        if (to is not null)
        {
            player.GoTo(to);
            return;
        }
        App.Pause();
        player.tick();
        Saved();
        App.Resume();
        player.tick();
    }

    void Saved()
    {
        if (isSaving)
            Tell("saved");
        isSaving = false;
    }
}

sealed class FailingDisk(int good, int bad) : Disk
{
    int steps;

    void Step()
    {
        if (Interlocked.Increment(ref steps) is var step && step > good && step <= good + bad)
            throw new IOException("no space left");
    }

    public override void Flush(string file) => Step();

    public override void FlushFolder(string folder) => Step();

    public override void Move(string from, string to)
    {
        Step();
        base.Move(from, to);
    }

    public override void Delete(string file)
    {
        Step();
        base.Delete(file);
    }
}
