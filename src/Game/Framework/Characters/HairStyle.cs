namespace Game;

/// <summary>How hair is cut, in any colour.</summary>
public sealed class HairStyle : DataAsset
{
    public Sprite front,
        back,
        beard;

    /// <summary>The front as it looks under a hat.</summary>
    public Sprite flat;

    /// <summary>Its back fits under no hat.</summary>
    public bool isHighBehind;
    public bool isMatt;
    public Color color;
}
