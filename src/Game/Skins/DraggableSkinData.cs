namespace Game;

/// <summary>Everything from the pretend shop that is delivered when the player enters its room.</summary>
public sealed class DraggableSkinData : DataAsset
{
    public List<DraggableData> draggableSkinData = [];
}

/// <summary>One thing from the pretend shop, and where it goes.</summary>
public sealed class DraggableData
{
    public AssetReference<SceneObject> prefabReference;

    /// <summary>What its purchase is recorded under.</summary>
    public KeyTag keyTag;
    public string roomName = "";
    public Vector2 position;

    [Stored]
    AssetReference<Sprite> _unboxSpriteReference;

    /// <summary>Its picture while it is unboxed.</summary>
    public AssetReference<Sprite> UnboxSpriteReference
    {
        get => _unboxSpriteReference;
        init => _unboxSpriteReference = value;
    }
}
