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

    internal override void Look(ref Sight sight)
    {
        base.Look(ref sight);
        (sight.sprite, sight.placed, sight.color) = (drawing, Placed, color);
    }

    /// <summary>From the drawing's own units to the world's.</summary>
    Matrix3x2 Placed
    {
        get
        {
            var world = transform.World;
            return Matrix3x2.Create(isFlippedX ? -world.X : world.X, isFlippedY ? -world.Y : world.Y, world.Z);
        }
    }

    protected internal override void Draw(Batch batch)
    {
        if (drawing is not null && Pages.Find(drawing, out var cell))
            batch.Quad(cell.Page, Placed, cell.Box, cell.From, cell.To, color);
    }
}
