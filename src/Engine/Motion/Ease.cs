/*
 * Turns time into progress through either a Curve or a pair of shape and way. At hands the time to
 * the curve if there is one; otherwise it pins both ends and derives the out and in-out forms from
 * Rise, which knows each shape only as an ease-in.
 */
namespace Engine;

/// <summary>
/// An easing function: maps elapsed time (0 to 1) to progress (0 to 1, sometimes beyond). The default is <see cref="OutQuad"/>. A
/// <see cref="Curve"/> is an ease too; one without keys counts as none.
/// </summary>
public readonly struct Ease
{
    enum Shape : byte
    {
        /// <summary>
        /// Quad and Out must keep the value 0: a default Ease has zeroed fields, and that is what
        /// makes it OutQuad.
        /// </summary>
        Quad,
        Linear,
        Sine,
        Cubic,
        Quart,
        Quint,
        Expo,
        Circ,
        Back,
        Elastic,
        Bounce,
    }

    enum Way : byte
    {
        Out,
        In,
        InOut,
    }

    readonly Shape shape;
    readonly Way way;
    readonly Curve curve;

    Ease(Shape shape, Way way) => (this.shape, this.way) = (shape, way);

    Ease(Curve curve) => this.curve = curve;

    public static readonly Ease Linear = new(Shape.Linear, Way.In),
        InSine = new(Shape.Sine, Way.In),
        OutSine = new(Shape.Sine, Way.Out),
        InOutSine = new(Shape.Sine, Way.InOut),
        InQuad = new(Shape.Quad, Way.In),
        OutQuad = new(Shape.Quad, Way.Out),
        InOutQuad = new(Shape.Quad, Way.InOut),
        InCubic = new(Shape.Cubic, Way.In),
        OutCubic = new(Shape.Cubic, Way.Out),
        InOutCubic = new(Shape.Cubic, Way.InOut),
        InQuart = new(Shape.Quart, Way.In),
        OutQuart = new(Shape.Quart, Way.Out),
        InOutQuart = new(Shape.Quart, Way.InOut),
        InQuint = new(Shape.Quint, Way.In),
        OutQuint = new(Shape.Quint, Way.Out),
        InOutQuint = new(Shape.Quint, Way.InOut),
        InExpo = new(Shape.Expo, Way.In),
        OutExpo = new(Shape.Expo, Way.Out),
        InOutExpo = new(Shape.Expo, Way.InOut),
        InCirc = new(Shape.Circ, Way.In),
        OutCirc = new(Shape.Circ, Way.Out),
        InOutCirc = new(Shape.Circ, Way.InOut),
        InBack = new(Shape.Back, Way.In),
        OutBack = new(Shape.Back, Way.Out),
        InOutBack = new(Shape.Back, Way.InOut),
        InElastic = new(Shape.Elastic, Way.In),
        OutElastic = new(Shape.Elastic, Way.Out),
        InOutElastic = new(Shape.Elastic, Way.InOut),
        InBounce = new(Shape.Bounce, Way.In),
        OutBounce = new(Shape.Bounce, Way.Out),
        InOutBounce = new(Shape.Bounce, Way.InOut);

    /// <summary>
    /// A null curve also becomes the default. Keys are checked only here; a curve that loses them
    /// afterwards yields 0.
    /// </summary>
    public static implicit operator Ease(Curve curve) => curve is { keys.Length: > 0 } ? new(curve) : default;

    public float At(float time)
    {
        // The time goes in unclamped, so the curve's own keys decide its range and its end values.
        if (curve is not null)
            return curve.At(time);
        // Rise need not be exact at 0: Expo gives 2^-10 there, about 0.001.
        if (time <= 0)
            return 0;
        if (time >= 1)
            return 1;
        // With Quad at 0.75, In gives 0.5625, Out gives 1 - 0.0625 = 0.9375, and InOut gives 1 -
        // 0.25 / 2 = 0.875.
        return way switch
        {
            Way.In => Rise(time),
            Way.Out => 1 - Rise(1 - time),
            _ => time < 0.5f ? Rise(2 * time) / 2 : 1 - Rise(2 - 2 * time) / 2,
        };
    }

    /// <summary>The ease-in form of the shape; the out and in-out forms are mirrored from it.</summary>
    float Rise(float t)
    {
        switch (shape)
        {
            case Shape.Sine:
                return 1 - MathF.Cos(t * MathF.PI / 2);
            case Shape.Quad:
                return t * t;
            case Shape.Cubic:
                return t * t * t;
            case Shape.Quart:
                return t * t * t * t;
            case Shape.Quint:
                return t * t * t * t * t;
            case Shape.Expo:
                return float.Exp2(10 * t - 10);
            case Shape.Circ:
                return 1 - MathF.Sqrt(1 - t * t);
            case Shape.Back:
                // Negative until t reaches about 0.63, so it first backs away: -0.088 at 0.5. The
                // two factors differ by 1, which makes it end at 1.
                return t * t * (2.70158f * t - 1.70158f);
            case Shape.Elastic:
                return -float.Exp2(10 * t - 10) * MathF.Sin((t * 10 - 10.75f) * (MathF.Tau / 3));
            case Shape.Bounce:
                // Bounce is written as an ease-out, so it is mirrored here.
                return 1 - Bounce(1 - t);
            default:
                return t;
        }
    }

    /// <summary>A dropped ball: it lands four times, each hop a quarter as high as the last.</summary>
    static float Bounce(float t)
    {
        // Stretches time so that the ball lands at 1, 2, 2.5 and 2.75. Each parabola reaches 1 at
        // its landings, which keeps the pieces joined; 0.5 becomes 1.375 and gives 0.75 + 0.0156.
        t *= 2.75f;
        return t < 1 ? t * t
            : t < 2 ? 0.75f + (t - 1.5f) * (t - 1.5f)
            : t < 2.5f ? 0.9375f + (t - 2.25f) * (t - 2.25f)
            : 0.984375f + (t - 2.625f) * (t - 2.625f);
    }
}
