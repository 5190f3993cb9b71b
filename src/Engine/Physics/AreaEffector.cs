namespace Engine;

/// <summary>Pushes the dynamic bodies inside its object's trigger: a wind, a current.</summary>
public sealed class AreaEffector : Component
{
    /// <summary>Degrees in the world, anticlockwise from the right.</summary>
    public float forceAngle;
    public float forceMagnitude;

    protected internal override void TriggerStays(Collider other)
    {
        if (!enabled || other.isTrigger || other.body == null)
            return;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(forceAngle));
        other.body.AddForce(new Vector2(cos, sin) * forceMagnitude);
    }
}
