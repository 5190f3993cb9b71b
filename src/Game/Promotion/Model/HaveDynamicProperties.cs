namespace Game;

public interface IDynamicProperties
{
    IEnumerable<DynamicProperty> GetOptions();
}

/// <summary>A hosted record with options of every kind.</summary>
public class HaveDynamicProperties : IDynamicProperties
{
    public List<BooleanDynamicProperty> BooleanOptions = [];
    public List<TextureAssetDynamicProperty> AssetOptions = [];
    public List<StringDynamicProperty> StringOptions = [];
    public List<ABBooleanDynamicProperty> ABBooleanOptions = [];
    public List<ABTextureAssetDynamicProperty> ABAssetOptions = [];
    public List<ABStringDynamicProperty> ABStringOptions = [];

    /// <summary>Of two with the same key, the earlier one here wins.</summary>
    public IEnumerable<DynamicProperty> GetOptions() =>
        StringOptions
            .Concat<DynamicProperty>(BooleanOptions)
            .Concat(AssetOptions)
            .Concat(ABStringOptions)
            .Concat(ABBooleanOptions)
            .Concat(ABAssetOptions);
}
