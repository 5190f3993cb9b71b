namespace Engine;

/// <summary>What moves a body. Saves hold the numbers.</summary>
public enum BodyType
{
    /// <summary>Falls, bounces and comes to rest.</summary>
    Dynamic = 0,

    /// <summary>Moved by the game, or by its own velocity; nothing stops it.</summary>
    Kinematic = 1,

    Static = 2,
}

public enum ForceMode
{
    /// <summary>Acts for one physics step.</summary>
    Continuous = 0,

    /// <summary>Changes the velocity at once.</summary>
    Impulse = 1,
}

/// <summary>A rigid body, made of all colliders on and below its object (down to the next body).</summary>
public sealed class Body : Component, IMoved
{
    [Stored]
    BodyType moves;

    [Stored]
    bool isSimulated = true,
        heldX,
        heldY,
        heldRotation,
        isContinuous;

    [Stored]
    float weight = 1,
        slowing,
        spinSlowing = 0.05f,
        pull = 1;

    Vector2 speed;
    float turning;

    /// <summary>Its counterpart in the solver, while it is simulated.</summary>
    internal Solid solid;
    internal readonly List<Collider> colliders = [];
    Space space;

    public BodyType type
    {
        get => moves;
        set
        {
            if (moves == value)
                return;
            moves = value;
            if (value == BodyType.Static)
                Stop();
            solid?.SetType(value);
            foreach (var collider in colliders)
                collider.Change(); // triggers notice only what can move
        }
    }

    /// <summary>When false it neither moves nor collides, and no query finds its colliders; they can still cast.</summary>
    public bool simulated
    {
        get => isSimulated;
        set
        {
            if (isSimulated == value)
                return;
            isSimulated = value;
            Renew();
        }
    }

    /// <summary>World units a second.</summary>
    public Vector2 velocity
    {
        get => solid?.Velocity ?? speed;
        set
        {
            speed = value;
            if (Solid is { } mine)
                mine.Velocity = value;
        }
    }

    /// <summary>Degrees a second, anticlockwise.</summary>
    public float spin
    {
        get => solid?.Spin ?? turning;
        set
        {
            turning = value;
            if (Solid is { } mine)
                mine.Spin = value;
        }
    }

    public float mass
    {
        get => weight;
        set => Set(ref weight, value);
    }

    /// <summary>Linear damping: roughly the part of its velocity that it loses in a second.</summary>
    public float drag
    {
        get => slowing;
        set => Set(ref slowing, value);
    }

    public float angularDrag
    {
        get => spinSlowing;
        set => Set(ref spinSlowing, value);
    }

    /// <summary>1 is earth's gravity, 0 floats.</summary>
    public float gravityScale
    {
        get => pull;
        set => Set(ref pull, value);
    }

    public bool freezeX
    {
        get => heldX;
        set => Set(ref heldX, value);
    }
    public bool freezeY
    {
        get => heldY;
        set => Set(ref heldY, value);
    }
    public bool freezeRotation
    {
        get => heldRotation;
        set => Set(ref heldRotation, value);
    }

    /// <summary>Continuous collision against other moving bodies too. Against static ones it is always on.</summary>
    public bool continuous
    {
        get => isContinuous;
        set => Set(ref isContinuous, value);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        solid?.Adopt();
    }

    /// <summary>Sleeping bodies rest exactly, and cost nothing until something touches or moves them.</summary>
    public bool isAwake => solid?.IsAwake ?? true;

    public void Wake()
    {
        if (Solid is { } mine)
            mine.IsAwake = true;
    }

    public void Sleep()
    {
        Stop();
        if (Solid is { } mine)
            mine.IsAwake = false;
    }

    /// <summary>Sets velocity and spin to zero.</summary>
    public void Stop()
    {
        velocity = default;
        spin = 0;
    }

    /// <summary>Applies a force at its centre of mass. Only simulated dynamic bodies are affected.</summary>
    public void AddForce(Vector2 force, ForceMode mode = ForceMode.Continuous) => Solid?.Push(force, mode);

    /// <summary>Applies a torque; <see cref="spin"/> changes at once.</summary>
    public void AddTorque(float torque, ForceMode mode = ForceMode.Continuous) => Solid?.Turn(torque, mode);

    // ---- its part in the simulation ----

    internal bool IsSimulated => isSimulated && IsRunning;

    /// <summary>False while its room is still being restored.</summary>
    bool MayMove => IsSimulated && scene is { isHeld: false };

    /// <summary>Its counterpart in the solver, created as soon as it may move.</summary>
    Solid Solid
    {
        get
        {
            if (solid is null && space is not null && MayMove)
            {
                solid = space.solver.Add(this);
                solid.Velocity = speed;
                solid.Spin = turning;
                foreach (var collider in colliders)
                    collider.Change();
            }
            return solid;
        }
    }

    protected internal override void Created()
    {
        space = Space.Now;
        (transform.watchers ??= []).Add(this);
        foreach (var collider in sceneObject.AllBelow<Collider>(inactive: true))
            collider.Rehang();
    }

    protected internal override void Enabled() => Renew();

    protected internal override void Disabled() => Renew();

    protected internal override void Destroyed()
    {
        transform.watchers.Remove(this);
        foreach (var collider in colliders)
            collider.Rehang();
        space = null;
    }

    void IMoved.Moved()
    {
        if (solid is not null)
            space.solver.Moved(solid);
    }

    void IMoved.Reparented() => Refresh();

    void Renew()
    {
        if (space is null)
            return;
        foreach (var collider in colliders)
            collider.Renew();
        Refresh();
    }

    /// <summary>Adds it to the solver or removes it, to match the state of its object and scene.</summary>
    internal void Refresh()
    {
        if (MayMove)
        {
            _ = Solid;
            return;
        }
        if (solid is null)
            return;
        (speed, turning) = (solid.Velocity, solid.Spin);
        space.solver.Remove(solid);
        solid = null;
    }
}
