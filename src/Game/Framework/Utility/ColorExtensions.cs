namespace Game;

public static class ColorExtensions
{
    /// <summary>Nobody sees a difference below a hundredth.</summary>
    public static bool Compare(this Color a, Color b) => Same(a.R, b.R) && Same(a.G, b.G) && Same(a.B, b.B) && Same(a.A, b.A);

    static bool Same(float a, float b) => MathF.Round(a, 2) == MathF.Round(b, 2);
}
