namespace Game;

/// <summary>An option of a hosted record, found by its key.</summary>
public abstract class DynamicProperty
{
    public string Key;
}

public sealed class BooleanDynamicProperty : DynamicProperty
{
    public bool Value;
}

public sealed class StringDynamicProperty : DynamicProperty
{
    public string Value;
}

public sealed class TextureAssetDynamicProperty : DynamicProperty
{
    /// <summary>The key of a hosted picture.</summary>
    public string Value;
}
