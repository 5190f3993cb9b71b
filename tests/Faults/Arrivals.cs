using Play;

/// <summary>
/// Ends the game when something has just come into a room, before that room is saved and again after it: it must come once more, or be there,
/// and never twice.
/// </summary>
static class Arrivals
{
    /// <param name="Name">Of what comes, as its room knows it.</param>
    /// <param name="Sends">Until shortly before it comes.</param>
    /// <param name="Awaits">Goes where it comes, and stays until it must be there.</param>
    sealed record Arrival(string Name, Action<Player> Sends, Action<Player> Awaits);

    static readonly Arrival[] all =
    [
        new("Parasol", static _ => Buy(Goods.Parasol), static player => Stay(player, Room.Of<Street>(), 26)),
        new("Panda", static _ => Buy(Goods.Panda), static player => Stay(player, Room.Of<LivingRoom>(), 10)),
        new("Femi", TakeTaxi, static player => Stay(player, Room.Of<Farm>(), 4)),
        new("PlatformGuard", TakeMetro, static player => Stay(player, Room.Of<Nb1MetroRoom>(), 9)),
        new("Penguin", static _ => { }, TurnToyMachine),
    ];

    public static int Count => all.Length;

    /// <summary>A line for each that was lost or doubled.</summary>
    public static IEnumerable<string> Run()
    {
        using var silence = new Silence();
        return [.. all.Select(HarmOf).OfType<string>()];
    }

    static string HarmOf(Arrival arrival)
    {
        Storage.StartEmpty();
        var player = Visit.OpenTown();
        arrival.Sends(player);
        List<int> found = [Arrive()];
        ManagerRunner.Find<EnvironmentManager>().SwapDayTime(); // which is written at once
        player = Visit.OpenTown(); // as if it had been killed
        found.Add(Arrive());
        App.Pause();
        player.tick();
        player = Visit.OpenTown();
        found.Add(Arrive());
        return found.TrueForAll(static times => times == 1) ? null : $"{arrival.Name} was there {string.Join(", then ", found)} times";

        int Arrive()
        {
            arrival.Awaits(player);
            return Things.All.Count(thing => Things.NameOf(thing) == arrival.Name && CanBeTaken(thing));
        }
    }

    static bool CanBeTaken(SceneObject thing) =>
        thing.IsActive
        && thing.Get<Draggable>() is { draggableCollider: { Bounds: var box } }
        && Visit.Manager.CurrentRoom is var room
        && box.Right > room.LeftLimit
        && box.Left < room.RightLimit;

    static void Stay(Player player, Room room, float seconds)
    {
        player.WaitForRoom();
        ManagerRunner.Find<StreetTrucksManager>()?.ReceivedSkinTruckGift = true; // or a truck takes everybody to another room
        player.GoTo(room);
        player.Run(seconds);
    }

    static void Buy(Func<SceneObject, Draggable> good) => Visit.Saves.UnlockDraggable(Template.Of(good).root.Get<Draggable>().keyTag);

    static void TakeTaxi(Player player)
    {
        player.GoTo(Room.Of<Street>());
        var taxi = (TaxiVehicleTask)ManagerRunner.Find<PhoneSystemManager>().StartTask("taxi_vehicle", "");
        player.Run(3);
        Things.Find("Rear seat").Get<Socket>().TryToReceive(Things.Find("Femi"));
        taxi.GameId = Apps.Farm;
        taxi.StartLeaveTheSceneProcess();
        WaitForOtherGame(player);
    }

    static void TakeMetro(Player player)
    {
        player.GoTo(Room.Of<MetroTown>());
        Rides.TakeMetro(player);
        WaitForOtherGame(player);
    }

    static void WaitForOtherGame(Player player)
    {
        for (var game = World.Current; World.Current == game; )
            player.tick();
        player.WaitForRoom();
    }

    static void TurnToyMachine(Player player)
    {
        player.GoTo(Room.Of<ToyShop>());
        player.Tap("toy-machine-handle");
        player.Run(1.5f);
    }
}
