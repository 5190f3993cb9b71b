using System.Collections.Concurrent;

namespace Game;

/// <summary>
/// Keeps the local copies of hosted files, each under a random name, and an index from key to name and version.
/// A copy enters the index only when it is whole. Whoever holds a key's <see cref="Handle"/> may look up, replace or remove its copy.
/// </summary>
public sealed class FileCacheService
{
    const int SaveMilliseconds = 1000;

    readonly ConcurrentDictionary<string, CacheEntry> _entries = [];
    readonly string _cacheFilePath,
        _cacheDirectory;
    volatile bool _requiresSave;
    readonly ConcurrentDictionary<string, Handle> _handles = [];
    readonly Task _readCacheFileTask = Task.CompletedTask;
    readonly Lock saving = new();

    public sealed class CacheEntry
    {
        public string Key,
            Hash;
        public byte[] FileBytes;

        public string FileName() => new Guid(FileBytes).ToString();
    }

    public sealed class CacheFile
    {
        public CacheEntry[] Entries = [];
    }

    public sealed class Handle(string key, Action<Handle> free) : IDisposable
    {
        public readonly string Key = key;
        Action<Handle> _free = free;

        public void Dispose() => Interlocked.Exchange(ref _free, null)?.Invoke(this);
    }

    public FileCacheService(string folder)
    {
        _cacheDirectory = Path.Combine(folder, "CacheFilesV2");
        _cacheFilePath = Path.Combine(_cacheDirectory, "CacheFile.json");
        if (Directory.Exists(_cacheDirectory))
            _readCacheFileTask = Task.Run(ReadCacheFile);
        else
            Directory.CreateDirectory(_cacheDirectory);
        var ended = World.Current.Ended;
        Task.Run(() => AutoSave(ended));
        App.Paused += SaveChanges; // closing is a pause, and no further pass may come
    }

    /// <summary>Waits until nobody else holds the key.</summary>
    public async Task<Handle> GetHandleAsync(string key, CancellationToken token)
    {
        await WaitReadCacheFileAsync(token);
        var handle = new Handle(key, FreeHandle);
        while (true)
        {
            token.ThrowIfCancellationRequested();
            if (_handles.TryAdd(key, handle))
                return handle;
            await Task.Yield();
        }
    }

    /// <summary>Both null when there is no copy.</summary>
    public (string Path, string Hash) GetFileInfo(Handle handle)
    {
        ArgumentNullException.ThrowIfNull(handle);
        return _entries.TryGetValue(handle.Key, out var entry) && File.Exists(PathOf(entry)) ? (PathOf(entry), entry.Hash) : default;
    }

    /// <summary>Replaces the key's copy by what the writer writes. When that fails, the key has no copy.</summary>
    public async Task AddFileAsync(Handle handle, Func<Stream, Task> writer, string hash)
    {
        RemoveFile(handle);
        var entry = new CacheEntry
        {
            Key = handle.Key,
            Hash = hash,
            FileBytes = Guid.NewGuid().ToByteArray(),
        };
        try
        {
            Directory.CreateDirectory(_cacheDirectory);
            using var file = PatientFile.Open(PathOf(entry), FileMode.Create);
            await writer(file).ConfigureAwait(false);
            if (file.Length == 0)
                Log.Error("Downloaded " + handle.Key + " but stream size is 0!");
            file.Flush(flushToDisk: !Storage.Vanishes);
        }
        catch
        {
            Delete(PathOf(entry));
            throw;
        }
        _entries[handle.Key] = entry;
        _requiresSave = true;
    }

    public void RemoveFile(Handle handle)
    {
        ArgumentNullException.ThrowIfNull(handle);
        if (!_entries.TryRemove(handle.Key, out var entry))
            return;
        _requiresSave = true;
        Delete(PathOf(entry));
    }

    /// <summary>Takes no handles: a download that is under way adds its copy afterwards.</summary>
    public async Task DeleteAllCachedFiles()
    {
        await WaitReadCacheFileAsync(CancellationToken.None);
        foreach (var key in _entries.Keys)
            if (_entries.TryRemove(key, out var entry))
                Delete(PathOf(entry));
        await SaveAsync();
    }

    void FreeHandle(Handle handle) => _handles.TryRemove(handle.Key, out _);

    string PathOf(CacheEntry entry) => Path.Combine(_cacheDirectory, entry.FileName());

    Task WaitReadCacheFileAsync(CancellationToken token) => _readCacheFileTask.WaitAsync(token);

    void ReadCacheFile()
    {
        try
        {
            if (File.Exists(_cacheFilePath))
                foreach (var entry in Json.Read<CacheFile>(PatientFile.ReadText(_cacheFilePath)).Entries)
                    if (new FileInfo(PathOf(entry)) is { Exists: true, Length: > 0 })
                        _entries.TryAdd(entry.Key, entry);
        }
        catch (Exception error)
        {
            Log.Error($"Exception while reading cache file:{error}");
        }
        DeleteUnindexedCopies();
    }

    /// <summary>Empty copies, and what was being downloaded or processed when the game was killed.</summary>
    void DeleteUnindexedCopies()
    {
        var indexed = _entries.Values.Select(PathOf).ToHashSet();
        foreach (var path in Directory.GetFiles(_cacheDirectory, "????????-????-????-????-????????????*"))
            if (!indexed.Contains(path))
                Delete(path);
    }

    async Task AutoSave(CancellationToken ended)
    {
        using var timer = new PeriodicTimer(TimeSpan.FromMilliseconds(SaveMilliseconds));
        while (await timer.WaitForNextTickAsync(ended))
            SaveChanges();
    }

    void SaveChanges()
    {
        // Waits for a save that another thread has begun: the game may be about to end.
        lock (saving)
            if (_requiresSave)
                Save();
    }

    Task SaveAsync() => Task.Run(Save);

    void Save()
    {
        lock (saving)
        {
            if (!Directory.Exists(_cacheDirectory))
            {
                _entries.Clear();
                Log.Info("Cache directory was deleted, cleaning entries!!");
                return;
            }
            _requiresSave = false;
            try
            {
                var beside = _cacheFilePath + ".new";
                PatientFile.Write(beside, Json.Write(new CacheFile { Entries = [.. _entries.Values] }));
                PatientFile.Move(beside, _cacheFilePath);
            }
            catch (Exception error)
            {
                _requiresSave = true;
                Log.Error(error);
            }
        }
    }

    static void Delete(string path)
    {
        try
        {
            if (File.Exists(path))
                PatientFile.Delete(path);
        }
        catch (Exception error)
        {
            Log.Error(error);
        }
    }
}
