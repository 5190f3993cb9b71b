using Drawn = Town.Art.Cafe;

namespace Town;

/// <summary>The ice-cream shop's furniture.</summary>
public static class IceCreamShopThings
{
    public static PlacementCollider LongCounter(SceneObject it) => CafeThings.Counter(it, parts: 3, Palette.TealLight);

    public static PlacementCollider ShortCounter(SceneObject it) => CafeThings.Counter(it, parts: 1, Palette.TealLight);

    public static PlacementCollider CoralCounter(SceneObject it) => CafeThings.Counter(it, parts: 2, Palette.CoralLight);

    /// <summary>A giant ice-cream cone that winks at a tap.</summary>
    public static SpriteRenderer GiantCone(SceneObject it)
    {
        var cone = it.Picture(Drawn.GiantCone, scale: 0.95f);
        var open = it.Picture(Drawn.GiantConeEyesOpen, scale: 0.95f);
        var winks = it.Picture(Drawn.GiantConeEyesWink, scale: 0.95f, tint: Color.Clear);
        it.Tappable().WhenTapped([.. open.GrimacesAs(winks), it.Squashes(0.06f), it.Plays(Sfx.Kiss)]);
        return cone;
    }

    /// <summary>A picture of shaved ice that shivers at a tap.</summary>
    public static SpriteRenderer Picture(SceneObject it)
    {
        var frame = it.Picture(Art.Kitchen.PictureFrame);
        var ice = it.Picture(Icons.ShavedIce.Centred(), (0, 0.62f), 0.7f);
        frame.Tappable().WhenTapped(ice.Trembles(10, 1.2f), it.Plays(Sfx.Sneeze));
        return frame;
    }
}
