namespace Game;

/// <summary>What all share that walk or roll along a surface by themselves.</summary>
public static class AlongSurfaces
{
    /// <summary>Moves along its own x axis, whatever its scale.</summary>
    public static void MoveSideways(this Transform it, float distance)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(it.Rotation));
        it.Place += new Vector2(cos, sin) * distance;
    }

    /// <summary>Whether a point has passed the edge of what was landed on, in the direction of travel; also when that is gone.</summary>
    public static bool EndsBefore(this Contact landing, Vector2 point, bool goingLeft) =>
        landing.Other == null || (goingLeft ? point.X < landing.Other.Bounds.Left : point.X > landing.Other.Bounds.Right);
}
