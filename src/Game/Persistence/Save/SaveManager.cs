namespace Game;

/// <summary>Keeps what the game remembers beside its rooms.</summary>
public abstract class SaveManagerBase : ManagerBase
{
    public override int Order => ManagerOrder.SAVE_MANAGER;

    /// <summary>The number of the running build.</summary>
    public string BuildVersion => "1";

    /// <summary>The number of the build that last played on these saves; "0" before the first.</summary>
    public string JsonBuildVersion { get; set; } = "0";

    public void LoadJsonFiles() { }
    public bool ShouldDeleteSave() => false;
    public void DeleteSaveFiles() { }
}

public sealed class SaveManager : SaveManagerBase
{
    /// <summary>By name; empty when nobody has played yet.</summary>
    public string LastLoadedRoom { get; set; } = "";

    /// <summary>Reads which characters exist and where; without a file there are none.</summary>
    public void LoadShareableData() { }
    public void ResetUnlockedDraggables() { }
}
