using Play;
using Town;

namespace Tests;

/// <summary>Trucks bring to the street what waits, one at a visit.</summary>
public class TruckTests
{
    TestRoom room;

    static SaveManager Saves => ManagerRunner.Find<SaveManager>();
    static Room Here => ManagerRunner.Find<RoomManager>().CurrentRoom;
    static StreetTruck Truck => Things.All.Select(static thing => thing.Get<StreetTruck>()).FirstOrDefault(static found => found != null);

    [SetUp]
    public void Open()
    {
        room = TestRoom.Open(MainMenu.Build);
        room.HasGiftTrucks = true;
        room.Restart();
    }

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    void WaitForBox()
    {
        room.Run(12 + 1 + 5 + 2 + 3); // the truck's delay, the way there, the box
        room.Finger.WaitForRoom();
    }

    [Test]
    public void A_gift_waits_for_whoever_plays_a_game_on_the_phone()
    {
        room.GoTo(Street.Build);
        ManagerRunner.Find<PhoneSystemManager>().StartTask("fruit_game", "");
        WaitForBox();
        Assert.That(Things.Find("Start game").IsActive);

        room.Finger.Tap("Leave game");
        room.Run(6);
        Assert.That(Here, Is.EqualTo(Room.Of<Street>()), "the phone is still out");
        room.Finger.Tap("Back");
        WaitForBox();
        Assert.That(Here, Is.EqualTo(Room.Of<KidsRoom>()));
    }

    [Test]
    public void A_gift_takes_nobody_out_of_their_play_and_its_box_waits_for_a_tap()
    {
        room.GoTo(Street.Build);
        room.Finger.Look(40);
        room.Finger.Press(new(40, 7));
        room.Run(20);
        Assert.That(Camera.Main.transform.Place.X, Is.EqualTo(40f).Within(0.1f), "a finger is down");
        room.Finger.Release();
        room.Run(7.5f);
        Assert.That(Camera.Main.transform.Place.X, Is.LessThan(30));
        Assert.That(ManagerRunner.Find<MenuManager>().menuMain.sceneObject.IsActive, "the menu stays");

        room.Finger.Look(60);
        room.Run(30);
        Assert.That(Here, Is.EqualTo(Room.Of<Street>()), "nobody sees the box");
        var box = Things.Find<SkinTruckBox>();
        room.Finger.Look(box.sceneObject);
        room.Finger.Press(box.Get<Collider>().Bounds.Middle);
        room.Run(0.4f);
        room.Finger.Release();
        room.Run(0.1f);
        room.Finger.WaitForRoom();
        room.Run(8);
        Assert.That(Here, Is.EqualTo(Room.Of<KidsRoom>()));
        Assert.That(Camera.Main.Seen.Contains(Things.Find("Beanbag looks").transform.Place), "which got the gift");
    }

    [Test]
    public void No_present_is_seen_on_the_truck_but_the_one_that_it_leaves_here()
    {
        room.GoTo(Street.Build);
        Assert.That(Truck.TruckLoads, Has.Length.GreaterThan(1));
        Assert.That(Things.All.Count(static thing => thing.IsActive && thing.Has<SkinTruckBox>()), Is.EqualTo(1));
    }

    [Test]
    public void A_gift_waits_for_whoever_looks_at_the_sticker_book()
    {
        room.GoTo(Street.Build);
        room.Finger.Tap("Menu button");
        room.Run(0.6f);
        room.Finger.Tap("Gifts");
        room.Run(40);
        Assert.That(Here, Is.EqualTo(Room.Of<Street>()));
        ManagerRunner.Find<MenuManager>().menuGift.CloseBook(silent: true);
        WaitForBox();
        Assert.That(Here, Is.EqualTo(Room.Of<KidsRoom>()));
    }

    [Test]
    public void Who_is_far_down_the_street_stays_there()
    {
        room.GoTo(Street.Build);
        room.Finger.Look(80);
        room.Run(45);
        Assert.That((Truck, Things.Find<SkinTruckBox>() != null), Is.EqualTo(((StreetTruck)null, true)), "it has come and gone");
        Assert.That(Camera.Main.transform.Place.X, Is.EqualTo(80f));
    }

    [Test]
    public void No_truck_comes_below_a_sleigh_that_was_sent_away()
    {
        room.GoTo(Street.Build);
        ManagerRunner.Find<PhoneSystemManager>().StartTask("santa_sleigh_vehicle", "");
        room.Run(25);
        room.Finger.Tap("Send away");
        var santa = Things.Find<SantaVehicleTask>();
        while (santa.currentSantaVehicleState != SantaVehicleTask.SantaVehicleStates.Finished)
        {
            room.Run(0.1f);
            Assert.That(Truck.transform.Place.X, Is.LessThanOrEqualTo(0));
        }
        room.Run(5);
        Assert.That(Truck.transform.Place.X, Is.GreaterThan(0), "now it comes");
    }

    [Test]
    public void Things_come_first_then_gifts_then_looks()
    {
        Saves.UnlockDraggable(Template.Of(Goods.Parasol).root.Get<Draggable>().keyTag);
        Saves.UnlockDraggable(Template.Of(Goods.Suitcase).root.Get<Draggable>().keyTag);
        Saves.BuySkin(new(Looks.SofaNight, Room.Of<LivingRoom>().name, "norbel.world"));

        room.GoTo(Street.Build);
        Assert.That(Truck, Is.TypeOf<DraggablesTruck>());
        WaitForBox();
        room.Run(2);
        Assert.That(Saves.DraggableGifts.All(gift => gift.delivered));
        room.LeaveAndReturn();
        room.GoTo(Street.Build);
        Assert.That(Things.All.Count(thing => thing.IsActive && Things.NameOf(thing) is "Parasol" or "Suitcase"), Is.EqualTo(2));

        Assert.That(Truck, Is.TypeOf<SkinTruck>());
        WaitForBox();
        Assert.That(Here, Is.EqualTo(Room.Of<KidsRoom>()));
        room.Run(8);
        Assert.That(Saves.ReceivedSkinsFromGame("norbel.home"));
        Assert.That(Things.Find("Beanbag looks").Get<Skin>().Received(Looks.BeanbagCow));

        room.GoTo(Street.Build);
        Assert.That(Truck, Is.TypeOf<BoughtSkinsTruck>(), "one gift until the next start");
        WaitForBox();
        Assert.That(Here, Is.EqualTo(Room.Of<LivingRoom>()));
        room.Run(8);
        Assert.That(Saves.IsSkinDelivered(Looks.SofaNight));
        room.GoTo(Street.Build);
        Assert.That(Truck, Is.Null);
    }

    [Test]
    public void What_it_brings_lies_side_by_side_on_the_road_whoever_stands_at_its_tail()
    {
        Saves.UnlockDraggable(Template.Of(Goods.Parasol).root.Get<Draggable>().keyTag);
        Saves.UnlockDraggable(Template.Of(Goods.Suitcase).root.Get<Draggable>().keyTag);
        room.GoTo(Street.Build);
        TestRoom.Drop("Femi", new(22.3f, 1.2f));
        TestRoom.Drop("Builder", new(22.9f, 1.2f));
        WaitForBox();
        room.Run(3);
        var (parasol, suitcase) = (Things.Find("Parasol").transform.Place, Things.Find("Suitcase").transform.Place);
        Assert.That((parasol.Y, suitcase.Y), Is.EqualTo((1f, 1f)).Within(0.1f), "beyond the road nobody looks for them");
        Assert.That(MathF.Abs(parasol.X - suitcase.X), Is.GreaterThan(0.6f));
    }

    [TestCase(1)]
    [TestCase(15)]
    [TestCase(19.4f, TestName = "The box is in the air")]
    public void Who_leaves_or_pauses_gets_the_delivery_at_the_next_visit(float after)
    {
        Saves.UnlockDraggable(Template.Of(Goods.Parasol).root.Get<Draggable>().keyTag);
        room.GoTo(Street.Build);
        room.Run(after);
        App.Pause();
        World.Current.Tick();
        App.Resume();
        room.Run(1);
        Assert.That(Truck, Is.Null);
        Assert.That(ManagerRunner.Find<MenuManager>().menuMain.sceneObject.IsActive, "the picture stands still");

        room.GoTo(Kitchen.Build);
        room.GoTo(Street.Build);
        Assert.That(Truck, Is.TypeOf<DraggablesTruck>());
        WaitForBox();
        room.Run(2);
        Assert.That(Things.All.Count(thing => Things.NameOf(thing).StartsWith("Parasol")), Is.EqualTo(1));
        Assert.That(Things.All.Any(thing => thing.Has<StreetTruckBox>()), Is.False);
    }

    [Test]
    public void A_gift_that_no_furniture_took_is_sent_again()
    {
        room.GoTo(Street.Build);
        WaitForBox();
        Assert.That(Here, Is.EqualTo(Room.Of<KidsRoom>()));
        room.GoTo(Kitchen.Build); // while it is unboxed
        room.Run(9);
        Assert.That(Saves.ReceivedSkinsFromGame("norbel.home"), Is.False);
        room.Restart();
        room.GoTo(Street.Build);
        Assert.That(Truck, Is.TypeOf<SkinTruck>());
    }

    [Test]
    public void Waits_while_a_taxi_does()
    {
        Saves.UnlockDraggable(Template.Of(Goods.Parasol).root.Get<Draggable>().keyTag);
        room.GoTo(Street.Build);
        var phone = ManagerRunner.Find<PhoneSystemManager>();
        phone.StartTask("taxi_vehicle", "");
        room.Run(20);
        Assert.That(Camera.Main.transform.Place.X, Is.EqualTo(((Component)phone.CurrentlyStartedTask).transform.Place.X).Within(1));
        ((ShareableVehicleTask)phone.CurrentlyStartedTask).StartLeaveTheSceneProcess();
        room.Run(14);
        Assert.That(Truck.transform.Place.X, Is.GreaterThan(10));
    }

    [Test]
    public void A_called_vehicle_has_the_street_to_itself()
    {
        Saves.SaveVehicleTaskInfo("taxi", Room.Of<Street>().name);
        room.GoTo(Street.Build);
        Assert.That(Truck, Is.Null);
    }
}
