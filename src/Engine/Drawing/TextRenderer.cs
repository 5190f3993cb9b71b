namespace Engine;

/// <summary>Shows a text in the world. <see cref="Renderer.color"/> is the colour of its letters.</summary>
public sealed class TextRenderer : Renderer
{
    [Stored]
    string says = "";

    [Stored]
    TextStyle look = new();

    [Stored]
    Vector2 anchor = new(0.5f, 0.5f);

    public Color outlineColor = Color.White;

    readonly Lettering lettering = new();

    public string text
    {
        get => says;
        set
        {
            says = value ?? "";
            Resized();
        }
    }
    public TextStyle style
    {
        get => look;
        set
        {
            look = value;
            Resized();
        }
    }

    /// <summary>The point of the text that stands where the thing is: (0, 0) its bottom left, (1, 1) its top right.</summary>
    public Vector2 pivot
    {
        get => anchor;
        set
        {
            anchor = value;
            Resized();
        }
    }

    /// <summary>Its edges around the pivot, in its own units.</summary>
    public Rect Box
    {
        get
        {
            var size = lettering.Measure(says, look);
            return new(-anchor.X * size.X, -anchor.Y * size.Y, size.X, size.Y);
        }
    }

    protected override Rect Measure() => InWorld(Box);

    protected internal override void Draw(Batch batch)
    {
        var box = Box;
        lettering.Draw(batch, transform.World, new(box.Left, box.Top), color, outlineColor);
    }

    protected internal override void Disabled()
    {
        base.Disabled();
        lettering.Forget();
    }
}
