namespace Engine;

/// <summary>Shows the graphics below its thing, later ones in front, and lets fingers find them. Of several canvases the higher order lies in front.</summary>
public sealed class Canvas : Sorted
{
    public enum Placement
    {
        /// <summary>Over the whole window and everything in the room; (0, 0) is the bottom left corner.</summary>
        OverScreen,

        /// <summary>Goes along with the main camera and fills its view, but is sorted among the things of the room.</summary>
        BeforeCamera,

        /// <summary>Stands in the room like any thing, as large as its area and its scale make it.</summary>
        InWorld,
    }

    /// <summary>Drawings are as large on a canvas as in a room when its units are hundredths of the world's.</summary>
    public const float UnitsPerWorldUnit = 100;

    /// <summary>In any window there is room for at least so much.</summary>
    const float LeastWidth = 1024,
        LeastHeight = 768;

    /// <summary>Doesn't change while it runs.</summary>
    public Placement placement;

    /// <summary>Before the camera, its drawings are as large as in the room. Otherwise they are smaller in a narrow window, so that all of them fit.</summary>
    public bool isLifeSize;

    static float PixelsPerUnit => MathF.Min(Screen.Width / LeastWidth, Screen.Height / LeastHeight);

    /// <summary>World units in one of its own, before the camera.</summary>
    float Scale => isLifeSize ? 1 / UnitsPerWorldUnit : Camera.Main.Seen.Height / Screen.Height * PixelsPerUnit;

    public Rect Box =>
        placement switch
        {
            Placement.OverScreen => new(0, 0, Screen.Width / PixelsPerUnit, Screen.Height / PixelsPerUnit),
            Placement.BeforeCamera when Camera.Main != null => new(0, 0, Camera.Main.Seen.Width / Scale, Camera.Main.Seen.Height / Scale),
            _ => Get<Area>()?.Box ?? default,
        };

    bool IsInRoom => placement != Placement.OverScreen;

    /// <summary>From the place of a thing on it to pixels of the <see cref="Screen"/>.</summary>
    public Vector2 ToScreen(Vector2 place) => IsInRoom ? Camera.Main.ToScreen(place) : place * PixelsPerUnit;

    /// <summary>And back.</summary>
    public Vector2 FromScreen(Vector2 pixels) => IsInRoom ? Camera.Main.ToWorld(pixels) : pixels / PixelsPerUnit;

    protected internal override void Enabled()
    {
        if (IsInRoom)
            base.Enabled();
        Interface.Join(this);
        FollowCamera();
    }

    protected internal override void Disabled()
    {
        if (IsInRoom)
            base.Disabled();
        Interface.Leave(this);
    }

    protected internal override void LateUpdate()
    {
        FollowCamera();
        Arrange(sceneObject);
    }

    void FollowCamera()
    {
        if (placement != Placement.BeforeCamera || Camera.Main == null)
            return;
        var low = Camera.Main.Seen.Low;
        var scale = new Vector3(new Vector2(Scale), 1);
        if (transform.Place != low)
            transform.Place = low;
        if (transform.localScale != scale)
            transform.localScale = scale;
    }

    internal bool LiesBefore(Canvas other) =>
        (!IsInRoom, sortingLayer, order).CompareTo((!other.IsInRoom, other.sortingLayer, other.order)) > 0;

    /// <summary>What is scaled to nothing isn't there, and has no inside that a finger could be in.</summary>
    static bool IsThere(SceneObject thing) => thing.IsActive && !thing.IsLeaving && thing.transform.localScale is { X: not 0, Y: not 0 };

    /// <summary>A canvas below another one looks after itself.</summary>
    static bool IsOwn(SceneObject child) => IsThere(child) && !child.Has<Canvas>();

    // ---- arranging ----

    /// <summary>Brings areas, fitters and layouts on and below a thing up to date now. A canvas does that late in every tick.</summary>
    public static void Arrange(SceneObject thing)
    {
        thing.Get<Area>()?.Settle();
        for (int i = 1; i < thing.components.Count; i++)
            if (thing.components[i] is Arranger { enabled: true } arranger)
                arranger.Arrange();
        foreach (var child in thing.transform.children)
            if (IsOwn(child.sceneObject))
                Arrange(child.sceneObject);
    }

    // ---- drawing ----

    // Its graphics move without telling it.
    internal override void Describe(ref DrawItem item) => item.bounds = Rect.Around(transform.Place, new(1000, 1000));

    internal void PaintOverScreen(Batch batch)
    {
        float scale = PixelsPerUnit;
        batch.Begin(new(scale, 0, 0, -scale, 0, Screen.Height), Box);
        Paint(batch);
    }

    internal override void Paint(Batch batch)
    {
        if (!IsThere(sceneObject))
            return;
        Arrange(sceneObject);
        Paint(sceneObject, batch, batch.Clipped);
    }

    static void Paint(SceneObject thing, Batch batch, Rect seen)
    {
        for (int i = 1; i < thing.components.Count; i++)
            if (
                thing.components[i] is Graphic { enabled: true, color.A: > 0 } graphic
                && Enclose(graphic.Box, thing.transform.World).Overlaps(seen)
            )
                graphic.Draw(batch);

        var inside = thing.Get<Mask>() is { enabled: true } mask ? mask.Area.WorldBox.Shared(seen) : seen;
        if (inside.Width == 0 || inside.Height == 0)
            return;
        if (inside != seen)
            batch.Clip(inside);
        foreach (var child in thing.transform.children)
            if (IsOwn(child.sceneObject))
                Paint(child.sceneObject, batch, inside);
        if (inside != seen)
            batch.Clip(seen);
    }

    internal static Rect Enclose(Rect box, in Matrix3x2 placed) =>
        Rect.Around(Vector2.Transform(box.Middle, placed), Vector2.Abs(placed.X) * box.Width + Vector2.Abs(placed.Y) * box.Height);

    // ---- touching ----

    internal Graphic At(Vector2 screenPlace)
    {
        if (!IsThere(sceneObject) || IsInRoom && Camera.Main == null)
            return null;
        Arrange(sceneObject);
        return At(sceneObject, FromScreen(screenPlace));
    }

    static Graphic At(SceneObject thing, Vector2 place)
    {
        if (thing.Get<Mask>() is not { enabled: true } mask || mask.Area.WorldBox.Contains(place))
            for (int i = thing.transform.childCount - 1; i >= 0; i--)
                if (thing.transform.Child(i).sceneObject is var child && IsOwn(child) && At(child, place) is { } found)
                    return found;
        return thing.Get<Graphic>() is { enabled: true, catchesFingers: true } own && own.Contains(thing.transform.ToLocal(place))
            ? own
            : null;
    }
}
