using Play;
using Town;

namespace Tests;

/// <summary>What a picture offers is kept: open mouths eat, and free places take things.</summary>
public class OfferTests
{
    const float Apart = 7,
        Beside = 3;

    static void Eaters(RoomPlan room) =>
        WithOneOf(
            room,
            Food.Apple,
            [
                Finds.Dog,
                Finds.Poodle,
                Finds.BlackCat,
                Finds.Rabbit,
                Finds.Duck,
                Finds.Drake,
                Finds.Mouse,
                Finds.Hedgehog,
                Finds.Chipmunk,
                ShipThings.Parrot,
                ShipThings.Seal,
                FarmThings.Rooster,
                FarmThings.GardenRabbit,
                SnowThings.Penguin,
                ArcadeThings.Cat,
                ClinicThings.Beaver,
                ScienceThings.Cow,
                ScienceThings.Sheep,
                ScienceThings.TrapPlant,
                MonsterMaker.FluffMonster,
                ClassroomThings.Loudspeaker,
                NurseryThings.LemonadeTable,
            ]
        );

    static void Places(RoomPlan room) =>
        WithOneOf(
            room,
            Toys.RubberDuck,
            [
                VaultThings.CoalChest,
                DiscoThings.FishTank,
                StudioThings.EggBoard,
                LibraryThings.PopShelf,
                SportsThings.PingPongTable,
                CafeKitchenThings.SteelSink,
            ]
        );

    /// <summary>Stands them side by side, and one of these beside each.</summary>
    static void WithOneOf(RoomPlan room, Func<SceneObject, Draggable> thing, Func<SceneObject, Component>[] all)
    {
        room.Width = all.Length * Apart;
        foreach (var (i, one) in all.Index())
        {
            room.Put(one, (2 + i * Apart, 1.2f));
            room.Put(thing, (2 + i * Apart + Beside, 0.3f));
        }
    }

    static Draggable[] FromTheLeft(string name) =>
        [
            .. Things
                .All.Where(thing => thing.name.StartsWith(name))
                .Select(static thing => thing.Get<Draggable>())
                .OrderBy(static it => it.transform.Place.X),
        ];

    [Test]
    public void Who_has_a_mouth_eats()
    {
        using var room = TestRoom.Open(Eaters);
        room.Run(0.5f);
        var mouths = Things.All.Where(static thing => thing.name == "Mouth").OrderBy(static mouth => mouth.transform.Place.X).ToArray();
        var apples = FromTheLeft("Apple");
        Assert.That(mouths, Has.Length.EqualTo(apples.Length));
        foreach (var (apple, mouth) in apples.Zip(mouths))
        {
            room.Finger.Drag(apple.sceneObject, mouth.transform.Place);
            room.Run(1);
            Assert.That(apple.Get<FoodItem>().IsFull, Is.False, Things.PathOf(mouth));
        }
        Assert.That(room.Errors, Is.Empty);
    }

    static void ThingsBeforePeople(RoomPlan room)
    {
        room.Put(Furniture.Chair, (3, 1.3f)).Seat(1).Holds(People.Kofi);
        room.Put(Furniture.DiningTable, (3, 1.26f)).Holds(Dishes.Fork);
        room.Put(KidsRoomThings.Bench, (9, 1.26f)).Holds(Boxes.LunchBox);
        room.Put(Food.Banana, (6, 0.4f));
        room.Put(Clothes.Raincoat, (11.5f, 0.4f));
        room.Put(People.Leo, (12.5f, 0.4f));
    }

    [TestCase("Banana", "Kofi/Look/Head/Features/Mouth Socket")]
    [TestCase("Banana", "Fork/Look/Prongs")]
    [TestCase("Raincoat", "Leo/Look/Body/Torso/Torso Socket")]
    [TestCase("Raincoat", "LunchBox/Look/Inside")]
    public void Food_at_a_mouth_and_clothes_on_somebody_are_theirs_though_something_lies_before_them(string thing, string place)
    {
        using var room = TestRoom.Open(ThingsBeforePeople);
        room.Finger.Drag("Leo", to: "Bench/Seat 1");
        var (what, where) = (Things.Find<Draggable>(thing), Things.Find<Socket>(place));
        var middle = what.draggableCollider.Bounds.Middle - what.transform.Place;
        room.Carry(thing, where.zone.zoneCollider.Bounds.Middle - middle, letsGo: false);
        room.Finger.Release();
        room.Run(0.5f);
        Assert.That(what.Get<SocketHandlerBase>().CurrentSocket, Is.SameAs(where));
    }

    static void TwoWhoEat(RoomPlan room)
    {
        var sofa = room.Put(Furniture.Sofa, (6, 1.3f));
        sofa.Seat(1).Holds(People.Kofi);
        sofa.Seat(2).Holds(People.Mia);
        room.Put(Food.Banana, (9, 0.4f));
    }

    [TestCase("Kofi", "Mia")]
    [TestCase("Mia", "Kofi")]
    public void Of_two_mouths_the_nearer_one_eats(string eater, string neighbour)
    {
        using var room = TestRoom.Open(TwoWhoEat);
        room.Run(0.5f);
        var (banana, mouth) = (Things.Find<Draggable>("Banana"), MouthOf(eater));
        var between = Vector2.Lerp(mouth.zone.zoneCollider.Bounds.Middle, MouthOf(neighbour).zone.zoneCollider.Bounds.Middle, 0.35f);
        room.Carry("Banana", between - (banana.draggableCollider.Bounds.Middle - banana.transform.Place), letsGo: false);
        room.Finger.Release();
        room.Run(0.5f);
        Assert.That(banana.Get<SocketHandlerBase>().CurrentSocket, Is.SameAs(mouth));

        static Socket MouthOf(string who) => Things.Find(who).Get<CharacterBase>().socketData.mouth;
    }

    static void Rides(RoomPlan room)
    {
        room.Put(SnowThings.IceSlide, (4, 1.3f)).Holds(SnowThings.Sled);
        room.Put(Fishing.Kayak, (10, 0.6f));
        room.Put(SnowThings.Penguin, (12.5f, 0.4f));
    }

    [TestCase("Sled/Rider")]
    [TestCase("Kayak/Look/Seat")]
    public void Animals_come_along(string seat)
    {
        using var room = TestRoom.Open(Rides);
        room.Finger.Drag("Penguin", to: seat);
        room.Run(0.5f);
        Assert.That(Things.Find<Socket>(seat).HasElement(Things.Find<SocketHandlerBase>("Penguin")));
    }

    [Test]
    public void Free_places_take_toys_and_give_them_back()
    {
        using var room = TestRoom.Open(Places);
        (float X, float Y)[] places = [(0, 0.7f), (0, 4), (0, 1.6f), (1.4f, 0.9f), (-0.9f, 1.3f), (0, 1.1f)];
        foreach (var (i, duck) in FromTheLeft("RubberDuck").Index())
        {
            var (start, foot) = (duck.transform.Place, new Vector2(2 + i * Apart + places[i].X, 1.2f + places[i].Y));
            room.Finger.Drag(duck.sceneObject, foot);
            room.Run(1);
            string there = Things.PathOf(duck.sceneObject);
            Assert.That(there, Does.Not.Contain("Floor"));
            room.Finger.Drag(duck.sceneObject, start);
            room.Run(1);
            Assert.That(duck.transform.Place.X, Is.EqualTo(start.X).Within(0.5f), $"a finger gets it out of {there}");
        }
        Assert.That(room.Errors, Is.Empty);
    }
}
