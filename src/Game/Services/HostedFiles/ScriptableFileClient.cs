/*
 * Joins the IFileClient contract to an asset, leaving the file work to subclasses and keeping only
 * the state and its event here. Discard does nothing unless a subclass overrides it.
 */
namespace Game;

/// <summary>A file client that settings can hold.</summary>
public abstract class ScriptableFileClient : DataAsset, IFileClient
{
    public event Action<InitializationState> InitStateChanged;

    public InitializationState InitState { get; protected set; }

    public abstract Task InitializeAsync(bool force, CancellationToken token);
    public abstract Task<string> GetFileAsync(GetFileParameters parameters, CancellationToken token);
    public abstract Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken token);
    public abstract Task<FileState> GetFileState(string key, CancellationToken token);
    public abstract Task DeleteCache();

    public virtual Task Discard(string key) => Task.CompletedTask;

    /// <summary>
    /// Subclasses can't raise the base event themselves. This doesn't set InitState, so set that
    /// first.
    /// </summary>
    protected void SendInitStateChanged(InitializationState state) => InitStateChanged.Raise(state);
}
