namespace Game;

/// <summary>Everybody who exists only once, by the name of their tag: where they are now, and who carries whom.</summary>
public sealed class RuntimeShareables(ShareablesSetupsDatabase setups, WorldManager worldManager, string folder)
{
    public const string ShareablesExtension = ".share";

    readonly Dictionary<string, ShareableInformations> all = [];

    public void Clear() => all.Clear();

    public void Load(ShareablesData data)
    {
        Clear();
        foreach (var one in data.Informations)
            SetShareableInformations(one);
    }

    public ShareablesData Save() => new() { Informations = [.. all.Values] };

    public void SetShareableInformations(ShareableInformations one)
    {
        if (string.IsNullOrEmpty(one.RootShareableTag))
            Debug.LogError("Null or empty shareable tag!");
        else
            all[one.RootShareableTag] = one;
    }

    public bool TryGetShareableInformations(string tag, out ShareableInformations found) => all.TryGetValue(tag, out found);

    /// <summary>A new one for who has none yet.</summary>
    public ShareableInformations ForceGetShareableInformations(ShareableTag tag) =>
        all.TryGetValue(tag, out var known) ? known : all[tag] = new(tag);

    /// <summary>Kept with the next save of a room.</summary>
    public void SetFavorite(ShareableTag tag, bool isFavorite) => ForceGetShareableInformations(tag).IsFavorite = isFavorite;

    /// <summary>Their file stays.</summary>
    public void Delete(string tag) => all.Remove(tag);

    // ---- their files ----

    public string GetShareablePath(string tag) =>
        SaveManagerBase.FindPlace(folder, tag, ShareablesExtension)
        ?? throw new ArgumentException($"\"{tag}\" can't be the name of a file");

    public bool GetExistingShareablePath(string tag, out string path)
    {
        path = SaveManagerBase.FindPlace(folder, tag, ShareablesExtension);
        if (!File.Exists(path))
            path = null;
        return path is not null;
    }

    public IEnumerable<string> GetAllShareableFiles() => Directory.EnumerateFiles(folder, "*" + ShareablesExtension);

    /// <summary>In a file of their own, or in that of somebody who has them along.</summary>
    public bool IsSomewhere(string tag) => GetExistingShareablePath(tag, out _) || all.Values.Any(one => one.ChildTags.Contains(tag));

    // ---- who may come ----

    /// <summary>Whoever belongs to a sibling game stays away until that game is there.</summary>
    public bool ShouldLoadShareableByIdentifier(string productIdentifier, int gameId) =>
        worldManager.IsAppAvailable(productIdentifier) || worldManager.IsAppAvailable(gameId) || worldManager.IsGameInstalled(gameId);

    /// <summary>Nobody knows better than a room that remembers them.</summary>
    public bool ShouldLoadShareableToRoomByTag(string tag, RoomIdentifier room) =>
        !all.TryGetValue(tag, out var one) || one.CurrentRoomIdentifier == room;

    /// <summary>From their file, or made for the first time. Nothing when they can't come now, or are with somebody else.</summary>
    public async Task<(SceneObject thing, AssetHandle handle)> LoadShareableAsync(
        string tag,
        Transform parent,
        Scene scene,
        ShareableReferenceProvider references,
        CancellationToken cancellation = default,
        bool forceSync = false
    )
    {
        if (GetExistingShareablePath(tag, out var path))
        {
            if (all.TryGetValue(tag, out var known) && !ShouldLoadShareableByIdentifier(known.ScriptableProductIdentifier, known.GameId))
                return default;
            var (thing, templates) = await SaveUtilities.LoadSaveableObject(path, parent, scene, references, cancellation, forceSync);
            if (thing != null)
                thing.SetActive(true);
            return (thing, templates);
        }
        if (
            IsSomewhere(tag)
            || setups == null
            || setups.Find(tag) is not { } setup
            || !ShouldLoadShareableByIdentifier(setup.ScriptableProductIdentifier, setup.GameId)
        )
            return default;

        var handle = setup.PrefabReference.Load();
        if (forceSync)
            handle.Wait();
        while (!handle.IsDone)
            await Next.Tick;
        if (cancellation.IsCancellationRequested || handle.Result == null)
        {
            handle.Release();
            cancellation.ThrowIfCancellationRequested();
            return default;
        }
        var made = handle.Result.CopyApart();
        if (parent is not null)
            made.transform.SetParent(parent, keepPlace: false);
        else
            scene.Add(made);
        return (made, handle);
    }

    /// <summary>Adds who stands on this page of the character menu.</summary>
    public void GetTagsForCategory(int category, HashSet<string> tags)
    {
        if (setups != null)
            foreach (var setup in setups.ValidSetups)
                if (setup.ShareableCategory == category && ShouldLoadShareableByIdentifier(setup.ScriptableProductIdentifier, setup.GameId))
                    tags.Add(setup.Tag);
        foreach (var one in all.Values)
        {
            tags.ExceptWith(one.ChildTags);
            if (one.ShareableCategory == category && ShouldLoadShareableByIdentifier(one.ScriptableProductIdentifier, one.GameId))
                tags.Add(one.RootShareableTag);
        }
    }

    public void GetFavoriteTags(HashSet<string> tags)
    {
        foreach (var one in all.Values)
            if (one.IsFavorite && ShouldLoadShareableByIdentifier(one.ScriptableProductIdentifier, one.GameId))
                tags.Add(one.RootShareableTag);
    }
}

/// <summary>What the game knows of somebody without opening their file.</summary>
public sealed class ShareableInformations
{
    /// <summary>Only this room may bring them back.</summary>
    public RoomIdentifier CurrentRoomIdentifier;

    /// <summary>Their page of the character menu; -1 when they stand on none.</summary>
    public int ShareableCategory = -1;
    public bool IsFavorite;

    /// <summary>The sibling game they belong to.</summary>
    public int GameId = 2001;
    public string ScriptableProductIdentifier = "";

    /// <summary>Whom they carry: those are in their file.</summary>
    public string[] ChildTags = [];

    [Stored]
    readonly string _rootShareableTag = "";

    public ShareableInformations() { }

    public ShareableInformations(string rootShareableTag) => _rootShareableTag = rootShareableTag;

    public string RootShareableTag => _rootShareableTag;
}

public sealed class ShareablesData
{
    public List<ShareableInformations> Informations = [];
}
