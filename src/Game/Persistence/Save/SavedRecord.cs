namespace Game;

/// <summary>Files that hold one record each and nothing else.</summary>
static class SavedRecord
{
    internal static void Write<T>(this FileSandbox files, string path, T record)
    {
        using var file = File.Create(files.GetFile(path), bufferSize: 0);
        SerializationUtils.Serialize(file, record);
    }

    internal static T Read<T>(string path) where T : class => Read<T>(path, out _);

    /// <summary>Null when there is no such file, or only a damaged one, which is set aside.</summary>
    /// <param name="again">The same bytes once more: savers read theirs when their things are there.</param>
    internal static T Read<T>(string path, out Stream again) where T : class
    {
        again = null;
        if (!File.Exists(path))
            return null;
        again = new MemoryStream(File.ReadAllBytes(path));
        try
        {
            var record = SerializationUtils.Deserialize<T>(again) ?? throw new InvalidDataException("it holds nothing");
            again.Position = 0;
            return record;
        }
        catch (InvalidDataException damage)
        {
            Storage.SetAside(path, damage);
            return null;
        }
    }
}
