namespace Engine;

/// <summary>
/// A collision shape. A solid one stops others; a trigger only reports them. Questions about its own shape work always, also while it is
/// disabled or its body isn't simulated.
/// </summary>
public abstract class Collider : Component, IMoved
{
    [Stored]
    bool trigger;

    [Stored]
    Vector2 shift;

    [Stored]
    PhysicsMaterial surface;

    /// <summary>A trigger reports overlaps instead of colliding. One of the two must be on a body that isn't static.</summary>
    public bool isTrigger
    {
        get => trigger;
        set
        {
            trigger = value;
            Change();
        }
    }

    public Vector2 offset
    {
        get => shift;
        set
        {
            shift = value;
            Reshape();
        }
    }

    /// <summary>May be null: an ordinary surface.</summary>
    public PhysicsMaterial material
    {
        get => surface;
        set => surface = value;
    }

    /// <summary>The nearest body on or above its thing, or null.</summary>
    public Body body => isWatching && !isReparented ? owner : sceneObject.Above<Body>();

    /// <summary>The upright box around it in the world, without what an edge radius adds.</summary>
    public Rect Bounds
    {
        get
        {
            _ = Shape;
            return bounds;
        }
    }

    /// <summary>The height of its upper edge at this x, without the edge radius; beside it, its top.</summary>
    public float TopAt(float x)
    {
        float top = float.MinValue;
        foreach (ref readonly var part in Shape)
            for (int i = 0; i < part.count; i++)
            {
                Vector2 from = part[i],
                    to = part[(i + 1) % part.count];
                if (from.X != to.X && (from.X - x) * (to.X - x) <= 0)
                    top = MathF.Max(top, from.Y + (to.Y - from.Y) * (x - from.X) / (to.X - from.X));
            }
        return top == float.MinValue ? bounds.Top : top;
    }

    public bool Contains(Vector2 point) => Touches(new Convex(0, point));

    public bool Overlaps(Collider other)
    {
        foreach (ref readonly var part in Shape)
            if (other.Touches(part))
                return true;
        return false;
    }

    public Gap DistanceTo(Collider other)
    {
        var least = new Gap(float.MaxValue, transform.Place, other.transform.Place, Vector2.UnitY);
        foreach (ref readonly var own in Shape)
        foreach (ref readonly var part in other.Shape)
            if (Convex.Distance(own, part, out var onThis, out var onOther, out var normal) is var distance && distance < least.Distance)
                least = new(distance, onThis, onOther, normal);
        return least;
    }

    /// <summary>
    /// Sweeps its shape and returns what it hits, nearest first; overlaps come at distance 0. Never itself nor others of its body. A
    /// distance of 0 asks for overlaps only.
    /// </summary>
    public Span<Hit> Cast(Vector2 direction, float distance, Span<Hit> hits, int layers = Layers.Usual, bool triggers = true) =>
        Space.Now.Search(Shape, direction, distance, hits, layers, triggers, this);

    // ---- its shape ----

    Convex[] outline = [],
        parts = [];
    Rect bounds;
    bool isReshaped = true,
        isStale = true;

    /// <summary>The convex parts of its shape, in its own units and without the offset.</summary>
    private protected abstract void Outline(ref Convex[] parts);

    /// <summary>Added around its edges whatever its scale.</summary>
    private protected virtual float Rounding => 0;

    /// <summary>Its convex parts in the world.</summary>
    internal ReadOnlySpan<Convex> Shape
    {
        get
        {
            if (isStale || !isWatching)
                Measure();
            return parts;
        }
    }

    /// <summary>The upright box around all of it.</summary>
    internal Rect Reach { get; private set; }

    /// <summary>True when it is scaled to nothing or has no points; it then touches nothing.</summary>
    internal bool IsEmpty => parts.Length == 0 || MathF.Max(bounds.Width, bounds.Height) < 0.001f;

    void Measure()
    {
        var toWorld = Matrix3x2.CreateTranslation(shift) * transform.World;
        isStale = false;
        if (isReshaped)
            Outline(ref outline);
        isReshaped = false;

        if (parts.Length != outline.Length)
            parts = new Convex[outline.Length];
        float growth = MathF.Max(new Vector2(toWorld.M11, toWorld.M12).Length(), new Vector2(toWorld.M21, toWorld.M22).Length());
        float rounding = Rounding;
        bounds = Rect.Around(toWorld.Translation, default);
        for (int i = 0; i < parts.Length; i++)
        {
            parts[i] = outline[i].Through(toWorld, outline[i].radius * growth);
            bounds = i == 0 ? parts[i].Bounds : bounds.With(parts[i].Bounds);
            parts[i].radius += rounding;
        }
        Reach = Rect.Around(bounds.Middle, bounds.Size + new Vector2(2 * rounding));
    }

    bool Touches(in Convex shape)
    {
        var around = shape.Bounds;
        foreach (ref readonly var part in Shape) // a floor or a shore may have hundreds
            if (part.Bounds.Overlaps(around) && Convex.Distance(shape, part, out _, out _, out _) <= 0)
                return true;
        return false;
    }

    private protected void Reshape()
    {
        isReshaped = true;
        Change();
    }

    // ---- its place among the others ----

    /// <summary>Null until it first runs.</summary>
    internal Space space;

    /// <summary>Its leaf in the broad-phase tree, or -1.</summary>
    internal int leaf = -1;

    /// <summary>Its current contacts, solid ones and triggers.</summary>
    internal readonly List<Pair> pairs = [];

    /// <summary>The body that its shape belongs to in the solver; its own when it hangs on none.</summary>
    internal Solid solid;
    internal Convex[] solidParts = [];
    internal readonly List<nkast.Aether.Physics2D.Dynamics.Fixture> fixtures = [];
    internal int solidLayer;
    internal bool isUnsettled,
        isRefiltered,
        ignoresSome;

    internal Body owner;
    bool isWatching,
        isReparented,
        isListed;

    // Its transform is watched from its first activation on, so that it need not be measured twice.
    protected internal override void Created()
    {
        space = Space.Now;
        (transform.watchers ??= []).Add(this);
        isWatching = isReparented = isStale = true;
    }

    protected internal override void Enabled() => Renew();

    protected internal override void Disabled() => Renew();

    protected internal override void Destroyed()
    {
        transform.watchers.Remove(this);
        isWatching = false;
        owner?.colliders.Remove(this);
        owner = null;
        space.Forget(this);
    }

    void IMoved.Moved()
    {
        Change();
        if (solid is { owner: null })
            space.solver.Moved(solid);
    }

    void IMoved.Reparented() => Rehang();

    internal void Rehang()
    {
        isReparented = true;
        Change();
    }

    /// <summary>Ends its contacts after it was removed or added, so that listeners hear of it even when both happen in one step.</summary>
    internal void Renew()
    {
        foreach (var pair in pairs)
            space.encounters.Cut(pair);
        Change();
    }

    internal void Change()
    {
        isStale = true;
        if (isListed || space is null)
            return;
        isListed = true;
        space.changed.Add(this);
    }

    /// <summary>Updates its entry in the broad phase; returns whether queries find it now.</summary>
    internal bool Settle()
    {
        isListed = false;
        if (isReparented && isWatching)
        {
            isReparented = false;
            var now = sceneObject.Above<Body>();
            if (!ReferenceEquals(now, owner))
            {
                owner?.colliders.Remove(this);
                owner = now;
                owner?.colliders.Add(this);
            }
        }
        if (isStale)
            Measure();
        return IsRunning && !IsEmpty && (owner is null || owner.IsSimulated);
    }
}

/// <summary>
/// How far two colliders are apart; below 0 they overlap by that much.
/// Normal points from this to the other as if they were apart: OnOther = OnThis + Normal * Distance.
/// </summary>
public readonly record struct Gap(float Distance, Vector2 OnThis, Vector2 OnOther, Vector2 Normal);

public sealed class BoxCollider : Collider, IChecksItself
{
    [Stored]
    Vector2 box = Vector2.One;

    [Stored]
    float rounding;

    public Vector2 size
    {
        get => box;
        set
        {
            box = value;
            Reshape();
        }
    }

    /// <summary>Added all around the box, in world units.</summary>
    public float edgeRadius
    {
        get => rounding;
        set
        {
            rounding = value;
            Reshape();
        }
    }

    private protected override float Rounding => rounding;

    private protected override void Outline(ref Convex[] parts)
    {
        if (parts.Length != 1)
            parts = new Convex[1];
        var (x, y) = (MathF.Abs(box.X) / 2, MathF.Abs(box.Y) / 2);
        parts[0] = new(0, new(-x, -y), new(x, -y), new(x, y), new(-x, y));
    }

    IEnumerable<string> IChecksItself.Mistakes()
    {
        if (box.X <= 0 || box.Y <= 0)
            yield return $"can't be {box.X} wide and {box.Y} high";
    }
}

public sealed class CircleCollider : Collider
{
    [Stored]
    float reach = 0.5f;

    public float radius
    {
        get => reach;
        set
        {
            reach = value;
            Reshape();
        }
    }

    private protected override void Outline(ref Convex[] parts)
    {
        if (parts.Length != 1)
            parts = new Convex[1];
        parts[0] = new(reach, Vector2.Zero);
    }
}

/// <summary>A closed outline, which may be concave but must not cross itself.</summary>
public sealed class PolygonCollider : Collider
{
    [Stored]
    Vector2[] outline = [];

    /// <summary>Set it anew to change it.</summary>
    public Vector2[] points
    {
        get => outline;
        set
        {
            outline = value;
            Reshape();
        }
    }

    private protected override void Outline(ref Convex[] parts) => parts = Partition.Of(outline);
}

/// <summary>An open line from point to point.</summary>
public sealed class EdgeCollider : Collider
{
    [Stored]
    Vector2[] line = [];

    [Stored]
    float thickness;

    /// <summary>Set it anew to change it.</summary>
    public Vector2[] points
    {
        get => line;
        set
        {
            line = value;
            Reshape();
        }
    }

    /// <summary>Added all around the line, in world units.</summary>
    public float edgeRadius
    {
        get => thickness;
        set
        {
            thickness = value;
            Reshape();
        }
    }

    private protected override float Rounding => thickness;

    private protected override void Outline(ref Convex[] parts)
    {
        parts = new Convex[Math.Max(line.Length - 1, 0)];
        for (int i = 0; i < parts.Length; i++)
            parts[i] = new(0, line[i], line[i + 1]);
    }
}
