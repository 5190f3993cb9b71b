namespace Engine;

/// <summary>A drawing; without one, its area filled with its colour.</summary>
public sealed class Image : Graphic
{
    public enum Fill
    {
        Whole,
        FromLeft,
        FromRight,
        FromBottom,
        FromTop,

        /// <summary>Like the hand of a clock, from the top.</summary>
        Clockwise,
        Anticlockwise,
    }

    static readonly ushort[] fan = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6];

    public Sprite sprite;

    /// <summary>The drawing keeps its shape, in the middle of the area.</summary>
    public bool preserveAspect;

    /// <summary>So much of the drawing's left and right (x) and of its top and bottom (y) keeps its size; only what lies between is stretched.</summary>
    public Vector2 border;

    /// <summary>How the drawing appears while <see cref="fillAmount"/> grows from 0 to 1.</summary>
    public Fill fill;
    public float fillAmount = 1;

    /// <summary>Fingers pass through where the drawing is less opaque than this.</summary>
    public float alphaHitThreshold;

    protected override Rect OwnBox
    {
        get
        {
            var box = sprite == null ? default : sprite.box;
            return Rect.Between(box.Low * Canvas.UnitsPerWorldUnit, box.High * Canvas.UnitsPerWorldUnit);
        }
    }

    /// <summary>
    /// How many times as large as a sprite renderer on its thing it shows the drawing; stretching doesn't count. The other canvases fit themselves
    /// to the window when they open.
    /// </summary>
    public float Magnification =>
        (sceneObject.Above<Canvas>() is { placement: Canvas.Placement.InWorld } ? Canvas.UnitsPerWorldUnit : 1)
        * (preserveAspect && sprite != null && Covered.Width is > 0 and var width ? width / OwnBox.Width : 1);

    /// <summary>What the whole drawing covers.</summary>
    Rect Covered
    {
        get
        {
            var box = Box;
            if (!preserveAspect || sprite == null)
                return box;
            var scale = box.Size / sprite.box.Size;
            return Rect.Around(box.Middle, sprite.box.Size * MathF.Min(scale.X, scale.Y));
        }
    }

    protected internal override bool Contains(Vector2 place)
    {
        if (!base.Contains(place))
            return false;
        if (alphaHitThreshold <= 0 || sprite == null || !Pages.Find(sprite, out var cell))
            return true;
        var inDrawing = Vector2.Transform(place, Stretch(Covered, sprite.box));
        return cell.Box.Contains(inDrawing) && cell.Page.AlphaAt(PointOn(cell, inDrawing)) >= alphaHitThreshold;
    }

    protected internal override void Draw(Batch batch)
    {
        float amount = fill == Fill.Whole ? 1 : Math.Clamp(fillAmount, 0, 1);
        if (amount == 0)
            return;
        var covered = Covered;
        if (sprite == null)
            batch.Quad(null, transform.World, Filled(covered, amount), default, default, color);
        else if (!Pages.Find(sprite, out var cell))
            return;
        else if (amount < 1 && fill is Fill.Clockwise or Fill.Anticlockwise)
            DrawWedge(batch, cell, covered, amount);
        else if (amount == 1 && border != Vector2.Zero)
            DrawSliced(batch, cell, covered);
        else // the packed picture has a soft rim beyond the drawing's edges
            DrawPart(batch, cell, amount < 1 ? Filled(sprite.box, amount) : cell.Box, Stretch(sprite.box, covered));
    }

    Rect Filled(Rect box, float amount) =>
        fill switch
        {
            Fill.FromLeft => box with { Width = box.Width * amount },
            Fill.FromRight => box with { Left = box.Right - box.Width * amount, Width = box.Width * amount },
            Fill.FromBottom => box with { Height = box.Height * amount },
            Fill.FromTop => box with { Bottom = box.Top - box.Height * amount, Height = box.Height * amount },
            _ => box,
        };

    void DrawPart(Batch batch, in Cell cell, Rect part, in Matrix3x2 placed)
    {
        part = part.Shared(cell.Box);
        if (part is { Width: > 0, Height: > 0 })
            batch.Quad(
                cell.Page,
                placed * transform.World,
                part,
                PointOn(cell, new(part.Left, part.Top)),
                PointOn(cell, new(part.Right, part.Bottom)),
                color
            );
    }

    void DrawSliced(Batch batch, in Cell cell, Rect covered)
    {
        var (drawing, drawnRim) = (sprite.box, border / Canvas.UnitsPerWorldUnit);
        var rim = Vector2.Min(border, covered.Size / 2);
        ReadOnlySpan<Vector2> from = [drawing.Low, drawing.Low + drawnRim, drawing.High - drawnRim, drawing.High];
        ReadOnlySpan<Vector2> to = [covered.Low, covered.Low + rim, covered.High - rim, covered.High];
        for (int x = 0; x < 3; x++)
        for (int y = 0; y < 3; y++)
        {
            var part = Slice(from, x, y);
            if (part is { Width: > 0, Height: > 0 })
                DrawPart(batch, cell, part, Stretch(part, Slice(to, x, y)));
        }

        static Rect Slice(ReadOnlySpan<Vector2> cuts, int x, int y) =>
            Rect.Between(new(cuts[x].X, cuts[y].Y), new(cuts[x + 1].X, cuts[y + 1].Y));
    }

    /// <summary>A fan from the middle, past the corners that the hand has reached, to where it points.</summary>
    void DrawWedge(Batch batch, in Cell cell, Rect covered, float amount)
    {
        var (middle, half) = (cell.Box.Middle, cell.Box.Size / 2);
        if (fill == Fill.Anticlockwise)
            half.X = -half.X;

        Span<Corner> corners = stackalloc Corner[7];
        int count = 0;
        corners[count++] = CornerAt(cell, middle);
        corners[count++] = CornerAt(cell, middle + half * OnSquare(0));
        for (float corner = 0.125f; corner < amount; corner += 0.25f)
            corners[count++] = CornerAt(cell, middle + half * OnSquare(corner));
        corners[count++] = CornerAt(cell, middle + half * OnSquare(amount));
        batch.Mesh(cell.Page, Stretch(sprite.box, covered) * transform.World, corners[..count], fan.AsSpan(0, (count - 2) * 3));

        static Vector2 OnSquare(float turns)
        {
            var (x, y) = MathF.SinCos(turns * MathF.Tau);
            return new Vector2(x, y) / MathF.Max(MathF.Abs(x), MathF.Abs(y));
        }
    }

    Corner CornerAt(in Cell cell, Vector2 place) => new(place, color, PointOn(cell, place));

    /// <summary>From a place in the drawing to a point of its page.</summary>
    static Vector2 PointOn(in Cell cell, Vector2 place) =>
        cell.From + (cell.To - cell.From) * new Vector2(place.X - cell.Box.Left, cell.Box.Top - place.Y) / cell.Box.Size;

    /// <summary>What lays one box over another.</summary>
    static Matrix3x2 Stretch(Rect from, Rect to)
    {
        var scale = to.Size / from.Size;
        var shift = to.Low - from.Low * scale;
        return new(scale.X, 0, 0, scale.Y, shift.X, shift.Y);
    }
}
