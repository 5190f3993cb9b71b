namespace Game;

/// <summary>A file system whose paths carry its root: they are built from <see cref="BasePath"/>, never from a real path.</summary>
public interface IFileInterface
{
    string BasePath { get; }

    /// <summary>Chooses the folder of this name below the root, and makes it when it is missing.</summary>
    void Initialize(string version);

    /// <summary>A new or emptied file, to read and write.</summary>
    Stream CreateFile(string path);

    Stream OpenFile(string path);
    void DeleteFile(string path);
    bool FileExists(string path);
}
