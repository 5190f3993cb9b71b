namespace Game;

/// <summary>The table of shareables, by the names of their tags: where each is, what it carries, and whether it may be loaded.</summary>
public sealed class RuntimeShareables(ShareablesSetupsDatabase setups, WorldManager worldManager, string folder)
{
    public const string ShareablesExtension = ".share";

    /// <summary>For those that nobody needs at once: a whole page of people in one tick would make the game stutter.</summary>
    const int LoadsInATick = 2;

    readonly OrderedDictionary<string, ShareableInformations> records = [];

    /// <summary>The last tick that has been promised to somebody, and to how many.</summary>
    (long Tick, int Loads) turn;

    public void Clear() => records.Clear();

    public void Load(ShareablesData data)
    {
        Clear();
        foreach (var record in data.Informations)
            SetShareableInformations(record);
    }

    public ShareablesData Save() => new() { Informations = [.. records.Values] };

    public void SetShareableInformations(ShareableInformations record)
    {
        if (string.IsNullOrEmpty(record.RootShareableTag))
            Debug.LogError("Null or empty shareable tag!");
        else
            records[record.RootShareableTag] = record;
    }

    public bool TryGetShareableInformations(string tag, out ShareableInformations record) => records.TryGetValue(tag, out record);

    /// <summary>Adds a record when the tag has none yet.</summary>
    public ShareableInformations ForceGetShareableInformations(ShareableTag tag) =>
        records.TryGetValue(tag, out var record) ? record : records[tag] = new(tag);

    /// <summary>Written with the next save of a room.</summary>
    public void SetFavorite(ShareableTag tag, bool isFavorite) => ForceGetShareableInformations(tag).IsFavorite = isFavorite;

    /// <summary>From its record, or else from its setup.</summary>
    public bool TryGetGameId(string tag, out int gameId)
    {
        int? found = records.GetValueOrDefault(tag)?.GameId ?? SetupOf(tag)?.GameId;
        gameId = found ?? 0;
        return found.HasValue;
    }

    /// <summary>Removes the record; the files stay.</summary>
    public void Delete(string tag) => records.Remove(tag);

    ShareablesSetupsDatabase.ShareableSetup SetupOf(string tag) => setups != null && setups.TryGetSetup(tag, out var setup) ? setup : null;

    // ---- files ----

    public string GetShareablePath(string tag) =>
        SaveManagerBase.SafePath(folder, tag, ShareablesExtension) ?? throw new ArgumentException($"\"{tag}\" can't be the name of a file");

    public bool GetExistingShareablePath(string tag, out string path)
    {
        path = SaveManagerBase.SafePath(folder, tag, ShareablesExtension);
        if (!SaveFiles.Exists(path))
            path = null;
        return path is not null;
    }

    public IEnumerable<string> GetAllShareableFiles() => SaveFiles.List(folder, ShareablesExtension);

    /// <summary>Whether it is saved at all: in its own file, or in that of a shareable that carries it.</summary>
    public bool IsSaved(string tag) => GetExistingShareablePath(tag, out _) || IsCarried(tag);

    bool IsCarried(string tag) => records.Values.Any(record => record.ChildTags.Contains(tag));

    // ---- loading ----

    /// <summary>A shareable of a sibling game or a place on the map is loaded only while that is available or installed.</summary>
    public bool ShouldLoadShareableByIdentifier(string productIdentifier, int gameId) =>
        worldManager.IsAppAvailable(productIdentifier) || worldManager.IsAppAvailable(gameId) || worldManager.IsGameInstalled(gameId);

    bool IsAvailable(ShareableInformations record) => ShouldLoadShareableByIdentifier(record.ScriptableProductIdentifier, record.GameId);

    bool IsAvailable(ShareablesSetupsDatabase.ShareableSetup setup) =>
        ShouldLoadShareableByIdentifier(setup.ScriptableProductIdentifier, setup.GameId);

    /// <summary>A tag without a record belongs in every room.</summary>
    public bool ShouldLoadShareableToRoomByTag(string tag, RoomIdentifier room) =>
        !records.TryGetValue(tag, out var record) || record.CurrentRoomIdentifier == room;

    /// <summary>
    /// Loads a shareable from its file, or makes it from its setup when it was never saved. Yields nothing when it isn't available, or
    /// another one carries it. The caller owns the handle.
    /// </summary>
    public async Task<(SceneObject thing, AssetHandle handle)> LoadShareableAsync(
        string tag,
        Transform parent,
        Scene scene,
        IReferenceProvider references,
        CancellationToken cancellation = default,
        bool forceSync = false
    )
    {
        if (!forceSync)
            await WaitForTurn(cancellation);
        if (GetExistingShareablePath(tag, out var path))
        {
            if (records.TryGetValue(tag, out var record) && !IsAvailable(record))
                return default;
            var (thing, templates) = await SaveUtilities.LoadSaveableObject(path, parent, scene, references, cancellation, forceSync);
            if (thing != null)
                thing.SetActive(true);
            return (thing, templates);
        }
        if (IsCarried(tag) || SetupOf(tag) is not { } setup || !IsAvailable(setup))
            return default;

        var handle = setup.PrefabReference.Load();
        if (forceSync)
            handle.Wait();
        while (!handle.IsDone)
            await Next.Tick;
        if (cancellation.IsCancellationRequested || handle.Result == null || SaveUtilities.IsGone(parent, scene))
        {
            handle.Release();
            cancellation.ThrowIfCancellationRequested();
            return default;
        }
        return (Instantiate(handle.Result, parent, scene), handle);
    }

    async Task WaitForTurn(CancellationToken cancellation)
    {
        if (turn.Tick < World.Current.ticks)
            turn = (World.Current.ticks, 0);
        if (turn.Loads == LoadsInATick)
            turn = (turn.Tick + 1, 0);
        turn.Loads++;
        for (long own = turn.Tick; World.Current.ticks < own; cancellation.ThrowIfCancellationRequested())
            await Next.Tick;
    }

    /// <summary>Copies a template, and keeps of it only the shareable, which may stand below a wrapper.</summary>
    static SceneObject Instantiate(SceneObject template, Transform parent, Scene scene)
    {
        var made = (template.Below<Shareable>(inactive: true) is { } shareable ? shareable.sceneObject : template).CopyApart();
        if (parent is not null)
            made.transform.SetParent(parent, keepPlace: false);
        else
            (scene ?? Scenes.Active).Add(made);
        made.SetActive(true);
        return made;
    }

    // ---- the character menu ----

    /// <summary>Inserts the available shareables of a category, except those that another one carries.</summary>
    /// <param name="worldManager">Not read: the table has its own.</param>
    public void GetTagsForCategory(int category, UnmanagedObjectMap<string> tags, WorldManager worldManager = null)
    {
        if (setups != null)
            foreach (var setup in setups.ValidSetups)
                if (IsAvailable(setup) && setup.ShareableCategory == category)
                    tags.Insert(setup.Tag);
        foreach (var record in records.Values)
        {
            foreach (var carried in record.ChildTags)
                tags.Remove(carried);
            if (record.ShareableCategory == category && IsAvailable(record))
                tags.Insert(record.RootShareableTag);
        }
    }

    /// <summary>Inserts the available shareables that are marked as favourites.</summary>
    /// <param name="worldManager">Not read: the table has its own.</param>
    public void GetFavoriteTags(WorldManager worldManager, UnmanagedObjectMap<string> tags)
    {
        foreach (var record in records.Values)
            if (record.IsFavorite && IsAvailable(record))
                tags.Insert(record.RootShareableTag);
    }
}
