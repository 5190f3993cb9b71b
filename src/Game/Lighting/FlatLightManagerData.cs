namespace Game;

/// <summary>The colours of the light, each from bright day (0) to dark night (1).</summary>
public sealed class FlatLightManagerData : DataAsset
{
    /// <summary>The light of outdoor and of indoor rooms.</summary>
    public Gradient outside = new(),
        inside = new();

    /// <summary>The light of receivers that ask for it whatever their room is, such as the sky behind a window.</summary>
    public Gradient overrideOutside = new(),
        overrideInside = new();

    /// <summary>For light sources without a curve of their own.</summary>
    public Curve defaultFalloff = Curve.Straight((0, 1), (1, 0));
}
