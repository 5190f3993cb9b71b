namespace Game;

public static class UIExtensions
{
    /// <summary>Makes the image as large as fits into its parent with its texture's proportions, and returns that size.</summary>
    /// <param name="padding">The part of the parent that stays free.</param>
    public static Vector2 SizeToParent(this RawImage image, float padding = 0)
    {
        var area = image.Get<Area>();
        if (image.transform.parent == null)
            return Vector2.Zero;
        if (image.texture is not { } texture)
            return area.Size = Vector2.Zero;
        if (image.transform.parent.Get<Area>() is not { Size: var room })
            return area.Size;
        if (MathF.Abs(MathF.Round(image.transform.localRotation) % 180) == 90)
            room = new(room.Y, room.X);
        var own = new Vector2(texture.width, texture.height);
        return area.Size = own * (1 - padding) * MathF.Min(room.X / own.X, room.Y / own.Y);
    }

    public static bool WorldSpaceOverlaps(this Area overlaping, Area overlaped) => overlaped.WorldBox.Overlaps(overlaping.WorldBox);

    /// <summary>Shows this texture, or nothing, and disposes of the one before.</summary>
    public static void Replace(this RawImage image, Texture texture)
    {
        image.texture?.Dispose();
        image.texture = texture;
    }

    /// <summary>A copy of a part's template below a parent, at scale 1.</summary>
    internal static T CopyBelow<T>(this T template, Component parent)
        where T : Component
    {
        var copy = template.sceneObject.Copy(parent.transform);
        copy.transform.localScale = Vector3.One;
        return copy.Get<T>();
    }
}
