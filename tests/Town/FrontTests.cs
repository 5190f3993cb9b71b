using Play;
using Town;

namespace Tests;

/// <summary>What a finger gets that is put on the front of a thing which holds others.</summary>
public class FrontTests
{
    static void Fronts(RoomPlan room)
    {
        room.Width = 27.32f;
        room.Put(PlaygroundThings.Ramp, (5, 1.26f));
        room.Put(NurseryThings.EggSeat, (12, 1.26f));
        room.Put(BankThings.TellerCounter, (22, 1.26f));
        room.Put(Toys.Skateboard, (1, 0.4f));
        room.Put(Food.Pretzel, (3, 0.4f));
        room.Put(People.Builder, (8, 0.4f));
    }

    /// <param name="height">Where it is pressed, from its foot (0) to its top (1).</param>
    [TestCase("Skateboard", "Ramp/Start/Board", 0.5f, true)]
    [TestCase("Pretzel", "EggSeat/Toy", 0.1f, true)]
    [TestCase("Builder", "TellerCounter/Behind", 0.75f, true)]
    [TestCase("Builder", "TellerCounter/Behind", 0.2f, false)]
    public void A_front_lets_fingers_in_to_things_but_not_to_the_legs_of_whoever_stands_behind_it(
        string thing,
        string place,
        float height,
        bool isTaken
    )
    {
        using var room = TestRoom.Open(Fronts);
        var held = Things.Find<Draggable>(thing);
        Things.Find<Socket>(place).HoldMe(held.sceneObject);
        room.Run(0.5f);
        Assert.That(Things.PathOf(held.sceneObject), Does.Contain(place));
        room.Finger.Look(held.transform.Place.X);
        var area = held.draggableCollider.Bounds;
        var spot = area.Middle with { Y = area.Bottom + area.Height * height };
        room.Finger.Press(spot);
        room.Finger.Move(spot + new Vector2(0.5f, 1), 0.3f);
        Assert.That(held.IsCarried, Is.EqualTo(isTaken));
    }
}
