using Play;

namespace Tests;

/// <summary>Bees and fish on their round trips.</summary>
public class SmoothMovementTests
{
    static readonly Rect Meadow = Rect.Between(new(4, 2), new(8, 4));

    static SmoothTransformMovement Bumblebee(SceneObject it) =>
        it.Add(
            new SmoothTransformMovement
            {
                transformToMove = it.Picture(Town.Icons.Honeybee, scale: 0.4f).transform,
                xPosRange = new(Meadow.Left, Meadow.Right),
                yPosRange = new(Meadow.Bottom, Meadow.Top),
                useFlipping = true,
                flipX = true,
            }
        );

    static void Clearing(RoomPlan room) => room.Put(Bumblebee, (6, 3));

    [Test]
    public void A_trip_leads_through_the_meadow_and_exactly_home()
    {
        using var room = TestRoom.Open(Clearing);
        var bee = Things.Find<SmoothTransformMovement>("Bumblebee");
        var flier = bee.transformToMove;
        bool isHome = false;
        bee.OnMovementEnded += () => isHome = true;
        bee.StartMovement();
        var (seen, last) = (Rect.Around(flier.Place, default), flier.Place);
        while (!isHome && Time.Now < 60)
        {
            room.Run(Time.Step);
            float step = flier.Place.X - last.X;
            Assert.That(Vector2.Distance(flier.Place, last), Is.LessThan(0.05f), "it never jumps");
            if (MathF.Abs(step) > 0.01f)
                Assert.That(flier.Get<SpriteRenderer>().flipX, Is.EqualTo(step > 0), "it looks where it goes");
            (seen, last) = (seen.With(Rect.Around(flier.Place, default)), flier.Place);
        }
        Assert.That(flier.Place, Is.EqualTo(new Vector2(6, 3)));
        Assert.That(Meadow.Contains(seen) && seen.Width > 1, $"{seen}");
    }

    [Test]
    public void A_startled_one_darts_off_and_calms_down_and_the_place_of_the_fright_is_its_new_home()
    {
        using var room = TestRoom.Open(Clearing);
        var bee = Things.Find<SmoothTransformMovement>("Bumblebee");
        var flier = bee.transformToMove;
        bee.StartMovement();
        room.Run(2);
        var fright = flier.Place;
        bee.SpeedUpMovement(2);
        float Way()
        {
            float way = 0;
            for (int i = 0; i < 30; i++)
            {
                var before = flier.Place;
                room.Run(Time.Step);
                way += Vector2.Distance(before, flier.Place);
            }
            return way;
        }

        float startled = Way();
        room.Run(2.5f);
        Assert.That(startled, Is.GreaterThan(1.5f * Way()));

        bool isHome = false;
        bee.OnMovementEnded += () => isHome = true;
        while (!isHome && Time.Now < 60)
            room.Run(Time.Step);
        Assert.That(flier.Place, Is.EqualTo(fright));

        bee.StartMovement();
        room.Run(1);
        var here = flier.Place;
        bee.StopMovement();
        room.Run(1);
        Assert.That(flier.Place, Is.EqualTo(here));
    }
}
