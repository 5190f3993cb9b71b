namespace Engine;

/// <summary>Emits, moves and draws many small pictures: confetti, sparks, smoke, rain. Every setting may be changed while it plays.</summary>
public sealed partial class ParticleSystem : Renderer
{
    // ---- when they come ----

    /// <summary>So many at once when it begins, so many a second, and so many for each unit that it is moved.</summary>
    public Between burst,
        rate,
        rateOverDistance;

    /// <summary>Without it, it plays but emits nothing.</summary>
    public bool emissionEnabled = true;

    /// <summary>Seconds for which it emits; it begins again at once if it loops.</summary>
    public float duration = 1;
    public bool loop;

    /// <summary>It begins as if it had played for a lifetime already.</summary>
    public bool prewarm;

    /// <summary>It plays whenever it is enabled.</summary>
    public bool playsAtOnce;

    /// <summary>No more live at once: the oldest make room.</summary>
    public int most = 500;

    /// <summary>Systems below it that don't play with it, but emit their burst wherever one of its particles dies.</summary>
    public ParticleSystem[] subEmitters;

    public ParticleStopAction stopAction;

    /// <summary>Raised as the stop action <see cref="ParticleStopAction.Callback"/>.</summary>
    public event Action Stopped;

    // ---- how they begin ----

    /// <summary>Seconds.</summary>
    public Between lifetime = 1;

    /// <summary>Units a second.</summary>
    public Between speed = 1;

    /// <summary>Times the size of their sprite.</summary>
    public Between size = 1;

    /// <summary>Degrees, and degrees a second.</summary>
    public Between turn,
        spin;

    public BetweenColors startColor = Color.White;

    /// <summary>One of them multiplies each particle's start colour.</summary>
    public Color[] tints;

    // ---- how they move ----

    /// <summary>Units a second, each second, down in the world; what is lighter than air has less than 0.</summary>
    public Between gravity;

    /// <summary>A further acceleration in the world, such as a wind.</summary>
    public Vector2 force;
    public bool forceEnabled = true;

    /// <summary>How much the air slows them; 0 = not at all, 3 = they soon only sink.</summary>
    public float drag;

    public ParticleSpace space = ParticleSpace.World;
    public Transform customSpace;
    public ParticleScaling scaling;
    public float simulationSpeed = 1;

    Particle[] particles = [];
    int count;

    /// <summary>Seconds since it began to emit.</summary>
    float played;

    /// <summary>The part of the next particle that the rates owe.</summary>
    float owed;
    Vector2 lastPlace;
    long beganInTick = -1;
    bool awaitsStopAction;

    public bool isEmitting { get; private set; }
    public bool isPaused { get; private set; }

    /// <summary>It emits or has living particles, and isn't paused.</summary>
    public bool isPlaying => !isPaused && (isEmitting || count > 0);

    public int particleCount => count;

    /// <summary>The living particles, oldest first, to read and to change.</summary>
    public Span<Particle> Particles => particles.AsSpan(0, count);

    /// <summary>From the particles' positions to the world.</summary>
    public Matrix3x2 SpaceToWorld =>
        space switch
        {
            ParticleSpace.Local => EmitterToWorld,
            ParticleSpace.Custom when customSpace != null => customSpace.World,
            _ => Matrix3x2.Identity,
        };

    Matrix3x2 EmitterToWorld
    {
        get
        {
            var world = transform.World;
            if (scaling is ParticleScaling.Hierarchy)
                return world;
            var scale = scaling is ParticleScaling.Local ? Vector3.Abs(transform.localScale) : Vector3.One;
            return Matrix3x2.Create(WithLength(world.X, scale.X), WithLength(world.Y, scale.Y), world.Z);

            static Vector2 WithLength(Vector2 axis, float length) => axis == Vector2.Zero ? axis : Vector2.Normalize(axis) * length;
        }
    }

    Matrix3x2 WorldToSpace => Matrix3x2.Invert(SpaceToWorld, out var inverse) ? inverse : Matrix3x2.Identity;

    protected internal override void Enabled()
    {
        base.Enabled();
        if (playsAtOnce)
            Begin();
    }

    protected internal override void Disabled()
    {
        (isEmitting, isPaused, awaitsStopAction, count) = (false, false, false, 0);
        base.Disabled();
    }

    /// <summary>Begins anew, once in a tick at most; living particles go on. A paused system only resumes.</summary>
    public void Play(bool withChildren = true)
    {
        Begin();
        if (!withChildren)
            return;
        foreach (var child in sceneObject.AllBelow<ParticleSystem>())
            child.Begin();
    }

    /// <summary>Stops emitting; living particles end as they would have.</summary>
    public void Stop(bool withChildren = true) => Each(withChildren, static one => (one.isEmitting, one.isPaused) = (false, false));

    /// <summary>Removes the living particles.</summary>
    public void Clear(bool withChildren = true) => Each(withChildren, static one => one.count = 0);

    public void Pause(bool withChildren = true) => Each(withChildren, static one => one.isPaused |= one.isPlaying);

    /// <summary>Whether it emits or has living particles.</summary>
    public bool IsAlive(bool withChildren = true)
    {
        if (isEmitting || count > 0)
            return true;
        if (withChildren)
            foreach (var child in sceneObject.AllBelow<ParticleSystem>())
                if (child.IsAlive(withChildren: false))
                    return true;
        return false;
    }

    /// <summary>Replaces the living particles.</summary>
    public void SetParticles(ReadOnlySpan<Particle> living)
    {
        if (particles.Length < living.Length)
            particles = new Particle[living.Length];
        living.CopyTo(particles);
        count = living.Length;
        Move(0);
    }

    void Each(bool withChildren, Action<ParticleSystem> what)
    {
        if (!withChildren)
            what(this);
        else
            foreach (var one in sceneObject.AllBelow<ParticleSystem>())
                what(one);
    }

    bool IsSubEmitter =>
        transform.parent != null && transform.parent.sceneObject.Above<ParticleSystem>() is { } above && above.subEmitters.Contains(this);

    void Begin()
    {
        bool hasBegun = isEmitting && beganInTick == Time.Ticks;
        if (!IsRunning || hasBegun || IsSubEmitter)
            return;
        beganInTick = Time.Ticks;
        if (isPaused)
        {
            isPaused = false;
            return;
        }
        (isEmitting, awaitsStopAction) = (true, true);
        (played, owed, lastPlace) = (0, 0, transform.Place);
        bool warms = prewarm && loop && count == 0;
        Burst(transform.Place);
        if (!warms)
            return;
        const int WarmingSteps = 40;
        for (int i = 0; i < WarmingSteps; i++)
            Simulate(lifetime.Most / WarmingSteps);
    }

    void Burst(Vector2 at)
    {
        if (emissionEnabled)
            Emit((int)MathF.Round(burst.Any()), at, at);
    }

    protected internal override void Update()
    {
        if (isPlaying)
            Simulate(Time.Step * simulationSpeed);
        if (awaitsStopAction && stopAction is not ParticleStopAction.None && !IsAlive())
            RunStopAction();
    }

    /// <summary>Advances it by so many seconds, in one step.</summary>
    public void Simulate(float seconds)
    {
        Move(seconds);
        if (!isEmitting)
            return;

        var (from, to) = (lastPlace, transform.Place);
        lastPlace = to;
        if (emissionEnabled)
            owed += rate.Any() * seconds + rateOverDistance.Any() * Vector2.Distance(from, to);
        int due = (int)owed;
        owed -= due;
        Emit(due, rateOverDistance.Most > 0 ? from : to, to);

        played += seconds;
        if (played < duration)
            return;
        played = 0;
        isEmitting = loop;
        if (loop)
            Burst(to);
    }

    /// <summary>Ages and moves the particles, and closes the gaps that the dead leave.</summary>
    void Move(float seconds)
    {
        if (count == 0)
            return;
        var fromWorld = WorldToSpace;
        Vector2 fall = Vector2.TransformNormal(-Vector2.UnitY, fromWorld) * seconds,
            push = forceEnabled ? Vector2.TransformNormal(force, fromWorld) * seconds : Vector2.Zero,
            low = new(float.MaxValue),
            high = new(float.MinValue);
        float keeps = MathF.Exp(-drag * seconds);
        var all = Particles;
        int living = 0;
        for (int next = 0; next < all.Length; next++)
        {
            var rest = all[next..];
            int flying = Fly(rest, seconds, keeps, fall, push, ref low, ref high);
            if (living != next)
                rest[..flying].CopyTo(all[living..]);
            living += flying;
            next += flying;
            if (next < all.Length && subEmitters.Length > 0)
                Died(all[next].position);
        }
        count = living;
        if (count > 0)
            Cover(Rect.Between(low, high), isAll: true);
    }

    /// <summary>
    /// Moves those before the first that dies, and returns how many they are. It calls nothing, or the loop would keep its values in memory
    /// and take twice as long.
    /// </summary>
    static int Fly(Span<Particle> some, float seconds, float keeps, Vector2 fall, Vector2 push, ref Vector2 lowest, ref Vector2 highest)
    {
        var (low, high) = (lowest, highest);
        int i = 0;
        for (; i < some.Length; i++)
        {
            ref var it = ref some[i];
            it.age += seconds;
            if (it.age >= it.lifetime)
                break;
            it.velocity = it.velocity * keeps + fall * it.gravity + push;
            var position = it.position += it.velocity * seconds;
            low = Vector2.MinNative(low, position);
            high = Vector2.MaxNative(high, position);
        }
        (lowest, highest) = (low, high);
        return i;
    }

    void Died(Vector2 position)
    {
        foreach (var sub in subEmitters)
            if (sub != null)
                sub.Burst(Vector2.Transform(position, SpaceToWorld));
    }

    void RunStopAction()
    {
        awaitsStopAction = false;
        if (stopAction is ParticleStopAction.Disable)
            sceneObject.SetActive(false);
        else if (stopAction is ParticleStopAction.Destroy)
            sceneObject.Destroy();
        else
            Stopped.Raise(this);
    }
}
