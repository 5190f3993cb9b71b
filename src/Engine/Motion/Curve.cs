namespace Engine;

/// <summary>
/// An animation curve through keys in time: an ease, or any other value that depends on a number. <c>new Curve((0, 0), (0.5f, 1), (1,
/// 0))</c> goes smoothly there and back.
/// </summary>
public sealed class Curve
{
    /// <summary>A key of the curve, with its incoming and outgoing slopes.</summary>
    public readonly record struct Key(float Time, float Value, float In, float Out);

    /// <summary>In order of time.</summary>
    public Key[] keys = [];

    public Curve() { }

    public Curve(params Key[] keys) => this.keys = keys;

    /// <summary>A smooth curve through the points, without overshoot.</summary>
    public Curve(params (float Time, float Value)[] points)
    {
        keys = new Key[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            float slope = 0;
            if (i > 0 && i < points.Length - 1)
            {
                float before = Slope(points[i - 1], points[i]),
                    after = Slope(points[i], points[i + 1]);
                slope = before * after > 0 ? 2 * before * after / (before + after) : 0;
            }
            keys[i] = new(points[i].Time, points[i].Value, slope, slope);
        }
    }

    /// <summary>Straight from point to point.</summary>
    public static Curve Straight(params (float Time, float Value)[] points)
    {
        var keys = new Key[points.Length];
        for (int i = 0; i < points.Length; i++)
            keys[i] = new(
                points[i].Time,
                points[i].Value,
                i > 0 ? Slope(points[i - 1], points[i]) : 0,
                i < points.Length - 1 ? Slope(points[i], points[i + 1]) : 0
            );
        return new(keys);
    }

    static float Slope((float Time, float Value) from, (float Time, float Value) to) =>
        to.Time > from.Time ? (to.Value - from.Value) / (to.Time - from.Time) : 0;

    /// <summary>The value at a time. It is constant before the first key and after the last, and 0 without keys.</summary>
    public float At(float time)
    {
        var keys = this.keys;
        if (keys.Length == 0)
            return 0;
        if (time <= keys[0].Time)
            return keys[0].Value;
        for (int i = 1; i < keys.Length; i++)
            if (time < keys[i].Time)
                return Between(keys[i - 1], keys[i], time);
        return keys[^1].Value;
    }

    static float Between(in Key a, in Key b, float time)
    {
        float length = b.Time - a.Time,
            t = (time - a.Time) / length,
            rest = 1 - t;
        return rest * rest * ((1 + 2 * t) * a.Value + t * length * a.Out) + t * t * ((1 + 2 * rest) * b.Value - rest * length * b.In);
    }
}
