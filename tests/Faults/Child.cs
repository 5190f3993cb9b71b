using System.Globalization;
using Play;

/// <summary>Where something is: in a slot, by its identifier, or in none, and then it falls somewhere when the room opens.</summary>
record struct Place(string Thing, string Room, string Slot, Vector2 At)
{
    public const string Loose = "loose";

    /// <summary>What still came to rest when it was recorded.</summary>
    const float Settling = 0.05f;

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

    public readonly bool IsAt(Place other) => Room == other.Room && Slot == other.Slot && Vector2.Distance(At, other.At) < Settling;
}

/// <summary>Plays at random, as a child would, until its process is killed. Before every save it prints what will be where.</summary>
sealed class Child
{
    const int RoomsOfDistrict = 3;

    /// <summary>With these it comes to all rooms of the town in which things stay.</summary>
    public const int Districts = 14;

    readonly Player player = new();
    readonly Random chance;
    readonly int? district;

    /// <summary>The house's, or those of its district.</summary>
    Room[] rooms;

    /// <summary>All that was there when the game began.</summary>
    readonly HashSet<string> seen = [];
    bool isPlaying,
        isSaving,
        isDiskFailing;

    /// <param name="district">Which rooms of the town it plays in. Null for the house.</param>
    public Child(int seed, int? district)
    {
        chance = new(seed);
        World.Seed(seed);
        this.district = district;
        Opening.Begin();
        if (district is not null)
            player.OpenApp(Apps.IdentifierOf(Apps.Town)); // it may have been killed on the way through another app
        MoveIn();
    }

    /// <summary>Finds its rooms in the game that has just begun, and brings the house along.</summary>
    void MoveIn()
    {
        if (district is null)
        {
            rooms ??= Array.ConvertAll(House.Rooms, Room.Of);
            Assets.Add(new AuthoredContent(typeof(House).Assembly, rooms));
        }
        player.WaitForRoom();
        if (district is { } number)
        {
            rooms ??= [.. Removals.Rooms.Skip(number * RoomsOfDistrict).Take(RoomsOfDistrict)];
            ManagerRunner.Find<DailyGiftManager>()?.enableDailyGifts = false; // their window covers everything
        }
        else
        {
            Visit.AddToTown(rooms);
            OfferGiftsOfTheHouse();
        }
        ManagerRunner.Find<StreetTrucksManager>()?.ReceivedSkinTruckGift = true; // or a truck takes everybody to the town
        Manager.OnBeforeRoomLoaded += _ => Saved();
        Drawer.OnCharacterAdded += _ =>
        {
            if (Drawer.IsFavoriteCategoryOpened) // which is saved at once
                WillSave(Census());
        };
    }

    static RoomManager Manager => ManagerRunner.FindManagerRunner().GetManager<RoomManager>();

    static DailyGiftManager Gifts => ManagerRunner.Find<DailyGiftManager>();

    static MenuCharacter Drawer => ManagerRunner.Find<MenuManager>().menuCharacter;

    /// <summary>
    /// What the rooms were furnished with, and people; not what hangs in several rooms at once. The own clothes of the house's people have no
    /// identifiers to tell them apart by, and stay on.
    /// </summary>
    static IEnumerable<SaveableObject> Followed =>
        Manager
            .CurrentRoom.SaveScene.All<SaveableObject>(inactive: true)
            .Where(static saved => saved.InstanceId.IsValid || saved.IsShareable)
            .Where(static saved => saved.Get<Shareable>()?.shareableTag is not ShareableRoomTag);

    /// <summary>
    /// Gifts stay where they stand: when a damaged file forgets that they have come, they are gone from whatever holds them. So does a taxi, with
    /// whoever sits in it.
    /// </summary>
    static IEnumerable<SaveableObject> Carried =>
        Followed.Where(static saved => !saved.sceneObject.Has<DailyGiftBase>() && saved.sceneObject.Above<ShareableVehicleTask>() is null);

    static void Tell(string what) => Console.Out.WriteLine(what);

    /// <param name="diskFails">The last save meets a disk that refuses some of its steps.</param>
    public void Play(bool diskFails)
    {
        player.GoTo(rooms[0]);
        for (int i = 0; i < rooms.Length; i++)
        {
            Tell($"found {string.Join(';', Census())}");
            if (Followed.Any(static saved => saved.transform.Place.X < -1000))
                Tell("error somebody was saved while posing for their picture");
            seen.UnionWith(Followed.Select(static saved => Things.NameOf(saved.sceneObject)));
            player.Run(1.1f); // in which gifts grow
            foreach (var thing in Followed)
                if (thing.Get<DailyGiftBase>() is { } gift && Gifts.GiftWasReceived(gift) != thing.transform.localScale.X > 0.9f)
                    Tell($"error {Things.NameOf(thing.sceneObject)} is there before its day, or gone after it");
            Leave(rooms[(i + 1) % rooms.Length], carried: 0);
        }
        foreach (var bought in Visit.Saves.DraggableGifts)
            if (bought.delivered != seen.Contains(bought.keyTag))
                Tell($"error {bought.keyTag} was delivered and is gone, or is there and comes once more");
        Tell("ready");
        isPlaying = true;

        for (int saves = chance.Next(1, 4); !diskFails || saves > 0; saves--)
        {
            DragSomething();
            CollectGift();
            GetDelivery();
            TakeRide();
            LeaveSomehow();
        }
        DragSomething();
        Disk.Current = new FailingDisk(chance.Next(12), chance.Next(1, 6));
        isDiskFailing = true;
        LeaveSomehow();
        Tell("stuck");
        Thread.Sleep(Timeout.Infinite);
    }

    IEnumerable<Place> Census() =>
        from saved in Followed
        let thing = saved.sceneObject
        // People are also saved in the middle of a fall, or of posing for their picture.
        let slot = saved.IsOwned(out var holder) && !thing.Has<CharacterController>() ? holder.InstanceId.ToString() : Place.Loose
        select new Place(
            $"{Things.NameOf(thing)} {saved.InstanceId}",
            WhereItIsSaved(saved).name,
            slot,
            new(thing.transform.localPosition.X, thing.transform.localPosition.Y)
        );

    /// <summary>What was eaten or sucked in goes home with the save.</summary>
    static Room WhereItIsSaved(SaveableObject saved) =>
        saved.Get<Draggable>() is { IsRespawning: true }
        && Array.Find(Manager.Rooms, room => room.RoomIdentifier == saved.ParentRoom) is { } home
            ? home
            : Manager.CurrentRoom;

    void DragSomething()
    {
        for (int i = chance.Next(4); i > 0; i--)
            try
            {
                var all = Carried.Select(static saved => saved.sceneObject).Where(static thing => thing.Has<Draggable>()).ToArray();
                if (all.Length > 0)
                    player.Drag(all[chance.Next(all.Length)], new Vector2(1 + chance.NextSingle() * 12, chance.NextSingle() * 7));
            }
            catch (InvalidOperationException)
            {
                // Something is in front of it.
            }
    }

    /// <summary>Opens the drawer, puts Mia in or pulls her out, and stops somewhere in the middle of that.</summary>
    void UseDrawer()
    {
        const int Women = 1;

        Drawer.Show(chance.Next(3) == 0 ? MenuCharacterBase.keys.Count : Women, force: false);
        if (chance.Next(4) > 0)
            player.Run(0.6f);
        var mia = Followed.FirstOrDefault(static saved => Things.NameOf(saved.sceneObject) == "Mia");
        var picture = Drawer.menuCharacterElements.Find(static one => Things.NameOf(one.character.sceneObject) == "Mia");
        try
        {
            if (picture != null && picture.selectable)
                player.Drag(picture.sceneObject, new Vector2(1 + chance.NextSingle() * 11, 3));
            else if (mia != null && Camera.Main.SeesRenderers(mia.sceneObject))
                player.Drag(mia.sceneObject, new Vector2(6, -1.5f));
        }
        catch (InvalidOperationException)
        {
            // Something is in front of her.
        }
        Saved();
        player.Run(chance.Next(4) * Time.Step);
    }

    /// <summary>As the second set: the gifts of the first are looks for furniture.</summary>
    static void OfferGiftsOfTheHouse()
    {
        if (Gifts == null)
            return; // only the town has them
        var days = Array.ConvertAll(
            House.Gifts,
            static gift => new DailyGiftManagerData.Gift { reference = new(Template.Of(gift).root.Get<DailyGiftBase>()) }
        );
        var set = new DailyGiftManagerData
        {
            day1 = days[0],
            day2 = days[1],
            day3 = days[2],
        };
        Gifts.data = [new(), set];
        Gifts.GameIndex = 1;
    }

    /// <summary>Collects the next gift where it stands, and stops somewhere in the middle of that.</summary>
    void CollectGift()
    {
        if (Gifts == null || district is not null)
            return;
        if (Gifts.GiftIndex + 1 >= House.Gifts.Length)
            Gifts.ResetDailyGift();
        if (Gifts.CurrentData.GetDailyGift(Gifts.GiftIndex + 1).reference.gameObject == null)
            return;
        Gifts.Collect(moveCamera: true);
        player.Run(chance.Next(60) * Time.Step);
    }

    /// <summary>Something from the pretend shop comes into the open room, whichever that is.</summary>
    void GetDelivery()
    {
        if (
            district is not null
            || Visit.Goods.Find(good => !seen.Contains(good.keyTag) && !Visit.Saves.IsDraggableDelivered(good.keyTag)) is not { } next
        )
            return;
        Visit.Deliver(next);
        player.Run(chance.Next(60) * Time.Step);
    }

    /// <summary>Calls the taxi, lets Mia get in and goes with her to another game, or stops somewhere in the middle of that.</summary>
    void TakeRide()
    {
        const string Mia = "Mia";

        if (Manager.CurrentRoom.RoomType != Room.RoomTypes.Entrance || Drawer.isOpen)
            return;
        if (ManagerRunner.Find<PhoneSystemManager>().StartTask("taxi_vehicle", "") is not TaxiVehicleTask taxi)
        {
            Tell("error no taxi comes");
            return;
        }
        player.Run(chance.Next(4));
        if (taxi.VehicleState != ShareableVehicleTaskBase.State.Wait)
            return;
        var mia =
            Followed.FirstOrDefault(static saved => Things.NameOf(saved.sceneObject) == Mia)?.sceneObject
            ?? Manager.RoomSaver.LoadShareableToRoom(Mia, loadSync: true).Result;
        mia.transform.Place = taxi.transform.Place; // she may have been parked for the drawer, half a world away
        taxi.sockets[0].TryToReceive(mia);
        if (chance.Next(3) == 0)
            return;

        bool staysHere = district is not null || chance.Next(2) == 0;
        taxi.GameId = staysHere ? 0 : AnotherApp();
        taxi.StartLeaveTheSceneProcess();
        if (staysHere)
        {
            player.Run(chance.Next(300) * Time.Step);
            return;
        }
        while (!App.IsHandingOver)
            player.tick();
        WillSave(Census());
        ArriveInOtherApp();
        player.GoTo(rooms[0]);
    }

    void LeaveSomehow()
    {
        if (chance.Next(3) == 0)
            Leave(null, carried: 0);
        else
            Leave(
                rooms.Where(static room => room != Manager.CurrentRoom).ElementAt(chance.Next(rooms.Length - 1)),
                carried: chance.Next(4),
                changesApp: chance.Next(3) == 0
            );
    }

    /// <summary>Opens another of the sibling games that share this house, which saves and begins anew.</summary>
    void ChangeApp()
    {
        ApplicationHandler.OpenApp(Apps.IdentifierOf(AnotherApp()));
        ArriveInOtherApp();
        if (district is null)
            return; // the house stands in every app
        ApplicationHandler.OpenApp(Apps.IdentifierOf(Apps.Town));
        ArriveInOtherApp();
    }

    int AnotherApp()
    {
        int[] others = [.. new[] { Apps.Town, Apps.Farm, Apps.Snow }.Where(static app => app != Apps.Running)];
        return others[chance.Next(others.Length)];
    }

    void ArriveInOtherApp()
    {
        var last = World.Current;
        while (World.Current == last)
            player.tick();
        Saved();
        MoveIn();
    }

    /// <param name="to">Null for a pause.</param>
    void Leave(Room to, int carried, bool changesApp = false)
    {
        player.Run(2.5f);
        if (isPlaying && chance.Next(2) == 0)
        {
            UseDrawer();
            carried = 0;
        }
        // A finger would first take somebody out of the hand that holds them.
        var things = Carried.Where(static saved => !saved.IsShareable || !saved.IsChildOfShareable()).ToArray();
        chance.Shuffle(things);
        var taken = things[..Math.Min(carried, things.Length)];

        var after = Census()
            .Zip(
                Followed.Select(static saved => saved.sceneObject),
                (place, thing) =>
                {
                    var holders = taken.Where(one => thing == one.sceneObject || thing.transform.IsBelow(one.transform)).ToArray();
                    if (holders.Length == 0)
                        return place;
                    bool isOutermost = holders.Length == 1 && holders[0].sceneObject == thing;
                    return place with { Room = to.name, Slot = isOutermost ? Place.Loose : place.Slot };
                }
            );
        WillSave(after);
        foreach (var thing in taken)
            Manager.RoomSaver.AddRoomAppend(thing, to);
        if (to is not null)
        {
            if (changesApp)
                ChangeApp();
            player.GoTo(to);
            return;
        }
        App.Pause();
        player.tick();
        Saved();
        App.Resume();
        player.tick();
    }

    void WillSave(IEnumerable<Place> places)
    {
        Tell($"saving {string.Join(';', places)}");
        isSaving = !isDiskFailing; // or nobody could tell whether that save was complete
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
