namespace Engine;

/// <summary>A listener to changes of a transform.</summary>
interface IMoved
{
    /// <summary>Its place, or that of anything above it, changed since it was last read.</summary>
    void Moved();

    /// <summary>It, or one of its ancestors, has a new parent.</summary>
    void Reparented();
}

/// <summary>
/// Where a thing stands, how it is turned (degrees, anticlockwise) and scaled, under its parent.
/// z is depth only: it breaks ties in drawing and touching, the smaller one in front.
/// </summary>
public sealed class Transform : Component
{
    [Stored]
    Vector3 position;

    [Stored]
    float turn,
        yaw;

    [Stored]
    Vector3 size = Vector3.One;

    internal readonly List<Transform> children = [];
    internal List<IMoved> watchers;

    Matrix3x2 matrix;
    float depth;
    bool isStale = true;

    public Transform parent { get; private set; }
    public IReadOnlyList<Transform> Children => children;
    public int childCount => children.Count;

    public Transform Child(int index) => children[index];

    public Vector3 localPosition
    {
        get => position;
        set
        {
            position = value;
            Touch();
        }
    }
    public float localRotation
    {
        get => turn;
        set
        {
            turn = value;
            Touch();
        }
    }

    /// <summary>Degrees about the upright axis, as a door turns. Seen from the front it gets narrower.</summary>
    public float localYaw
    {
        get => yaw;
        set
        {
            yaw = value;
            Touch();
        }
    }
    public Vector3 localScale
    {
        get => size;
        set
        {
            size = value;
            Touch();
        }
    }

    /// <summary>From this thing's own units to the world's.</summary>
    public Matrix3x2 World
    {
        get
        {
            Refresh();
            return matrix;
        }
    }

    public Vector3 Position
    {
        get
        {
            Refresh();
            return new(matrix.M31, matrix.M32, depth);
        }
        set
        {
            if (parent is null)
                localPosition = value;
            else
                localPosition = new(Inverse(parent.World, new(value.X, value.Y)), value.Z - parent.Position.Z);
        }
    }

    /// <summary>The place without its depth; setting it keeps the depth.</summary>
    public Vector2 Place
    {
        get
        {
            Refresh();
            return new(matrix.M31, matrix.M32);
        }
        set => Position = new(value, Position.Z);
    }

    public float Rotation
    {
        get => parent is null ? turn : parent.Rotation + (parent.IsMirrored ? -turn : turn);
        set => localRotation = parent is null ? value : (value - parent.Rotation) * (parent.IsMirrored ? -1 : 1);
    }

    /// <summary>Its world scale, ignoring the skew of rotated parents.</summary>
    public Vector3 Scale => parent is null ? size : parent.Scale * size;

    bool IsMirrored
    {
        get
        {
            var scale = Scale;
            return scale.X * scale.Y < 0;
        }
    }

    public Vector2 ToWorld(Vector2 local) => Vector2.Transform(local, World);

    public Vector2 ToLocal(Vector2 world) => Inverse(World, world);

    public int siblingIndex
    {
        get => parent?.children.IndexOf(this) ?? scene?.roots.IndexOf(sceneObject) ?? 0;
        set
        {
            if (parent is null)
            {
                if (scene is { } home && home.roots.Remove(sceneObject))
                    home.roots.Insert(Math.Clamp(value, 0, home.roots.Count), sceneObject);
                return;
            }
            parent.children.Remove(this);
            parent.children.Insert(Math.Clamp(value, 0, parent.children.Count), this);
            parent.TellChildrenChanged();
        }
    }

    /// <summary>Moves it below another thing, or to the top of its scene; it stays where it is in the world unless told otherwise.</summary>
    public void SetParent(Transform to, bool keepPlace = true)
    {
        if (ReferenceEquals(parent, to))
            return;
        if (to.IsBelow(this))
            throw new InvalidOperationException($"{sceneObject.name} can't be put below itself");

        var (place, rotation, scale) = keepPlace ? (Position, Rotation, Scale) : default;
        var old = parent;
        if (old is not null)
            old.children.Remove(this);
        else
            scene?.roots.Remove(sceneObject);

        parent = to;
        if (to is not null)
            to.children.Add(this);
        else
            scene?.roots.Add(sceneObject);

        if (keepPlace)
        {
            Touch();
            Position = place;
            Rotation = rotation;
            size = to is null ? scale : Divide(scale, to.Scale);
        }
        Touch();

        if (to is not null && !ReferenceEquals(to.scene, scene))
            sceneObject.Enter(to.scene);
        TellReparented();
        old?.TellChildrenChanged();
        to?.TellChildrenChanged();
        Steps.Refresh(sceneObject);
    }

    /// <summary>Detaches it from its parent, since its object is gone.</summary>
    internal void Leave()
    {
        var above = parent;
        parent = null;
        if (above is null)
            scene?.roots.Remove(sceneObject);
        else if (above.children.Remove(this))
            above.TellChildrenChanged();
    }

    void TellReparented()
    {
        if (watchers is not null)
            foreach (var watcher in watchers)
                watcher.Reparented();
        foreach (var child in children)
            child.TellReparented();
    }

    void TellChildrenChanged()
    {
        if (!sceneObject.IsActive || scene.isHeld)
            return;
        for (int i = 0; i < sceneObject.components.Count; i++)
            if (sceneObject.components[i] is { created: true, kind.seesChildren: true } component)
                Steps.Try(component, static c => c.ChildrenChanged());
    }

    /// <summary>Marks its world matrix, and those of all below it, as out of date.</summary>
    internal void Touch()
    {
        if (isStale)
            return;
        isStale = true;
        if (watchers is not null)
            foreach (var watcher in watchers)
                watcher.Moved();
        foreach (var child in children)
            child.Touch();
    }

    void Refresh()
    {
        if (!isStale)
            return;
        var (sin, cos) = turn == 0 ? (0, 1) : MathF.SinCos(turn * MathF.PI / 180);
        matrix = new(cos * size.X, sin * size.X, -sin * size.Y, cos * size.Y, position.X, position.Y);
        if (yaw != 0)
        {
            float narrower = MathF.Cos(yaw * MathF.PI / 180);
            (matrix.M11, matrix.M21) = (matrix.M11 * narrower, matrix.M21 * narrower);
        }
        depth = position.Z;
        if (parent is not null)
        {
            matrix *= parent.World;
            depth += parent.depth;
        }
        isStale = false;
    }

    // A thing scaled to nothing has no inside: every point of the world is then its own middle.
    static Vector2 Inverse(Matrix3x2 world, Vector2 point) =>
        Matrix3x2.Invert(world, out var back) ? Vector2.Transform(point, back) : Vector2.Zero;

    static Vector3 Divide(Vector3 a, Vector3 b) => new(Part(a.X, b.X), Part(a.Y, b.Y), Part(a.Z, b.Z));

    static float Part(float a, float b) => b == 0 ? a : a / b;
}
