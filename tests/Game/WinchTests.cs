using Play;
using Town;

namespace Tests;

/// <summary>Winches and cranks, and boards that people ride on.</summary>
public class WinchTests
{
    static void Orchard(RoomPlan room)
    {
        room.Put(GardenThings.ApplePickersCrane, (6, 1.3f));
        room.Put(People.Leo, (3, 0.5f));
    }

    [Test]
    public void The_crane_goes_down_and_up_by_notches_and_lets_nobody_hurry_it()
    {
        using var room = TestRoom.Open(Orchard);
        var hook = Things.Find("Hook").transform;
        float Tap()
        {
            float before = hook.Place.Y;
            for (int i = 0; i < 3; i++)
            {
                room.Finger.Tap("Panel/Lever");
                room.Run(0.1f);
            }
            room.Run(2);
            return MathF.Round((hook.Place.Y - before) / (0.035f * 0.56f), 1);
        }

        float top = hook.Place.Y;
        Assert.That(Enumerable.Range(0, 8).Select(_ => Tap()), Is.EqualTo(new[] { -28, -28, -28, -41.5f, 41.5f, 28, 28, 28 }).Within(0.2f));
        Assert.That(hook.Place.Y, Is.EqualTo(top).Within(0.001f));
    }

    [Test]
    public void Its_harness_fits_whoever_is_in_it()
    {
        using var room = TestRoom.Open(Orchard);
        var harness = Things.Find("Harness").transform;
        var empty = harness.localPosition;
        var seat = Things.Find<Socket>("Harness seat");
        Assert.That(seat.TryToReceive(Things.Find("Leo")));
        room.Run(1);
        Assert.That(harness.localScale.X, Is.EqualTo(0.75f));
        Assert.That(harness.Place, Is.EqualTo(Things.Find<CharacterBase>("Leo").socketData.neck.transform.Place));
        seat.TryToRemoveAll();
        Assert.That((harness.localScale, harness.localPosition), Is.EqualTo((Vector3.One, empty)));
    }

    [TestCase(0.9f)]
    [TestCase(2.8f)]
    public void Whoever_is_let_go_at_its_rope_gets_into_the_harness(float up)
    {
        using var room = TestRoom.Open(Orchard);
        var seat = Things.Find("Harness seat").transform;
        room.Carry("Leo", seat.Place + new Vector2(0, up));
        Assert.That(Things.Find("Leo").transform.parent, Is.EqualTo(seat));
    }

    static Norbel1RopeHandler Winch(SceneObject it)
    {
        var (rope, basket) = (it.Child("Rope"), it.Child("Basket", (0, -4)));
        it.Crank((2, -4), rope, basket);
        return it.Below<Norbel1RopeHandler>();
    }

    [TestCase(1, -0.42f)]
    [TestCase(-1, -8.44f)]
    public void A_crank_winds_up_to_the_left_and_down_to_the_right_and_hums_only_while_it_turns(int leftwards, float end)
    {
        using var room = TestRoom.Open(static room => room.Put(Winch, (5, 6)));
        var (crank, basket) = (Things.Find("Crank").transform, Things.Find("Basket").transform);
        Vector2 Finger(float degrees)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
            return crank.Place + new Vector2(cos, sin) * 0.6f;
        }

        room.Finger.Press(Finger(90));
        for (int i = 1; i < 200; i++)
            room.Finger.Move(Finger(90 + i * 10 * leftwards), Time.Step);
        Assert.That(basket.localPosition.Y, Is.EqualTo(end).Within(0.2f));
        Assert.That(Things.Find("Rope").transform.localScale.Y, Is.EqualTo(-basket.localPosition.Y * 1.1f).Within(0.001f));
        Assert.That(crank.Get<ActionAudioControl>().isOn);
        room.Run(0.1f);
        Assert.That(crank.Get<ActionAudioControl>().isOn, Is.False);
    }

    static void BoardRink(RoomPlan room) => Rink(room, Toys.Skateboard);

    static void ScooterRink(RoomPlan room) => Rink(room, Toys.KickScooter);

    static void Rink(RoomPlan room, Func<SceneObject, Draggable> board)
    {
        room.Put(board, (5, 0.6f));
        room.Put(People.Leo, (2, 0.5f));
        room.Put(Furniture.WallShelf, (9, 3));
    }

    [TestCase("Skateboard")]
    [TestCase("KickScooter")]
    public void A_board_rolls_off_with_its_rider_and_fits_no_hand_until_that_steps_down(string name)
    {
        using var room = TestRoom.Open(name == "Skateboard" ? BoardRink : ScooterRink);
        bool FitsHands() => Things.Find<DraggableSocketHandler>(name).HasTag(SocketTagValues.CHARACTER_HAND_LEFT) is not null;
        Assert.That(FitsHands());
        room.Finger.Drag(Things.Find("Leo"), new Vector2(5, 2.2f));
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("Leo").transform.parent.sceneObject), Does.Contain("Rider"));
        Assert.That(FitsHands(), Is.False);

        room.Restart();
        room.Run(0.5f);
        Assert.That(FitsHands(), Is.False, "still ridden");
        var board = Things.Find(name);
        room.Finger.Drag(board, new Vector2(7, 0.9f));
        room.Run(3);
        Assert.That(board.transform.Place.X, Is.GreaterThan(9), "it rolls");
        Assert.That(Things.Find("Leo").transform.Place.X, Is.EqualTo(board.transform.Place.X).Within(0.1f));

        room.Finger.Drag(Things.Find("Leo"), new Vector2(4, 2));
        room.Run(1);
        Assert.That(FitsHands());
        Assert.That(Things.Find("Leo").Below<Limbs>().Frozen, Is.False);
        Assert.That(room.Errors, Is.Empty);
    }
}
