namespace Game;

/// <summary>Rounds to a number of decimals; a tie goes to the even neighbour.</summary>
public static class MathfExtensions
{
    public static float Simplify(this float f, int decimals)
    {
        float scale = MathF.Pow(10, decimals);
        return MathF.Round(f * scale) / scale;
    }

    public static Vector2 Simplify(this Vector2 v2, int decimals) => new(v2.X.Simplify(decimals), v2.Y.Simplify(decimals));

    public static Vector3 Simplify(this Vector3 v3, int decimals) =>
        new(v3.X.Simplify(decimals), v3.Y.Simplify(decimals), v3.Z.Simplify(decimals));
}
