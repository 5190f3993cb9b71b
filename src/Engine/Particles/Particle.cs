namespace Engine;

/// <summary>One living particle, in the simulation space of its system.</summary>
public struct Particle
{
    public Vector2 position,
        velocity;

    /// <summary>Seconds.</summary>
    public float age,
        lifetime;
    public float gravity,
        size;

    /// <summary>Degrees at its birth, and degrees a second.</summary>
    public float turn,
        spin;

    /// <summary>Where its swaying and tumbling begin, in radians.</summary>
    public float phase;

    /// <summary>Which of its system's sprites it shows.</summary>
    public int sprite;
    public Color color;
}

/// <summary>Where particles are born, and which way they leave.</summary>
public enum ParticleShape
{
    /// <summary>In the radius, flying outwards.</summary>
    Sphere = 0,

    /// <summary>The half of a sphere that faces the direction.</summary>
    Hemisphere = 2,

    /// <summary>On a line as long as twice the radius, fanning out around the direction.</summary>
    Cone = 4,

    /// <summary>In the area, flying in the direction.</summary>
    Box = 5,
    Mesh = 6,

    /// <summary>In the radius, but only within the arc.</summary>
    Circle = 10,

    /// <summary>On a ring, flying outwards.</summary>
    Donut = 17,

    /// <summary>Wherever a renderer's sprite isn't transparent.</summary>
    SpriteRenderer = 20,
}

/// <summary>What particles move along with.</summary>
public enum ParticleSpace
{
    Local,
    World,
    Custom,
}

/// <summary>Which scale applies to particles: that in the world, only the system's own, or the world's to their birthplaces alone.</summary>
public enum ParticleScaling
{
    Hierarchy,
    Local,
    Shape,
}

/// <summary>What a system does to its object once it has stopped and all particles on and below it are gone.</summary>
public enum ParticleStopAction
{
    None,
    Disable,
    Destroy,
    Callback,
}

public enum ParticleRenderMode
{
    Billboard,

    /// <summary>The sprite's top points the way it flies.</summary>
    Stretch,
}
