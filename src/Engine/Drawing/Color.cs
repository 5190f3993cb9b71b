/*
 * Holds a colour as four floats and does its arithmetic channel by channel, opacity included. The
 * operators and Lerp don't clamp, so their results may leave the range 0 to 1.
 */
namespace Engine;

/// <summary>Red, green, blue and opacity, each 0 to 1; not premultiplied.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    /// <summary>
    /// Clear is white with no opacity, so a Lerp between it and White changes only the opacity.
    /// </summary>
    public static readonly Color White = new(1, 1, 1),
        Black = new(0, 0, 0),
        Clear = new(1, 1, 1, 0);

    /// <summary>"#FF8800" or "#FF880080".</summary>
    public static Color Of(string hex)
    {
        var n = Convert.ToUInt32(hex[1..], 16);
        // Six digits carry no opacity: FF8800 moves up one byte and gains 255, giving FF8800FF,
        // fully opaque.
        if (hex.Length == 7)
            n = n << 8 | 255;
        return new((n >> 24) / 255f, (n >> 16 & 255) / 255f, (n >> 8 & 255) / 255f, (n & 255) / 255f);
    }

    /// <summary>Any pure colour that isn't dark.</summary>
    public static Color AnyBright()
    {
        float hue = World.Random.NextSingle() * 6, // from red by yellow, green, cyan, blue and magenta back to red
            brightness = new Between(0.5f, 1).Any();
        return new(Channel(0), Channel(4), Channel(2));

        // Full within 1 of the channel's peak, 0 from 2 on: at hue 1 red and green are both full,
        // which makes yellow.
        float Channel(float shift) => brightness * Math.Clamp(MathF.Abs((hue + shift) % 6 - 3) - 1, 0, 1);
    }

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color operator *(Color a, float times) => new(a.R * times, a.G * times, a.B * times, a.A * times);

    public static Color operator /(Color a, float by) => new(a.R / by, a.G / by, a.B / by, a.A / by);

    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);

    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);
}
