namespace Game;

/// <summary>One tile of rain or snow: plays, stops and clears its particle systems together.</summary>
public sealed class EnvironmentParticles : Component
{
    /// <summary>One of its particle systems.</summary>
    public sealed class Module
    {
        public ParticleSystem particleSystem;

        public Module() { }

        public Module(ParticleSystem particleSystem) => this.particleSystem = particleSystem;

        public void Play() => particleSystem.Play();

        public void Stop() => particleSystem.Stop();

        public void Clear() => particleSystem.Clear();

        public void ChangeXShapeScale(float newScale) => particleSystem.area.X = newScale;
    }

    /// <summary>The colour over their life when the tile has faded out, and when it is fully there.</summary>
    public Gradient fadeOutGradient,
        originalGradient;

    Module[] modules = [];

    /// <summary>It was played last, not stopped or cleared.</summary>
    public bool IsOn { get; private set; }

    protected override void Created() => modules = [.. sceneObject.AllBelow<ParticleSystem>().Select(static system => new Module(system))];

    public void Play()
    {
        IsOn = true;
        foreach (var module in modules)
            module.Play();
    }

    public void Stop()
    {
        IsOn = false;
        foreach (var module in modules)
            module.Stop();
    }

    public void Clear()
    {
        IsOn = false;
        foreach (var module in modules)
            module.Clear();
    }

    /// <summary>Makes it as wide as the open room.</summary>
    public void RecalculateXShapeScale()
    {
        var room = ManagerRunner.Find<RoomManager>().CurrentRoom;
        foreach (var module in modules)
            module.ChangeXShapeScale(room.RightLimit - room.LeftLimit);
    }
}
