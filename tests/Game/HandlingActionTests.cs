/*
 * Checks when a toy's action begins and ends as it is tapped, carried and seated, for the
 * different trigger types. Open builds a fresh room before each test and attaches an EventLog to
 * the bear's action; Told then reads what was logged since the last look. The bear serves for the
 * order of events, and the star for effects that last as long as it sits. Tests set triggerType on
 * the action after the room is open, and the last two check that a state outlives a new visit or a
 * restart.
 */
using Play;
using static Game.DraggableActionBase.TriggerType;

namespace Tests;

/// <summary>What a toy does while it is handled, and that it is taken back.</summary>
public class HandlingActionTests
{
    static class Playroom
    {
        public static Draggable Bear(SceneObject it)
        {
            var bear = it.Draggable(Town.Icons.TeddyBear, 0.8f, tags: [SocketTagValues.SHELF]);
            it.Add(new DraggableAction());
            it.Add(new DraggableActionBaseSaver());
            return bear;
        }

        /// <summary>Hums and glitters in its seat.</summary>
        public static Draggable Star(SceneObject it)
        {
            var star = it.Draggable(Town.Icons.Star, 0.6f, tags: [SocketTagValues.SHELF]);
            var hums = it.Child("Hum")
                .Add(
                    new DraggableActionAudioControl
                    {
                        triggerType = SocketReceiveRemove,
                        control = new() { clip = Town.Sfx.MusicBox, loop = true },
                    }
                );
            var glitter = it.Put(Town.Effects.Sparkles);
            glitter.loop = true;
            var glitters = glitter.sceneObject.Add(new DraggableActionParticleSystemControl { triggerType = SocketReceiveRemove });
            hums.sceneObject.Add(new DraggableActionBaseSaver { target = hums });
            glitters.sceneObject.Add(new DraggableActionBaseSaver { target = glitters });
            return star;
        }

        public static Socket Seat(SceneObject it) => it.Slot("Seat", (0, 0), [SocketTagValues.SHELF], size: (1, 1));

        public static void Room(RoomPlan room)
        {
            room.Width = 20;
            room.CameraStart = 0;
            room.Put(Bear, at: (3, 0.6f));
            room.Put(Star, at: (5, 0.6f));
            room.Put(Seat, at: (8, 3));
            // Left and Right are 1.4 apart, close enough for a carried bear to reach the second
            // before it is out of the first.
            room.Put(Seat, at: (3, 5), name: "Left");
            room.Put(Seat, at: (4.4f, 5), name: "Right");
        }
    }

    TestRoom room;
    EventLog log;

    static DraggableAction Action => Things.Find<DraggableAction>("Bear");

    [SetUp]
    public void Open()
    {
        room = TestRoom.Open(Playroom.Room);
        log = new(Action);
    }

    [TearDown]
    public void Close() => room.Dispose();

    /// <summary>
    /// Take empties the log, so each call tells only what is new. Lines start with the bear's name,
    /// which is cut off, and events other than these two are dropped.
    /// </summary>
    string Told() => string.Join(" ", log.Take().Select(line => line["Bear.".Length..]).Where(line => line is "Executed" or "Reverted"));

    /// <summary>
    /// The four texts belong to a tap, another tap, being seated and being taken away. An empty one
    /// means that nothing may happen. SocketSnapUnsnap ends once already while the bear is being
    /// seated, so taking it away gives a second Reverted with no Executed before it.
    /// </summary>
    [TestCase(PointerDownUp, "Executed Reverted", "Executed Reverted", "Executed Reverted", "Executed Reverted")]
    [TestCase(SimpleTap, "Executed", "Executed", "", "")]
    [TestCase(TapToggle, "Executed", "Reverted", "", "")]
    [TestCase(ZoneEnterExit, "", "", "Executed Reverted", "Executed Reverted")]
    [TestCase(SocketEnterExit, "", "", "Executed Reverted", "Executed Reverted")]
    [TestCase(SocketSnapUnsnap, "", "", "Executed Reverted", "Reverted")]
    [TestCase(SocketReceiveRemove, "", "", "Executed", "Reverted")]
    public void Does_it(DraggableActionBase.TriggerType when, string tapped, string tappedAgain, string seated, string takenAway)
    {
        Action.triggerType = when;
        room.Finger.Tap("Bear");
        Assert.That(Told(), Is.EqualTo(tapped), "a tap");
        room.Finger.Tap("Bear");
        Assert.That(Told(), Is.EqualTo(tappedAgain), "another tap");
        room.Finger.Drag("Bear", "Seat");
        room.Run(0.5f);
        Assert.That(Told(), Is.EqualTo(seated), "put into the seat");
        room.Finger.Drag(Things.Find("Bear"), new Vector2(4, 0.6f));
        Assert.That(Told(), Is.EqualTo(takenAway), "taken away");
    }

    [TestCase(ZoneEnterExit)]
    [TestCase(SocketEnterExit)]
    public void It_goes_on_from_one_place_to_the_next(DraggableActionBase.TriggerType when)
    {
        Action.triggerType = when;
        room.Hold("Bear", new(3, 4.7f));
        Assert.That(Told(), Is.EqualTo("Executed"));
        // Goes on by exactly the distance between the two seats. Executed comes again for the
        // second, while Reverted waits until the bear is let go, so the two don't simply
        // alternate.
        room.Finger.Move(Action.Owner.draggableCollider.Bounds.Middle + new Vector2(1.4f, 0), 0.5f);
        room.Run(0.2f);
        Assert.That(Told(), Is.EqualTo("Executed"), "it comes to the second before it leaves the first");
        room.Finger.Release();
        Assert.That(Told(), Is.EqualTo("Reverted"));
    }

    [Test]
    public void It_ends_with_a_tap_in_its_place_and_begins_again_with_the_next()
    {
        room.Finger.Drag("Bear", "Seat");
        room.Run(0.5f);
        Action.triggerType = ZoneEnterExit;
        // Throws away what the drag into the seat has logged, which would otherwise be told with
        // the first tap.
        log.Take();
        for (int i = 0; i < 2; i++)
        {
            room.Finger.Tap("Bear");
            room.Run(0.5f);
            Assert.That(Told(), Is.EqualTo("Executed Reverted"));
        }
    }

    [Test]
    public void Only_where_it_is_wanted()
    {
        Action.triggerType = SocketEnterExit;
        Action.triggeringSocketTags = [SocketTagValues.FIRE];
        CarryOverSeat();
        Assert.That(Told(), Is.Empty, "another kind of seat");

        Action.triggeringSocketTags = [SocketTagValues.FIRE, SocketTagValues.SHELF];
        Action.rawConditions = If.Name.Is("Throne");
        CarryOverSeat();
        Assert.That(Told(), Is.Empty, "another seat");

        // The & binds tighter than the |, so this reads as Throne, or else an empty seat with the
        // bear as source. The second half holds here. Before, one fitting tag among several was
        // enough, but the name refused.
        Action.rawConditions = If.Name.Is("Throne") | If.Count.Is(0) & If.Source(If.Name.Is("Bear"));
        CarryOverSeat();
        Assert.That(Told(), Is.EqualTo("Executed Reverted"));
        Assert.That(Action.isActivated, Is.False);

        // Carries the bear across the seat and back without letting go there, so the seat stays
        // empty for the next round. The bear's place is looked up each time, because it ends up
        // elsewhere than it began.
        void CarryOverSeat()
        {
            room.Finger.Press(Things.Find("Bear").transform.Place + new Vector2(0, 0.3f));
            room.Finger.Move(new(8, 3), 0.5f);
            room.Finger.Move(new(4, 0.9f), 0.5f);
            room.Run(0.3f);
            room.Finger.Release();
        }
    }

    [Test]
    public void What_was_on_is_still_on_tomorrow()
    {
        Action.triggerType = TapToggle;
        room.Finger.Tap("Bear");
        room.LeaveAndReturn();
        Assert.That(Action.isOn);
    }

    [Test]
    public void What_goes_on_in_a_seat_goes_on_tomorrow()
    {
        (bool Hums, bool Glitters) Star()
        {
            room.Run(0.5f);
            var star = Things.Find("Star");
            // The pattern also gives false while there is no AudioController at all, as may be the
            // case before the first sound.
            return (
                star.Below<DraggableActionAudioControl>(inactive: true).control.AudioController is { IsPlaying: true },
                star.Below<ParticleSystem>(inactive: true).isEmitting
            );
        }

        Assert.That(Star(), Is.EqualTo((false, false)));
        room.Finger.Drag("Star", "Seat");
        Assert.That(Star(), Is.EqualTo((true, true)));
        // Twice the clip's length has gone by, so only a looping sound can still be playing.
        room.Run(Town.Sfx.MusicBox.length * 2);
        room.Restart();
        Assert.That(Star(), Is.EqualTo((true, true)), "after a restart");
        room.Finger.Drag(Things.Find("Star"), new Vector2(4, 0.6f));
        Assert.That(Star(), Is.EqualTo((false, false)), "taken away");
    }
}
