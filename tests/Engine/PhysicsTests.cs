/*
 * Puts small scenes through the physics and checks where things end up, what searches find and
 * which contact and trigger messages arrive. Begin starts the world anew and empties the static
 * list told; Thing, with Floor and Box built on it, then places shapes in the active scene. Run
 * ticks the world while Listener components write what they hear into told, which the tests
 * compare with the expected texts. Random casts are checked against Known, a second and simpler
 * geometry that must be placed after its transform is set. Randoms draws the numbers for those
 * shapes.
 */
namespace Tests;

public class PhysicsTests
{
    /// <summary>
    /// Shared by the listeners of a scene, in the order in which they were told. It is static and
    /// outlives a test, so Begin has to clear it.
    /// </summary>
    static readonly List<string> told = [];

    public class Listener : Component
    {
        /// <summary>
        /// Optional reactions, run inside the physics message itself, so that a test can change the
        /// world in the middle of a step.
        /// </summary>
        public Action<Collider> onTouch,
            onEnter;

        protected override void ContactBegan(Contact contact)
        {
            // Written down before the reaction runs: the reaction may throw or destroy either
            // side, and the text must be in the list by then.
            Tell("touches", contact.Other);
            onTouch?.Invoke(contact.Other);
        }

        protected override void ContactEnded(Contact contact) => Tell("leaves", contact.Other);

        protected override void TriggerEntered(Collider other)
        {
            Tell("enters", other);
            onEnter?.Invoke(other);
        }

        protected override void TriggerLeft(Collider other) => Tell("exits", other);

        /// <summary>
        /// Gives texts such as "toy touches floor", with the listener's own thing first. When both
        /// sides listen, one event therefore leaves two different texts.
        /// </summary>
        void Tell(string what, Collider other) => told.Add($"{sceneObject.name} {what} {other.sceneObject.name}");
    }

    [SetUp]
    public void Begin()
    {
        // Casts_find_what_lies_in_the_way also calls this by hand in each run, so that the shapes
        // of the run before can't be hit.
        World.Begin();
        told.Clear();
    }

    /// <summary>
    /// Place, shape and body are set before the thing joins the scene. Without a body the shape
    /// stands still unless a test moves its transform, as floors and the lift do.
    /// </summary>
    static SceneObject Thing(string name, Vector2 place, Collider shape, Body body = null, int layer = Layers.Default)
    {
        var thing = new SceneObject(name) { Layer = layer };
        thing.transform.Place = place;
        thing.Add(shape);
        if (body != null)
            thing.Add(body);
        Scenes.Active.Add(thing);
        return thing;
    }

    /// <summary>
    /// The box is 1 high and its centre lies half a unit below y, so y is the height of the
    /// surface: Floor() has its top at 0 and reaches from x = -20 to 20.
    /// </summary>
    static SceneObject Floor(float y = 0) => Thing("floor", new(0, y - 0.5f), new BoxCollider { size = new(40, 1) });

    static SceneObject Box(string name, float x, float y, float size = 1) =>
        Thing(name, new(x, y), new BoxCollider { size = new(size, size) }, new Body());

    /// <summary>
    /// One tick is a sixtieth of a second, so Run(0.3f) makes 18 ticks. The physics has its own,
    /// longer step: those 18 ticks hold 15 steps, as the fan test counts them, or 50 in a second.
    /// </summary>
    static void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
            World.Current.Tick();
    }

    [Test]
    public void Things_fall_stack_and_rest_exactly()
    {
        Floor();
        // Boxes of size 1 start at heights 1, 2.2, 3.4 and so on. That leaves a gap of 0.5 under
        // the first and 0.2 under the others, so they land one after another.
        var tower = Enumerable.Range(0, 5).Select(i => Box($"box {i}", 0, 1 + i * 1.2f)).ToArray();
        Run(5);
        for (int i = 0; i < tower.Length; i++)
        {
            // A box at rest has its centre half a unit above what carries it, so box 3 belongs at
            // 3.5. The tolerance leaves room for shapes that sink into each other a little.
            Assert.That(tower[i].transform.Position.Y, Is.EqualTo(0.5f + i).Within(0.08f));
            AssertRests(tower[i]);
        }
    }

    /// <summary>
    /// Compares without tolerance: the body must be asleep and its speeds exactly zero, so a tower
    /// that still creeps very slowly fails.
    /// </summary>
    static void AssertRests(SceneObject thing)
    {
        var body = thing.Get<Body>();
        Assert.That((body.isAwake, body.velocity, body.spin), Is.EqualTo((false, Vector2.Zero, 0f)), thing.name);
    }

    /// <summary>
    /// NUnit combines the values, which gives four cases: two degrees of bounciness, each for a box
    /// and for a circle.
    /// </summary>
    [Test]
    public void Bouncy_things_come_to_rest([Values(0.5f, 0.9f)] float bounciness, [Values] bool isRound)
    {
        Floor();
        Collider shape = isRound ? new CircleCollider() : new BoxCollider();
        shape.material = new PhysicsMaterial { bounciness = bounciness };
        var toy = Thing("toy", new(0, 4), shape, new Body { gravityScale = 2, angularDrag = 2 });
        float highest = 0;
        for (int i = 0; i < 60 * 30; i++)
        {
            World.Current.Tick();
            // The first 61 ticks don't count, or the starting height of 4 would be the highest. At
            // rest the centre is at 0.5, so a later height above 0.7 proves that the toy really
            // bounced before it came to rest.
            if (i > 60)
                highest = MathF.Max(highest, toy.transform.Position.Y);
        }
        Assert.That(highest, Is.GreaterThan(0.7f));
        AssertRests(toy);
    }

    // ---- searches ----

    /// <summary>A collider, and the same shape in a form simple enough to be trusted: a line or outline with a radius.</summary>
    sealed record Known(Collider Collider, Vector2[] Points, bool IsClosed, float Radius)
    {
        /// <summary>
        /// Dots along the outline in world space. Place fills it, and Has and Touches need it; a
        /// copy made by "with" takes it along, so a copy needs no second call.
        /// </summary>
        Vector2[] line;

        /// <summary>
        /// Puts 30 dots on each side and one at the end. A closed box with 4 corners gets 121, the
        /// last one on the first corner again; an open hook with 6 points has 5 sides and gets 151.
        /// A circle has one point and no side, so that point is the whole line.
        /// </summary>
        public void Place()
        {
            var corners = Array.ConvertAll(Points, Collider.transform.ToWorld);
            int sides = IsClosed ? corners.Length : corners.Length - 1;
            line =
                sides < 1
                    ? corners
                    :
                    [
                        .. Enumerable
                            .Range(0, sides * 30 + 1)
                            .Select(i =>
                                Vector2.Lerp(corners[i / 30 % corners.Length], corners[(i / 30 + 1) % corners.Length], i % 30 / 30f)
                            ),
                    ];
        }

        /// <summary>
        /// True within the radius of a dot or, for a closed shape, inside the outline. The caller
        /// passes the other shape's radius as more, since two round-edged shapes touch when their
        /// lines are as close as both radii together.
        /// </summary>
        bool Has(Vector2 point, float more)
        {
            bool isInside = false;
            for (int i = 0; i < line.Length; i++)
            {
                Vector2 a = line[i],
                    b = line[(i + 1) % line.Length];
                if (Vector2.Distance(a, point) <= Radius + more)
                    return true;
                // Counts how often a ray to the right crosses the outline; an odd number means
                // inside. The two comparisons differ only if the ends have different heights, so
                // the division by b.Y - a.Y can't be by zero.
                if (IsClosed && a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                    isInside = !isInside;
            }
            return isInside;
        }

        /// <summary>
        /// Looks from both sides, because a shape that lies wholly within the other is noticed only
        /// by its own dots. Moving this shape by moved is the same as moving the other one back,
        /// hence the minus.
        /// </summary>
        public bool Touches(Known other, Vector2 moved) =>
            line.Any(p => other.Has(p + moved, Radius)) || other.line.Any(p => Has(p - moved, other.Radius));
    }

    /// <summary>
    /// Draws one of four kinds of shape with random size, place, turn and scale. The numbers come
    /// from the given generator in a fixed order, so another draw in between changes all later
    /// shapes of the same seed.
    /// </summary>
    static Known Any(Random random, float reach)
    {
        float size = random.Between(0.2f, 1.5f),
            radius = random.Next(2) * random.Between(0.05f, 0.3f),
            scale = random.Between(0.5f, 1.5f);
        Vector2[] box = [new(-size, -0.3f), new(size, -0.3f), new(size, 0.3f), new(-size, 0.3f)];
        // An outline with a hollow, which a convex hull would fill. The size is at least 0.2, so
        // the inner corner at 0.1 stays left of the right side and the outline doesn't cross
        // itself.
        Vector2[] hook = [new(-size, -1), new(size, -1), new(size, 1), new(0.1f, 1), new(0.1f, -0.4f), new(-size, -0.4f)];
        // The outline must describe the same shape as the collider: a box of size (2 * size, 0.6)
        // has corners at ±size and ±0.3. Place scales only points, so the circle's radius is
        // scaled here, whereas an edge radius is expected to stay as it is whatever the scale.
        Known known = random.Next(4) switch
        {
            0 => new(new BoxCollider { size = new(2 * size, 0.6f), edgeRadius = radius }, box, true, radius),
            1 => new(new CircleCollider { radius = size }, [Vector2.Zero], false, size * scale),
            2 => new(new PolygonCollider { points = hook }, hook, true, 0),
            _ => new(new EdgeCollider { points = hook, edgeRadius = radius }, hook, false, radius),
        };
        var thing = Thing("any", new(random.Between(-reach, reach), random.Between(-reach, reach)), known.Collider);
        thing.transform.localRotation = random.Between(0, 360);
        // A negative x mirrors the shape, which turns the order of its corners round.
        thing.transform.localScale = new(random.Next(2) == 0 ? scale : -scale, scale, 1);
        // Has to follow the turn and the scale, since the dots are computed through the transform
        // as it is now.
        known.Place();
        return known;
    }

    [Test]
    public void Casts_find_what_lies_in_the_way()
    {
        const float Blur = 0.06f; // the trusted shapes are dots in a row
        var random = new Random(7);
        int hits = 0;
        for (int run = 0; run < 100; run++)
        {
            Begin();
            Known caster = Any(random, 4),
                other = Any(random, 4);
            // Points roughly at the other shape, turned aside by up to 6 units either way, so that
            // some casts hit and others pass by.
            var direction = Vector2.Normalize(
                other.Collider.transform.Place - caster.Collider.transform.Place + new Vector2(random.Between(-6, 6), random.Between(-6, 6))
            );
            // An array with room for one hit leaves only the nearest.
            var found = caster.Collider.Cast(direction, 8, new Hit[1]);

            // Without a hit the whole way of 8 has to be free.
            float way = found.Length == 0 ? 8 : found[0].Distance;
            // Walks along the path in steps of 0.2 and stops just short of the hit. If the shapes
            // overlap from the start, way is 0 and the loop doesn't run at all.
            for (float before = 0; before < way - Blur; before += 0.2f)
                Assert.That(caster.Touches(other, direction * before), Is.False, $"run {run}: touches after {before}, found after {way}");
            if (found.Length == 0)
                continue;
            hits++;
            // At the reported distance the shapes must meet, give or take the blur, which is added
            // to the other's radius. Together with the loop above this holds the distance from
            // both sides.
            Assert.That(caster.Touches(other with { Radius = other.Radius + Blur }, direction * way), $"run {run}: nothing after {way}");
            // The cast leaves the caster where it is, so a distance of zero or less between the
            // two must go with a hit at 0, and only with that.
            Assert.That(other.Collider.DistanceTo(caster.Collider).Distance <= 0, Is.EqualTo(way == 0));
        }
        // Guards the test itself: with nearly no hits or nearly no misses, the checks above would
        // prove little.
        Assert.That(hits, Is.InRange(30, 90));
    }

    [Test]
    public void Searches_see_things_where_they_are_now_nearest_first()
    {
        // One buffer serves all searches here. Names turns the hits into text at once, before the
        // next search writes over them.
        var hits = new Hit[Physics.MaxHits];
        string Names(Span<Hit> found) => string.Join(" ", found.ToArray().Select(hit => hit.Collider.sceneObject.name));

        var toy = Thing("toy", new(0, 5), new BoxCollider(), new Body());
        // A second shape that belongs to the toy's body. The casts below must leave it out, just
        // like the toy's own box.
        var part = new SceneObject("part");
        part.transform.SetParent(toy.transform, keepPlace: false);
        part.Add(new CircleCollider { isTrigger = true });
        var shelf = Thing("shelf", new(0, 3), new BoxCollider(), layer: Layers.Floor);
        Thing("zone", new(0, 3.2f), new BoxCollider { isTrigger = true }, layer: Layers.Zone);
        Thing("table", new(0, 1), new BoxCollider(), layer: Layers.Floor);
        var down = -Vector2.UnitY;
        // The toy's lower side is at 4.5. The tops below it are zone 3.7, shelf 3.5 and table 1.5,
        // which gives distances of 0.8, 1 and 3.
        Assert.That(Names(toy.Get<Collider>().Cast(down, float.PositiveInfinity, hits)), Is.EqualTo("zone shelf table"));
        Assert.That(Names(toy.Get<Collider>().Cast(down, 1.5f, hits, triggers: false)), Is.EqualTo("shelf"));
        Assert.That(hits[0].Distance, Is.EqualTo(1).Within(1e-5f));
        // The last argument is a mask with one bit for each layer.
        Assert.That(Names(toy.Get<Collider>().Cast(down, 99, hits, 1 << Layers.Zone)), Is.EqualTo("zone"));
        Assert.That(Names(toy.Get<Collider>().Cast(down, 0, hits)), Is.Empty);

        // A carried toy can't be found, but still looks for what lies under it; what moves in the same call counts.
        toy.Get<Body>().simulated = false;
        toy.transform.Place = new(0, 3);
        Assert.That(Names(toy.Get<Collider>().Cast(default, 0, hits)), Is.EqualTo("shelf zone"));
        Assert.That(Names(Physics.At(new(0, 3), hits)), Is.EqualTo("shelf zone"));
        shelf.transform.Place = new(9, 3);
        Assert.That(Names(Physics.InCircle(new(0, 3), 0.1f, hits)), Is.EqualTo("zone"));
        // The shelf's left side is now at 8.5. A square of 0.3 turned by 45 degrees reaches 0.212
        // to the side: from 8.2 that ends at 8.412 and misses, from 8.3 at 8.512 and hits.
        // Unturned it would end at 8.45.
        Assert.That(Names(Physics.InBox(new(8.2f, 3), new(0.3f, 0.3f), 45, hits)), Is.Empty);
        Assert.That(Names(Physics.InBox(new(8.3f, 3), new(0.3f, 0.3f), 45, hits)), Is.EqualTo("shelf"));
        toy.Get<Body>().simulated = true;
        shelf.transform.localScale = Vector3.Zero;
        Assert.That(Names(Physics.Ray(new(0, 10), down, 99, hits)), Is.EqualTo("zone toy part table"));
        toy.Destroy();
        // The slice has room for one hit, so only the nearest is kept.
        Assert.That(Names(Physics.Ray(new(0, 10), down, 99, hits.AsSpan(0, 1))), Is.EqualTo("zone"));
    }

    // ---- who touches whom ----

    [TestCase("moved by the game")]
    [TestCase("moved by its velocity")]
    [TestCase("trigger moved over a sleeper")]
    [TestCase("trigger switched on and off")]
    [TestCase("simulated and not")]
    [TestCase("let in and ignored")]
    [TestCase("comes and is destroyed")]
    public void A_trigger_notices_what_comes_and_goes(string how)
    {
        var mat = Thing("mat", Vector2.Zero, new BoxCollider { isTrigger = true });
        // The listener is switched off and is still expected to hear what enters and leaves.
        mat.Add(new Listener()).enabled = false;
        var toy = Thing("toy", new(5, 0), new BoxCollider(), new Body { type = BodyType.Kinematic });
        var (ear, body, trigger) = (toy.Add(new Listener()), toy.Get<Body>(), mat.Get<Collider>());
        // Lets everything settle 5 units apart, which must cause no message.
        Run(1);
        Assert.That(told, Is.Empty);

        // Both boxes are 1 wide, so they overlap while their centres are less than 1 apart: 0.9 is
        // in and 1.1 is out. By velocity the toy goes from 5 to 0.5 within a second, and then on
        // to -3.5, out at the other side.
        Action come,
            go;
        (come, go) = how switch
        {
            "moved by the game" => (() => toy.transform.Place = new(0.9f, 0), () => toy.transform.Place = new(1.1f, 0)),
            "moved by its velocity" => ((Action)(() => body.velocity = new(-4.5f, 0)), (Action)(() => body.velocity = new(-4, 0))),
            "trigger moved over a sleeper" => (() => mat.transform.Place = new(4.1f, 0), () => mat.transform.Place = new(3.9f, 0)),
            "trigger switched on and off" => (
                () =>
                {
                    trigger.enabled = false;
                    toy.transform.Place = default;
                    trigger.enabled = true;
                },
                () => trigger.enabled = false
            ),
            "simulated and not" => (
                () =>
                {
                    body.simulated = false;
                    toy.transform.Place = default;
                    body.simulated = true;
                },
                () => body.simulated = false
            ),
            "let in and ignored" => (() => toy.transform.Place = default, () => Physics.Ignore(trigger, toy.Get<Collider>())),
            _ => (() => toy.transform.Place = default, toy.Destroy),
        };
        come();
        Run(1);
        // Both sides are told, once each; which of them comes first is left open.
        Assert.That(told, Is.EquivalentTo(new[] { "mat enters toy", "toy enters mat" }));
        told.Clear();
        go();
        Run(1);
        // A destroyed toy no longer hears that it has left, but the mat does.
        Assert.That(
            told,
            Is.EquivalentTo(how == "comes and is destroyed" ? ["mat exits toy"] : new[] { "mat exits toy", "toy exits mat" })
        );
    }

    [TestCase("becomes kinematic")]
    [TestCase("is carried away")]
    [TestCase("is destroyed at once")]
    [TestCase("takes the floor away")]
    [TestCase("brings another")]
    [TestCase("fails")]
    public void Whoever_lands_may_change_anything(string how)
    {
        var floor = Floor();
        // Toy and witness start at the same height and so land together. The witness shows whether
        // what the toy does in its message disturbs the others.
        var toy = Box("toy", 0, 1);
        var witness = Box("witness", 3, 1);
        witness.Add(new Listener());
        var hand = new SceneObject("hand");
        Scenes.Active.Add(hand);
        toy.Add(new Listener()).onTouch = _ =>
        {
            switch (how)
            {
                case "becomes kinematic":
                    toy.Get<Body>().type = BodyType.Kinematic;
                    toy.Get<Body>().Stop();
                    // The height at which it rests on the floor. The place must still be exactly
                    // this at the end, although the body was landing when it was set.
                    toy.transform.Place = new(0, 0.5f);
                    break;
                case "is carried away":
                    toy.Get<Body>().simulated = false;
                    // The toy keeps its place in the world when it gets its new parent, at a
                    // height of about 0.5. Raising the hand by 3 then takes it above 3.
                    toy.transform.SetParent(hand.transform);
                    hand.transform.Place = new(0, 3);
                    break;
                case "is destroyed at once":
                    toy.DestroyNow();
                    break;
                case "takes the floor away":
                    floor.SetActive(false);
                    break;
                case "brings another":
                    Box("other", -3, 1).Add(new Listener());
                    break;
                default:
                    // Run must not pass this on, and the witness must still get its message.
                    throw new InvalidOperationException("on purpose");
            }
        };
        Run(2);

        // Exactly one message each, even when the floor or the toy is gone after the first.
        Assert.That(told, Has.Exactly(1).EqualTo("toy touches floor").And.Exactly(1).EqualTo("witness touches floor"));
        // The toy hears of leaving in the three cases where it lives on but the contact ends.
        // Destroyed, it hears nothing; in the other two cases it stays on the floor.
        Assert.That(
            told,
            how is "takes the floor away" or "is carried away" or "becomes kinematic"
                ? Has.One.EqualTo("toy leaves floor")
                : Has.None.EqualTo("toy leaves floor")
        );
        switch (how)
        {
            case "becomes kinematic":
                Assert.That(toy.transform.Place, Is.EqualTo(new Vector2(0, 0.5f)));
                break;
            case "is carried away":
                Assert.That(toy.transform.Position.Y, Is.GreaterThan(3));
                break;
            case "takes the floor away":
                Assert.That(witness.transform.Position.Y, Is.LessThan(-1));
                break;
            case "brings another":
                Assert.That(told, Has.One.EqualTo("other touches floor"));
                break;
        }
    }

    [Test]
    public void A_shape_of_many_parts_touches_once_and_again_when_it_was_off()
    {
        // The notch in the top is 0.4 wide and the toy 1, so the toy lies on both sides of it at
        // once. That must count as one touch.
        var stairs = Thing(
            "stairs",
            default,
            new PolygonCollider
            {
                points = [new(-2, -1), new(2, -1), new(2, 0), new(0.2f, 0), new(0.2f, -0.1f), new(-0.2f, -0.1f), new(-0.2f, 0), new(-2, 0)],
            }
        );
        var toy = Box("toy", 0, 0.6f);
        toy.Add(new Listener());
        Run(1);
        Assert.That(told, Is.EqualTo(new[] { "toy touches stairs" }));
        // Sliding to another spot on the same shape is no new touch.
        toy.transform.Place += new Vector2(0.1f, 0);
        Run(1);
        Assert.That(told, Has.Count.EqualTo(1));

        var shape = toy.Get<Collider>();
        // Off and on again with no tick in between still ends the contact, so leaving and touching
        // are told once more.
        shape.enabled = false;
        shape.enabled = true;
        Run(1);
        Assert.That(told, Is.EqualTo(new[] { "toy touches stairs", "toy leaves stairs", "toy touches stairs" }));
        Physics.Ignore(shape, stairs.Get<Collider>());
        Run(0.5f);
        Assert.That(toy.transform.Position.Y, Is.LessThan(-0.5f));
    }

    /// <summary>Blows upwards on whatever is in it.</summary>
    public class Fan : Component
    {
        public int steps;

        protected override void TriggerStays(Collider other)
        {
            steps++;
            // A force acts for one step only, so it has to be given again in each step.
            other.body.AddForce(new(0, 30));
        }
    }

    [Test]
    public void A_fan_blows_in_every_step_on_what_stays_in_it()
    {
        var fan = new SceneObject("fan");
        Scenes.Active.Add(fan);
        // The body sits on the fan and the wind's shape on a child. Through this body the Fan
        // component hears of a trigger that isn't on its own thing.
        fan.Add(new Body { type = BodyType.Static });
        fan.Add(new Fan());
        Thing("wind", new(0, 1), new BoxCollider { size = new(1, 2), isTrigger = true }).transform.SetParent(fan.transform);
        Floor();
        var toy = Box("toy", 0, 0.5f);
        Run(0.3f);
        Assert.That(fan.Get<Fan>().steps, Is.EqualTo(14), "15 steps, and the first brings it in");
        Assert.That(toy.transform.Position.Y, Is.GreaterThan(1));
    }

    [Test]
    public void What_the_game_moves_carries_drops_and_pushes()
    {
        // The lift's top is at 0.1, so the rider starts in its resting place at 0.6. The ground
        // begins at x = 2.1, clear of the lift, and carries the box that is pushed later.
        var lift = Thing("lift", default, new BoxCollider { size = new(4, 0.2f) });
        var (rider, pushed) = (Box("rider", 0, 0.6f), Box("pushed", 3, 0.5f));
        Thing("ground", new(4, -0.1f), new BoxCollider { size = new(3.8f, 0.2f) });
        Run(2);
        AssertRests(rider);
        for (int i = 0; i < 60; i++)
        {
            lift.transform.Place += new Vector2(-0.01f, 0.02f);
            World.Current.Tick();
        }
        Run(1);
        // 60 ticks raise the lift by 1.2 and move it 0.6 to the left; the rider goes from 0.6 to
        // 1.8 and along with it.
        Assert.That(rider.transform.Position.Y, Is.EqualTo(1.8f).Within(0.03f));
        Assert.That(rider.transform.Position.X, Is.EqualTo(-0.6f).Within(0.15f));
        Assert.That(lift.transform.Place, Is.EqualTo(new Vector2(-0.6f, 1.2f)).Using<Vector2>((a, b) => Vector2.Distance(a, b) < 1e-4f));
        AssertRests(rider);

        // A jump this far must not take the rider along: it loses its support and falls.
        lift.transform.Place += new Vector2(20, 0);
        Run(0.5f);
        Assert.That(rider.transform.Position.Y, Is.LessThan(1));

        // The hand's right edge goes from 2.4 to 3 in 30 ticks. The box is half a unit wide to
        // each side of its centre, so it has to end near 3.5.
        var hand = Thing("hand", new(2.2f, 0.5f), new CircleCollider { radius = 0.2f }, new Body { type = BodyType.Kinematic });
        for (int i = 0; i < 30; i++)
        {
            hand.transform.Place += new Vector2(0.02f, 0);
            World.Current.Tick();
        }
        Assert.That(pushed.transform.Position.X, Is.GreaterThan(3.4f));
    }

    [Test]
    public void A_room_that_is_being_restored_stands_still()
    {
        Floor();
        // While a scene is held nothing moves and nobody is told anything, yet searches still find
        // its things.
        Scenes.Active.isHeld = true;
        var mat = Thing("mat", new(0, 2), new BoxCollider { isTrigger = true });
        mat.Add(new Listener());
        var toy = Box("toy", 0, 2);
        toy.Get<Body>().velocity = new(1, 0);
        Run(1);
        Assert.That((toy.transform.Place, told.Count), Is.EqualTo((new Vector2(0, 2), 0)));
        Assert.That(Physics.At(new(0, 2), new Hit[8]).Length, Is.EqualTo(2));

        Scenes.Active.isHeld = false;
        Run(1);
        // What was overlapping all along is told only after the release; then the toy falls out of
        // the mat. The velocity given during the hold takes effect now too.
        Assert.That(told, Is.EqualTo(new[] { "mat enters toy", "mat exits toy" }));
        Assert.That(toy.transform.Position.X, Is.GreaterThan(0.3f));
    }

    [Test]
    public void Forces_act_as_strongly_as_they_say()
    {
        var ball = Thing("ball", default, new CircleCollider { offset = new(0.3f, 0) }, new Body { gravityScale = 0, angularDrag = 0 })
            .Get<Body>();
        // With a mass of 1 a force of 500 acts for one step of 0.02 seconds, which gives a speed
        // of 10. The circle lies beside the thing's origin, but the force acts on the centre of
        // mass and causes no spin.
        ball.AddForce(new(0, 500));
        Run(0.1f);
        Assert.That((ball.velocity.Y, ball.spin), Is.EqualTo((10f, 0f)));
        ball.AddForce(new(3, -10), ForceMode.Impulse);
        Assert.That(ball.velocity, Is.EqualTo(new Vector2(3, 0)));
        ball.AddTorque(1, ForceMode.Impulse);
        // The inertia of the disc is 1 * 0.5² / 2 = 0.125, so an impulse of 1 gives 8 radians a
        // second; spin is in degrees.
        Assert.That(ball.spin, Is.EqualTo(8 * 180 / MathF.PI).Within(0.01f), "a disc of mass 1 and radius 0.5");
    }

    [Test]
    public void A_frozen_wheel_turns_in_its_place_and_ends_exactly_still()
    {
        var wheel = Thing(
            "wheel",
            new(1, 2),
            new CircleCollider { offset = new(0.1f, 0) },
            new Body
            {
                freezeX = true,
                freezeY = true,
                angularDrag = 2,
            }
        );
        wheel.Get<Body>().AddTorque(20);
        Run(1);
        Assert.That(wheel.transform.Rotation, Is.GreaterThan(20));
        Run(9);
        Assert.That(wheel.transform.Place, Is.EqualTo(new Vector2(1, 2)));
        AssertRests(wheel);
    }

    [Test]
    public void A_chain_hangs_together_follows_its_end_and_falls_when_it_is_cut()
    {
        const float Link = 0.4f;
        var links = new List<Body>();
        // Each link hangs by a point 0.4 to its left, which is the centre of the link before. The
        // first has no other body and hangs at the fixed point (-0.4, 5). A link joins the list
        // only after its joint is made, so links[^1] is still its predecessor.
        for (int i = 0; i < 8; i++)
        {
            var link = Thing($"link {i}", new(i * Link, 5), new CircleCollider { radius = 0.1f }, new Body { drag = 1 });
            link.Add(
                new HingeJoint
                {
                    anchor = new(-Link, 0),
                    connectedBody = i == 0 ? null : links[^1],
                    connectedAnchor = i == 0 ? null : Vector2.Zero,
                }
            );
            links.Add(link.Get<Body>());
        }
        Run(10);
        AssertHangs(new(-Link, 5));
        // Eight links of 0.4 hanging straight down end 3.2 below the fixed point, at 1.8.
        Assert.That(links[^1].transform.Place.Y, Is.EqualTo(5 - 8 * Link).Within(0.05f));

        // The target is about 1.5 away from the fixed point, well within the chain's 3.2, so the
        // end can reach it.
        var finger = links[^1].sceneObject.Add(new TargetJoint { target = new(1, 5.5f) });
        Run(2);
        AssertHangs(new(-Link, 5));
        Assert.That(Vector2.Distance(links[^1].transform.Place, new(1, 5.5f)), Is.LessThan(0.1f));

        finger.Destroy();
        // Taking one link out of the simulation cuts the chain there: links 0 to 2 still hang, and
        // those from 4 on fall.
        links[3].simulated = false;
        Run(1);
        Assert.That(links[2].transform.Place.Y, Is.GreaterThan(3), "still hangs");
        Assert.That(links[4].transform.Place.Y, Is.LessThan(2.5f), "fell");

        // Follows the chain from the given point and checks each distance to the link before, so a
        // single torn joint shows up with its name.
        void AssertHangs(Vector2 from)
        {
            foreach (var link in links)
            {
                Assert.That(Vector2.Distance(link.transform.Place, from), Is.EqualTo(Link).Within(0.03f), link.sceneObject.name);
                from = link.transform.Place;
            }
        }
    }

    [Test]
    public void What_hangs_on_a_moved_thing_goes_along()
    {
        var hand = Thing("hand", new(0, 5), new CircleCollider { isTrigger = true }, new Body { type = BodyType.Kinematic });
        var lamp = Thing("lamp", new(0, 4), new CircleCollider { radius = 0.1f }, new Body { drag = 2 });
        // The anchor 1 above the lamp is the hand's centre, so the lamp must end 1 below the hand
        // wherever that goes. It is asleep when the hand moves and has to wake up for it.
        lamp.Add(new HingeJoint { connectedBody = hand.Get<Body>(), anchor = new(0, 1) });
        Run(5);
        AssertRests(lamp);
        hand.transform.Place = new(3, 6);
        Run(6);
        Assert.That(Vector2.Distance(lamp.transform.Place, new(3, 5)), Is.LessThan(0.05f));
        hand.Destroy();
        Run(1);
        Assert.That(lamp.transform.Place.Y, Is.LessThan(3));
    }

    [Test]
    public void A_steady_tick_allocates_nothing()
    {
        Floor();
        for (int i = 0; i < 20; i++)
            Box("toy", i * 2 - 20, 0.6f);
        // The door swings by 0.1 within the gate, so it enters once and never leaves. The
        // listener's text, which allocates, is thus made in the first second only.
        var door = Thing("door", new(0, 5), new BoxCollider(), new Body { type = BodyType.Kinematic });
        Thing("gate", new(0, 5), new BoxCollider { isTrigger = true }).Add(new Listener());
        var balloon = Thing("balloon", new(3, 5), new CircleCollider(), new Body { gravityScale = 0 });
        balloon.Get<Body>().velocity = new(0, 0.1f);
        var hits = new Hit[Physics.MaxHits];
        long least = long.MaxValue; // the runtime may allocate now and then, but not in every second
        for (int second = 0; second < 6; second++)
        {
            // Counts only this thread. The hits array was made before, so the casts have nothing
            // to allocate here.
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 60; i++)
            {
                door.transform.Place = new(MathF.Sin(i * 0.1f) * 0.1f, 5);
                door.Get<Collider>().Cast(-Vector2.UnitY, 9, hits);
                World.Current.Tick();
            }
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.That(least, Is.Zero);
    }
}

static class Randoms
{
    /// <summary>
    /// NextSingle lies from 0 up to but not including 1, so results start at low and go up towards
    /// high. Each call uses up one number of the generator.
    /// </summary>
    public static float Between(this Random random, float low, float high) => low + random.NextSingle() * (high - low);
}
