namespace Engine;

/// <summary>Shows the part of the world around its thing. Several may run: the lower depth is drawn first.</summary>
public sealed class Camera : Component
{
    internal static readonly Rect Everywhere = new(0, 0, 1, 1);

    /// <summary>Half the height of what it shows, in world units.</summary>
    public float orthographicSize = 3.84f;

    /// <summary>The part of the picture that it fills, 0 to 1 from the bottom left.</summary>
    public Rect viewport = Everywhere;

    public int depth;

    /// <summary>Fills its viewport first; clear leaves what earlier cameras drew.</summary>
    public Color background = Color.White;

    /// <summary>A mask of the <see cref="Layers"/> whose renderers it draws.</summary>
    public int cullingMask = Layers.All;

    /// <summary>While it has one it draws there, before each picture, instead of into the window.</summary>
    [NotStored]
    public Texture targetTexture;

    /// <summary>The camera that touches are cast through: the first one enabled, unless another was chosen.</summary>
    public static Camera Main
    {
        get => Frame.Now.main == null ? Frame.Now.main = Frame.Now.cameras.Find(static one => one.targetTexture is null) : Frame.Now.main;
        set => Frame.Now.main = value;
    }

    /// <summary>Width by height of what it shows.</summary>
    public float aspect =>
        targetTexture is { } target
            ? (float)target.width / target.height
            : viewport.Width * Screen.Width / (viewport.Height * Screen.Height);

    /// <summary>The part of the world that it shows.</summary>
    public Rect Seen => Rect.Around(transform.Place, new(2 * orthographicSize * aspect, 2 * orthographicSize));

    /// <summary>From a point of the screen (pixels from the bottom left) to the world.</summary>
    public Vector2 ToWorld(Vector2 screen)
    {
        var part = (screen / Screen.Size - new Vector2(viewport.Left, viewport.Bottom)) / viewport.Size;
        return transform.Place + (part * 2 - Vector2.One) * Half;
    }

    public Vector2 ToScreen(Vector2 world)
    {
        var part = ((world - transform.Place) / Half + Vector2.One) / 2;
        return (new Vector2(viewport.Left, viewport.Bottom) + part * viewport.Size) * Screen.Size;
    }

    /// <summary>From the world to pixels from the top left of the picture.</summary>
    internal Matrix3x2 View
    {
        get
        {
            var origin = ToScreen(Vector2.Zero);
            float scale = viewport.Height * Screen.Height / (2 * orthographicSize);
            return new(scale, 0, 0, -scale, origin.X, Screen.Height - origin.Y);
        }
    }

    /// <summary>Renders its view into a new texture, whether it is enabled or not.</summary>
    public Texture Capture(int width, int height)
    {
        var picture = new Texture(width, height);
        Render(picture);
        return picture;
    }

    /// <summary>Renders its view into its target now, whether it is enabled or not.</summary>
    public void Render() => Render(targetTexture);

    void Render(Texture into) =>
        into.Photograph(
            Rect.Around(transform.Place, new Vector2((float)into.width / into.height, 1) * 2 * orthographicSize),
            background: background,
            layerMask: cullingMask
        );

    Vector2 Half => new(orthographicSize * aspect, orthographicSize);

    protected internal override void Enabled() => Frame.Now.cameras.Add(this);

    protected internal override void Disabled() => Frame.Now.cameras.Remove(this);
}
