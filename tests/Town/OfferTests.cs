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

    static void Furniture(RoomPlan room) =>
        WithOneOf(
            room,
            Toys.RubberDuck,
            [VaultThings.CoalChest, DiscoThings.FishTank, StudioThings.EggBoard, LibraryThings.PopShelf, SportsThings.PingPongTable]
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

    [Test]
    public void Free_places_take_toys_and_give_them_back()
    {
        using var room = TestRoom.Open(Furniture);
        (float X, float Y)[] places = [(0, 0.7f), (0, 4), (0, 1.6f), (1.4f, 0.9f), (-0.9f, 1.3f)];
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
