/*
 * Lets a caller use part of another file client as if it were a whole one: keys get the prefix on
 * the way in, and results come back from the inner client unchanged. InitState is read through,
 * while its changes are raised again by this object's own event.
 */
namespace Game;

/// <summary>Puts a prefix in front of every key.</summary>
public sealed class FileClientWrapper : IFileClient
{
    readonly IFileClient _client;
    /// <summary>
    /// Joined to the key with no separator: "ui" and "a.png" make "uia.png", while "ui/" makes
    /// "ui/a.png".
    /// </summary>
    readonly string _localPath;

    public FileClientWrapper(IFileClient client, string localPath)
    {
        ArgumentNullException.ThrowIfNull(client);
        (_client, _localPath) = (client, localPath);
        client.InitStateChanged += state => InitStateChanged.Raise(state);
    }

    public event Action<InitializationState> InitStateChanged;

    public InitializationState InitState => _client.InitState;

    public Task InitializeAsync(bool force, CancellationToken token) => _client.InitializeAsync(force, token);

    /// <summary>The prefix stays in the caller's record: use each record once.</summary>
    public Task<string> GetFileAsync(GetFileParameters parameters, CancellationToken token)
    {
        parameters.Key = _localPath + parameters.Key;
        return _client.GetFileAsync(parameters, token);
    }

    public Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken token) =>
        _client.ProcessFile(_localPath + key, preprocess, token);

    public Task<FileState> GetFileState(string key, CancellationToken token) => _client.GetFileState(_localPath + key, token);

    /// <summary>
    /// No prefix applies here: the request goes to the inner client's cache as a whole.
    /// </summary>
    public Task DeleteCache() => _client.DeleteCache();

    public Task Discard(string key) => _client.Discard(_localPath + key);
}
