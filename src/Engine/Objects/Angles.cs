namespace Engine;

public static class Angles
{
    /// <summary>Where a way leads, in degrees: 0 is to the right, 90 up, -90 down.</summary>
    public static float Angle(this Vector2 way) => float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
}
