using nkast.Aether.Physics2D.Collision;

namespace Engine;

/// <summary>Two colliders that touch, or were said to.</summary>
sealed class Pair
{
    public Collider a, b;
    public bool isTrigger;

    /// <summary>How many of their parts touch.</summary>
    public int touching;

    /// <summary>Their things know of it.</summary>
    public bool isTold;

    /// <summary>One of them was away for a moment: that is an end and a new beginning.</summary>
    public bool isCut;
    public bool isChanged;

    /// <summary>The step in which it began.</summary>
    public long began;
    public int seen;

    public Collider Other(Collider own) => ReferenceEquals(own, a) ? b : a;
}

/// <summary>All colliders of one game: where they are, who touches whom, and who must hear of it.</summary>
sealed class Space
{
    public static Space Now => World.Own<Space>();

    public readonly Solver solver;

    /// <summary>Colliders that moved or changed since the last search.</summary>
    public readonly List<Collider> changed = [];

    /// <summary>For the search below a new body.</summary>
    public readonly List<Collider> below = [];

    // Since the last step: colliders that changed, and pairs that may have begun or ended.
    readonly List<Collider> unsettled = [];
    readonly List<Pair> news = [];

    readonly List<Telling> told = [];
    readonly List<(Component Who, Contact What, bool IsTrigger)> stays = [];
    readonly List<Component> stayers = [];
    readonly Stack<Pair> spare = [];
    readonly HashSet<(int, int)> ignored = [];

    readonly DynamicTree<Collider> tree = new();
    readonly List<Collider> found = [];
    readonly BroadPhaseQueryCallback collect;
    long steps;
    int looks;

    enum Phase { Renewed, Began, Ended }

    readonly record struct Telling(Phase Phase, Collider A, Collider B, bool IsTrigger) : IComparable<Telling>
    {
        public int CompareTo(Telling other) => (Order, A.identity, B.identity).CompareTo((other.Order, other.A.identity, other.B.identity));
        int Order => (int)Phase;
    }

    public Space()
    {
        solver = new(this);
        collect = leaf => { found.Add(tree.GetUserData(leaf)); return true; };
        steps = Due;
    }

    // ---- finding ----

    /// <summary>Brings everything that changed to where it is now.</summary>
    void Refresh()
    {
        for (int i = 0; i < changed.Count; i++)
        {
            var collider = changed[i];
            if (collider.Settle())
            {
                var box = Box(collider.Reach);
                if (collider.leaf < 0)
                {
                    collider.leaf = tree.AddProxy(ref box);
                    tree.SetUserData(collider.leaf, collider);
                }
                else
                {
                    tree.MoveProxy(collider.leaf, ref box, default);
                }
            }
            else if (collider.leaf >= 0)
            {
                tree.SetUserData(collider.leaf, null);
                tree.RemoveProxy(collider.leaf);
                collider.leaf = -1;
            }
            if (!collider.isUnsettled)
            {
                collider.isUnsettled = true;
                unsettled.Add(collider);
            }
        }
        changed.Clear();
    }

    static AABB Box(Rect rect) => new(new(rect.Left, rect.Bottom), new(rect.Right, rect.Top));

    /// <summary>Leaves in <see cref="found"/> what may touch the box. The tree can't be asked again while it answers.</summary>
    void Collect(AABB box)
    {
        found.Clear();
        tree.Query(collect, ref box);
    }

    public Span<Hit> Search(scoped ReadOnlySpan<Convex> shape, Vector2 direction, float distance, Span<Hit> hits, int layers, bool triggers, Collider caster = null)
    {
        Refresh();
        if (shape.IsEmpty)
            return [];
        if (hits.Length > Physics.MaxHits)
            hits = hits[..Physics.MaxHits];
        direction = direction == default ? default : Vector2.Normalize(direction);
        distance = Math.Clamp(distance, 0, 1e6f);

        var reach = shape[0].Bounds;
        foreach (ref readonly var part in shape)
            reach = reach.With(part.Bounds);
        // Not by way of a Rect: its width would swallow the near edge of a long way.
        var way = (direction * distance).ToSolver();
        var box = Box(reach);
        if (way.X < 0) box.LowerBound.X += way.X; else box.UpperBound.X += way.X;
        if (way.Y < 0) box.LowerBound.Y += way.Y; else box.UpperBound.Y += way.Y;
        Collect(box);

        int count = 0;
        var own = caster?.body;
        foreach (var collider in found)
        {
            if ((layers >> collider.sceneObject.Layer & 1) == 0 || collider.isTrigger && !triggers || collider.IsLeaving
                || ReferenceEquals(collider, caster) || own is not null && ReferenceEquals(collider.owner, own))
                continue;
            var best = new Hit(null, float.MaxValue, default, default);
            foreach (ref readonly var part in shape)
                foreach (ref readonly var other in collider.Shape)
                    if (Convex.Cast(part, direction, distance, other, out float far, out var point, out var normal) && far < best.Distance)
                        best = new(collider, far, point, normal);
            if (best.Collider is null)
                continue;

            int at = count;
            while (at > 0 && (best.Distance, collider.identity).CompareTo((hits[at - 1].Distance, hits[at - 1].Collider.identity)) < 0)
                at--;
            if (at == hits.Length)
                continue;
            count = Math.Min(count + 1, hits.Length);
            hits[at..(count - 1)].CopyTo(hits[(at + 1)..]);
            hits[at] = best;
        }
        found.Clear();
        return hits[..count];
    }

    // ---- who may touch whom ----

    public static bool MayTouch(Collider a, Collider b)
        => Layers.Meet(a.sceneObject.Layer, b.sceneObject.Layer) && !(a.ignoresSome && b.ignoresSome && a.space.Ignores(a, b));

    static (int, int) Key(Collider a, Collider b) => (Math.Min(a.identity, b.identity), Math.Max(a.identity, b.identity));

    public bool Ignores(Collider a, Collider b) => ignored.Contains(Key(a, b));

    public void Ignore(Collider a, Collider b, bool ignore)
    {
        if (!(ignore ? ignored.Add(Key(a, b)) : ignored.Remove(Key(a, b))))
            return;
        a.ignoresSome = b.ignoresSome = true;
        a.isRefiltered = b.isRefiltered = true;
        a.Change();
        b.Change();
    }

    /// <summary>It is gone for good.</summary>
    public void Forget(Collider collider)
    {
        if (collider.ignoresSome)
            ignored.RemoveWhere(pair => pair.Item1 == collider.identity || pair.Item2 == collider.identity);
    }

    // ---- stepping ----

    static long Due => World.Current.ticks * 5 / 6;     // 50 steps in 60 ticks

    public void Tick()
    {
        Hold();
        solver.Watch();
        while (steps < Due)
        {
            steps++;
            Steps.Physics();
            Step();
        }
    }

    /// <summary>Rooms that are being restored stand still.</summary>
    void Hold()
    {
        var open = Scenes.Open;
        for (int i = 0; i < open.Count; i++)
        {
            if (open[i].isHeld == open[i].standsStill)
                continue;
            open[i].standsStill = open[i].isHeld;
            var bodies = new List<Body>();
            open[i].Find(bodies);
            foreach (var body in bodies)
                body.Refresh();
            open[i].Find(below);
            foreach (var collider in below)
                collider.Change();
            below.Clear();
        }
    }

    /// <summary>Brings the solver's shapes to where the things are now.</summary>
    public void Fit()
    {
        Refresh();
        for (int i = 0; i < unsettled.Count; i++)
            solver.Fit(unsettled[i]);
    }

    void Step()
    {
        Fit();
        solver.Step(late: World.Current.ticks * 5 % 6 / 5f);
        Refresh();
        for (int i = 0; i < unsettled.Count; i++)
        {
            unsettled[i].isUnsettled = false;
            Look(unsettled[i]);
        }
        unsettled.Clear();
        Tell();
    }

    /// <summary>Looks which triggers a collider touches now, or which colliders a trigger.</summary>
    void Look(Collider collider)
    {
        looks++;
        if (collider.leaf >= 0 && collider.scene is { isHeld: false })
        {
            Collect(Box(collider.Reach));
            foreach (var other in found)
                if ((collider.isTrigger || other.isTrigger) && !ReferenceEquals(collider, other) && Notices(collider, other) && collider.Overlaps(other))
                {
                    var pair = Find(collider, other, true) ?? Add(collider, other, true);
                    pair.seen = looks;
                    if (pair.touching == 0)
                        Touch(pair, 1);
                }
        }
        foreach (var pair in collider.pairs)
            if (pair.isTrigger && pair.seen != looks && pair.touching > 0)
                Touch(pair, -1);
    }

    static bool Notices(Collider a, Collider b)
    {
        Body first = a.owner, second = b.owner;
        return (first is not null || second is not null) && !ReferenceEquals(first, second)
            && (first is { type: not BodyType.Static } || second is { type: not BodyType.Static })
            && b.scene is { isHeld: false } && MayTouch(a, b);
    }

    // ---- pairs ----

    static Pair Find(Collider a, Collider b, bool isTrigger)
    {
        if (a.pairs.Count > b.pairs.Count)
            (a, b) = (b, a);
        foreach (var pair in a.pairs)
            if (pair.isTrigger == isTrigger && ReferenceEquals(pair.Other(a), b))
                return pair;
        return null;
    }

    Pair Add(Collider a, Collider b, bool isTrigger)
    {
        var pair = spare.TryPop(out var old) ? old : new();
        (pair.a, pair.b, pair.isTrigger) = (a, b, isTrigger);
        a.pairs.Add(pair);
        b.pairs.Add(pair);
        return pair;
    }

    /// <summary>Parts of two colliders began to touch, or ceased to.</summary>
    public void Touch(Collider a, Collider b, bool isTrigger, int change) => Touch(Find(a, b, isTrigger) ?? Add(a, b, isTrigger), change);

    void Touch(Pair pair, int change)
    {
        pair.touching += change;
        Mark(pair);
    }

    public void Cut(Pair pair)
    {
        pair.isCut = pair.isTold;
        Mark(pair);
    }

    void Mark(Pair pair)
    {
        if (pair.isChanged)
            return;
        pair.isChanged = true;
        news.Add(pair);
    }

    // ---- telling ----

    void Tell()
    {
        foreach (var pair in news)
        {
            bool touches = pair.touching > 0;
            pair.isChanged = false;
            if (pair.isTold && touches && pair.isCut)
                Say(Phase.Renewed, pair);
            if (!pair.isTold || touches && pair.isCut)      // also what touched only for a moment
            {
                Say(Phase.Began, pair);
                pair.began = steps;
            }
            if (!touches)
                Say(Phase.Ended, pair);
            pair.isTold = touches;
            pair.isCut = false;
            if (!touches)
            {
                pair.a.pairs.Remove(pair);
                pair.b.pairs.Remove(pair);
                pair.a = pair.b = null;
                spare.Push(pair);
            }
        }
        news.Clear();
        told.Sort();

        // From here on anything may be changed by those who are told.
        int at = 0;
        for (; at < told.Count && told[at].Phase != Phase.Ended; at++)
            Deliver(told[at]);
        Stay();
        for (; at < told.Count; at++)
            Deliver(told[at]);
        told.Clear();
    }

    void Say(Phase phase, Pair pair)
    {
        var (a, b) = pair.a.identity < pair.b.identity ? (pair.a, pair.b) : (pair.b, pair.a);
        told.Add(new(phase, a, b, pair.isTrigger));
    }

    static void Deliver(Telling it)
    {
        Deliver(it, it.A, it.B);
        Deliver(it, it.B, it.A);
    }

    static void Deliver(Telling it, Collider own, Collider other)
    {
        var thing = own.sceneObject;
        var above = own.owner?.sceneObject;
        Deliver(it, thing, new(own, other));
        if (above is not null && !ReferenceEquals(above, thing))
            Deliver(it, above, new(own, other));
    }

    static void Deliver(Telling it, SceneObject thing, Contact contact)
    {
        for (int i = 0; i < thing.components.Count; i++)
        {
            var component = thing.components[i];
            if (!component.created || component.IsLeaving)
                continue;
            try
            {
                if (it.IsTrigger && it.Phase == Phase.Began)
                    component.TriggerEntered(contact.Other);
                else if (it.IsTrigger)
                    component.TriggerLeft(contact.Other);
                else if (it.Phase == Phase.Began)
                    component.ContactBegan(contact);
                else
                    component.ContactEnded(contact);
            }
            catch (Exception error)
            {
                Log.Error(error, component);
            }
        }
    }

    /// <summary>A component that wants to hear in every step of what goes on touching.</summary>
    public void AddStayer(Component component) => stayers.Add(component);

    void Stay()
    {
        if (stayers.Count == 0)
            return;
        stayers.RemoveAll(static c => c.IsGone);
        foreach (var who in stayers)
        {
            if (who.sceneObject.Get<Body>() is { } body)
                foreach (var collider in body.colliders)
                    Collect(who, collider);
            else
                foreach (var part in who.sceneObject.components)
                    if (part is Collider collider)
                        Collect(who, collider);
        }
        foreach (var (who, what, isTrigger) in stays)
        {
            if (who.IsLeaving)
                continue;
            try
            {
                if (isTrigger)
                    who.TriggerStays(what.Other);
                else
                    who.ContactStays(what);
            }
            catch (Exception error)
            {
                Log.Error(error, who);
            }
        }
        stays.Clear();

        void Collect(Component who, Collider own)
        {
            foreach (var pair in own.pairs)
                if (pair.isTold && pair.began < steps)
                    stays.Add((who, new(own, pair.Other(own)), pair.isTrigger));
        }
    }

    // ---- the picture ----

    public void ShowBetweenSteps()
    {
        if (DebugDraw.isOn)
            Draw();
        float part = World.Current.ticks * 5 % 6 / 6f;
        foreach (var solid in solver.moving)
            solid.ShowBetween(part);
    }

    public void ShowSteps()
    {
        foreach (var solid in solver.moving)
            solid.ShowStep();
    }

    /// <summary>Solid colliders green (grey while they sleep), triggers yellow.</summary>
    void Draw()
    {
        if (Camera.Main == null)
            return;
        Refresh();
        Collect(Box(Camera.Main.Seen));
        foreach (var collider in found)
            foreach (ref readonly var part in collider.Shape)
            {
                var color = collider.isTrigger ? Color.Of("#FFB000") : collider.owner is { isAwake: true } ? Color.Of("#00A040") : Color.Of("#607080");
                if (part.radius > 0)
                    for (int i = 0; i < part.count; i++)
                        DebugDraw.Circle(part[i], part.radius, color);
                for (int i = 0; i < part.count && part.count > 1; i++)
                {
                    var (from, to) = (part[i], part[(i + 1) % part.count]);
                    var along = Vector2.Normalize(to - from) * part.radius;
                    Vector2 outwards = new(along.Y, -along.X);
                    DebugDraw.Line(from + outwards, to + outwards, color);
                }
            }
        found.Clear();
    }
}
