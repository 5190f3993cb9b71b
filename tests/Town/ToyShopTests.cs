using Town;

namespace Tests;

public class ToyShopTests
{
    static void Shop(RoomPlan room)
    {
        room.Put(ToyShopThings.PlayKitchen, at: (4, 1.26f));
        room.Put(ToyShopThings.Cabinet, at: (8, 1.26f));
    }

    [Test]
    public void The_oven_counts_down_through_a_restart_and_then_is_cold()
    {
        using var room = TestRoom.Open(Shop);
        room.Finger.Tap("PlayKitchen/Clock");
        room.Run(1.5f);
        Assert.That(Shown(), Is.EqualTo(4));
        room.Restart();
        room.Run(1.5f);
        Assert.That((Shown(), Heat().isOn), Is.EqualTo((3, true)));
        room.Run(5);
        Assert.That((Shown(), Heat().isOn), Is.EqualTo((0, false)));

        static int Shown() => Play.Things.Find("PlayKitchen").Get<Display>().digits.currentShowingNumber;
        static ActionSpriteTint Heat() => Play.Things.Find("oven-door").Get<ActionSpriteTint>();
    }

    [Test]
    public void Four_lit_buttons_open_the_drawer()
    {
        using var room = TestRoom.Open(Shop);
        foreach (var button in (string[])["lock-button", "lock-button 3", "lock-button 3", "lock-button 2", "lock-button 4"])
            Press(button);
        room.LeaveAndReturn();
        Assert.That(Drawer().ActiveSelf, Is.False);
        Press("lock-button 3");
        Assert.That(Drawer().ActiveSelf, Is.True);

        Press("cabinet-drawer-front");
        Press("lock-button");
        Assert.That(Drawer().ActiveSelf, Is.False, "all were put out");

        static SceneObject Drawer() => Play.Things.Find("Cabinet/Drawer");

        void Press(string what)
        {
            room.Finger.Tap(what);
            room.Run(0.3f);
        }
    }

    [Test]
    public void Toys_ride_along_in_the_wagons_of_the_train()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(ToyShopThings.Railway, (7, 3));
            room.Put(Toys.Dinosaur, (3, 0.4f));
        });
        room.Finger.Drag(Play.Things.Find("Koala"), new Vector2(6, 0.4f));
        room.Run(1);
        room.Finger.Drag("Dinosaur", "Last wagon");
        room.Run(1);
        var (koala, dinosaur) = (Play.Things.Find("Koala").transform, Play.Things.Find("Dinosaur").transform);
        var before = (koala.Place, dinosaur.Place);
        room.Finger.Drag(Play.Things.Find("Train"), new Vector2(4, 3.4f));
        room.Run(1);
        Assert.That(koala.Place, Is.EqualTo(before.Item1));
        Assert.That(dinosaur.Place.X, Is.LessThan(before.Item2.X - 3));
        Assert.That(dinosaur.Place.Y, Is.EqualTo(before.Item2.Y).Within(0.01f));
    }

    [Test]
    public void A_toy_takes_the_sounds_of_its_hidden_remote_control_along()
    {
        using var room = TestRoom.Open(static room => room.Put(NewToys.RacingCar, (4, 0.4f)));
        int before = Sounds();
        for (int visit = 0; visit < 3; visit++)
            room.LeaveAndReturn();
        Assert.That(Sounds(), Is.EqualTo(before));

        static int Sounds() => Play.Things.All.Count(static thing => thing.Has<AudioController>());
    }

    [Test]
    public void What_was_put_into_the_confetti_gun_is_shot_out()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(ToyShopThings.ConfettiGun, (10, 0.4f));
            room.Put(Toys.Teddy, (12, 0.4f));
        });
        room.Carry("Teddy", new(9.4f, 1));
        room.LeaveAndReturn();
        Assert.That(Play.Things.Find("ConfettiGun/Load/Teddy"), Is.Not.Null);
        room.Finger.Tap("ConfettiGun");
        room.Run(2);
        var teddy = Play.Things.Find<Draggable>("Teddy");
        Assert.That(teddy.transform.Place.X, Is.LessThan(8));
        Assert.That(teddy.Get<SocketHandlerBase>().InSocket, Is.False);
    }
}
