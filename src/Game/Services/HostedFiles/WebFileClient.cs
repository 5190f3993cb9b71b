/*
 * Combines a downloaded list of key and version with a disk cache. InitializeAsync fetches the
 * list through RequestCacheHandle; GetFileAsync then compares the cached copy's hash with the
 * listed one and downloads on a difference. Callers share one fetch task, one version list and one
 * set of running downloads, all without locks, so calls belong on the game's own thread. A failed
 * fetch or download is logged, and the cache is asked for what it still holds.
 */
namespace Game;

/// <summary>
/// Serves hosted files from a web host. Its configuration lists a version for every key; a copy that is missing or of another version is
/// downloaded first. Without a network, or without an answer from the host, it serves the copies it has.
/// </summary>
public sealed class WebFileClient : IFileClient
{
    const int MaxDownloads = 4;
    const float SlotPollSeconds = 0.2f;

    string _basePath;
    readonly string _configFileUrl;
    readonly FileCacheService _cacheService;
    /// <summary>
    /// Key to listed version. It is empty before the first fetch, during each fetch and after a
    /// failed one.
    /// </summary>
    Dictionary<string, string> _existingObjects = [];
    readonly HashSet<string> _downloading = [];
    /// <summary>
    /// Starts out completed, so that the first InitializeAsync begins a fetch and GetFileState has
    /// nothing to wait for.
    /// </summary>
    Task _updateExistingTask = Task.CompletedTask;

    public WebFileClient(string configFileUrl, string cacheDirectory)
    {
        ArgumentNullException.ThrowIfNull(configFileUrl);
        ArgumentNullException.ThrowIfNull(cacheDirectory);
        _configFileUrl = configFileUrl;
        _cacheService = new(cacheDirectory);
    }

    public event Action<InitializationState> InitStateChanged;

    public InitializationState InitState
    {
        get;
        private set
        {
            if (field == value)
                return;
            // Stored before the event is raised; setting the same value again raises nothing.
            field = value;
            InitStateChanged.Raise(value);
        }
    }

    /// <summary>Ends normally whatever the host answers: <see cref="InitState"/> tells how it went.</summary>
    public async Task InitializeAsync(bool force, CancellationToken token)
    {
        if (InitState == InitializationState.Initialized && !force)
            return;
        if (!Device.Current.isOnline)
        {
            InitState = InitializationState.NoInternet;
            throw new InternetNotReachableException();
        }
        // Callers arriving during a fetch join it, even with force. After Failed or NoInternet the
        // next call tries again, since only Initialized returns early.
        if (_updateExistingTask.IsCompleted)
            _updateExistingTask = UpdateExistingObjectsAsync();
        await _updateExistingTask;
    }

    public async Task<string> GetFileAsync(GetFileParameters parameters, CancellationToken token)
    {
        var key = parameters.Key;
        bool isOnline = Device.Current.isOnline;
        // With neither network nor list there is no version to compare, so a cached copy is served
        // whatever its hash.
        if (!isOnline && InitState != InitializationState.Initialized)
        {
            using var offline = await _cacheService.GetHandleAsync(key, token);
            return _cacheService.GetFileInfo(offline).Path ?? throw new InternetNotReachableException();
        }

        await InitializeAsync(force: false, token);
        using var handle = await _cacheService.GetHandleAsync(key, token);
        var copy = _cacheService.GetFileInfo(handle);
        bool isDownloaded = false;
        // An unlisted key isn't an error: the lookup below still returns a cached copy, or null.
        // After a failed fetch the list is empty and every key takes this way. For a listed key at
        // "v2", a copy at "v2" is returned at once; a copy at "v1" is downloaded anew when online
        // and refused with an exception when offline.
        if (!_existingObjects.TryGetValue(key, out var hash))
            Log.Warning(
                $"{key} does not exist in {nameof(_existingObjects)} dictionary! Init state is {InitState} dictionary size is {_existingObjects.Count}"
            );
        else if (copy.Path is not null && copy.Hash == hash)
            return copy.Path;
        else if (!isOnline)
            throw new InternetNotReachableException();
        else
            isDownloaded = await TryDownload(handle, hash, parameters.ProgressCallback, token);

        // TryDownload turns errors other than cancellation into false, so a cancelled token is
        // checked again before going on.
        token.ThrowIfCancellationRequested();
        var path = _cacheService.GetFileInfo(handle).Path;
        if (isDownloaded && path is null)
            Log.Error("Just downloaded " + key + " but file does not exist!");
        if (parameters.Preprocess is { } preprocess)
            await preprocess.ReplaceAsync(path, token);
        return path;
    }

    public async Task<bool> ProcessFile(string key, PreprocessDelegate preprocess, CancellationToken token)
    {
        using var handle = await _cacheService.GetHandleAsync(key, token);
        return await preprocess.ReplaceAsync(_cacheService.GetFileInfo(handle).Path, token);
    }

    public async Task<FileState> GetFileState(string key, CancellationToken token)
    {
        // Asked before the cache handle, so a key in download is answered without waiting for one.
        if (_downloading.Contains(key))
            return FileState.Downloading;
        using var handle = await _cacheService.GetHandleAsync(key, token);
        var copy = _cacheService.GetFileInfo(handle);
        if (copy.Path is null)
            return FileState.None;
        // During a fetch the list is empty and an outdated copy would pass for Ready. The token
        // ends only this caller's wait, not the shared fetch.
        await _updateExistingTask.WaitAsync(token);
        // A copy at "v1" with "v2" listed gives RequireUpdate; a copy whose key isn't listed
        // counts as Ready.
        return _existingObjects.TryGetValue(key, out var hash) && hash != copy.Hash ? FileState.RequireUpdate : FileState.Ready;
    }

    public Task DeleteCache() => _cacheService.DeleteAllCachedFiles();

    public async Task Discard(string key)
    {
        using var handle = await _cacheService.GetHandleAsync(key, CancellationToken.None);
        _cacheService.RemoveFile(handle);
    }

    /// <summary>
    /// Needs a fetched configuration, which sets _basePath without a trailing slash.
    /// </summary>
    public string GetPath(string key) => _basePath + "/" + key;

    async Task UpdateExistingObjectsAsync()
    {
        try
        {
            InitState = InitializationState.Initializing;
            // Cleared before the request, so a forced fetch that fails leaves no versions from the
            // earlier list.
            _existingObjects = [];
            InitState = await TryFetchConfiguration() ? InitializationState.Initialized : InitializationState.Failed;
        }
        catch (Exception error)
        {
            InitState = InitializationState.Failed;
            Log.Error("Failed to get hosting config" + error);
            Log.Error(error);
        }
    }

    async Task<bool> TryFetchConfiguration()
    {
        using var request = new HttpGet(_configFileUrl);
        using var cache = RequestCacheHandle.Create(request);
        await request.Send();
        if (request.Result != HttpResult.Success)
        {
            Log.Warning(request.Error);
            return false;
        }
        if (!cache.GetDataStream(out var body))
        {
            Log.Warning("Failed to get data stream!");
            return false;
        }
        bool isUsable = false;
        try
        {
            var text = new StreamReader(body).ReadToEnd();
            if (text == "")
            {
                Log.Error("Hosting config has no data!");
                return false;
            }
            var config = await Workers.Run(() => Json.Read<DataHostingConfig>(text));
            // BaseUrl may be absolute or relative to the configuration's own address: with that at
            // /cfg/list.json, "files/" gives /cfg/files.
            _basePath = new Uri(
                new Uri(_configFileUrl),
                config.BaseUrl ?? throw new InvalidDataException("There is no BaseUrl")
            ).AbsoluteUri.TrimEnd('/');
            // A key listed twice throws here, which makes the whole configuration count as failed.
            _existingObjects = config.FileInfos.ToDictionary(file => file.Key, file => file.Hash);
            return isUsable = true;
        }
        finally
        {
            // Reached with false after an empty body, unreadable JSON or a bad list. If that body
            // stayed stored, a 304 would bring it back at each new try.
            if (!isUsable)
                cache.Drop();
        }
    }

    async Task<bool> TryDownload(FileCacheService.Handle handle, string hash, ProgressDelegate progress, CancellationToken token)
    {
        // No await stands between the last check and Add, so on one thread the count can't pass
        // the limit. A cancel during the wait leaves nothing to remove.
        while (_downloading.Count >= MaxDownloads)
            await Wait.Delay(SlotPollSeconds, token);
        _downloading.Add(handle.Key);
        try
        {
            await _cacheService.AddFileAsync(handle, Write, hash);
            return true;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error(error);
            return false;
        }
        finally
        {
            _downloading.Remove(handle.Key);
        }

        async Task Write(Stream file)
        {
            using var downloader = new StreamDownloader(file);
            downloader.Progress += progress;
            await DownloadFile(handle.Key, downloader, token);
        }
    }

    async Task DownloadFile(string key, StreamDownloader downloader, CancellationToken token)
    {
        using var request = new HttpGet(GetPath(key)) { downloadHandler = downloader };
        await request.SendAsync(token);
        if (request.Result == HttpResult.Success)
            return;
        Log.Error("Error " + request.Error + " when downloading " + key);
        // Throwing ends Write with an error, so that a partial body isn't reported as a finished
        // one.
        throw new InternetNotReachableException(request.Error);
    }
}
