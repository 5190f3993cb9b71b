/*
 * Maps paths that begin with the root name to the service's own paths, and runs each file
 * operation through Call, which checks the state and throws what the service reported. Initialize
 * comes first, since it sets the base path that Call insists on. Dispose also ends the service
 * that was handed in, and operations throw from then on.
 */
namespace Game;

/// <summary>A file interface over the file service of an app. What the service reports as an error is thrown.</summary>
public class AndroidCoreAppFileInterface(string packageName, FileService clientFileService) : IFileInterface, IDisposable
{
    FileService _clientFileService = clientFileService;
    string _basePath;

    /// <summary>Whose files these are.</summary>
    public string PackageName => packageName;

    public string RootPath => "Root";

    public string BasePath => _basePath ?? throw new InvalidOperationException("Object was not initialized");

    public void Initialize(string version)
    {
        // Set before the folder is looked for, because Exists goes through Call, which throws
        // while there is no base path.
        _basePath = Path.Join(RootPath, version);
        if (!Exists(_basePath))
            CreateDirectory(_basePath);
    }

    public Stream CreateFile(string path)
    {
        var file = StreamOn(Call(path, static (service, path, errors) => service.CreateFile(path, errors)));
        // Cuts off old content; otherwise a shorter new text would leave the end of a longer
        // earlier one behind it.
        file.SetLength(0);
        return file;
    }

    public Stream OpenFile(string path) => StreamOn(Call(path, static (service, path, errors) => service.OpenFile(path, errors)));

    public void DeleteFile(string path) => Delete(path);

    public bool FileExists(string path) => Exists(path);

    public bool DirectoryExists(string path) => Exists(path);

    public bool Exists(string path) => Call(path, static (service, path, errors) => service.Exists(path, errors));

    public void Delete(string path) => Do(path, static (service, path, errors) => service.Delete(path, errors));

    public void CreateDirectory(string path) => Do(path, static (service, path, errors) => service.CreateDirectory(path, errors));

    public void Dispose()
    {
        _clientFileService?.Dispose();
        // Null marks it as disposed: a second Dispose does nothing, and Call refuses to work.
        _clientFileService = null;
    }

    static ParcelStream StreamOn(Microsoft.Win32.SafeHandles.SafeFileHandle descriptor) =>
        new(descriptor ?? throw new IOException("Something went wrong!"), "r+");

    /// <summary>
    /// Lends an operation without a result the checks of Call; the true is only there to satisfy
    /// its return type.
    /// </summary>
    void Do(string path, Action<FileService, string, ExceptionTracker> operation) =>
        Call(
            path,
            (service, path, errors) =>
            {
                operation(service, path, errors);
                return true;
            }
        );

    T Call<T>(string path, Func<FileService, string, ExceptionTracker, T> operation)
    {
        // Read only for its exception when Initialize hasn't run.
        _ = BasePath;
        var service = _clientFileService ?? throw new InvalidOperationException("Object was disposed");
        using var errors = ExceptionTracker.Get();
        var result = operation(service, ServicePath(path), errors);
        // Comes before the return, so no caller gets a result that belongs to a failed operation.
        errors.ThrowIfException();
        return result;
    }

    /// <summary>
    /// Cuts the root name but keeps the separator: "Root/7/a.json" becomes "/7/a.json", and "Root"
    /// alone becomes "". The comparison is by exact case, so "root/7" is refused.
    /// </summary>
    string ServicePath(string path) =>
        path switch
        {
            null => throw new ArgumentNullException(nameof(path), "path is null"),
            "" => throw new ArgumentException("path is empty"),
            _ when path.StartsWith(RootPath, StringComparison.Ordinal) => path[RootPath.Length..],
            _ => throw new ArgumentException(path + " does not start with root"),
        };
}
