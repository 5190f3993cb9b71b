namespace Game;

/// <summary>Measures what is drawn of an object, and its colliders.</summary>
public static class BoundsExtensions
{
    const int IgnoredLayers = 1 << Layers.IgnoreBounds | 1 << Layers.TransparentFx;

    /// <summary>The box around the sprites of an active object, measured at local scale 1. False when there are none.</summary>
    public static bool CalculateBoundsFromRenderers(this SceneObject thing, out Rect result)
    {
        Rect? all = null;
        if (thing.IsActive)
            using (new Unscaled(thing.transform))
                foreach (var renderer in thing.ComponentsInChildrenQuery<SpriteRenderer>())
                    if (IsMeasured(renderer))
                        all = Union(all, WithPivot(renderer));
        result = all ?? default;
        return all.HasValue;
    }

    /// <summary>The same over the given renderers.</summary>
    public static bool CalculateBoundsFromRenderers(this SceneObject thing, IEnumerable<SpriteRenderer> enumerable, out Rect result)
    {
        Rect? all = null;
        if (thing.IsActive)
            using (new Unscaled(thing.transform))
                foreach (var renderer in enumerable)
                    if (IsMeasured(renderer))
                        all = Union(all, WithPivot(renderer));
        result = all ?? default;
        return all.HasValue;
    }

    /// <summary>The box around the enabled sprites, or around the given one alone, measured at local scale 1. Empty when there are none.</summary>
    public static Rect CalculateBoundsFromRenderers(this SceneObject thing, SpriteRenderer customSpriteRenderer = null)
    {
        if (thing.Below<SpriteRenderer>() == null)
            return default;
        using var unscaled = new Unscaled(thing.transform);
        if (customSpriteRenderer != null)
            return WithPivot(customSpriteRenderer);
        Rect? all = null;
        foreach (var renderer in thing.ComponentsInChildrenQuery<SpriteRenderer>())
            if (renderer.enabled && IsMeasured(renderer))
                all = Union(all, WithPivot(renderer));
        return all ?? default;
    }

    /// <summary>The box around all sprites, or around the given one alone, at the object's present scale. Empty when there are none.</summary>
    public static Rect CalculateRealBoundsFromRenderers(this SceneObject thing, SpriteRenderer customSpriteRenderer = null)
    {
        if (customSpriteRenderer != null)
            return customSpriteRenderer.Bounds;
        Rect? all = null;
        foreach (var renderer in thing.ComponentsInChildrenQuery<SpriteRenderer>())
            if (renderer.sprite != null)
                all = Union(all, renderer.Bounds);
        return all ?? default;
    }

    /// <summary>Whether any of the object's sprite box is in the camera's view.</summary>
    public static bool SeesRenderers(this Camera camera, SceneObject thing) =>
        thing.CalculateBoundsFromRenderers(out var bounds) && bounds.Overlaps(camera.CalculateOrthographicBounds());

    /// <summary>The part of the world in its view.</summary>
    public static Rect CalculateOrthographicBounds(this Camera camera) => camera.Seen;

    /// <summary>Renders into its target now. Canvases are arranged only when the window is drawn, so none of them changes.</summary>
    public static void RenderWithoutUIUpdate(this Camera camera) => camera.Render();

    /// <summary>Fits a touch area to the object's sprites, if it has any.</summary>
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

    /// <summary>The box around the colliders on the object and below it, measured at local scale 1. Without any, a tiny box at its position.</summary>
    /// <param name="leftOut">A mask of layers that don't count.</param>
    public static Rect GetPhysicsBounds(this Component of, Predicate<Collider> isOk = null, bool includeInactives = false, int leftOut = 0)
    {
        using var unscaled = new Unscaled(of.transform);
        return MeasureColliders(of.sceneObject, isOk, includeInactives, leftOut);
    }

    /// <summary>The box around the colliders on the object and below it, inactive ones included, at its present scale.</summary>
    public static Rect GetPhysicsBounds(this SceneObject of, Predicate<Collider> isOk = null) =>
        MeasureColliders(of, isOk, includeInactives: true, leftOut: 0);

    static Rect MeasureColliders(SceneObject thing, Predicate<Collider> isOk, bool includeInactives, int leftOut)
    {
        Rect? all = null;
        foreach (var collider in thing.AllBelow<Collider>(includeInactives))
            if (!IsIn(leftOut, collider) && (isOk is null || isOk(collider)))
                all = Union(all, collider.Bounds);
        return all ?? Rect.Around(thing.transform.Place, new(0.01f));
    }

    static bool IsIn(int layerMask, Component component) => (layerMask >> component.sceneObject.Layer & 1) != 0;

    static bool IsMeasured(SpriteRenderer renderer) => renderer.sprite != null && !IsIn(IgnoredLayers, renderer);

    // The pivot counts as part of a sprite, wherever its pixels lie.
    static Rect WithPivot(SpriteRenderer renderer) => renderer.Bounds.With(Rect.Around(renderer.transform.Place, Vector2.Zero));

    static Rect Union(Rect? all, Rect more) => all?.With(more) ?? more;

    /// <summary>Sets a local scale to 1 until it is disposed.</summary>
    readonly struct Unscaled : IDisposable
    {
        readonly Transform transform;
        readonly Vector3 scale;

        public Unscaled(Transform transform)
        {
            (this.transform, scale) = (transform, transform.localScale);
            if (scale != Vector3.One)
                transform.localScale = Vector3.One;
        }

        public void Dispose()
        {
            if (scale != Vector3.One)
                transform.localScale = scale;
        }
    }
}
