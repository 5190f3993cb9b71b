namespace Engine;

/// <summary>A record that prepares itself before it is stored, and works things out after it was read.</summary>
public interface IStored
{
    void OnBeforeSerialize();
    void OnAfterDeserialize();
}

/// <summary>
/// Records as text: public fields and those marked <see cref="StoredAttribute"/>, in the order they are written in the source;
/// enums and bytes as numbers. What a text doesn't mention keeps its value.
/// </summary>
public static class Json
{
    public static string Write(object record, bool indented = false) => throw new NotImplementedException();

    public static T Read<T>(string text) where T : new() => throw new NotImplementedException();

    /// <summary>Reads into a record that is there already.</summary>
    public static void Read(string text, object into) => throw new NotImplementedException();
}
