/*
 * Tests the things of the ward in small rooms, each opened from a plan that puts just what is
 * needed at fixed places. Mostly a finger taps or drags, room.Run lets time pass, and the scene is
 * then read; the number display and the stage are called directly. The two tests of births open
 * Births and Playpen together, so that a baby that turns up in one room can be missed in the
 * other. ReadDigit turns lights back into digits for both the scale and the bare display.
 */
using Play;
using Town;
using static Tests.PeopleTests;

namespace Tests;

public class WardTests
{
    /// <summary>
    /// Sorted by name, so that results can be compared whatever the order in the scene; a baby that
    /// was there twice would be listed twice.
    /// </summary>
    static string[] Babies() =>
        [
            .. Things
                .All.Where(static thing => thing.Get<CharacterController>() is { age: CharacterAge.Baby })
                .Select(static thing => thing.name)
                .Order(),
        ];

    /// <summary>
    /// The tests of births rely on just these three babies and their names.
    /// </summary>
    static void Playpen(RoomPlan room)
    {
        room.Put(People.Nilo, (4, 0.6f));
        room.Put(People.Zuri, (7, 0.6f));
        room.Put(People.Otto, (10, 0.6f));
    }

    /// <summary>
    /// Bed and stork share the cot's socket, so both bring a baby to the same place. The stork's
    /// line reads what was set on the bed, and must come after it.
    /// </summary>
    static void Births(RoomPlan room)
    {
        var bed = room.Put(WardThings.DeliveryBed, (4, 1.26f));
        bed.transferCharacterToSocket = room.Put(WardThings.StorksCot, (8, 1.26f)).sceneObject.Above<TransferCharacterToSocket>();
        bed.animatorGUIDComponent = room.Put(WardThings.Curtain, (2.1f, 5.3f)).Get<GuidComponent>();
        room.Put(WardThings.Stork, (11, 7.68f)).socket = bed.transferCharacterToSocket.socket;
        room.Put(People.Rosa, (1, 0.4f));
    }

    [Test]
    public void A_list_that_was_pulled_a_little_hangs_straight_from_the_hand_again()
    {
        using var room = TestRoom.Open(static room => room.Put(People.Rosa, (4.3f, 0.4f)).socketData.handLeft.Holds(WardThings.NameList));
        room.Run(1);
        var list = Things.Find("NameList").transform;
        float angle = list.Rotation;
        room.Finger.Press(new(5.4f, 0.9f));
        room.Run(0.3f);
        // The finger moves only 0.05 each way, too little to take the list out of the hand.
        room.Finger.Move(new(5.45f, 0.95f), 0.1f);
        room.Finger.Release();
        room.Run(2);
        Assert.That(list.parent, Is.EqualTo(Who("Rosa").socketData.handLeft.transform));
        // The remainder brings the difference into -180 to 180, so a turn from 1 to 359 degrees
        // counts as -2 and not as 358.
        Assert.That(MathF.IEEERemainder(list.Rotation - angle, 360), Is.EqualTo(0).Within(2));
    }

    [Test]
    public void Flowers_beside_the_list_can_be_taken_although_its_end_curls_below_them()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(WardThings.Bouquet, (4.8f, 0.6f));
            room.Put(WardThings.NameList, (4, 1.9f));
        });
        room.Run(1);
        room.Finger.Press(Things.Find<Draggable>("Bouquet").draggableCollider.Bounds.Middle);
        room.Finger.Move(new(4.8f, 3), 0.3f);
        // Checked while the finger is still down; after a release the flowers would no longer be
        // in hand.
        Assert.That(Things.Find<Draggable>("Bouquet").IsInHand);
    }

    [Test]
    public void Behind_the_curtain_a_baby_arrives_once_and_is_no_longer_where_it_was()
    {
        using var room = TestRoom.Open(Births, Playpen);
        room.GoTo(Playpen);
        Assert.That(Babies(), Is.EqualTo(new[] { "Nilo", "Otto", "Zuri" }));
        room.GoTo(Births);
        // With the bed still empty, the curtain alone must bring no baby.
        Draw();
        Assert.That(Babies(), Is.Empty, "nobody lies there");

        Carry(room, "Rosa", new(4, 2.4f));
        room.Run(1);
        // Rosa lies in the bed, but without the curtain a new visit must neither bring the baby
        // nor end the waiting.
        room.LeaveAndReturn();
        Assert.That(Things.Find("ward-duvet-round").IsActive, "she still expects it");
        Draw();
        var cot = Things.Find("Pillow").Get<Socket>();
        Assert.That(cot.Count, Is.EqualTo(1));
        var born = cot.ElementAt(0).Get<CharacterController>();
        // Single fails unless there is exactly one romper, so a second set of clothes would be
        // noticed as well.
        var romper = Things.All.Single(static thing => thing.name.EndsWith("Romper"));
        Assert.That(romper.transform.IsBelow(born.transform), Is.False, "without clothes");
        Assert.That(romper.transform.Place.X, Is.EqualTo(cot.transform.Place.X).Within(1), "which lie before the cot");
        // Neither the curtain nor the stork may add a second baby while the first lies in the cot.
        Draw();
        room.Finger.Tap("Stork");
        room.Run(1);
        Assert.That(Babies(), Has.Length.EqualTo(1));

        string name = Babies()[0];
        // The baby is carried away to empty the cot. If no other comes now, it is because Rosa
        // expects none, and not because the place is taken.
        Carry(room, name, new(11, 0.5f));
        room.Run(1);
        Draw();
        Assert.That(Babies(), Has.Length.EqualTo(1), "she expects no other");
        room.GoTo(Playpen);
        // Two are left and none has the name of the newborn: it was moved out of the playpen, not
        // copied.
        Assert.That(Babies(), Has.Length.EqualTo(2).And.None.EqualTo(name));
        room.GoTo(Births);
        Draw();
        Assert.That(Babies(), Is.EqualTo(new[] { name }), "nor at the next visit");
        Carry(room, "Rosa", new(1, 0.4f));
        room.Run(1);
        Assert.That(Things.Find("Rosa").AllBelow<PregnantOutfit>().Single().GetPregnantCloneTransform().sceneObject.ActiveSelf, Is.False);
        Assert.That(room.Errors, Is.Empty);

        // Taps the curtain twice, with time after each tap for what it sets off.
        void Draw()
        {
            room.Finger.Tap("bed-curtain-1");
            room.Run(1);
            room.Finger.Tap("bed-curtain-1");
            room.Run(1);
        }
    }

    [Test]
    public void The_stork_leaves_all_babies_where_they_are_but_the_one_that_it_brings()
    {
        using var room = TestRoom.Open(Births, Playpen);
        room.GoTo(Playpen);
        room.GoTo(Births);
        room.Finger.Tap("Stork");
        room.Run(1);
        // Kept as an array of names, so the later checks compare with the baby that came first.
        string[] fetched = Babies();
        Assert.That(fetched, Has.Length.EqualTo(1));
        Assert.That(Things.Find("Stork").Below<TextRenderer>().text, Is.EqualTo("025"));

        Carry(room, "Rosa", new(4, 2.4f));
        // Rosa is in the bed now, yet the same baby must remain the only one, since it fills the
        // socket that the bed would use.
        room.Finger.Tap("bed-curtain-1");
        room.Run(1);
        Assert.That(Babies(), Is.EqualTo(fetched), "the cot is taken");
        room.GoTo(Playpen);
        // Both rooms together must give the three names again, none lost or doubled: if Otto was
        // fetched, only Nilo and Zuri may be left here.
        Assert.That(Babies().Concat(fetched).Order(), Is.EqualTo(new[] { "Nilo", "Otto", "Zuri" }));
        Assert.That(room.Errors, Is.Empty);
    }

    /// <summary>
    /// The tray starts on the mat, so a nappy dropped there meets the tray first.
    /// </summary>
    static void Nappies(RoomPlan room)
    {
        room.Put(WardThings.NappyTable, (4, 1.26f)).boards[0].Holds(WardThings.Nappy);
        room.Put(WardThings.NappyMat, (9, 0.5f)).Holds(WardThings.Tray);
        room.Put(Toys.Teddy, (1, 0.4f));
    }

    [Test]
    public void Things_are_weighed_and_nappies_go_onto_the_tray()
    {
        using var room = TestRoom.Open(Nappies);
        room.Run(0.5f);
        Assert.That(Shown(), Is.EqualTo("00"));
        room.Finger.Drag("Teddy", to: "Pod");
        room.Run(1);
        string weight = Shown();
        // Any weight in this range will do; a pattern of lights that is no digit reads as -1 and
        // fails here or in the parsing.
        Assert.That(int.Parse(weight), Is.InRange(25, 64));
        room.Finger.Drag(Things.Find("Teddy"), new Vector2(1, 0.4f));
        room.Run(1);
        Assert.That(Shown(), Is.EqualTo("00"));

        room.Finger.Drag(Things.Find("Nappy"), new Vector2(9, 0.8f));
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("Nappy")), Does.Contain("Tray/Look/Pile"));
        room.Finger.Drag(Things.Find("Tray"), new Vector2(12, 0.4f));
        room.Run(1);
        // Dropped at the same point as before; only the missing tray makes the result differ.
        room.Finger.Drag(Things.Find("Nappy"), new Vector2(9, 0.8f));
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("Nappy")), Does.Contain("NappyMat"), "without a tray it lies on the mat");
        Assert.That(room.Errors, Is.Empty);

        static string Shown() => string.Concat(Things.Find("Digits").transform.Children.Select(ReadDigit));
    }

    /// <summary>
    /// Writes the lights, in the order of the children, as 1 for on and 0 for off, and takes the
    /// place in the table as the digit: "0000011" stands at index 1 and gives "1". An unknown
    /// pattern gives "-1". Each digit needs exactly seven children.
    /// </summary>
    static string ReadDigit(Transform digit)
    {
        string lights = string.Concat(digit.Children.Select(static light => light.sceneObject.ActiveSelf ? '1' : '0'));
        string[] digits = ["1110111", "0000011", "1011110", "1001111", "0101011", "1101101", "1111101", "1000011", "1111111", "1101111"];
        return $"{Array.IndexOf(digits, lights)}";
    }

    /// <summary>
    /// Builds the bare display with the layout that ReadDigit expects, seven lights below each
    /// digit. The test looks it up by the name of this method, so the two must be renamed together.
    /// </summary>
    static DigitalNumberDisplay ThreeDigits(SceneObject it)
    {
        for (int i = 0; i < 3; i++)
        {
            var digit = it.Child($"Digit {i}");
            for (int light = 0; light < 7; light++)
                digit.Picture(Icons.Star);
        }
        return it.Add(new DigitalNumberDisplay { numbers = it.transform });
    }

    [TestCase(-48, "480", TestName = "It begins at the highest place, and knows no minus")]
    [TestCase(12345, "123", TestName = "What has too many digits is cut off")]
    [TestCase(0, "000")]
    public void Three_digits_show(int number, string shown)
    {
        using var room = TestRoom.Open(static room => room.Put(ThreeDigits, (5, 3)));
        var display = Things.Find("ThreeDigits").Get<DigitalNumberDisplay>();
        // Zero comes first, so the number is written over a display already in use. For -48 the 4
        // and the 8 take the first two places and the last shows 0.
        display.SetNum(0);
        display.SetNum(number);
        Assert.That(string.Concat(display.transform.Children.Select(ReadDigit)), Is.EqualTo(shown));
    }

    static void Welcome(RoomPlan room) => room.Put(WardThings.Stage, (6, 1.26f));

    [Test]
    public void Of_two_looks_for_the_stage_the_one_chosen_last_is_shown()
    {
        using var room = TestRoom.Open(Welcome);
        var stage = Things.Find<Norbel5GenderSwitch>();
        Assert.That(Shown(), Is.EqualTo("1"), "the elephant");
        stage.ChangeGender(2);
        room.Run(0.2f);
        // The second choice comes after only 0.2, and must win over the first even so.
        stage.ChangeGender(1);
        room.Run(1.5f);
        Assert.That(Shown(), Is.EqualTo("0"), "the chick");
        // The argument is not the index of the logo: 1 led to index 0, and 5 leads to index 2.
        stage.ChangeGender(5);
        room.Run(1.5f);
        Assert.That(Shown(), Is.EqualTo("2"), "the next one is the rabbit");
        Assert.That(stage.floorDesign.Get<SpriteRenderer>().ownColor, Is.EqualTo(Palette.CoralLight));
        Assert.That(room.Errors, Is.Empty);

        // Joins the indexes of all active logos, so two shown at once would read "01" and fail.
        string Shown() =>
            string.Concat(stage.giftAnimalLogo.Index().Where(static logo => logo.Item.ActiveSelf).Select(static logo => logo.Index));
    }

    static void Bath(RoomPlan room) => room.Put(WardThings.Whale, (6, 1.26f));

    [Test]
    public void The_ball_dances_until_the_last_jet_has_ended()
    {
        using var room = TestRoom.Open(Bath);
        room.Run(0.5f);
        var ball = Things.Find("Whale/Ball").transform;
        // The height at rest, measured before any valve is tapped, is what all later heights are
        // compared with.
        float low = ball.Place.Y;
        room.Finger.Tap("whale-valve");
        room.Finger.Tap("whale-valve 2");
        room.Run(1);
        Assert.That(ball.Place.Y, Is.GreaterThan(low + 1.5f));
        // The same tap that opened this valve closes it. The other jet still runs, so the ball
        // must be up even after a wait of 2, long enough for it to sink once both are shut.
        room.Finger.Tap("whale-valve");
        room.Run(2);
        Assert.That(ball.Place.Y, Is.GreaterThan(low + 1.5f));
        room.Finger.Tap("whale-valve 2");
        room.Run(2);
        Assert.That(ball.Place.Y, Is.EqualTo(low).Within(0.01f));
        Assert.That(room.Errors, Is.Empty);
    }
}
