namespace Game;

/// <summary>Serves hosted files from a local folder. A key that leads out of it counts as missing.</summary>
public sealed class DirectoryFileClient : ScriptableFileClient
{
    public string _basePath;

    public override Task InitializeAsync(bool force, CancellationToken token) => Wait.Delay(1, token);

    public override Task<string> GetFileAsync(GetFileParameters parameters, CancellationToken token) =>
        Task.FromResult(Find(parameters.Key));

    public override Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken token) =>
        preprocess.ReplaceAsync(Find(key), token);

    public override Task<FileState> GetFileState(string key, CancellationToken token) => Task.FromResult(FileState.Ready);

    public override Task DeleteCache() => Task.CompletedTask;

    string Find(string key) => Folders.Inside(_basePath, key) is { } path && File.Exists(path) ? path : null;
}
