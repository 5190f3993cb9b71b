namespace Game;

/// <summary>A file interface over a local folder.</summary>
public class SimpleFileInterface(string basePath) : IFileInterface
{
    readonly string _rootPath = "SimpeFileInterface:" + basePath;
    string _basePath;

    public string BasePath => _basePath ?? throw new InvalidOperationException("Object was not initialized");

    public void Initialize(string version)
    {
        _basePath = Path.Join(_rootPath, version);
        if (!DirectoryExists(_basePath))
            CreateDirectory(_basePath);
    }

    public Stream CreateFile(string path) => PatientFile.Open(RealPath(path), FileMode.Create);

    public Stream OpenFile(string path) => PatientFile.Open(RealPath(path), FileMode.Open);

    public void DeleteFile(string path) => PatientFile.Delete(RealPath(path));

    public bool FileExists(string path) => File.Exists(RealPath(path));

    public void CreateDirectory(string path) => Directory.CreateDirectory(RealPath(path));

    public bool DirectoryExists(string path) => Directory.Exists(RealPath(path));

    string RealPath(string path)
    {
        _ = BasePath;
        return Folders.Inside(basePath, FileInterfaceExtensions.Below(_rootPath, path));
    }
}
