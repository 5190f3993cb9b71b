namespace Engine;

/// <summary>
/// Shows the graphics below its thing over the room, later ones in front. Its units are hundredths of the world's, so that drawings are as large here as
/// there; (0, 0) is the bottom left corner of the window.
/// </summary>
public sealed class Canvas : Component
{
    public const float UnitsPerWorldUnit = 100;

    /// <summary>In any window there is room for at least so much.</summary>
    const float LeastWidth = 1024,
        LeastHeight = 768;

    /// <summary>Of several canvases the higher one lies in front.</summary>
    public int order;

    internal static float PixelsPerUnit => MathF.Min(Screen.Width / LeastWidth, Screen.Height / LeastHeight);

    public Rect Box => new(0, 0, Screen.Width / PixelsPerUnit, Screen.Height / PixelsPerUnit);

    protected internal override void Enabled() => Interface.Join(this);

    protected internal override void Disabled() => Interface.Leave(this);

    internal void Paint(Batch batch)
    {
        float scale = PixelsPerUnit;
        batch.Begin(new(scale, 0, 0, -scale, 0, Screen.Height), Box);
        Paint(sceneObject, batch);
    }

    /// <summary>What is scaled to nothing isn't there, and has no inside that a finger could be in.</summary>
    static bool IsThere(SceneObject thing) => thing.IsActive && !thing.IsLeaving && thing.transform.localScale is { X: not 0, Y: not 0 };

    static void Paint(SceneObject thing, Batch batch)
    {
        if (!IsThere(thing))
            return;
        thing.Get<Area>()?.Settle();
        for (int i = 1; i < thing.components.Count; i++)
            if (thing.components[i] is Graphic { enabled: true, color.A: > 0 } graphic)
                graphic.Draw(batch);
        foreach (var child in thing.transform.children)
            Paint(child.sceneObject, batch);
    }

    internal Graphic At(Vector2 screenPlace) => At(sceneObject, screenPlace / PixelsPerUnit);

    static Graphic At(SceneObject thing, Vector2 place)
    {
        if (!IsThere(thing))
            return null;
        thing.Get<Area>()?.Settle();
        for (int i = thing.transform.childCount - 1; i >= 0; i--)
            if (At(thing.transform.Child(i).sceneObject, place) is { } found)
                return found;
        return thing.Get<Graphic>() is { enabled: true, catchesFingers: true } own && own.Box.Contains(thing.transform.ToLocal(place))
            ? own
            : null;
    }
}
