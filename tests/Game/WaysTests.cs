using Play;
using Town;

namespace Tests;

/// <summary>What goes about by itself: fish, butterflies, a cleaning robot, and what hops, glides and ripples.</summary>
public class WaysTests
{
    // ---- fish ----

    static readonly Rect Sea = Rect.Around(new(7, 4), new(8, 5));

    static BoxCollider Pond(SceneObject it)
    {
        var water = it.Water(default, (Sea.Width, Sea.Height));
        water.Swims(Icons.TropicalFish, (0, 0), 1, 1, Sfx.Plop);
        return water;
    }

    static void Shore(RoomPlan room) => room.Put(Pond, (Sea.Middle.X, Sea.Middle.Y));

    static FishMovement Fish => Things.Find<FishMovement>("Pond/Water/tropical-fish");

    [Test]
    public void A_fish_stays_in_its_water_upright_and_head_first()
    {
        using var room = TestRoom.Open(Shore);
        var fish = Fish;
        var picture = fish.sceneObject.Below<SpriteRenderer>();
        var (last, way) = (fish.transform.Place, 0f);
        for (int i = 0; i < 60 * 40; i++)
        {
            room.Run(Time.Step);
            var step = fish.transform.Place - last;
            last = fish.transform.Place;
            way += step.Length();
            Assert.That(Sea.Contains(last), $"{last}");
            if (MathF.Abs(step.X) < 0.002f)
                continue;
            // Its picture looks left and stands upright: so does its drawing's own y axis, unless it is mirrored.
            var up = Vector2.TransformNormal(Vector2.UnitY, picture.transform.World) * (picture.flipY ? -1 : 1);
            Assert.That(up.Y, Is.GreaterThanOrEqualTo(-0.01f), "never on its back");
        }
        Assert.That(way, Is.GreaterThan(3));
        Assert.That(room.Errors, Is.Empty);
    }

    static BoxCollider Puddle(SceneObject it)
    {
        var water = it.Water(default, (1.3f, 0.2f));
        for (int i = 0; i < 8; i++)
        {
            var fish = water.Swims(Icons.TropicalFish, (0, 0), 0.6f, 1, Sfx.Plop);
            (fish.checkBounds, fish.moveDistanceInterval) = (false, new(0.3f, 0.9f));
        }
        return water;
    }

    [Test]
    public void A_fish_that_only_has_to_touch_its_water_comes_back_when_it_turns_away_at_the_edge()
    {
        using var room = TestRoom.Open(static room => room.Put(Puddle, (Sea.Middle.X, Sea.Middle.Y)));
        for (int i = 0; i < 60 * 3; i++)
        {
            room.Run(1);
            foreach (var fish in Things.Find("Puddle").AllBelow<FishMovement>())
                Assert.That(Vector2.Distance(fish.transform.Place, Sea.Middle), Is.LessThan(1.4f));
        }
    }

    [Test]
    public void It_flees_from_a_finger_and_then_comes_exactly_where_it_is_called()
    {
        using var room = TestRoom.Open(Shore);
        room.Run(0.5f);
        var finger = Fish.transform.Place + new Vector2(0.2f, 0);
        room.Finger.Press(finger);
        room.Finger.Release();
        room.Run(0.5f);
        Assert.That(Vector2.Distance(Fish.transform.Place, finger), Is.GreaterThan(0.9f));

        // So fast that it would pass a target that it doesn't watch for.
        Fish.SetSpeedInterval(new(37, 37));
        Fish.SetStopDurationInterval(new(5, 5));
        Fish.SetMoveDistanceInterval(default);
        Fish.MoveTo(new(9, 5, 0), 0.1f);
        room.Run(1);
        Assert.That(Vector2.Distance(Fish.transform.Place, new(9, 5)), Is.LessThan(0.02f));
    }

    // ---- routes ----

    static SpriteRenderer Moth(SceneObject it)
    {
        var moth = it.Picture(Icons.Butterfly, scale: 0.5f);
        moth.KeepsWandering(2, (-2, -1), (2, 1));
        return moth;
    }

    [Test]
    public void A_butterfly_looks_where_it_goes_and_flies_on_when_it_is_shown_again()
    {
        using var room = TestRoom.Open(static room => room.Put(Moth, (6, 4)));
        var moth = Things.Find("Moth").Below<ButterflyPath>();
        var last = moth.transform.Place;
        for (int i = 0; i < 60 * 10; i++)
        {
            room.Run(Time.Step);
            float step = moth.transform.Place.X - last.X;
            if (MathF.Abs(step) > 0.005f)
                Assert.That(moth.transform.localScale.X, Is.EqualTo(step < 0 ? 1 : -1));
            last = moth.transform.Place;
        }
        var moths = Things.Find("Moth");
        moths.SetActive(false);
        room.Run(4);
        moths.SetActive(true);
        Assert.That(moth.transform.Place, Is.EqualTo(last));
        room.Run(4);
        Assert.That(moth.transform.Place, Is.Not.EqualTo(last));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_route_without_length_ends_no_tick()
    {
        using var room = TestRoom.Open(static room =>
            room.Put(Moth, (6, 4)).sceneObject.Above<ButterflyPath>().polygonCollider.points = [default, default]
        );
        room.Run(1);
        Assert.That(room.Errors, Is.Empty);
    }

    static void Parlour(RoomPlan room)
    {
        room.Put(MallThings.Sweeper, (4, 1)).Tours(room, (7, 0.5f), (10, 0.8f));
        room.Put(Toys.PaperBall, (8.5f, 0.6f));
        room.Put(Toys.Duck, (6, 0.5f));
    }

    [Test]
    public void The_robot_visits_its_corners_eats_paper_only_and_rests_at_home_until_it_is_tapped()
    {
        using var room = TestRoom.Open(Parlour);
        var robot = Things.Find<CleaningRobot>("Sweeper");
        float farthest = 0;
        for (int i = 0; i < 60 * 14; i++)
        {
            if (i == 60)
                room.Finger.Tap("Sweeper"); // under way, that changes nothing
            room.Run(Time.Step);
            farthest = MathF.Max(farthest, robot.GetXPosition());
        }
        Assert.That(farthest, Is.EqualTo(10).Within(0.01f));
        Assert.That(robot.transform.Place, Is.EqualTo(new Vector2(4, 1)));
        Assert.That((Things.Find("PaperBall").IsActive, Things.Find("Duck").IsActive), Is.EqualTo((false, true)));
        Assert.That(robot.Get<AudioSource>().isPlaying, Is.False);

        room.Finger.Tap("Sweeper");
        room.Run(1);
        Assert.That(robot.GetXPosition(), Is.GreaterThan(4.5f));
        robot.ResetPosition();
        room.Run(1);
        Assert.That(robot.transform.Place, Is.EqualTo(new Vector2(4, 1)));
        Assert.That(room.Errors, Is.Empty);
    }

    // ---- ripples, waves, clouds ----

    [Test]
    public void Rings_flash_from_the_middle_outwards()
    {
        using var room = TestRoom.Open(static room => room.Put(PetPlaces.PaddlingPool, (6, 0.5f)));
        var ripple = Things.Find("PaddlingPool").Below<PeltraneRippleEffect>();
        SpriteRenderer[] rings =
        [
            ripple.middle[0],
            ripple.middleOuter1[0],
            ripple.middleOuter2[0],
            ripple.outterOutside1[0],
            ripple.outterOutside2[0],
            ripple.outterOutside3[0],
        ];
        var flashed = new List<int>();
        room.Finger.Press(new(6, 1.04f));
        room.Finger.Release();
        for (int i = 0; i < 120; i++)
        {
            room.Run(Time.Step);
            for (int ring = 0; ring < rings.Length; ring++)
                if (rings[ring].ownColor == Color.White && !flashed.Contains(ring))
                    flashed.Add(ring);
        }
        Assert.That(flashed, Is.EqualTo(Enumerable.Range(0, 6)));
    }

    static WaveScript Crowd(SceneObject it) =>
        it.Add(
            new WaveScript
            {
                elements = [.. Enumerable.Range(0, 4).Select(i => it.Picture(Icons.Rabbit, (i, 1)).transform)],
                wave = new((0, 0), (0.5f, 1), (1, 0)),
                duration = 1,
                jumpDuration = 0.5f,
                amplitude = 2,
            }
        );

    [Test]
    public void A_wave_runs_along_the_row_and_everybody_lands_also_when_it_is_started_over_and_over()
    {
        using var room = TestRoom.Open(static room => room.Put(Crowd, (3, 0)));
        var crowd = Things.Find<WaveScript>("Crowd");
        crowd.StartWave();
        room.Run(0.35f);
        Assert.That(crowd.elements[0].localPosition.Y, Is.GreaterThan(1.5f));
        Assert.That(crowd.elements[2].localPosition.Y, Is.EqualTo(1));
        for (int i = 0; i < 5; i++)
        {
            crowd.StartWave();
            room.Run(0.17f);
        }
        room.Run(2);
        foreach (var one in crowd.elements)
            Assert.That(one.localPosition.Y, Is.EqualTo(1).Within(0.001f));
    }

    [Test]
    public void A_cloud_glides_evenly_and_begins_anew_at_the_other_end()
    {
        using var room = TestRoom.Open(static room => room.Picture(Icons.Cloud, (6, 5), name: "Cloud").KeepsDrifting(2, from: 1, to: 9));
        var cloud = Things.Find("Cloud").transform;
        float begins = cloud.Place.X;
        room.Run(0.5f);
        Assert.That(cloud.Place.X - begins, Is.EqualTo(1).Within(0.05f));
        room.Run((9 - cloud.Place.X) / 2 + 1);
        Assert.That(cloud.Place.X, Is.EqualTo(3).Within(0.15f));
    }
}
