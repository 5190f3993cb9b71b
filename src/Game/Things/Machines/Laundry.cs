namespace Game;

/// <summary>Helpers for washing machines: what they accept, and in which colour it is seen through their windows.</summary>
static class Laundry
{
    /// <summary>Out of sight, above the room: the window shows pieces of its own.</summary>
    public const float HeightInDrum = 20;

    /// <summary>Clothes, and the one towel that has this name.</summary>
    public static bool Accepts(SocketHandlerBase item, string towel) =>
        item.Get<Outfit>() is not null || item.Get<Draggable>()?.keyTag.OrNull()?.name == towel;

    /// <summary>Of clothes, the colour that was dyed; of anything else, its own.</summary>
    public static Color ColourOf(SceneObject item)
    {
        if (item.Get<Outfit>() is not { } clothes)
            return OriginalColourOf(item);
        if (clothes.folded is not [var first, ..])
            return Array.Find(clothes.tintChannels ?? [], HasHue) is { A: > 0 } dyed ? dyed : Color.White;
        return (uint)first.channel < (clothes.tintChannels?.Length ?? 0) ? clothes.tintChannels[first.channel] : OriginalColourOf(item);
    }

    /// <summary>The colour that its first picture has in full light.</summary>
    public static Color OriginalColourOf(SceneObject item) => item.Below<FlatLightReceiver>()?.GetOriginalColor(0) ?? Color.White;

    /// <summary>Neither grey nor pure red.</summary>
    static bool HasHue(Color colour) => colour.G != colour.B || colour.R < colour.G;

    public static void PutInDrum(SceneObject item)
    {
        var place = item.transform.localPosition;
        item.transform.localPosition = place with { Y = HeightInDrum };
    }
}
