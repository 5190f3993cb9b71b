using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>Hears why a call to a file service failed.</summary>
public interface IHandleException
{
    void Exeption(string message);
}

/// <summary>The files that one app shares with its siblings: a folder of its own, out of which no path leads.</summary>
public sealed class FileService(string folder) : IDisposable
{
    bool isDisposed;

    public void CreateDirectory(string path, IHandleException errors) => Try(path, errors, Directory.CreateDirectory);

    public SafeFileHandle CreateFile(string path, IHandleException errors) =>
        Try(path, errors, static real => File.OpenHandle(real, FileMode.OpenOrCreate, FileAccess.ReadWrite));

    public SafeFileHandle OpenFile(string path, IHandleException errors) =>
        Try(path, errors, static real => File.OpenHandle(real, FileMode.Open, FileAccess.ReadWrite));

    public bool Exists(string path, IHandleException errors) => Try(path, errors, Path.Exists);

    public void Delete(string path, IHandleException errors) =>
        Try(
            path,
            errors,
            static real =>
            {
                File.Delete(real);
                return true;
            }
        );

    public void Dispose() => isDisposed = true;

    internal bool TryStart() => Try("", null, Directory.CreateDirectory) is not null;

    T Try<T>(string path, IHandleException errors, Func<string, T> operation)
    {
        try
        {
            if (isDisposed)
                throw new IOException("The service is not bound");
            var real = Folders.Inside(folder, path) ?? throw new IOException("Using bad path");
            return PatientFile.Try(() => operation(real));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            errors?.Exeption(error.Message);
            return default;
        }
    }
}
