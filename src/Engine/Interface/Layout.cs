namespace Engine;

/// <summary>Free space inside the edges of an area.</summary>
public readonly record struct Padding(float Left, float Right, float Top, float Bottom)
{
    public Padding(float all)
        : this(all, all, all, all) { }

    public Vector2 Size => new(Left + Right, Top + Bottom);
}

/// <summary>Puts the active children of its thing side by side inside its area, in their order.</summary>
public abstract class Layout : Arranger
{
    public Padding padding;

    /// <summary>Where the children stand when there is room to spare, 0 to 1 from the bottom left.</summary>
    public Vector2 alignment = new(0, 1);

    /// <summary>Its area grows and shrinks with the children.</summary>
    public bool fitsWidth,
        fitsHeight;

    /// <summary>What the children take up, without the padding.</summary>
    public abstract Vector2 ContentSize { get; }

    /// <param name="inside">Its area without the padding.</param>
    protected abstract void Place(Rect inside);

    public override void Arrange()
    {
        var area = Area;
        area.Size = Fitted(area.Size);
        var box = area.Box;
        Place(new(box.Left + padding.Left, box.Bottom + padding.Bottom, box.Width - padding.Size.X, box.Height - padding.Size.Y));
    }

    Vector2 Fitted(Vector2 size)
    {
        if (!fitsWidth && !fitsHeight)
            return size;
        var needed = ContentSize + padding.Size;
        return new(fitsWidth ? needed.X : size.X, fitsHeight ? needed.Y : size.Y);
    }

    protected static bool TakesPart(Transform child) =>
        child.sceneObject is { ActiveSelf: true, IsLeaving: false } && child.Get<LayoutElement>() is not { ignoreLayout: true };

    protected static Vector2 SizeOf(Transform child)
    {
        var size = BoxOf(child).Size;
        if (child.Get<Layout>() is { enabled: true } inner)
            size = inner.Fitted(size);
        if (child.Get<LayoutElement>() is { } wish)
            size = new(wish.preferredWidth < 0 ? size.X : wish.preferredWidth, wish.preferredHeight < 0 ? size.Y : wish.preferredHeight);
        return size;
    }

    static Rect BoxOf(Transform child) => child.Get<Area>()?.Box ?? child.Get<Graphic>()?.Box ?? default;

    /// <summary>A child with an area fills the place; any other stands in its middle.</summary>
    protected static void Put(Transform child, Rect place)
    {
        if (child.Get<Area>() is { } area)
        {
            area.Size = place.Size;
            area.Settle();
        }
        var at = new Vector3(place.Middle - BoxOf(child).Middle, child.localPosition.Z);
        if (child.localPosition != at)
            child.localPosition = at;
    }
}
