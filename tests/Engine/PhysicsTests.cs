namespace Tests;

public class PhysicsTests
{
    static readonly List<string> told = [];

    public class Listener : Component
    {
        public Action<Collider> onTouch, onEnter;
        protected override void ContactBegan(Contact contact) { Tell("touches", contact.Other); onTouch?.Invoke(contact.Other); }
        protected override void ContactEnded(Contact contact) => Tell("leaves", contact.Other);
        protected override void TriggerEntered(Collider other) { Tell("enters", other); onEnter?.Invoke(other); }
        protected override void TriggerLeft(Collider other) => Tell("exits", other);
        void Tell(string what, Collider other) => told.Add($"{sceneObject.name} {what} {other.sceneObject.name}");
    }

    [SetUp]
    public void Begin()
    {
        World.Begin();
        told.Clear();
    }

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

    static SceneObject Floor(float y = 0) => Thing("floor", new(0, y - 0.5f), new BoxCollider { size = new(40, 1) });

    static SceneObject Box(string name, float x, float y, float size = 1)
        => Thing(name, new(x, y), new BoxCollider { size = new(size, size) }, new Body());

    static void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++)
            World.Current.Tick();
    }

    [Test]
    public void Things_fall_stack_and_rest_exactly()
    {
        Floor();
        var tower = Enumerable.Range(0, 5).Select(i => Box($"box {i}", 0, 1 + i * 1.2f)).ToArray();
        Run(5);
        for (int i = 0; i < tower.Length; i++)
        {
            Assert.That(tower[i].transform.Position.Y, Is.EqualTo(0.5f + i).Within(0.08f));
            AssertRests(tower[i]);
        }
    }

    static void AssertRests(SceneObject thing)
    {
        var body = thing.Get<Body>();
        Assert.That((body.isAwake, body.velocity, body.spin), Is.EqualTo((false, Vector2.Zero, 0f)), thing.name);
    }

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
        Vector2[] line;

        public void Place()
        {
            var corners = Array.ConvertAll(Points, Collider.transform.ToWorld);
            int sides = IsClosed ? corners.Length : corners.Length - 1;
            line = sides < 1 ? corners : [.. Enumerable.Range(0, sides * 30 + 1).Select(i => Vector2.Lerp(corners[i / 30 % corners.Length], corners[(i / 30 + 1) % corners.Length], i % 30 / 30f))];
        }

        bool Has(Vector2 point, float more)
        {
            bool isInside = false;
            for (int i = 0; i < line.Length; i++)
            {
                Vector2 a = line[i], b = line[(i + 1) % line.Length];
                if (Vector2.Distance(a, point) <= Radius + more)
                    return true;
                if (IsClosed && a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                    isInside = !isInside;
            }
            return isInside;
        }

        public bool Touches(Known other, Vector2 moved) => line.Any(p => other.Has(p + moved, Radius)) || other.line.Any(p => Has(p - moved, other.Radius));
    }

    static Known Any(Random random, float reach)
    {
        float size = random.Between(0.2f, 1.5f), radius = random.Next(2) * random.Between(0.05f, 0.3f), scale = random.Between(0.5f, 1.5f);
        Vector2[] box = [new(-size, -0.3f), new(size, -0.3f), new(size, 0.3f), new(-size, 0.3f)];
        Vector2[] hook = [new(-size, -1), new(size, -1), new(size, 1), new(0.1f, 1), new(0.1f, -0.4f), new(-size, -0.4f)];
        Known known = random.Next(4) switch
        {
            0 => new(new BoxCollider { size = new(2 * size, 0.6f), edgeRadius = radius }, box, true, radius),
            1 => new(new CircleCollider { radius = size }, [Vector2.Zero], false, size * scale),
            2 => new(new PolygonCollider { points = hook }, hook, true, 0),
            _ => new(new EdgeCollider { points = hook, edgeRadius = radius }, hook, false, radius),
        };
        var thing = Thing("any", new(random.Between(-reach, reach), random.Between(-reach, reach)), known.Collider);
        thing.transform.localRotation = random.Between(0, 360);
        thing.transform.localScale = new(random.Next(2) == 0 ? scale : -scale, scale, 1);
        known.Place();
        return known;
    }

    [Test]
    public void Casts_find_what_lies_in_the_way()
    {
        const float Blur = 0.06f;       // the trusted shapes are dots in a row
        var random = new Random(7);
        int hits = 0;
        for (int run = 0; run < 100; run++)
        {
            Begin();
            Known caster = Any(random, 4), other = Any(random, 4);
            var direction = Vector2.Normalize(other.Collider.transform.Place - caster.Collider.transform.Place + new Vector2(random.Between(-6, 6), random.Between(-6, 6)));
            var found = caster.Collider.Cast(direction, 8, new Hit[1]);

            float way = found.Length == 0 ? 8 : found[0].Distance;
            for (float before = 0; before < way - Blur; before += 0.2f)
                Assert.That(caster.Touches(other, direction * before), Is.False, $"run {run}: touches after {before}, found after {way}");
            if (found.Length == 0)
                continue;
            hits++;
            Assert.That(caster.Touches(other with { Radius = other.Radius + Blur }, direction * way), $"run {run}: nothing after {way}");
            Assert.That(other.Collider.DistanceTo(caster.Collider).Distance <= 0, Is.EqualTo(way == 0));
        }
        Assert.That(hits, Is.InRange(30, 90));
    }

    [Test]
    public void Searches_see_things_where_they_are_now_nearest_first()
    {
        var hits = new Hit[Physics.MaxHits];
        string Names(Span<Hit> found) => string.Join(" ", found.ToArray().Select(hit => hit.Collider.sceneObject.name));

        var toy = Thing("toy", new(0, 5), new BoxCollider(), new Body());
        var part = new SceneObject("part");
        part.transform.SetParent(toy.transform, keepPlace: false);
        part.Add(new CircleCollider { isTrigger = true });
        var shelf = Thing("shelf", new(0, 3), new BoxCollider(), layer: Layers.Floor);
        Thing("zone", new(0, 3.2f), new BoxCollider { isTrigger = true }, layer: Layers.Zone);
        Thing("table", new(0, 1), new BoxCollider(), layer: Layers.Floor);
        var down = -Vector2.UnitY;
        Assert.That(Names(toy.Get<Collider>().Cast(down, float.PositiveInfinity, hits)), Is.EqualTo("zone shelf table"));
        Assert.That(Names(toy.Get<Collider>().Cast(down, 1.5f, hits, triggers: false)), Is.EqualTo("shelf"));
        Assert.That(hits[0].Distance, Is.EqualTo(1).Within(1e-5f));
        Assert.That(Names(toy.Get<Collider>().Cast(down, 99, hits, 1 << Layers.Zone)), Is.EqualTo("zone"));
        Assert.That(Names(toy.Get<Collider>().Cast(down, 0, hits)), Is.Empty);

        // A carried toy can't be found, but still looks for what lies under it; what moves in the same call counts.
        toy.Get<Body>().simulated = false;
        toy.transform.Place = new(0, 3);
        Assert.That(Names(toy.Get<Collider>().Cast(default, 0, hits)), Is.EqualTo("shelf zone"));
        Assert.That(Names(Physics.At(new(0, 3), hits)), Is.EqualTo("shelf zone"));
        shelf.transform.Place = new(9, 3);
        Assert.That(Names(Physics.InCircle(new(0, 3), 0.1f, hits)), Is.EqualTo("zone"));
        Assert.That(Names(Physics.InBox(new(8.2f, 3), new(0.3f, 0.3f), 45, hits)), Is.Empty);
        Assert.That(Names(Physics.InBox(new(8.3f, 3), new(0.3f, 0.3f), 45, hits)), Is.EqualTo("shelf"));
        toy.Get<Body>().simulated = true;
        shelf.transform.localScale = Vector3.Zero;
        Assert.That(Names(Physics.Ray(new(0, 10), down, 99, hits)), Is.EqualTo("zone toy part table"));
        toy.Destroy();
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
        mat.Add(new Listener()).enabled = false;
        var toy = Thing("toy", new(5, 0), new BoxCollider(), new Body { type = BodyType.Kinematic });
        var (ear, body, trigger) = (toy.Add(new Listener()), toy.Get<Body>(), mat.Get<Collider>());
        Run(1);
        Assert.That(told, Is.Empty);

        Action come, go;
        (come, go) = how switch
        {
            "moved by the game" => (() => toy.transform.Place = new(0.9f, 0), () => toy.transform.Place = new(1.1f, 0)),
            "moved by its velocity" => ((Action)(() => body.velocity = new(-4.5f, 0)), (Action)(() => body.velocity = new(-4, 0))),
            "trigger moved over a sleeper" => (() => mat.transform.Place = new(4.1f, 0), () => mat.transform.Place = new(3.9f, 0)),
            "trigger switched on and off" => (() => { trigger.enabled = false; toy.transform.Place = default; trigger.enabled = true; }, () => trigger.enabled = false),
            "simulated and not" => (() => { body.simulated = false; toy.transform.Place = default; body.simulated = true; }, () => body.simulated = false),
            "let in and ignored" => (() => toy.transform.Place = default, () => Physics.Ignore(trigger, toy.Get<Collider>())),
            _ => (() => toy.transform.Place = default, toy.Destroy),
        };
        come();
        Run(1);
        Assert.That(told, Is.EquivalentTo(new[] { "mat enters toy", "toy enters mat" }));
        told.Clear();
        go();
        Run(1);
        Assert.That(told, Is.EquivalentTo(how == "comes and is destroyed" ? ["mat exits toy"] : new[] { "mat exits toy", "toy exits mat" }));
    }
}

static class Randoms
{
    public static float Between(this Random random, float low, float high) => low + random.NextSingle() * (high - low);
}
