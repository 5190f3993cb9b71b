namespace Game;

/// <summary>How a place or sibling game stands on the map. Only an enabled one has its colours and can be entered.</summary>
public enum WorldAppStatus
{
    None,
    Enabled,
    Disabled,
    ComingSoon,
}

/// <summary>Describes a place or sibling game on the map.</summary>
public sealed class WorldAppData : DataAsset
{
    // The asset belongs to the room's plan, which outlives the running game.
    sealed class Statuses
    {
        public readonly Dictionary<WorldAppData, WorldAppStatus> all = [];
    }

    public WorldAppInformation Information = new();
    public WorldScriptableNonConsumableProduct IapProduct;

    /// <summary>Enabled: there from the start. Coming soon: never available. Otherwise it lights up at the next visit of the map.</summary>
    public WorldAppStatus Status;

    /// <summary>Its status in the running game.</summary>
    public WorldAppStatus AppStatus
    {
        get => World.Own<Statuses>().all.GetValueOrDefault(this);
        set => World.Own<Statuses>().all[this] = value;
    }
}

public sealed class WorldAppInformation
{
    /// <summary>The number of the sibling game or of the place.</summary>
    public int Id;
    public string Name = "";
}

/// <summary>A list of places and sibling games.</summary>
public sealed class WorldAppDataHolder : DataAsset
{
    public List<WorldAppData> WorldAppData = [];
}
