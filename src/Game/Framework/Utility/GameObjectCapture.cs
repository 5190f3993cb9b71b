namespace Game;

/// <summary>Takes portraits: a thing alone, on nothing, as large as the picture allows. It stays where it is meanwhile.</summary>
public static class GameObjectCapture
{
    /// <summary>The box around all pictures that are to be seen of a thing; an empty one when there are none.</summary>
    public static Rect CalculateSpritesView(SceneObject thing)
    {
        Rect? all = null;
        foreach (var renderer in thing.AllBelow<SpriteRenderer>())
            if (renderer.enabled && renderer.sprite != null)
                all = all?.With(renderer.Bounds) ?? renderer.Bounds;
        return all ?? default;
    }

    /// <summary>Whoever asked for it lets go of it: <see cref="Texture.Dispose"/>.</summary>
    public static Texture Capture(int width, int height, SceneObject thing)
    {
        var picture = new Texture(width, height);
        var view = CalculateSpritesView(thing);
        float unitsPerPixel = MathF.Max(view.Width / width, view.Height / height);
        if (unitsPerPixel > 0)
            picture.Photograph(Rect.Around(view.Middle, new Vector2(width, height) * unitsPerPixel), only: thing);
        return picture;
    }
}
