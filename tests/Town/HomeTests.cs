/*
 * Plays the game with a simulated finger and checks where people and things end up. A test opens a
 * TestRoom from a build function, acts there, and calls Run to let game time pass before it
 * asserts, because doors, falls and glides need that time. Carry is the shared way through a door
 * and finds what it holds through Toy. Results come from Things, from Player.CanReach or from the
 * census, whose lines are matched by regular expressions. Some tests restart or leave the room on
 * purpose, so what they check must survive that.
 */
using Play;
using Town;

namespace Tests;

/// <summary>People and things are carried all over the home, and none is lost, doubled or out of reach.</summary>
public class HomeTests
{
    /// <summary>
    /// The last test picks its room with seed - 1, so these entries must match its seeds 1 to 4:
    /// seed 1 plays the living room, seed 4 the garden.
    /// </summary>
    static readonly Action<RoomPlan>[] home = [Town.LivingRoom.Build, Town.Kitchen.Build, Town.KidsRoom.Build, Town.Garden.Build];
    static readonly string[] guests = ["Mia", "Locomotive"];

    /// <summary>
    /// First throws when no active, draggable thing has the name. The search runs anew on each
    /// call, so it can be used again after a change of room.
    /// </summary>
    static SceneObject Toy(string name) =>
        Things.All.First(thing => thing.Has<Draggable>() && thing.IsActive && Things.NameOf(thing) == name);

    /// <summary>One finger holds each of them, and the first one stays in the door until that opens.</summary>
    static void Carry(TestRoom room, string door, params string[] things)
    {
        // The thing's name also identifies its finger, so the names must differ. No finger is
        // lifted in this loop, and by its end all the things are held at once.
        foreach (var name in things)
        {
            room.Finger.Look(Toy(name));
            Assert.That(Player.CanReach(Toy(name), out var spot, out var inFront), $"{name} is behind {inFront}");
            room.Finger.Press(spot, name);
            room.Finger.Move(spot + new Vector2(0, 0.5f), 0.1f, name);
        }
        room.Finger.Look(Things.Find(door));
        // Only the first thing goes to the door; the others stay where their fingers hold them.
        // The zone is found even while it is inactive.
        room.Finger.Move(Things.Find(door).Below<Zone>(inactive: true).transform.Place, 0.4f, things[0]);
        room.Run(1.2f);
        room.Finger.WaitForRoom();
        // The fingers let go only after the change of room, so the things are dropped on the far
        // side and then get two seconds to settle.
        foreach (var name in things)
            room.Finger.Release(name);
        room.Run(2);
    }

    [Test]
    public void A_finger_opens_the_door_and_does_not_reach_what_is_behind_it()
    {
        using var room = TestRoom.Open(static room => room.Put(KitchenThings.WallCupboard, at: (5, 4)).inside.Holds(Food.Apple, -0.4f));
        // The finger aims at the apple itself, slightly above its origin, while the door is shut,
        // so the door has to take the press.
        room.Finger.Press(Things.Find("Apple").transform.Place + new Vector2(0, 0.2f));
        room.Run(0.1f);
        room.Finger.Release();
        Assert.That(Things.Find("WallCupboard/cupboard-door-open").IsActive);
    }

    [Test]
    public void Guests_go_to_the_kitchen_with_what_they_hold_stand_side_by_side_and_come_back_to_their_seats()
    {
        using var room = TestRoom.Open(Town.LivingRoom.Build);
        foreach (var guest in guests)
        {
            room.GoTo(Town.LivingRoom.Build);
            Carry(room, "ArchToKitchen", guest);
        }
        room.Restart();
        // Census lines start with a name and a space, so the pattern reads
        // ^(Mia|Locomotive|Tea|Present) and catches whatever stayed behind or was doubled.
        Assert.That(room.Census(), Has.None.Matches($"^({string.Join('|', guests)}|Tea|Present) "));
        room.GoTo(Town.Kitchen.Build);
        Assert.That(room.Census(), Has.One.Matches("^Tea .*Mia.*Hand").And.One.Matches("^Present .*Mia.*Hand"));
        foreach (var guest in guests)
            Assert.That(Player.CanReach(Toy(guest), out _, out var inFront), $"{guest} is behind {inFront}");

        room.Finger.Drag(Toy("Mia"), new Vector2(5, 1.5f));
        Carry(room, "ArchToLivingRoom", "Mia");
        room.Finger.Drag(Toy("Mia"), new Vector2(18.3f, 3));
        room.LeaveAndReturn();
        Assert.That(room.Census(), Has.One.Matches("^Mia .*Sofa/Seat 1$").And.One.Matches("^Tea .*Sofa/Seat 1/Mia"));
    }

    [Test]
    public void Who_gives_up_a_seat_does_not_hide_who_did_so_before()
    {
        using var room = TestRoom.Open(static room =>
        {
            Town.LivingRoom.Build(room);
            room.Put(People.Samira, (24, 0.4f));
            room.Put(People.Nilo, (17.58f, 0.3f));
        });
        // The three are dropped on the same spot in turn, so whoever sits there has to make way
        // for the next, and those who moved must not cover one another.
        foreach (var guest in (string[])["Mia", "Nilo", "Samira"])
        {
            room.Finger.Drag(Toy(guest), new Vector2(18.3f, 3));
            room.Run(2);
        }
        foreach (var guest in (string[])["Mia", "Nilo", "Samira"])
            Assert.That(Player.CanReach(Toy(guest), out _, out var inFront), $"{guest} is behind {inFront}");
    }

    /// <summary>
    /// With a stay of 3, a thing has time to settle before the next is sent. With 0 the player
    /// turns back at once, so arrivals can crowd together.
    /// </summary>
    [TestCase("LaundryRoom", "AirTube/Funnel", 3, "Jeans", "Towel", "Dress")]
    [TestCase("LaundryRoom", "AirTube/Funnel", 0, "Jeans", "Towel", "Dress")]
    [TestCase("Garden", "BurrowToThePark/Hole", 3, "Yarn", "Bone", "FlyingDisc")]
    [TestCase("Garden", "BurrowToThePark/Hole", 0, "Yarn", "Bone", "FlyingDisc", "SoccerBall", "Teapot", "Bucket")]
    public void All_that_was_sent_to_another_room_can_be_taken_there(string from, string way, float stay, params string[] things)
    {
        var home = TestRoom.Called(from);
        using var room = TestRoom.Open(home);
        foreach (string thing in things)
        {
            room.GoTo(home);
            room.Finger.Drag(thing, to: way);
            room.Run(1.5f);
            room.Finger.WaitForRoom(); // it takes the player along
            room.Run(stay);
        }
        room.Run(3);
        foreach (string thing in things)
            Assert.That(Player.CanReach(Things.Find(thing), out _, out var inFront), $"{thing} is behind {inFront}");
    }

    [Test]
    public void What_comes_down_the_chute_together_glides_into_the_trolley_side_by_side()
    {
        using var room = TestRoom.Open(TestRoom.Called("LaundryRoom"));
        var chute = Things.Find<Norbel8DraggableElevator>();
        string[] clothes = ["Jeans", "Towel", "Dress"];
        foreach (string one in clothes)
            Assert.That(chute.behindDoorSocket.TryToReceive(Things.Find(one)));
        room.Run(0.3f);
        var jeans = Things.Find("Jeans").transform;
        // 120 steps of 1/60 second watch two seconds frame by frame. One long Run would compare
        // only start and end and miss a jump in between.
        for (int i = 0; i < 120; i++)
        {
            float before = jeans.Place.X;
            room.Run(1 / 60f);
            Assert.That(jeans.Place.X, Is.EqualTo(before).Within(0.3f), "it doesn't jump");
        }
        Assert.That(chute.trolleySocket.Count, Is.EqualTo(4));
        Assert.That(TestRoom.Apart(clothes), Is.GreaterThan(0.2f));
    }

    [Test]
    public void A_balloon_that_is_pushed_out_of_a_basket_stays_in_the_room()
    {
        using var room = TestRoom.Open(Town.KidsRoom.Build);
        room.Finger.Drag("Balloon", to: "BasketOnRope");
        // The bead goes into the same basket after the balloon, and it must be the one that stays
        // inside.
        room.Finger.Drag("Bead", to: "BasketOnRope");
        room.Run(5);
        Assert.That(Things.PathOf(Things.Find("Bead")), Does.Contain("BasketOnRope"));
        var balloon = Things.Find("Balloon").Get<Draggable>().draggableCollider.Bounds;
        Assert.That(balloon.Middle.X, Is.EqualTo(Things.Find("BasketOnRope").transform.Place.X).Within(2));
        Assert.That(balloon.Top, Is.EqualTo(7.68f).Within(1), "under the ceiling");
    }

    [Test]
    public void A_balloon_above_a_tower_stays_when_that_is_carried_away()
    {
        using var room = TestRoom.Open(Town.KidsRoom.Build);
        room.Finger.Drag("Balloon", to: "Duck");
        room.Finger.Drag(Things.Find("RedArch"), new Vector2(30, 1));
        // The arch was taken to x = 30, so a balloon that went along would be far from 22.8.
        Assert.That(Things.Find("Balloon").transform.Place.X, Is.EqualTo(22.8f).Within(1));
    }

    [Test]
    public void The_giraffe_remembers_how_tall_its_last_visitor_was()
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(KidsRoomThings.Giraffe, at: (5, 1.48f));
            plan.Put(People.Leo, at: (9, 0.5f));
        });
        string Height() => Things.Find("Giraffe/Height").Get<TextRenderer>().text;
        room.Finger.Drag(Things.Find("Leo"), new Vector2(5, 1));
        room.Run(1);
        var height = Height();
        Assert.That(height, Is.Not.EqualTo("?"));
        room.LeaveAndReturn();
        Assert.That((Height(), room.Errors), Is.EqualTo((height, Array.Empty<string>())));
    }

    [Test]
    public void The_giraffe_measures_whoever_is_tapped_before_it_each_time()
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(KidsRoomThings.Giraffe, at: (5, 1.48f));
            plan.Put(People.Leo, at: (4.6f, 0.5f));
            plan.Put(People.Nilo, at: (5.6f, 0.4f));
        });
        // The spread runs HeightOf in order, so the taps go Leo, Nilo, Leo, Nilo. Entries 0 and 1
        // must differ, and entries 2 and 3 must repeat them.
        string[] heights = [.. new[] { "Leo", "Nilo", "Leo", "Nilo" }.Select(HeightOf)];
        Assert.That(heights[0], Is.Not.EqualTo(heights[1]));
        Assert.That(heights[2..], Is.EqualTo(heights[..2]));

        string HeightOf(string who)
        {
            room.Finger.Tap(who);
            room.Run(1);
            return Things.Find("Giraffe/Height").Get<TextRenderer>().text;
        }
    }

    [Test]
    public void The_giraffe_keeps_its_head_in_the_room_however_long_its_neck()
    {
        using var room = TestRoom.Open(static plan => plan.Put(KidsRoomThings.Giraffe, at: (5, 1.48f)));
        var head = Things.Find("giraffe-head").Get<SpriteRenderer>();
        float before = head.Bounds.Top;
        room.Finger.Tap("giraffe-neck");
        room.Run(3);
        // Rising by at least 1 shows that the neck did grow; the upper limit is the top edge of
        // what the camera sees.
        Assert.That(head.Bounds.Top, Is.InRange(before + 1, Camera.Main.Seen.Top));
    }

    [Test]
    public void Who_is_grabbed_by_two_fingers_goes_with_the_first()
    {
        using var room = TestRoom.Open(Town.LivingRoom.Build);
        room.Finger.Look(Toy("Mia"));
        Player.CanReach(Toy("Mia"), out var spot, out _);
        room.Finger.Press(spot, "first");
        room.Finger.Press(spot, "second");
        room.Finger.Move(new(20.4f, 3), 0.3f, "first");
        room.Finger.Move(new(24, 2), 0.3f, "second");
        room.Finger.Release("first");
        // The second finger goes on moving after the first has let go. Mia must stay on the seat
        // where the first left her instead of following.
        room.Finger.Move(new(22, 2), 0.3f, "second");
        room.Finger.Release("second");
        room.Run(1);
        Assert.That(room.Census(), Has.Some.Match("Mia .* on LivingRoom/Sofa/Seat 3"));
    }

    [Test]
    public void Closing_the_game_in_the_middle_of_anything_loses_nothing([Values(1, 2, 3, 4)] int seed)
    {
        // The seed fixes the whole sequence of choices, so a failing case can be repeated with the
        // same number.
        var chance = new Random(seed);
        using var room = TestRoom.Open(home[seed - 1]);
        int before = room.Census().Length;
        for (int i = 0; i < 20; i++)
        {
            // Where something is taken out of a spawner, another one follows.
            var things = Things
                .All.Where(static thing =>
                    thing.IsActive && thing.Has<Draggable>() && thing.Above<SimpleSpawner>() is null && Player.CanReach(thing, out _, out _)
                )
                .ToArray();
            var thing = things[chance.Next(things.Length)];
            room.Finger.Look(thing);
            Player.CanReach(thing, out var spot, out _);
            room.Finger.Press(spot);
            // The target lies up to 2 to either side and up to 4 higher, reached in 0, 0.2 or 0.4
            // seconds. In about half the rounds the finger is still down at the restart.
            room.Finger.Move(spot + new Vector2(chance.NextSingle() * 4 - 2, chance.NextSingle() * 4), 0.2f * chance.Next(3));
            if (chance.Next(2) == 0)
                room.Finger.Release();
            room.Run(chance.NextSingle() * 0.5f);
            room.Restart();
            // The count is compared with the one from before the first round, so the failing round
            // shows itself at once, with the path of the thing it moved.
            Assert.That(room.Census(), Has.Length.EqualTo(before), Things.PathOf(thing));
        }
    }
}
