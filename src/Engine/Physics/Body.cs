namespace Engine;

/// <summary>Who moves a body. Saves hold the numbers.</summary>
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

/// <summary>Makes one moving thing of all colliders on and below its thing (down to the next body).</summary>
public sealed class Body : Component
{
    [Stored] BodyType kindOfBody;
    [Stored] bool isSimulated = true;
    [Stored] float weight = 1, slowing, spinSlowing = 0.05f, pull = 1;
    [Stored] bool heldX, heldY, heldRotation, isContinuous;

    public BodyType type { get => kindOfBody; set => kindOfBody = value; }

    /// <summary>Without it, it neither moves nor touches, and no search finds its colliders; they can still search.</summary>
    public bool simulated { get => isSimulated; set => isSimulated = value; }

    /// <summary>World units a second.</summary>
    public Vector2 velocity { get; set; }

    /// <summary>Degrees a second, anticlockwise.</summary>
    public float spin { get; set; }

    public float mass { get => weight; set => weight = value; }

    /// <summary>The part of its velocity that it loses in a second, roughly.</summary>
    public float drag { get => slowing; set => slowing = value; }

    public float angularDrag { get => spinSlowing; set => spinSlowing = value; }
    public float gravityScale { get => pull; set => pull = value; }
    public bool freezeX { get => heldX; set => heldX = value; }
    public bool freezeY { get => heldY; set => heldY = value; }
    public bool freezeRotation { get => heldRotation; set => heldRotation = value; }

    /// <summary>Never passes through another moving body either, however fast. Through those that stand nothing ever passes.</summary>
    public bool continuous { get => isContinuous; set => isContinuous = value; }

    /// <summary>Sleeping bodies rest exactly, and cost nothing until something touches or moves them.</summary>
    public bool isAwake { get; private set; } = true;

    public void Wake() => isAwake = true;

    public void Sleep()
    {
        Stop();
        isAwake = false;
    }

    /// <summary>No velocity and no spin.</summary>
    public void Stop()
    {
        velocity = default;
        spin = 0;
    }

    /// <summary>At its centre of mass.</summary>
    public void AddForce(Vector2 force, ForceMode mode = ForceMode.Continuous) { }

    public void AddTorque(float torque, ForceMode mode = ForceMode.Continuous) { }
}
