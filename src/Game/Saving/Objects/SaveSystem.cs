namespace Game;

/// <summary>A debugging aid: writes its scene to a file of its own, with shareables inline. Wire a button to it.</summary>
public sealed class SaveSystem : Component
{
    /// <summary>The templates of what may be saved.</summary>
    public SaveableObjectsDataBase prefabDataBase;

    public static string GetFilePath() => Path.Combine(Storage.Persistent, "SaveFile.bin");

    public void Save()
    {
        using var file = PatientFile.Open(GetFilePath(), FileMode.Create);
        SerializationUtils.Serialize(file, new SaveableSceneData(scene));
    }
}
