namespace Engine;

/// <summary>
/// A shape that touches others and can be found. A solid one stops them; a trigger only notices them.
/// What it can be asked about its own shape works always, also while it is switched off or its body isn't simulated.
/// </summary>
public abstract class Collider : Component
{
    [Stored] bool trigger;
    [Stored] Vector2 shift;
    [Stored] PhysicsMaterial surface;

    public bool isTrigger { get => trigger; set => trigger = value; }
    public Vector2 offset { get => shift; set => shift = value; }

    /// <summary>May be null: an ordinary surface.</summary>
    public PhysicsMaterial material { get => surface; set => surface = value; }

    /// <summary>The nearest body on or above its thing, or null.</summary>
    public Body body => sceneObject.Above<Body>();

    /// <summary>The upright box around it in the world, without what a radius adds to its edges.</summary>
    public Rect Bounds => default;

    public bool Contains(Vector2 point) => false;

    public bool Overlaps(Collider other) => DistanceTo(other).Distance <= 0;

    public Gap DistanceTo(Collider other) => default;

    /// <summary>
    /// What its shape would touch on its way, nearest first; what it touches already comes at distance 0.
    /// Never itself nor others of its body. A distance of 0 asks for the latter only.
    /// </summary>
    public Span<Hit> Cast(Vector2 direction, float distance, Span<Hit> hits, int layers = Layers.Usual, bool triggers = true) => [];
}

/// <summary>
/// How far two colliders are apart; below 0 they overlap by that much.
/// Normal points from this to the other as if they were apart: OnOther = OnThis + Normal * Distance.
/// </summary>
public readonly record struct Gap(float Distance, Vector2 OnThis, Vector2 OnOther, Vector2 Normal);

public sealed class BoxCollider : Collider
{
    [Stored] Vector2 box = Vector2.One;
    [Stored] float rounding;

    public Vector2 size { get => box; set => box = value; }

    /// <summary>Added all around the box, in world units.</summary>
    public float edgeRadius { get => rounding; set => rounding = value; }
}

public sealed class CircleCollider : Collider
{
    [Stored] float reach = 0.5f;

    public float radius { get => reach; set => reach = value; }
}

/// <summary>A closed outline, which may be concave but must not cross itself.</summary>
public sealed class PolygonCollider : Collider
{
    [Stored] Vector2[] outline = [];

    /// <summary>Set it anew to change it.</summary>
    public Vector2[] points { get => outline; set => outline = value; }
}

/// <summary>An open line from point to point.</summary>
public sealed class EdgeCollider : Collider
{
    [Stored] Vector2[] line = [];
    [Stored] float thickness;

    /// <summary>Set it anew to change it.</summary>
    public Vector2[] points { get => line; set => line = value; }

    /// <summary>Added all around the line, in world units.</summary>
    public float edgeRadius { get => thickness; set => thickness = value; }
}
