using nkast.Aether.Physics2D.Collision;

namespace Engine;

/// <summary>All colliders of one game: where they are, and what happens to them in a physics step.</summary>
sealed class Space
{
    public static Space Now => World.Own<Space>();

    public readonly Solver solver;
    public readonly Encounters encounters;

    /// <summary>Colliders that moved or changed since the last search.</summary>
    public readonly List<Collider> changed = [];

    /// <summary>Colliders that moved or changed since the last step.</summary>
    readonly List<Collider> unsettled = [];

    readonly HashSet<(int, int)> ignored = [];

    readonly DynamicTree<Collider> tree = new();
    readonly List<Collider> found = [];
    readonly BroadPhaseQueryCallback collect;
    long steps;

    public Space()
    {
        solver = new(this);
        encounters = new(this);
        collect = leaf =>
        {
            found.Add(tree.GetUserData(leaf));
            return true;
        };
        steps = Due;
    }

    // ---- finding ----

    /// <summary>Updates the broad phase for all changed colliders.</summary>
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

    /// <summary>The colliders that may touch the box. The list is valid until the next query.</summary>
    List<Collider> Near(AABB box)
    {
        found.Clear();
        tree.Query(collect, ref box);
        return found;
    }

    public List<Collider> Near(Rect box) => Near(Box(box));

    public Span<Hit> Search(
        scoped ReadOnlySpan<Convex> shape,
        Vector2 direction,
        float distance,
        Span<Hit> hits,
        int layers,
        bool triggers,
        Collider caster = null
    )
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
        var box = Box(Rect.Around(reach.Middle, reach.Size + new Vector2(2 * Convex.Rounding)));
        if (way.X < 0)
            box.LowerBound.X += way.X;
        else
            box.UpperBound.X += way.X;
        if (way.Y < 0)
            box.LowerBound.Y += way.Y;
        else
            box.UpperBound.Y += way.Y;

        int count = 0;
        var own = caster?.body;
        foreach (var collider in Near(box))
        {
            if (
                (layers >> collider.sceneObject.Layer & 1) == 0
                || collider.isTrigger && !triggers
                || collider.IsLeaving
                || ReferenceEquals(collider, caster)
                || own is not null && ReferenceEquals(collider.owner, own)
                || Box(collider.Reach) is var its && !AABB.TestOverlap(ref its, ref box) // the broad phase leaves room for small moves
            )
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
        return hits[..count];
    }

    // ---- who may touch whom ----

    public static bool MayTouch(Collider a, Collider b) =>
        Layers.Meet(a.sceneObject.Layer, b.sceneObject.Layer) && !(a.ignoresSome && b.ignoresSome && a.space.Ignores(a, b));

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

    /// <summary>Removes a destroyed collider.</summary>
    public void Forget(Collider collider)
    {
        if (collider.ignoresSome)
            ignored.RemoveWhere(pair => pair.Item1 == collider.identity || pair.Item2 == collider.identity);
    }

    // ---- stepping ----

    static long Due => World.Current.ticks * 5 / 6; // 50 steps in 60 ticks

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

    /// <summary>Freezes the bodies of rooms that are being restored.</summary>
    void Hold()
    {
        var open = Scenes.Open;
        for (int i = 0; i < open.Count; i++)
        {
            if (open[i].isHeld == open[i].standsStill)
                continue;
            open[i].standsStill = open[i].isHeld;
            foreach (var body in open[i].All<Body>(inactive: true))
                body.Refresh();
            foreach (var collider in open[i].All<Collider>(inactive: true))
                collider.Change();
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
            encounters.FindOverlaps(unsettled[i]);
        }
        unsettled.Clear();
        found.Clear();
        encounters.Tell();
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

    /// <summary>Draws the debug view: solid colliders green (grey while they sleep), triggers yellow.</summary>
    void Draw()
    {
        if (Camera.Main == null)
            return;
        Refresh();
        foreach (var collider in Near(Camera.Main.Seen))
        foreach (ref readonly var part in collider.Shape)
        {
            var color =
                collider.isTrigger ? Color.Of("#FFB000")
                : collider.owner is { isAwake: true } ? Color.Of("#00A040")
                : Color.Of("#607080");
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
    }
}
