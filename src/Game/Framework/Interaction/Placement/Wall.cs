namespace Game;

/// <summary>Beyond the end of a room: what flies there bounces back.</summary>
public sealed class Wall : Component
{
    const float Bounce = 0.3f;

    /// <summary>Where the room lies, one unit long.</summary>
    public Vector2 inwards;

    protected override void TriggerEntered(Collider other)
    {
        if (other.body.OrNull() is { type: BodyType.Dynamic } body && Vector2.Dot(body.velocity, inwards) is < 0 and var speed)
            body.velocity -= inwards * speed * (1 + Bounce);
    }
}
