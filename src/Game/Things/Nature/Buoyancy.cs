namespace Game;

/// <summary>Lets a dynamic body float in the water that its thing is in: it is thrown up from below the surface, bobs, and turns back at the ends.</summary>
public sealed class Buoyancy : Component
{
    const float Lift = 40,
        Drag = 9,
        PullIn = 2,
        Drift = 0.8f,
        Brakes = 1.5f,
        WaveHeight = 0.05f,
        WavesPerSecond = 0.4f;

    /// <summary>From its pivot to the end of the water.</summary>
    public float halfWidth = 0.8f;

    Body body;
    Collider water;

    protected override void Started() =>
        (body, water) = (Get<Body>(), transform.parent.OrNull()?.sceneObject.Above<PoolManager>()?.Get<Collider>());

    protected override void PhysicsStep()
    {
        if (body.type != BodyType.Dynamic || water == null)
            return;
        Rect pool = water.Bounds;
        var (at, velocity) = (transform.Place, body.velocity);
        float surface = pool.Bottom + WaveHeight * MathF.Sin(Time.Now * WavesPerSecond * MathF.Tau),
            depth = surface - at.Y;
        if (depth > 0)
            velocity.Y += (Lift * depth - Drag * velocity.Y - Physics.Gravity.Y * body.gravityScale) * Physics.Step;
        if (MathF.Abs(velocity.X) > Drift) // somebody thrown in from the diving board can soon be fetched out again
            velocity.X -= velocity.X * Brakes * Physics.Step;
        // What came down on the edge is drawn in, the faster the farther out it is.
        float left = pool.Left + halfWidth - at.X,
            right = at.X - (pool.Right - halfWidth);
        if (left > 0)
            velocity.X = MathF.Max(MathF.Abs(velocity.X), PullIn * left);
        else if (right > 0)
            velocity.X = -MathF.Max(MathF.Abs(velocity.X), PullIn * right);
        body.velocity = velocity;
    }
}
