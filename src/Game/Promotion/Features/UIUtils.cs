namespace Game;

/// <summary>Lays a page out once and leaves its layouts switched off, so that it costs nothing afterwards.</summary>
public static class UIUtils
{
    public static void UpdateLayoutOnce(Layout layoutGroup, bool width, bool height)
    {
        ArgumentNullException.ThrowIfNull(layoutGroup);
        RunOnce([layoutGroup], width, height);
    }

    /// <summary>Inner layouts before those around them; also those that an earlier pass has switched off.</summary>
    public static void UpdateNestedLayoutOnce(Area rect, bool width, bool height)
    {
        ArgumentNullException.ThrowIfNull(rect);
        RunOnce([.. rect.sceneObject.AllBelow<Layout>().Reverse()], width, height);
    }

    /// <summary>Makes the area as large as its children, active or not, and the bonus.</summary>
    public static void UpdateSize(Area rect, float bonusWidth, float bonusHeight, bool width, bool height)
    {
        ArgumentNullException.ThrowIfNull(rect);
        Canvas.Arrange(rect.sceneObject);
        var boxes = rect
            .transform.Children.Select(child => child.Get<Area>())
            .Where(area => area != null)
            .Select(area => area.WorldBox)
            .ToList();
        var size =
            boxes.Count == 0
                ? Vector2.Zero
                : boxes.Aggregate((all, box) => all.With(box)).Size / rect.transform.Scale.AsVector2()
                    + new Vector2(bonusWidth, bonusHeight);
        rect.Size = new(width ? size.X : rect.Size.X, height ? size.Y : rect.Size.Y);
        Canvas.Arrange(rect.sceneObject);
    }

    static void RunOnce(List<Layout> layouts, bool width, bool height)
    {
        layouts.ForEach(layout => layout.enabled = true);
        layouts.ForEach(layout => UpdateSize(layout.Get<Area>(), layout.padding.Size.X, layout.padding.Size.Y, width, height));
        layouts.ForEach(layout => layout.enabled = false);
    }
}
