namespace Engine;

/// <summary>Shows one drawing.</summary>
public sealed class SpriteRenderer : Renderer
{
    [Stored] Sprite drawing;
    [Stored] bool isFlippedX, isFlippedY;

    public Sprite sprite { get => drawing; set { drawing = value; Resized(); } }
    public bool flipX { get => isFlippedX; set { isFlippedX = value; Resized(); } }
    public bool flipY { get => isFlippedY; set { isFlippedY = value; Resized(); } }

    /// <summary>The drawing's edges in its own units, flips included.</summary>
    public Rect Box
    {
        get
        {
            var box = drawing == null ? default : drawing.box;
            return new(isFlippedX ? -box.Right : box.Left, isFlippedY ? -box.Top : box.Bottom, box.Width, box.Height);
        }
    }

    protected override Rect Measure() => InWorld(Box);

    protected internal override void Draw(Batch batch)
    {
        if (drawing == null || !Pages.Find(drawing, out var cell))
            return;
        var world = transform.World;
        if (isFlippedX)
            world = Matrix3x2.CreateScale(-1, 1) * world;
        if (isFlippedY)
            world = Matrix3x2.CreateScale(1, -1) * world;
        batch.Quad(cell.Page, world, cell.Box, cell.From, cell.To, color);
    }
}
