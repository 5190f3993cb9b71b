namespace Game;

/// <summary>For developers who want to look into a save: writes the scene that it stands in to a file of its own. Wire a button to it.</summary>
public sealed class SaveSystem : Component
{
    public static string GetFilePath() => Path.Combine(Storage.Persistent, "SaveFile.bin");

    public void Save()
    {
        using var file = File.Create(GetFilePath());
        SerializationUtils.Serialize(file, new SaveableSceneData(scene.Roots));
    }
}
