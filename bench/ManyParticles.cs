using System.Numerics;

/// <summary>A tick of 5,000 living particles, a few of which die, beside a bare loop that moves as many.</summary>
sealed class ParticleTime : TimeFigure
{
    readonly Particle[] bare = ManyParticles.Begin().Particles.ToArray();

    public override double Bound => 3;

    protected override void Work() => World.Current.Tick();

    protected override void Baseline()
    {
        foreach (ref var it in bare.AsSpan())
        {
            it.age += Time.Step;
            it.velocity = it.velocity * 0.99f + new Vector2(0.01f, -it.gravity * Time.Step);
            it.position += it.velocity * Time.Step;
        }
    }
}

/// <summary>They allocate nothing while they are born, move and die.</summary>
sealed class ParticleBytes : Figure
{
    public override double Bound => 1;
    public override string Unit => "bytes";

    public override (double value, double baseline) Measure()
    {
        ManyParticles.Begin();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 500; i++)
            World.Current.Tick();
        return ((GC.GetAllocatedBytesForCurrentThread() - before) / 500.0, 0);
    }
}

static class ManyParticles
{
    /// <summary>As many are born as die.</summary>
    public static ParticleSystem Begin()
    {
        World.Begin();
        var thing = new SceneObject("fountain");
        Scenes.Active.Add(thing);
        var system = thing.Add(
            new ParticleSystem
            {
                rate = 500,
                lifetime = (9, 11),
                gravity = 1,
                drag = 0.6f,
                loop = true,
                most = 6000,
                playsAtOnce = true,
            }
        );
        for (int i = 0; i < 1200; i++)
            World.Current.Tick();
        return system;
    }
}
