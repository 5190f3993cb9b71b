namespace Engine;

/// <summary>Named colours and numbers that change how renderers are drawn. Each renderer may overrule them with values of its own.</summary>
public sealed class Material : DataAsset
{
    /// <summary>Each of these multiplies the picture.</summary>
    public const string MainColor = "_Color",
        Tint = "_Tint",
        TintColor = "_TintColor";

    /// <summary>From one half on, a sprite renderer shows its grey sprite.</summary>
    public const string Grayscale = "_grayscale";

    /// <summary>A sprite leans to the right by so many units for each unit above its pivot.</summary>
    public const string Lean = "_SpritePositionValue";

    /// <summary>What a renderer without a material is drawn with.</summary>
    public static readonly Material Default = new() { colors = { [MainColor] = Color.White } };

    public readonly Dictionary<string, Color> colors = [];
    public readonly Dictionary<string, float> floats = [];

    /// <summary>What a line is covered with.</summary>
    public Sprite mainTexture;
}
