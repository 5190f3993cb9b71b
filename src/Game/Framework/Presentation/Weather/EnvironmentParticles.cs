namespace Game;

/// <summary>One tile of rain or snow: plays, stops and clears its particle systems together.</summary>
public sealed class EnvironmentParticles : Component
{
    /// <summary>The colour over their life when the tile has faded out, and when it is fully there.</summary>
    public Gradient fadeOutGradient,
        originalGradient;

    ParticleSystem[] modules = [];

    /// <summary>It was played last, not stopped or cleared.</summary>
    public bool IsOn { get; private set; }

    protected override void Created() => modules = [.. sceneObject.AllBelow<ParticleSystem>()];

    public void Play()
    {
        IsOn = true;
        foreach (var system in modules)
            system.Play();
    }

    public void Stop()
    {
        IsOn = false;
        foreach (var system in modules)
            system.Stop();
    }

    public void Clear()
    {
        IsOn = false;
        foreach (var system in modules)
            system.Clear();
    }

    /// <summary>Makes it as wide as the open room.</summary>
    public void RecalculateXShapeScale()
    {
        var room = ManagerRunner.Find<RoomManager>().CurrentRoom;
        foreach (var system in modules)
            system.area.X = room.RightLimit - room.LeftLimit;
    }
}
