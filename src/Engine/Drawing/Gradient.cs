namespace Engine;

/// <summary>
/// A colour that depends on a number from 0 to 1. Colour and opacity have keys of their own, with straight blends between them; without
/// keys it is solid white.
/// </summary>
public sealed class Gradient
{
    public readonly record struct ColorKey(float Time, Color Color);

    public readonly record struct AlphaKey(float Time, float Alpha);

    /// <summary>In order of time.</summary>
    public ColorKey[] colorKeys = [];

    /// <summary>In order of time.</summary>
    public AlphaKey[] alphaKeys = [];

    public Gradient() { }

    public Gradient(params (float Time, Color Color)[] points)
    {
        colorKeys = Array.ConvertAll(points, static point => new ColorKey(point.Time, point.Color));
        alphaKeys = Array.ConvertAll(points, static point => new AlphaKey(point.Time, point.Color.A));
    }

    /// <summary>White, with these opacities.</summary>
    public static Gradient Fading(params (float Time, float Alpha)[] points) =>
        new() { alphaKeys = Array.ConvertAll(points, static point => new AlphaKey(point.Time, point.Alpha)) };

    /// <summary>It is constant before the first key and after the last.</summary>
    public Color At(float time) => ColorAt(time).WithAlpha(AlphaAt(time));

    Color ColorAt(float time)
    {
        var keys = colorKeys;
        if (keys.Length == 0)
            return Color.White;
        if (time <= keys[0].Time)
            return keys[0].Color;
        for (int i = 1; i < keys.Length; i++)
            if (time < keys[i].Time)
                return Color.Lerp(keys[i - 1].Color, keys[i].Color, (time - keys[i - 1].Time) / (keys[i].Time - keys[i - 1].Time));
        return keys[^1].Color;
    }

    float AlphaAt(float time)
    {
        var keys = alphaKeys;
        if (keys.Length == 0)
            return 1;
        if (time <= keys[0].Time)
            return keys[0].Alpha;
        for (int i = 1; i < keys.Length; i++)
            if (time < keys[i].Time)
                return float.Lerp(keys[i - 1].Alpha, keys[i].Alpha, (time - keys[i - 1].Time) / (keys[i].Time - keys[i - 1].Time));
        return keys[^1].Alpha;
    }
}
