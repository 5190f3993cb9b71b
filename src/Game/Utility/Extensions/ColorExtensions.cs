namespace Game;

public static class ColorExtensions
{
    /// <summary>Limits each channel to the range from 0 to 1.</summary>
    public static Color Clamp(this Color color) =>
        new(Math.Clamp(color.R, 0, 1), Math.Clamp(color.G, 0, 1), Math.Clamp(color.B, 0, 1), Math.Clamp(color.A, 0, 1));

    /// <summary>Whether all four channels are equal when rounded to two decimals.</summary>
    public static bool Compare(this Color a, Color b) => Same(a.R, b.R) && Same(a.G, b.G) && Same(a.B, b.B) && Same(a.A, b.A);

    static bool Same(float a, float b) => a.Simplify(2) == b.Simplify(2);
}
