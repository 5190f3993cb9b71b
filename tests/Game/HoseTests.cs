using Play;
using Town;

namespace Tests;

/// <summary>Hoses hang from joints, follow a finger and snap into their holder.</summary>
public class HoseTests
{
    static Body BodyOf(string name) => Things.Find<Body>(name);

    static Hose Chain => Things.Find("Joint0").Above<Hose>();

    [Test]
    public void The_garden_hose_waters_until_its_nozzle_hangs_in_the_holder_again()
    {
        using var room = TestRoom.Open(static room => room.Put(GardenThings.Hose, (4, 2.2f)));
        var told = new List<string>();
        Chain.OnHoldZoneEnter += () => told.Add("hung up");
        Chain.OnHoldZoneExit += () => told.Add("taken");
        var nozzle = Things.Find("Nozzle");
        var (hook, water) = (nozzle.transform.Place, nozzle.Below<ActionParticleSystemControl>());
        var reel = Things.Find("Joint0").transform.Place;
        room.Run(1);
        Assert.That(Things.Find("Joint3").transform.Place.Y, Is.LessThan(reel.Y), "it sags");

        room.Finger.Drag(nozzle, new Vector2(7, 3));
        room.Run(3);
        Assert.That(told, Is.EqualTo(new[] { "taken" }));
        Assert.That(water.isOn);
        Assert.That(nozzle.transform.Place.Y, Is.InRange(0, 0.6f), "it lies on the lawn");
        Assert.That(Things.Find("Joint0").transform.Place, Is.EqualTo(reel));

        room.Finger.Drag(nozzle, new Vector2(20, 3));
        Assert.That(Vector2.Distance(nozzle.transform.Place, reel), Is.LessThan(4.6f), "no farther than the hose is long");
        room.Run(0.3f);

        room.Finger.Drag(nozzle, hook + new Vector2(0.2f, -0.1f));
        room.Run(0.2f);
        Assert.That(told, Is.EqualTo(new[] { "taken", "hung up" }));
        Assert.That(nozzle.transform.Place, Is.EqualTo(hook));
        Assert.That(water.isOn, Is.False);
    }

    [Test]
    public void A_hose_comes_to_rest_in_its_holder_and_on_the_lawn()
    {
        using var room = TestRoom.Open(static room => room.Put(GardenThings.Hose, (4, 2.2f)));
        Vector2[] Joints() => [.. Chain.transform.Children.Select(static joint => joint.Place)];
        foreach (var place in (string[])["in its holder", "on the lawn"])
        {
            room.Run(15);
            var before = Joints();
            room.Run(1.3f);
            Assert.That(Joints().Zip(before, Vector2.Distance).Max(), Is.LessThan(0.01f), place);
            room.Finger.Drag(Things.Find("Nozzle"), new Vector2(7, 3));
        }
    }

    static Hose Cable(SceneObject it)
    {
        SceneObject End(string name, float x)
        {
            var end = it.Child(name, (x, 0));
            end.Add(new Body());
            end.Add(new HingeJoint { connectedAnchor = new(0, 0.2f) });
            end.Tappable((0.6f, 0.6f));
            return end;
        }

        return it.Add(
            new Hose
            {
                lineStartEnd = new()
                {
                    lineStart = End("Plug", 0),
                    lineEnd = End("Lamp", 1),
                    setLineStartAsKinematic = true,
                },
                segments = 6,
                distanceBetweenJoints = 0.2f,
                ropeEndSnapTransform = it.Child("Socket", (2, 1)).transform,
            }
        );
    }

    [TestCase("Plug", BodyType.Kinematic, 0)]
    [TestCase("Lamp", BodyType.Dynamic, 1)]
    public void Either_end_of_a_loose_cable_goes_into_the_socket_but_only_the_second_is_missed_there(string end, BodyType alone, int exits)
    {
        using var room = TestRoom.Open(static room => room.Put(Cable, (5, 4)));
        var (cable, touch) = (Chain, Things.Find<Clickable>(end));
        int entered = 0,
            left = 0;
        cable.OnHoldZoneEnter += () => entered++;
        cable.OnHoldZoneExit += () => left++;

        void Touch(bool overSocket)
        {
            cable.IsInZone = overSocket;
            touch.PointerDown(touch.transform.Place, 0, 0);
            Assert.That(BodyOf(end).type, Is.EqualTo(BodyType.Kinematic));
            touch.PointerUp(touch.transform.Place, 0, 0, false);
            room.Run(0.3f);
        }

        Touch(overSocket: false);
        Assert.That((BodyOf(end).type, entered, left), Is.EqualTo((alone, 0, 0)));
        Touch(overSocket: true);
        Assert.That((BodyOf(end).type, entered, left), Is.EqualTo((BodyType.Kinematic, 1, exits)));
        Assert.That(BodyOf(end).transform.Place, Is.EqualTo(new Vector2(7, 5)));
    }
}
