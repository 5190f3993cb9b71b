namespace Engine;

/// <summary>Shows one drawing.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Stored]
    Sprite drawing;

    [Stored]
    bool isFlippedX,
        isFlippedY;

    [Stored]
    float fullness = 1;

    [Stored]
    bool isSized;

    [Stored]
    Vector2 givenSize;

    /// <summary>Shown in place of its sprite while <see cref="Material.Grayscale"/> is set.</summary>
    public Sprite greySprite;

    /// <summary>In its own units: that of its drawing, until another is set. The drawing is stretched to it around its pivot.</summary>
    public Vector2 size
    {
        get => isSized || drawing == null ? givenSize : drawing.box.Size;
        set
        {
            (isSized, givenSize) = (true, value);
            Resized();
        }
    }

    public Sprite sprite
    {
        get => drawing;
        set
        {
            drawing = value;
            Resized();
        }
    }
    public bool flipX
    {
        get => isFlippedX;
        set
        {
            isFlippedX = value;
            Resized();
        }
    }
    public bool flipY
    {
        get => isFlippedY;
        set
        {
            isFlippedY = value;
            Resized();
        }
    }

    /// <summary>
    /// How full it is, 0 to 1: what lies above that level isn't drawn. The level stays even, however the drawing is turned: juice in a glass.
    /// </summary>
    public float fill
    {
        get => fullness;
        set
        {
            fullness = value;
            Resized();
        }
    }

    /// <summary>Tilts the level of <see cref="fill"/>: degrees anticlockwise, in the world.</summary>
    public float fillAngle;

    /// <summary>The drawing's edges in its own units, flips and size included.</summary>
    public Rect Box
    {
        get
        {
            var box = drawing == null ? default : drawing.box;
            Vector2 a = box.Low * Stretch,
                b = box.High * Stretch;
            return Rect.Between(Vector2.Min(a, b), Vector2.Max(a, b));
        }
    }

    /// <summary>What its size and flips do to the drawing.</summary>
    Vector2 Stretch =>
        (isSized && drawing != null ? givenSize / drawing.box.Size : Vector2.One) * new Vector2(isFlippedX ? -1 : 1, isFlippedY ? -1 : 1);

    Sprite Shown => greySprite != null && GetFloat(Material.Grayscale) >= 0.5f ? greySprite : drawing;

    protected override Rect Measure() => Transformed(drawing == null ? default : drawing.box, Placed);

    internal override void Describe(ref DrawItem item)
    {
        base.Describe(ref item);
        (item.sprite, item.placed, item.color) = (fullness < 1 ? null : Shown, Placed, color * PropertyTint);
    }

    /// <summary>From the drawing's own units to the world's.</summary>
    internal Matrix3x2 Placed
    {
        get
        {
            var (world, stretch) = (transform.World, Stretch);
            return Matrix3x2.Create(world.X * stretch.X, (world.Y + world.X * GetFloat(Material.Lean)) * stretch.Y, world.Z);
        }
    }

    protected internal override void Draw(Batch batch)
    {
        if (drawing is null || !Pages.Find(Shown, out var cell))
            return;
        if (fullness < 1)
            DrawFilled(batch, cell);
        else
            batch.Quad(cell.Page, Placed, cell.Box, cell.From, cell.To, color * PropertyTint);
    }

    static readonly ushort[] fan = [0, 1, 2, 0, 2, 3, 0, 3, 4];

    void DrawFilled(Batch batch, in Cell cell)
    {
        var (box, placed, bounds, color) = (cell.Box, Placed, Bounds, this.color * PropertyTint);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(fillAngle));
        var up = new Vector2(-sin, cos);
        float level = Vector2.Dot(bounds.Middle, up) + Vector2.Dot(bounds.Size, Vector2.Abs(up)) * (fullness - 0.5f);
        ReadOnlySpan<Corner> corners =
        [
            new(Vector2.Transform(new(box.Left, box.Top), placed), color, cell.From),
            new(Vector2.Transform(new(box.Right, box.Top), placed), color, new(cell.To.X, cell.From.Y)),
            new(Vector2.Transform(new(box.Right, box.Bottom), placed), color, cell.To),
            new(Vector2.Transform(new(box.Left, box.Bottom), placed), color, new(cell.From.X, cell.To.Y)),
        ];
        Span<Corner> kept = stackalloc Corner[5];
        int count = 0;
        for (int i = 0; i < corners.Length; i++)
        {
            var (a, b) = (corners[i], corners[(i + 1) % corners.Length]);
            var (heightA, heightB) = (Vector2.Dot(a.Place, up), Vector2.Dot(b.Place, up));
            if (heightA <= level)
                kept[count++] = a;
            if (heightA <= level == heightB <= level)
                continue;
            float part = (level - heightA) / (heightB - heightA);
            kept[count++] = new(Vector2.Lerp(a.Place, b.Place, part), color, Vector2.Lerp(a.Uv, b.Uv, part));
        }
        if (count > 2)
            batch.Mesh(cell.Page, Matrix3x2.Identity, kept[..count], fan.AsSpan(0, (count - 2) * 3));
    }
}
