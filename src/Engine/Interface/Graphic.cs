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
    public Vector2 ScreenMiddle => sceneObject.Above<Canvas>().ToScreen(transform.ToWorld(Box.Middle));

    protected abstract Rect OwnBox { get; }

    /// <summary>Gives its area the size that it has by itself.</summary>
    public void SetNativeSize()
    {
        if (Get<Area>() is { } area)
            area.Size = OwnBox.Size;
    }

    /// <summary>Whether a finger at this place of its own units is on it.</summary>
    protected internal virtual bool Contains(Vector2 place) => Box.Contains(place);

    protected internal abstract void Draw(Batch batch);
}
