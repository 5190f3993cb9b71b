using Play;
using Town;

namespace Tests;

/// <summary>Scenery that goes to and fro, runs past, changes colour and swells.</summary>
public class LoopTests
{
    static void Fair(RoomPlan room)
    {
        room.Put(ParkThings.FarBalloon, (8, 2));
        room.Put(ParkThings.Fountain, (5, 1.2f));
        room.Put(Belt, (2, 5));
        room.Put(ParkThings.IceCreamKiosk, (11, 1.3f));
    }

    static GraphicAnimation Belt(SceneObject it) => it.Carries(Icons.Package, 0.5f, from: (0, 0), to: (4, 0), seconds: 4);

    [Test]
    public void A_balloon_flies_to_the_horizon_and_back()
    {
        using var room = TestRoom.Open(Fair);
        var balloon = Things.Find("FarBalloon/Balloon").transform;
        room.Run(2.5f);
        Assert.That(balloon.localPosition, Is.EqualTo(Vector3.Zero), "it waits at first");
        room.Run(27.2f);
        Assert.That((balloon.localPosition, balloon.localScale.X), Is.EqualTo((new Vector3(-5, 1.6f, 0), 0.3f)));
        while (balloon.localScale.X < 0.8f && Time.Now < 100)
            room.Run(Time.Step);
        Assert.That(balloon.localPosition, Is.EqualTo(Vector3.Zero));
    }

    [Test]
    public void A_belt_carries_one_thing_after_the_other_and_stands_still_while_it_is_off()
    {
        using var room = TestRoom.Open(Fair);
        var belt = Things.Find<GraphicAnimation>("Belt");
        float[] Places() => [.. belt.transform.Children.Take(3).Select(static one => MathF.Round(one.localPosition.X))];
        room.Run(1);
        float[] start = Places();
        Assert.That(start, Is.EqualTo(new[] { 3, 1, 0 }));
        belt.enabled = false;
        room.Run(3);
        Assert.That(Places(), Is.EqualTo(start));
        belt.enabled = true;
        room.Run(2);
        Assert.That(Places(), Is.EqualTo(new[] { 4, 3, 1 }));
        room.Run(4);
        Assert.That(Places(), Is.EqualTo(new[] { 4, 3, 1 }), "round after round");
    }

    [Test]
    public void An_awning_changes_its_colours_for_ever()
    {
        using var room = TestRoom.Open(Fair);
        var stripes = Things.Find<SpriteRenderer>("awning-stripes");
        var first = stripes.ownColor;
        HashSet<Color> colours = [];
        do
        {
            room.Finger.Tap("Awning");
            Assert.That(colours.Add(stripes.ownColor), "round after round");
        } while (stripes.ownColor != first);
        Assert.That(colours, Has.Count.EqualTo(5));
    }

    [Test]
    public void A_fountain_swells_for_a_moment()
    {
        using var room = TestRoom.Open(Fair);
        var water = Things.Find("Fountain").Below<ParticleSystemEmissionLerp>();
        room.Finger.Tap("fountain-front");
        room.Run(1);
        Assert.That(water.particleEntity.GeneratedParticleSystem.rate.Least, Is.InRange(40, 89));
        room.Run(1.5f);
        Assert.That(water.particleEntity.GeneratedParticleSystem.rate.Least, Is.EqualTo(6));
        Assert.That(water.particleEntity.IsEmitting, Is.False);
    }
}
