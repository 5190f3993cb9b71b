namespace Game;

public enum InitializationState
{
    NotInitialized,
    NoInternet,
    Initializing,
    Initialized,
    Failed,
}

public enum FileState
{
    None,
    Ready,
    Downloading,
    RequireUpdate,
}

/// <param name="contentLength">0 when the host announced none.</param>
public delegate void ProgressDelegate(long written, ulong contentLength);

/// <summary>Works on a local copy and returns the path of the result, which then takes the copy's place.</summary>
public delegate Task<string> PreprocessDelegate(string path, CancellationToken token);

public sealed class GetFileParameters(string key)
{
    public string Key = key;
    public ProgressDelegate ProgressCallback;
    public PreprocessDelegate Preprocess;
}

/// <summary>The file would have to be downloaded, and there is no network.</summary>
public sealed class InternetNotReachableException : Exception
{
    public InternetNotReachableException() { }

    public InternetNotReachableException(string message)
        : base(message) { }
}

/// <summary>Gives the path of a local copy for the key of a hosted file. For the game's own thread.</summary>
public interface IFileClient
{
    event Action<InitializationState> InitStateChanged;

    InitializationState InitState { get; }

    /// <param name="force">Fetches the configuration even when it is there.</param>
    Task InitializeAsync(bool force, CancellationToken token);

    /// <summary>Null when there is no such file.</summary>
    /// <exception cref="InternetNotReachableException" />
    Task<string> GetFileAsync(GetFileParameters parameters, CancellationToken token);

    /// <summary>Replaces the local copy by what is made of it. False when there is none.</summary>
    Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken token);

    Task<FileState> GetFileState(string key, CancellationToken token);

    Task DeleteCache();

    /// <summary>The copy turned out to be unreadable: a client that can fetch it again forgets it.</summary>
    Task Discard(string key);
}
