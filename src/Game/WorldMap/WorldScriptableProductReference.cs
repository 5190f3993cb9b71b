namespace Game;

/// <summary>Ties a shareable to a place on the map.</summary>
public sealed class WorldScriptableProductReference : Component
{
    public WorldAppData AppData;

    /// <summary>Empty when there is no product.</summary>
    public string ProductIdentifier => AppData != null && AppData.IapProduct != null ? AppData.IapProduct.ProductIdentifier : "";
}
