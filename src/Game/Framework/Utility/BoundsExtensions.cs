namespace Game;

public static class BoundsExtensions
{
    const int LeftOut = 1 << Layers.IgnoreBounds | 1 << Layers.TransparentFx;

    /// <summary>
    /// The box around everything that is drawn of an active thing, in the size it has when it isn't scaled itself.
    /// False when nothing is to be seen.
    /// </summary>
    public static bool CalculateBoundsFromRenderers(this SceneObject thing, out Rect result)
    {
        result = default;
        if (!thing.IsActive)
            return false;

        var scale = thing.transform.localScale;
        thing.transform.localScale = Vector3.One;
        bool any = false;
        foreach (var renderer in thing.AllBelow<SpriteRenderer>())
        {
            if ((LeftOut >> renderer.sceneObject.Layer & 1) != 0 || renderer.sprite == null)
                continue;
            // The pivot belongs to the picture, wherever its pixels lie.
            var bounds = renderer.Bounds.With(Rect.Around(renderer.transform.Place, Vector2.Zero));
            result = any ? result.With(bounds) : bounds;
            any = true;
        }
        thing.transform.localScale = scale;
        return any;
    }

    /// <summary>Makes a touch area as large as what is drawn of a thing, if anything is.</summary>
    public static void FitTo(this Collider area, SceneObject thing)
    {
        if (!thing.CalculateBoundsFromRenderers(out var seen))
            return;
        area.offset = seen.Middle - thing.transform.Place;
        if (area is BoxCollider box)
            box.size = seen.Size;
        else if (area is CircleCollider circle)
            circle.radius = (seen.Width + seen.Height) * 0.25f;
    }

    /// <summary>The box around all colliders on a thing and below it, in the size it has when it isn't scaled itself; without any, its place.</summary>
    /// <param name="leftOut">A set of layers.</param>
    public static Rect GetPhysicsBounds(this Component of, int leftOut = 0, bool includeInactives = false)
    {
        var scale = of.transform.localScale;
        of.transform.localScale = Vector3.One;
        Rect? all = null;
        foreach (var collider in of.sceneObject.AllBelow<Collider>(includeInactives))
            if ((leftOut >> collider.sceneObject.Layer & 1) == 0)
                all = all?.With(collider.Bounds) ?? collider.Bounds;
        of.transform.localScale = scale;
        return all ?? Rect.Around(of.transform.Place, new(0.01f));
    }
}
