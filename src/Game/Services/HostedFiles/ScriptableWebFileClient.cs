/*
 * Passes each call to one WebFileClient, which CheckCreatedClient builds from the public fields
 * and then keeps. The inner client's state is copied into InitState and announced again, so
 * listeners can subscribe here before the inner client exists. Until then InitState is
 * NotInitialized, the enum's zero value.
 */
namespace Game;

/// <summary>A <see cref="WebFileClient"/> that settings can hold. It is made at its first use.</summary>
public sealed class ScriptableWebFileClient : ScriptableFileClient
{
    public string _configFileUrl;
    public string _cacheSubfolder = "WebFileClient";

    WebFileClient _webClient;

    public override Task InitializeAsync(bool force, CancellationToken token) => CheckCreatedClient().InitializeAsync(force, token);

    public override Task<string> GetFileAsync(GetFileParameters parameters, CancellationToken token) =>
        CheckCreatedClient().GetFileAsync(parameters, token);

    public override Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken token) =>
        CheckCreatedClient().ProcessFile(key, preprocess, token);

    public override Task<FileState> GetFileState(string key, CancellationToken token) => CheckCreatedClient().GetFileState(key, token);

    public override Task DeleteCache() => CheckCreatedClient().DeleteCache();

    public override Task Discard(string key) => CheckCreatedClient().Discard(key);

    WebFileClient CheckCreatedClient()
    {
        if (_webClient is not null)
            return _webClient;
        // The fields are read only here, so changing them after the first call has no effect on
        // the client.
        _webClient = new(_configFileUrl, Path.Combine(Storage.Persistent, _cacheSubfolder));
        _webClient.InitStateChanged += state =>
        {
            // Set before the event goes out, so that a handler reading InitState sees the new
            // value.
            InitState = state;
            SendInitStateChanged(state);
        };
        return _webClient;
    }
}
