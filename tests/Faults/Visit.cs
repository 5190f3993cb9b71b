using Play;

/// <summary>One run of the real game in some rooms of a test, on whatever saves there are.</summary>
sealed class Visit
{
    readonly Player player = new();
    readonly Room[] rooms;

    /// <param name="disk">Null for one that works.</param>
    public Visit(Action<RoomPlan>[] authors, Disk disk = null)
    {
        rooms = Array.ConvertAll(authors, Room.Of);
        foreach (var room in rooms)
            _ = room.Plan;
        Opening.Begin();
        Disk.Current = disk ?? new();
        Assets.Add(new BuiltThings());
        Assets.Add(new AuthoredContent(typeof(House).Assembly, rooms));
        player.WaitForRoom();
        AddToTown(rooms);
        player.GoTo(rooms[0]);
    }

    /// <summary>Starts the town itself in place of rooms of a test, on a disk that works.</summary>
    public static Player OpenTown()
    {
        var player = new Player();
        Disk.Current = new();
        Opening.Begin();
        player.WaitForRoom();
        return player;
    }

    public static RoomManager Manager => ManagerRunner.Find<RoomManager>();

    public static SaveManager Saves => ManagerRunner.Find<SaveManager>();

    /// <summary>What the pretend shop sells; nothing in games without it.</summary>
    public static List<DraggableData> Goods => ManagerRunner.Find<SkinsManager>()?.draggableData.OrNull()?.draggableSkinData ?? [];

    /// <summary>Buys something and brings it into the open room, whichever that is.</summary>
    public static void Deliver(DraggableData good)
    {
        if (!Saves.IsDraggableBought(good.keyTag))
            Saves.UnlockDraggable(good.keyTag);
        var here = new DraggableData
        {
            prefabReference = good.prefabReference,
            keyTag = good.keyTag,
            position = new(5, 1),
        };
        new DraggableSkinDelivery([here]).HandleDelivery();
    }

    public static void AddToTown(Room[] rooms)
    {
        foreach (var room in rooms)
            room.InitializeRoom(Manager);
        Manager.Rooms = [.. Manager.Rooms, .. rooms];
    }

    public void Run(float seconds) => player.Run(seconds);

    public void GoTo(string room) => player.GoTo(Array.Find(rooms, one => one.name == room));

    /// <summary>It leaves with the next save.</summary>
    public void Send(string thing, string to) =>
        Manager.RoomSaver.AddRoomAppend(Things.Find(thing).Get<SaveableObject>(), RoomIdentifierUtils.GetIdentifierFromString(to));

    public void Carry(string thing, string to)
    {
        Send(thing, to);
        GoTo(to);
        player.Run(2);
    }

    /// <summary>Brings somebody for the first time, as the drawer of people does.</summary>
    public void Fetch(string person)
    {
        Wait(Manager.RoomSaver.LoadShareableToRoom(person));
        player.Run(1);
    }

    public void TakeOff(string piece, string of)
    {
        Things.Find($"{of}/{piece}").Get<SocketHandlerBase>().DiscardFromCurrentSocket();
        player.Run(1);
    }

    /// <summary>It waits there from now on.</summary>
    public void CallTaxi(string to)
    {
        GoTo(to);
        ManagerRunner.Find<PhoneSystemManager>().StartTask("taxi_vehicle", "");
        player.Run(3);
    }

    /// <summary>Puts a thing straight into the first slot of another.</summary>
    public static void Put(string thing, string on) =>
        Things.Find(thing).transform.SetParent(Things.Find(on).Get<SaveableObject>().SaveableParents[^1].transform, keepPlace: false);

    public void Wait(Task task)
    {
        while (!task.IsCompleted)
            player.tick();
    }

    /// <summary>Walks through all rooms and lists what can be seen in each: "Attic: Teddy Tray; Cellar: Kite".</summary>
    public string Census() =>
        string.Join(
            "; ",
            rooms.Select(room =>
            {
                if (Manager.CurrentRoom != room)
                    player.GoTo(room);
                player.Run(3);
                var things =
                    from thing in room.SaveScene.All<SaveableObject>()
                    where thing.transform.localScale.X > 0 // gifts come another day
                    let name = Template.Find(thing.Sguid).name
                    orderby name
                    select name;
                return string.Join(' ', [$"{room.name}:", .. things]);
            })
        );

    public void Close() => player.CloseGame();

    /// <summary>The things that the rooms of this process have built. Those of another version of the town don't exist.</summary>
    sealed class BuiltThings : IAssetSource
    {
        public bool Has(string address) =>
            address.Length == 32 && address.All(char.IsAsciiHexDigitLower) && Template.Find(new(address)) is not null;

        public Task<object> Load(string address) => Task.FromResult<object>(Template.Find(new(address)).Bare);
    }
}
