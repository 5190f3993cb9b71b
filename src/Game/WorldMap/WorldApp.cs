namespace Game;

/// <summary>A place or sibling game on the map, with the buildings that stand for it.</summary>
public sealed class WorldApp
{
    public WorldAppData data;
    public WorldBuilding[] worldBuildings = [];

    /// <summary>Only with a product record is its status saved.</summary>
    public bool HasProduct => data != null && data.IapProduct != null;

    public void UpdateStatus(WorldAppStatus status, bool sendEnabledEvent)
    {
        foreach (var building in worldBuildings)
            InitBuilding(building, status, sendEnabledEvent);
    }

    public void InitBuilding(WorldBuilding building, WorldAppStatus status, bool sendEnabledEvent) =>
        building.UpdateStatus(status, sendEnabledEvent);
}
