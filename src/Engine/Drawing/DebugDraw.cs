/*
 * Keeps lines in one static list until their last tick has passed, and paints them as thin quads.
 * Box and Circle break down into calls of Line; Frame calls Paint after the cameras' contents, so
 * the lines lie over the world.
 */
namespace Engine;

/// <summary>Draws debug lines over the current frame, in world units.</summary>
public static class DebugDraw
{
    /// <summary>Whether the debug view is on. Check it before drawing.</summary>
    public static bool isOn;

    static readonly List<(Vector2 from, Vector2 to, Color color, long lastTick)> lines = [];
    static long drawnIn;

    public static void Line(Vector2 from, Vector2 to, Color color, float seconds = 0)
    {
        if (!Window.IsOpen)
            return;
        Forget();
        // With 0 seconds it lasts through the current tick, however many frames show that; longer
        // times are cut to whole ticks.
        lines.Add((from, to, color, Time.Ticks + (long)(seconds / Time.Step)));
    }

    public static void Box(Rect box, Color color)
    {
        Vector2 a = new(box.Left, box.Bottom),
            b = new(box.Right, box.Bottom),
            c = new(box.Right, box.Top),
            d = new(box.Left, box.Top);
        Line(a, b, color);
        Line(b, c, color);
        Line(c, d, color);
        Line(d, a, color);
    }

    public static void Circle(Vector2 middle, float radius, Color color)
    {
        const int Sides = 24;
        var from = middle + new Vector2(radius, 0);
        for (int i = 1; i <= Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides);
            var to = middle + new Vector2(cos, sin) * radius;
            Line(from, to, color);
            from = to;
        }
    }

    /// <summary>
    /// Runs its removal once per tick, from Line as well as Paint, so the list is pruned even while
    /// nothing paints.
    /// </summary>
    static void Forget()
    {
        if (drawnIn != Time.Ticks)
            lines.RemoveAll(static line => line.lastTick < Time.Ticks);
        drawnIn = Time.Ticks;
    }

    internal static void Paint(Batch batch)
    {
        Forget();
        // M11 is pixels per world unit: at 100, two pixels are 0.02 units.
        float width = 2 / batch.View.M11; // pixels
        foreach (var (from, to, color, _) in lines)
        {
            var along = to - from;
            // Both axes of the matrix are as long as the line, so the thickness is divided by that
            // length: 0.02 on a line of 4 becomes 0.005.
            batch.Quad(
                null,
                new(along.X, along.Y, -along.Y, along.X, from.X, from.Y),
                new(0, -width / 2 / along.Length(), 1, width / along.Length()),
                default,
                default,
                color
            );
        }
    }
}
