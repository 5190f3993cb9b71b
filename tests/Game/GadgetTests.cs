/*
 * Plays with single gadgets the way a child would and checks where they end up: a hopping frog, a
 * lever, a springy head, a magnet, a dial, a clock, a stored choice, a sneeze and a mirror. Each
 * test opens its own TestRoom from a small plan method, looks things up with Things, then uses
 * room.Finger or calls them directly. Movements take time, so the seconds given to room.Run are
 * part of what is checked. Device.Current carries the machine's clock and memory, which some tests
 * replace.
 */
using Play;
using Town;

namespace Tests;

/// <summary>What a finger pulls and turns, what goes about by itself, and what knows the time.</summary>
public class GadgetTests
{
    // ---- from place to place ----

    static MovePlacesMechanic Frog(SceneObject it)
    {
        // The picture is a child of its own and the only part that travels. The pads hang from the
        // gadget, so in the pond they stay at (2, 1), (4, 2) and (6, 3).
        var frog = it.Picture(Icons.Frog).sceneObject;
        return it.Add(
            new MovePlacesMechanic
            {
                target = frog.transform,
                places =
                [
                    .. Enumerable
                        .Range(0, 3)
                        .Select(i => new Game.Place
                        {
                            position = it.Child($"Pad {i}", (i * 2, i)).transform,
                            moveToThisPointDuration = 0.2f,
                            stayDuration = 0.2f,
                            setParent = i == 1,
                        }),
                ],
            }
        );
    }

    static void Pond(RoomPlan room) => room.Put(Frog, (2, 1));

    [Test]
    public void A_frog_goes_to_the_next_pad_unless_that_is_out_of_use()
    {
        using var room = TestRoom.Open(Pond);
        var frog = Things.Find<MovePlacesMechanic>("Frog");
        // Makes one move and tells the index reached and the facing, which is read before time
        // runs. The 0.3 s outlast the 0.2 s move but not move and stay together, so the frog is
        // seen resting on its pad.
        string Go(Action how)
        {
            how();
            int facing = (int)frog.target.localScale.X;
            room.Run(0.3f);
            Assert.That(frog.target.Place, Is.EqualTo(frog.places[frog.CurrentIndex].PositionOffset()));
            return $"{frog.CurrentIndex} {facing}";
        }

        frog.MoveToNextPosition();
        room.Run(0.3f);
        Assert.That((frog.CurrentIndex, frog.target.parent), Is.EqualTo((1, frog.places[1].position)));
        Assert.That(Go(frog.MoveToNextPosition), Is.EqualTo("2 -1"), "it looks to the right");
        Assert.That(Go(frog.MoveToNextPosition), Is.EqualTo("0 1"), "and back");

        // After pad 0 comes pad 1, which is now shut, so the frog stays at 0 instead of passing on
        // to 2. A random move also leaves out the pad it stands on: from 0 only 2 remains, from 2
        // only 0, hence the alternating results.
        frog.SetUsability(1, Game.Place.Usability.Never);
        Assert.That(Go(frog.MoveToNextPosition), Is.EqualTo("0 1"), "it skips none");
        for (int i = 0; i < 4; i++)
            Assert.That(Go(frog.MoveToRandomPosition), Is.EqualTo(i % 2 == 0 ? "2 -1" : "0 1"));
        // Even a move to the pad it already stands on uses up a Once. Pad 2 is then the only
        // usable one, and with so little choice a random move leaves the frog at 0.
        // ForceMoveToPosition reaches pad 1 in spite of its Never.
        frog.SetUsability(0, Game.Place.Usability.Once);
        Assert.That(Go(() => frog.MoveToPosition(0)), Is.EqualTo("0 1"), "it is there");
        Assert.That(frog.places[0].usability, Is.EqualTo(Game.Place.Usability.Never), "and has used it up");
        Assert.That(Go(frog.MoveToRandomPosition), Is.EqualTo("0 1"), "there is only one left");
        Assert.That(Go(() => frog.ForceMoveToPosition(1)), Is.EqualTo("1 -1"));
    }

    [Test]
    public void It_goes_on_by_itself_from_where_nobody_stays()
    {
        using var room = TestRoom.Open(Pond);
        var frog = Things.Find<MovePlacesMechanic>("Frog");
        (frog.nextPositionIsRandom, frog.places[1].isStay) = (false, false);
        frog.MoveToNextPosition();
        room.Run(2);
        Assert.That(frog.CurrentIndex, Is.EqualTo(2));
    }

    [Test]
    public void One_that_is_chased_about_rests_as_long_as_ever_afterwards()
    {
        using var room = TestRoom.Open(Pond);
        var frog = Things.Find<MovePlacesMechanic>("Frog");
        (frog.nextPositionIsRandom, frog.autoMove) = (false, true);
        foreach (var pad in frog.places)
            pad.stayDuration = 2;
        // The calls come at 0, 0.5 and 1 s and lead to pads 1, 2 and 0. The last arrival is at 1.2
        // s, so its rest lasts until 3.2 s. At 2.9 s the frog must still be there, though rests
        // counted from the earlier arrivals would have ended at 2.2 and 2.7 s. At 3.5 s it has
        // gone on.
        for (int i = 0; i < 3; i++)
        {
            frog.MoveToNextPosition();
            room.Run(0.5f);
        }
        room.Run(1.4f);
        Assert.That(frog.CurrentIndex, Is.Zero);
        room.Run(0.6f);
        Assert.That(frog.CurrentIndex, Is.EqualTo(1));
    }

    // ---- pulled by a finger ----

    static ObjectDrag Lever(SceneObject it)
    {
        var handle = it.Child("Handle");
        handle.Picture(Icons.Pushpin);
        return handle.SlidesTo(handle.Tappable((1, 1)), it.Child("Left", (-20, 0)), it.Child("Right", (6, 0)), Sfx.Roll);
    }

    static void Signalbox(RoomPlan room)
    {
        (room.Width, room.CameraStart) = (30, 0);
        room.Put(Lever, (9, 3));
    }

    [Test]
    public void A_lever_goes_as_far_as_it_can_and_the_room_slides_along()
    {
        using var room = TestRoom.Open(Signalbox);
        var (lever, camera) = (Things.Find<ObjectDrag>("Handle"), Camera.Main.transform);
        lever.minPoint = null; // that side is open
        room.Finger.Press(new(9, 3));
        // The finger rises to y = 4, but the handle slides only along its line and keeps y = 3.
        // While the finger then holds still, the sliding room brings the handle to its right end,
        // 9 + 6 = 15.
        room.Finger.Move(new(13.3f, 4), 0.5f);
        room.Run(0.5f);
        Assert.That(lever.transform.Place.Y, Is.EqualTo(3));
        Assert.That(camera.Place.X, Is.GreaterThan(8), "the room slid");
        room.Run(3);
        Assert.That(lever.transform.Place.X, Is.EqualTo(15));
        room.Finger.Move(new(1, 3), 1);
        Assert.That(lever.transform.Place.X, Is.LessThan(2));
        room.Run(2);
        Assert.That(camera.Place.X, Is.EqualTo(6.83f).Within(0.01), "not beyond the wall");
        room.Finger.Release();
    }

    static void Playroom(RoomPlan room)
    {
        room.Put(Gadgets.SpringBot, (5, 1));
        room.Put(Gadgets.NoseDial, (9, 4));
        room.Put(KitchenThings.Fridge, (2, 1.26f));
    }

    [Test]
    public void A_head_on_a_spring_follows_the_finger_and_comes_back()
    {
        using var room = TestRoom.Open(Playroom);
        var head = Things.Find<Carried5SimpleDraggable>("SpringBot/Head").draggableTransform;
        var home = head.Place;
        room.Finger.Press(home + new Vector2(0, 0.3f));
        // From where it pressed, the finger has moved by (0.9, 0.2), about 0.92, and the head must
        // be away from home by roughly as much.
        room.Finger.Move(home + new Vector2(0.9f, 0.5f), 0.3f);
        room.Run(0.3f);
        Assert.That(Vector2.Distance(head.Place, home), Is.InRange(0.5f, 1.1f));
        room.Finger.Release();
        room.Run(5);
        Assert.That(Vector2.Distance(head.Place, home), Is.LessThan(0.05f));
    }

    [Test]
    public void A_magnet_stays_on_the_door_and_where_it_was_put()
    {
        using var room = TestRoom.Open(Playroom);
        // The finger lets go far to the right of the fridge, yet the magnet stops near x = 2.5, at
        // the finger's height.
        room.Finger.Drag(Things.Find("strawberry"), new Vector2(8, 3.2f));
        var place = Things.Find("strawberry").transform.Place;
        Assert.That(place, Is.EqualTo(new Vector2(2.5f, 3.2f)).Using<Vector2>((a, b) => Vector2.Distance(a, b) < 0.3f ? 0 : 1));
        room.LeaveAndReturn();
        Assert.That(Things.Find("strawberry").transform.Place, Is.EqualTo(place));
    }

    [TestCase("dial-pad 3", 0f, TestName = "Straight up")]
    [TestCase("dial-pad 5", 260f)]
    [TestCase("dial-pad", 100f)]
    public void A_nose_points_at_the_pad_that_was_touched(string pad, float angle)
    {
        using var room = TestRoom.Open(Playroom);
        var dial = Things.Find<LookClickRotation>("NoseDial");
        // The dial rests at 30 degrees, which is none of the expected angles, so one that ignored
        // the tap would fail.
        room.Run(1);
        Assert.That(dial.target.GetRotation(), Is.EqualTo(30).Within(0.01));
        room.Finger.Tap(pad);
        room.Run(1);
        Assert.That(dial.target.GetRotation(), Is.EqualTo(angle).Within(1));
    }

    // ---- by the clock ----

    static void Office(RoomPlan room)
    {
        room.Put(Gadgets.WallClock, (3, 4));
        room.Put(Gadgets.Calendar, (8, 4));
    }

    /// <summary>
    /// The first of February and of March 2027 are Mondays. The 31st of March comes 30 days after
    /// one: 30 % 7 = 2 is its column and 30 / 7 = 4 its row.
    /// </summary>
    [TestCase("2027-02-01 00:00", "00:00", 0, 0)]
    [TestCase("2027-02-08 07:05", "07:05", 0, 1)]
    [TestCase("2027-03-31 23:59", "23:59", 2, 4)]
    public void Clock_and_calendar_are_right_at_every_visit(string now, string time, int day, int week)
    {
        using var room = TestRoom.Open(Office);
        Device.Current.clock = () => DateTimeOffset.Parse(now, System.Globalization.CultureInfo.InvariantCulture);
        // The second visit shows that the mark is placed anew and not shifted from where it stood:
        // on 8 February that would put it in row 2. Rows run downwards, hence the minus sign
        // below.
        for (int visit = 0; visit < 2; visit++)
        {
            room.LeaveAndReturn();
            Assert.That(Things.Find<DigitalClock>("WallClock").clockText.text, Is.EqualTo(time));
            var mark = Things.Find<StaticCalendar>("Calendar").mark.localPosition;
            Assert.That((MathF.Round(mark.X / 0.26f), MathF.Round(-mark.Y / 0.26f)), Is.EqualTo(((float)day, (float)week)));
        }
        room.Run(2);
        Device.Current.clock = static () => new(2027, 1, 1, 12, 34, 0, default);
        room.Run(2);
        Assert.That(Things.Find<DigitalClock>("WallClock").clockText.text, Is.EqualTo("12:34"));
    }

    // ---- on this machine ----

    static PreferenceSetter Choice(SceneObject it)
    {
        it.Picture(Icons.BallotBoxWithBallot);
        it.Tappable();
        return it.Add(new PreferenceSetter { defaultValue = 7 });
    }

    static void Booth(RoomPlan room) => room.Put(Choice, (5, 3));

    /// <summary>
    /// The number 3 is stored only under a keyInt. Without one, GetValueInt falls back to the
    /// default, 7.
    /// </summary>
    [TestCase("colour", "blue", null, "blue", 7)]
    [TestCase("colour", "", null, "", 7, TestName = "An empty text isn't written")]
    [TestCase(null, "blue", "count", "", 3, TestName = "Only the number has a key")]
    public void A_press_remembers_a_choice(string key, string value, string keyInt, string text, int number)
    {
        using var room = TestRoom.Open(Booth);
        var choice = Things.Find<PreferenceSetter>("Choice");
        (choice.key, choice.value, choice.keyInt, choice.valueInt, choice.isInt) = (key, value, keyInt, 3, true);
        room.Finger.Tap("Choice");
        Assert.That((Preferences.Text("colour"), choice.GetValueInt()), Is.EqualTo((text, number)));
    }

    static void Spices(RoomPlan room)
    {
        room.Put(KitchenThings.Chillies, (8, 4));
        room.Put(Toys.Penguin, (3, 0.6f));
    }

    [Test]
    public void Chillies_make_a_toy_sneeze_once_a_moment_later()
    {
        using var room = TestRoom.Open(Spices);
        var penguin = Things.Find("Penguin");
        room.Carry("Penguin", new(8, 3.2f), letsGo: false);
        Assert.That(penguin.All<EventDelayer>().Count(), Is.EqualTo(1));
        // Goes on step by step to catch the moment the delay ends. The 20 s limit keeps a delay
        // that never ends from hanging the test.
        while (penguin.Has<EventDelayer>() && Time.Now < 20)
            room.Run(Time.Step);
        room.Run(0.1f);
        Assert.That(penguin.transform.Child(0).localScale, Is.Not.EqualTo(Vector3.One), "it sneezes");
        room.Run(2);
        Assert.That(penguin.transform.Child(0).localScale, Is.EqualTo(Vector3.One));
    }

    static void Vestibule(RoomPlan room) => room.Put(ClosetThings.StandingMirror, (6, 1.2f));

    [TestCase(599, 0)]
    [TestCase(600, 1)]
    public void A_mirror_is_alive_where_there_is_memory_enough(int megabytes, int reflections)
    {
        using var room = TestRoom.Open(Vestibule);
        Device.Current.memoryMegabytes = megabytes;
        // The room was already built when the memory was set, so it must be entered again for the
        // new amount to count.
        room.LeaveAndReturn();
        Assert.That(Things.All.Count(static thing => thing.Has<Reflection>()), Is.EqualTo(reflections));
    }
}
