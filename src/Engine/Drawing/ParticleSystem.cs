namespace Engine;

/// <summary>Any number between two: <c>speed = (2, 4)</c>, or always the same: <c>speed = 3</c>.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float always) => new(always, always);

    public static implicit operator Between((float least, float most) two) => new(two.least, two.most);

    public float Any() => Least + (Most - Least) * Random.Shared.NextSingle();
}

/// <summary>
/// Throws many small pictures about: confetti, sparks, smoke, bubbles. Their ways are known from the start, so that nothing has to be
/// moved from tick to tick: what isn't seen costs nothing.
/// </summary>
public sealed class ParticleSystem : Renderer
{
    // ---- how they come ----

    /// <summary>Each shows one of them.</summary>
    [Needed]
    public Sprite[] sprites;

    /// <summary>Each has one of them; none leaves the pictures as they are.</summary>
    public Color[] tints;

    /// <summary>So many at once when it begins, and so many a second after that.</summary>
    public Between burst,
        rate;

    /// <summary>Seconds for which it throws; it begins again at once if it loops.</summary>
    public float duration = 1;
    public bool loop;

    /// <summary>As soon as it wakes.</summary>
    public bool playsAtOnce;

    /// <summary>They come from anywhere in a box of this size.</summary>
    public Vector2 area;

    /// <summary>Where they fly, in degrees (90 = up), and by how much they stray from it to either side.</summary>
    public float direction = 90,
        stray = 180;

    // ---- how they are ----

    /// <summary>Seconds.</summary>
    public Between lifetime = 1;

    /// <summary>Units a second.</summary>
    public Between speed = 1;
    public Between size = 1;

    /// <summary>Degrees, and degrees a second.</summary>
    public Between turn,
        spin;

    /// <summary>Units a second, each second: how they fall; what is lighter than air has less than 0.</summary>
    public float gravity;

    /// <summary>How much the air slows them; 0 = not at all, 3 = they soon only sink.</summary>
    public float drag;

    /// <summary>Units by which they sway from side to side.</summary>
    public float sway;

    /// <summary>They turn over in the air, like paper.</summary>
    public bool tumbles;

    /// <summary>Size and opacity in the course of their life, 0 to 1; none stays at 1.</summary>
    public Curve growth,
        fade;

    /// <summary>They add light.</summary>
    public bool glows;

    /// <summary>They stay with their thing when that moves.</summary>
    public bool isLocal;

    public float simulationSpeed = 1;

    /// <summary>No more fly at once: the oldest make room.</summary>
    public int most = 500;

    struct Particle
    {
        public double born;
        public float life,
            size,
            turn,
            spin,
            phase;
        public Vector2 from,
            speed;
        public Color tint;
        public Sprite sprite;
    }

    Particle[] particles = [];
    int count;

    /// <summary>Its own clock, and when it began to throw.</summary>
    double now,
        began;

    /// <summary>Part of the next one that the rate owes.</summary>
    float owed;

    /// <summary>A box around all their ways, in their own units.</summary>
    Rect reach;

    public bool isEmitting { get; private set; }

    /// <summary>It throws, or what it threw still flies.</summary>
    public bool isPlaying => isEmitting || count > 0;

    public int particleCount => count;

    protected internal override void Enabled()
    {
        base.Enabled();
        if (playsAtOnce)
            Begin();
    }

    protected internal override void Disabled()
    {
        isEmitting = false;
        Empty();
        base.Disabled();
    }

    // ---- for all who use it ----

    /// <summary>Begins anew; what already flies goes on.</summary>
    public void Play(bool withChildren = true) => Each(withChildren, static one => one.Begin());

    /// <summary>No new ones; what already flies ends as it would have.</summary>
    public void Stop(bool withChildren = true) => Each(withChildren, static one => one.isEmitting = false);

    /// <summary>Takes away what flies.</summary>
    public void Clear(bool withChildren = true) => Each(withChildren, static one => one.Empty());

    void Each(bool withChildren, Action<ParticleSystem> what)
    {
        if (!withChildren)
            what(this);
        else
            foreach (var one in sceneObject.AllBelow<ParticleSystem>(inactive: true))
                what(one);
    }

    // ---- throwing ----

    void Begin()
    {
        if (!IsRunning)
            return;
        isEmitting = true;
        began = now;
        owed = 0;
        Throw((int)MathF.Round(burst.Any()));
    }

    protected internal override void Update()
    {
        if (!isPlaying)
            return;
        now += Time.Step * simulationSpeed;
        RemoveExpired();
        if (!isEmitting)
            return;

        owed += rate.Any() * Time.Step * simulationSpeed;
        int due = (int)owed;
        owed -= due;
        Throw(due);
        if (now - began < duration)
            return;
        if (loop)
            Begin();
        else
            isEmitting = false;
    }

    /// <summary>Throws so many, whether it plays or not.</summary>
    public void Throw(int more)
    {
        if (more <= 0 || sprites.Length == 0 || !IsRunning)
            return;
        more = Math.Min(more, most);
        if (count + more > most)
            Drop(count + more - most);
        if (particles.Length < count + more)
            Array.Resize(ref particles, Math.Clamp((int)(burst.Most + rate.Most * lifetime.Most) + 4, count + more, most));

        var place = isLocal ? Matrix3x2.Identity : transform.World;
        float scale = place.X.Length();
        for (; more > 0; more--)
        {
            var (sin, cos) = MathF.SinCos((direction + stray * (2 * Random.Shared.NextSingle() - 1)) * MathF.PI / 180);
            var from = area * new Vector2(Random.Shared.NextSingle() - 0.5f, Random.Shared.NextSingle() - 0.5f);
            ref var it = ref particles[count++];
            it = new()
            {
                born = now,
                life = MathF.Max(lifetime.Any(), Time.Step),
                size = size.Any() * scale,
                turn = turn.Any(),
                spin = spin.Any(),
                phase = Random.Shared.NextSingle() * MathF.Tau,
                from = Vector2.Transform(from, place),
                speed = Vector2.TransformNormal(new Vector2(cos, sin) * speed.Any(), place),
                tint = tints.Length == 0 ? Color.White : tints[Random.Shared.Next(tints.Length)],
                sprite = sprites[Random.Shared.Next(sprites.Length)],
            };
            Reach(it);
        }
    }

    /// <summary>Makes room for the way of one more.</summary>
    void Reach(in Particle it)
    {
        var way = Rect.Around(it.from, Vector2.Zero)
            .With(Rect.Around(At(it, it.life), Vector2.Zero))
            .With(Rect.Around(At(it, it.life / 2), Vector2.Zero));
        // It may rise higher than its middle and its end, if it falls at all.
        float peak = gravity != 0 ? it.speed.Y / gravity : 0;
        if (peak > 0 && peak < it.life)
            way = way.With(Rect.Around(At(it, peak), Vector2.Zero));
        var box = it.sprite.box;
        float air = sway + it.size * 2 * MathF.Max(box.Width, box.Height);
        way = Rect.Around(way.Middle, way.Size + new Vector2(2 * air));

        var before = reach;
        reach = count == 1 ? way : reach.With(way);
        if (reach != before)
            Resized();
    }

    void RemoveExpired()
    {
        int kept = 0;
        for (int i = 0; i < count; i++)
            if (now - particles[i].born < particles[i].life)
            {
                if (kept != i)
                    particles[kept] = particles[i];
                kept++;
            }
        count = kept;
    }

    void Drop(int oldest)
    {
        Array.Copy(particles, oldest, particles, 0, count - oldest);
        count -= oldest;
    }

    void Empty() => count = 0;

    // ---- drawing ----

    Vector2 At(in Particle it, float age)
    {
        // With drag, speed and fall wear off; without, they go on.
        float gone = drag > 0 ? (1 - MathF.Exp(-drag * age)) / drag : age;
        float fallen = drag > 0 ? (age - gone) / drag : age * age / 2;
        return it.from + it.speed * gone - new Vector2(0, gravity * fallen);
    }

    protected override Rect Measure() => isLocal ? InWorld(reach) : reach;

    protected internal override void Draw(Batch batch)
    {
        if (count == 0)
            return;
        bool wasAdditive = batch.isAdditive;
        batch.isAdditive = glows;
        var place = isLocal ? transform.World : Matrix3x2.Identity;
        for (int i = 0; i < count; i++)
        {
            ref readonly var it = ref particles[i];
            if (!Pages.Find(it.sprite, out var cell))
                continue;
            float age = (float)(now - it.born),
                part = age / it.life;
            var at = At(it, age);
            if (sway != 0)
                at.X += sway * MathF.Sin(it.phase + age * 4) * MathF.Min(1, age * 2);
            float scale = it.size * (growth is { keys.Length: > 0 } ? growth.At(part) : 1);
            float width = tumbles ? scale * MathF.Cos(it.phase + age * 9) : scale;
            var (sin, cos) = MathF.SinCos((it.turn + it.spin * age) * MathF.PI / 180);
            var matrix = new Matrix3x2(cos * width, sin * width, -sin * scale, cos * scale, at.X, at.Y);
            var colour = it.tint * color;
            if (fade is { keys.Length: > 0 })
                colour = colour.WithAlpha(colour.A * fade.At(part));
            batch.Quad(cell.Page, isLocal ? matrix * place : matrix, cell.Box, cell.From, cell.To, colour);
        }
        batch.isAdditive = wasAdditive;
    }
}
