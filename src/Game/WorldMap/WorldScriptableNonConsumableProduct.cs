namespace Game;

/// <summary>The product record of a place or sibling game on the map.</summary>
public sealed class WorldScriptableNonConsumableProduct : DataAsset
{
    /// <summary>Names it in the saved statuses and in shareables.</summary>
    public string ProductIdentifier = "";
    public string Name = "";
    public int GameId;

    /// <summary>With the pictures below, what a page about it can show.</summary>
    public string CharacterCount = "",
        RoomCount = "",
        ClothesCount = "";

    public AssetReference<Sprite> BuldingSpriteReference { get; init; } = new();
    public AssetReference<Sprite> PackSpriteReference { get; init; } = new();
    public IReadOnlyList<AssetReference<Sprite>> CharacterFaceSpriteReferences { get; init; } = [];
    public IReadOnlyList<AssetReference<Sprite>> RoomPreviewSpriteReferences { get; init; } = [];
}

/// <summary>The record of a product that is used up.</summary>
public sealed class WorldScriptableConsumableProduct : DataAsset
{
    public string Name = "";
}
