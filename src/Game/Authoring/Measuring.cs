namespace Game;

/// <summary>Measures things that are still being written and have never been drawn.</summary>
static class Measuring
{
    /// <summary>The box around all pictures on a thing and below it, in the thing's own units.</summary>
    internal static Rect BoxOf(SceneObject thing) =>
        BoxOrNull(thing) ?? throw new ContentException($"{thing.name} has no picture yet: put pictures before what is measured by them");

    internal static Rect? BoxOrNull(SceneObject thing)
    {
        Rect? all = null;
        foreach (var part in thing.Tree())
            if (part.Get<SpriteRenderer>() is { } picture && picture.sprite != null)
            {
                var box = picture.Box;
                foreach (
                    var corner in (ReadOnlySpan<Vector2>)
                        [new(box.Left, box.Bottom), new(box.Right, box.Bottom), new(box.Left, box.Top), new(box.Right, box.Top)]
                )
                {
                    var at = Rect.Around(thing.transform.ToLocal(part.transform.ToWorld(corner)), Vector2.Zero);
                    all = all?.With(at) ?? at;
                }
            }
        return all;
    }
}
