namespace Game;

/// <summary>The product record of a place or sibling game on the map.</summary>
public sealed class WorldScriptableNonConsumableProduct : DataAsset
{
    /// <summary>Names it in the saved statuses and in shareables.</summary>
    public string ProductIdentifier = "";
    public string Name = "";
    public int GameId;
}
