namespace Game;

/// <summary>Turns a picture towards something, and mirrors it so that it never stands on its head.</summary>
public sealed class ModuleDraggableLookAt : Module
{
    [NotStored]
    public bool isLookingAt;
    public float animateSpeed = 12;

    public ModuleDraggableLookAt() { }

    public ModuleDraggableLookAt(float animateSpeed) => this.animateSpeed = animateSpeed;

    Transform target;

    /// <summary>Blends the turning in over a quarter of a second.</summary>
    float startLerp;
    Vector3 initialScale = Vector3.One;

    /// <summary>To be called in every tick.</summary>
    /// <param name="clampRotation">The lowest and the highest elevation, in degrees; beyond 90 either way there is no limit.</param>
    public void LookAt(Component origin, Component target, Vector2 clampRotation)
    {
        if (this.target == null)
            this.target = target.transform;
        startLerp = MathF.Min(1, startLerp + 4 * Time.Step);
        if (!isLookingAt)
            initialScale = target.transform.localScale;

        var way = origin.transform.Place - target.transform.Place;
        float angle = way.Angle();
        float elevation = float.RadiansToDegrees(MathF.Asin(MathF.Sin(float.DegreesToRadians(angle))));
        float clamped = MathF.Max(clampRotation.X, MathF.Min(elevation, clampRotation.Y));
        bool isLeft = MathF.Abs(angle) > 90;
        target.transform.localScale = initialScale with { X = isLeft ? -MathF.Abs(initialScale.X) : MathF.Abs(initialScale.X) };

        float now = target.transform.Rotation,
            left = MathF.IEEERemainder((isLeft ? -clamped : clamped) - now, 360);
        target.transform.Rotation = now + left * Math.Clamp(startLerp * animateSpeed * Time.Step, 0, 1);
        isLookingAt = true;
    }

    public void StopLookAt(float resetToRotation = 0)
    {
        startLerp = 0;
        isLookingAt = false;
        if (target == null)
            return;
        target.Rotation = resetToRotation;
        target.localScale = initialScale;
    }
}
