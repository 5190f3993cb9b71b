namespace Game;

/// <summary>A view that fills the screen until it destroys itself.</summary>
public interface ICrossPromoScreen
{
    void Show(IFileClient fileClient, CrossPromoConfiguration configuration);
}

/// <summary>Opens one view at a time, and keeps its template only while that is open.</summary>
public sealed class PromotionScreenSystem<T>(IFileClient fileClient, PrefabProvider prefabProvider, CrossPromoConfigTracker tracker)
    where T : Component, ICrossPromoScreen
{
    readonly IFileClient _fileClient = fileClient ?? throw new ArgumentNullException(nameof(fileClient));
    readonly PrefabProvider _prefabProvider = prefabProvider ?? throw new ArgumentNullException(nameof(prefabProvider));
    readonly CrossPromoConfigTracker _tracker = tracker ?? throw new ArgumentNullException(nameof(tracker));
    T _instance;
    Task _showView;

    /// <summary>Before the view builds its content.</summary>
    public event Action<T> Loaded;

    /// <summary>From the start of an opening until the view is gone.</summary>
    public bool IsVisible => _showView is { IsCompleted: false };

    /// <summary>Done when the view has been closed. A second request joins the first.</summary>
    public async Task ShowAsync()
    {
        if (!IsVisible)
            _showView = InternalShowAsync();
        try
        {
            await _showView;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error(error);
            throw;
        }
    }

    /// <summary>Closes the view, or cancels its opening.</summary>
    public void Close()
    {
        if (_instance != null)
            _instance.sceneObject.Destroy();
        else
            _prefabProvider.Unload();
    }

    async Task InternalShowAsync()
    {
        SceneObject copy = null;
        try
        {
            var template = await _prefabProvider.LoadPrefabAsync(_fileClient, CancellationToken.None);
            if (template == null)
            {
                Log.Error("The integrated view's template could not be loaded");
                return;
            }
            Log.Info($"Loaded from bundle {_prefabProvider.LoadedFromBundle}");
            _instance = PrefabProvider.Instantiate<T>(template, out copy);
            if (_instance == null)
                return;
            Loaded.Raise(_instance);
            _instance.Show(_fileClient, _tracker.Configuration);
            await Wait.Until(() => _instance == null);
        }
        finally
        {
            if (copy != null)
                copy.Destroy();
            _prefabProvider.Unload();
        }
    }
}
