namespace Game;

/// <summary>Describes a place or sibling game on the map.</summary>
public sealed class WorldAppData : DataAsset
{
    public WorldScriptableNonConsumableProduct IapProduct;
}
