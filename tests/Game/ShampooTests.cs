using Town;

namespace Tests;

public class ShampooTests
{
    TestRoom room;

    static SceneObject Bottle => Play.Things.Find("Shampoo");
    static float Tilt => Bottle.transform.Child(0).localRotation;
    static ParticleSystemEntity Foam => Play.Things.Find("Tilda").Below<ShampooReceiver>().shampooHandler.particleEntity;

    [SetUp]
    public void Open()
    {
        room = TestRoom.Open(Bath);
        room.Run(0.5f);
    }

    [TearDown]
    public void Close() => room.Dispose();

    static void Bath(RoomPlan room)
    {
        room.Put(People.Tilda, (6, 0.5f));
        room.Put(Props.Shampoo, (9, 0.5f));
        room.Put(Hats.Crown, (3, 0.5f));
    }

    /// <summary>Holds the bottle's foot so far from the middle of her hair.</summary>
    void HoldOverHead(float aside)
    {
        var hair = Play.Things.Find("Tilda").Below<CharacterFace>().transform.Place + new Vector2(aside, 0.9f);
        var grip = Bottle.Get<Draggable>().draggableCollider.Bounds.Middle - Bottle.transform.Place;
        room.Finger.Press(Bottle.transform.Place + grip);
        room.Finger.Move(hair + grip + new Vector2(aside * 5, 2), 0.3f);
        room.Finger.Move(hair + grip, 0.2f);
    }

    void PutAway()
    {
        room.Finger.Move(new(9, 1), 0.3f);
        room.Finger.Release();
        room.Run(0.2f);
    }

    [TestCase(0.4f, 45)]
    [TestCase(-0.4f, -45)]
    public void It_tilts_towards_the_head_and_hair_foams_for_a_while(float aside, float tilt)
    {
        HoldOverHead(aside);
        room.Run(0.3f);
        Assert.That(Tilt, Is.EqualTo(tilt).Within(1));
        room.Run(1.2f);
        Assert.That((Tilt, Foam.IsPlaying), Is.EqualTo((0, true)));
        PutAway();
        room.Run(7);
        Assert.That(Foam.GeneratedParticleSystem.particleCount, Is.GreaterThan(30));
        room.Run(20);
        Assert.That(Foam.IsPlaying, Is.False);
        HoldOverHead(aside);
        room.Run(1);
        Assert.That(Foam.IsPlaying, "and once more");
    }

    [Test]
    public void A_short_visit_leaves_the_hair_dry_and_the_bottle_upright()
    {
        HoldOverHead(0.4f);
        PutAway();
        room.Run(1);
        Assert.That((Tilt, Foam.IsPlaying), Is.EqualTo((0, false)));
    }

    [Test]
    public void Foam_that_was_stopped_while_it_faded_lasts_as_long_the_next_time()
    {
        HoldOverHead(0.4f);
        room.Run(1);
        PutAway();
        room.Run(11);
        var head = Play.Things.Find("Tilda").Below<ShampooReceiver>();
        head.StopShampooParticles(instant: true);
        head.PlayShampooParticles(null);
        room.Run(8);
        Assert.That(Foam.GeneratedParticleSystem.particleCount, Is.GreaterThan(30));
    }

    [Test]
    public void A_crown_ends_it_at_once_and_keeps_the_hair_dry()
    {
        HoldOverHead(0.4f);
        room.Run(1);
        PutAway();
        var crown = Play.Things.Find("Crown");
        Assert.That(Play.Things.Find<CharacterController>("Tilda").socketData.hat.TryToReceive(crown));
        room.Run(0.1f);
        Assert.That((Foam.IsPlaying, Foam.GeneratedParticleSystem.particleCount), Is.EqualTo((false, 0)));
        HoldOverHead(0.4f);
        room.Run(1);
        Assert.That(Foam.IsPlaying, Is.False);
    }
}
