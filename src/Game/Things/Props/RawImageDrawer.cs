namespace Game;

/// <summary>Draws strokes onto a picture. The base of blackboards and signature pads.</summary>
public class RawImageDrawer : Component
{
    /// <summary>The rounding where two strokes meet: without it thick ones would show a notch at every turn.</summary>
    const int JointCorners = 12;

    /// <summary>Shows what was drawn.</summary>
    [Needed]
    public RawImage raw;

    /// <summary>Its colour multiplies every stroke; may be null.</summary>
    public Material drawMaterial;

    /// <summary>The size of the drawing area in the units of the strokes.</summary>
    [NotStored]
    public float width,
        height;

    [NotStored]
    public Texture texture;

    protected override void Started() => SetRawTexture(texture);

    protected override void Destroyed() => texture?.Dispose();

    public void SetRawTexture(Texture texture) => raw.texture = texture;

    public void ClearSurface(Color backgroundColor) => texture?.Clear(backgroundColor);

    /// <summary>The last three places of the finger. The line between the last two is drawn when it is known where it goes from there.</summary>
    (Vector2 before, Vector2 from, Vector2 to)? stroke;
    (float scale, Color color, bool smooth) pen;

    /// <summary>Goes on with the running stroke, or begins one there. It turns smoothly, however far apart the finger's places are.</summary>
    protected void DrawTo(Vector2 place, float scale, Color color, bool smooth)
    {
        pen = (scale, color, smooth);
        var (before, from, to) = stroke ?? (place, place, place);
        DrawBetween(before, from, to, place);
        stroke = (from, to, place);
    }

    protected void EndStroke()
    {
        if (stroke is var (before, from, to))
            DrawBetween(before, from, to, to);
        stroke = null;
    }

    void DrawBetween(Vector2 before, Vector2 from, Vector2 to, Vector2 after)
    {
        const int MostPieces = 8;
        const float Bend = 0.02f; // of a straight line that nobody would see

        float length = Vector2.Distance(from, to);
        if (length == 0)
            return;
        Vector2 leaving = Slope(to - before),
            arriving = Slope(after - from);
        int pieces = Vector2.Distance(leaving, to - from) + Vector2.Distance(arriving, to - from) < Bend * length ? 1 : MostPieces;
        var last = from;
        for (int i = 1; i <= pieces; i++)
        {
            float t = (float)i / pieces,
                rest = 1 - t;
            var next = rest * rest * ((1 + 2 * t) * from + t * leaving) + t * t * ((1 + 2 * rest) * to - rest * arriving);
            SetupGraphicsAndDrawLine(last, next, pen.scale, pen.color, pen.smooth);
            last = next;
        }

        // Never longer than the way itself, or the line would make loops where the finger turned round.
        Vector2 Slope(Vector2 way) => way == default ? to - from : way * (MathF.Min(length, way.Length() / 2) / way.Length());
    }

    /// <summary>Draws one straight piece of a stroke.</summary>
    /// <param name="scale">Half its width, as a part of the drawing area.</param>
    /// <param name="smooth">With a soft edge.</param>
    public virtual void SetupGraphicsAndDrawLine(Vector2 localStart, Vector2 localEnd, float scale, Color drawcol, bool smooth)
    {
        if (texture is null)
        {
            Debug.LogWarning($"{GetType().Name} can not use raw image drawer without a texture!", this);
            return;
        }
        if (drawMaterial != null && drawMaterial.colors.TryGetValue(Material.MainColor, out var tint))
            drawcol *= tint;
        var size = new Vector2(width, height);
        Vector2 start = localStart / size,
            end = localEnd / size,
            way = end - start;
        if (way == default)
            return;
        var side = Vector2.Normalize(new(way.Y, -way.X)) * scale;
        List<Corner> corners = [];
        Joint();
        Line(side, drawcol);
        if (smooth)
            Line(side * 1.3f, drawcol.WithAlpha(drawcol.A / 3));
        texture.DrawQuads([.. corners]);

        void Line(Vector2 side, Color color) =>
            corners.AddRange([
                new(start + side, color, default),
                new(start - side, color, default),
                new(end - side, color, default),
                new(end + side, color, default),
            ]);

        void Joint()
        {
            for (int i = 1; i < JointCorners - 2; i += 2)
                corners.AddRange([Round(0), Round(i), Round(i + 1), Round(i + 2)]);
        }

        Corner Round(int i)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / JointCorners);
            return new(start + new Vector2(cos, sin) * scale, drawcol, default);
        }
    }
}
