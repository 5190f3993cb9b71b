namespace Game;

/// <summary>Which shades of tan suit a skin.</summary>
static class SunTan
{
    /// <summary>For skin that is darker than every shade of the palette.</summary>
    internal static readonly Color DefaultShade = new(0.6784f, 0.3528f, 0.1568f);

    internal static float Brightness(Color color) => (299 * color.R + 587 * color.G + 114 * color.B) / 1000;

    internal static float Difference(Color first, Color second) => Brightness(first) - Brightness(second);

    /// <summary>Those that are no brighter than the skin.</summary>
    internal static List<Color> Suiting(Color skin, Color[] palette)
    {
        var shades = palette.Where(shade => Difference(skin, shade) >= 0).ToList();
        if (shades.Count == 0)
            shades.Add(DefaultShade);
        return shades;
    }
}
