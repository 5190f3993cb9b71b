namespace Game;

/// <summary>What a seed and a bag of seeds have in common: the plant that grows from them.</summary>
public abstract class SeedBase : Component
{
    /// <summary>Where one fruit hangs, seen from the plant's fruit parent.</summary>
    public sealed class FruitSetup
    {
        public Vector2 fruitPosition,
            fruitMaxScale = Vector2.One;

        /// <summary>In degrees.</summary>
        public float fruitRotation;
    }

    /// <summary>The states of the growing plant, the first one first.</summary>
    public AssetReference<Sprite>[] plantSprites = [];

    public FruitSetup[] fruitPositions = [];

    /// <summary>It grows as soon as it is planted.</summary>
    public bool startPlantGrowth = true;

    /// <summary>Null for a plant that bears none.</summary>
    public SceneObject fruit;

    /// <summary>Pots that have such a key only take seeds with the same one.</summary>
    public KeyTag specialSeedKey;

    /// <summary>What it planted, or looked at last.</summary>
    public SeedPlant seedPlant;

    [NotStored]
    public Draggable draggable;

    protected override void Started() => draggable = Get<Draggable>();

    public List<string> GetAddresses() => [.. plantSprites.Select(static sprite => sprite.runtimeKey)];

    public void SetupPlant()
    {
        if (seedPlant == null)
            return;
        seedPlant.SetupPlant([.. GetAddresses()], fruit, fruitPositions);
        if (startPlantGrowth)
            seedPlant.StartGrowth();
    }
}
