namespace Engine;

/// <summary>Something to see on a canvas. It fills the area of its thing; without one it has its own size.</summary>
public abstract class Graphic : Component
{
    public Color color = Color.White;

    /// <summary>Fingers on it don't reach what lies behind, not even when it can't be seen.</summary>
    public bool catchesFingers = true;

    /// <summary>Its edges around its thing.</summary>
    public Rect Box => Get<Area>()?.Box ?? OwnBox;

    /// <summary>Its middle in pixels of the <see cref="Screen"/>.</summary>
    public Vector2 ScreenMiddle => transform.ToWorld(Box.Middle) * Canvas.PixelsPerUnit;

    protected abstract Rect OwnBox { get; }
    protected internal abstract void Draw(Batch batch);
}

/// <summary>A drawing; without one, its area filled with its colour.</summary>
public sealed class Image : Graphic
{
    public Sprite sprite;

    protected override Rect OwnBox
    {
        get
        {
            var box = sprite == null ? default : sprite.box;
            return new(
                box.Left * Canvas.UnitsPerWorldUnit,
                box.Bottom * Canvas.UnitsPerWorldUnit,
                box.Width * Canvas.UnitsPerWorldUnit,
                box.Height * Canvas.UnitsPerWorldUnit
            );
        }
    }

    protected internal override void Draw(Batch batch)
    {
        var box = Box;
        if (sprite == null)
            batch.Quad(null, transform.World, box, default, default, color);
        else if (Pages.Find(sprite, out var cell))
        {
            // The packed picture has a border beyond the drawing's edges.
            var scale = box.Size / sprite.box.Size;
            var shift = new Vector2(box.Left, box.Bottom) - new Vector2(sprite.box.Left, sprite.box.Bottom) * scale;
            batch.Quad(
                cell.Page,
                new Matrix3x2(scale.X, 0, 0, scale.Y, shift.X, shift.Y) * transform.World,
                cell.Box,
                cell.From,
                cell.To,
                color
            );
        }
    }
}

/// <summary>A text. Lengths in its style are the canvas's units.</summary>
public sealed class Label : Graphic
{
    public string text = "";
    public TextStyle style = new() { size = 30 };
    public Color outlineColor = Color.White;

    readonly Lettering lettering = new();

    public Label() => catchesFingers = false;

    protected override Rect OwnBox => Rect.Around(Vector2.Zero, lettering.Measure(text ?? "", style));

    protected internal override void Draw(Batch batch)
    {
        var size = lettering.Measure(text ?? "", style);
        var middle = Box.Middle;
        lettering.Draw(batch, transform.World, new(middle.X - size.X / 2, middle.Y + size.Y / 2), color, outlineColor);
    }

    protected internal override void Disabled() => lettering.Forget();
}
