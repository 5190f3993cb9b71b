namespace Game;

/// <summary>Looks after the map of the town and the sibling games on it.</summary>
public sealed class WorldManager : ManagerBase
{
    /// <summary>The main menu has not been shown yet since the game was started.</summary>
    [NotStored] public bool isMenuFirstStart = true;

    public override int Order => ManagerOrder.WORLD_MANAGER;
}
