namespace Game;

/// <summary>Turns saved bytes back into things. Their templates are loaded first, all in one go.</summary>
public static class SaveUtilities
{
    /// <summary>Fills the saved half of a room. The handle holds what the things are made from.</summary>
    public static Task<AssetHandle> LoadSceneAsync(Stream save, Scene scene, ShareableReferenceProvider references = null)
    {
        long start = save.Position;
        var data = SerializationUtils.Deserialize<SaveableSceneData>(save);
        save.Position = start;
        return LoadSceneAsync(data, save, scene, references);
    }

    /// <param name="again">What the data was read from: savers read theirs when their things are there.</param>
    internal static async Task<AssetHandle> LoadSceneAsync(
        SaveableSceneData data,
        Stream again,
        Scene scene,
        ShareableReferenceProvider references
    )
    {
        var needed = new HashSet<SGUID>();
        new MetaData(data).AddTemplates(references, needed);
        var (templates, handle) = await GetMapAsync(needed);

        using var _ = new TempActiveScene(scene);
        var restoring = new Restoring(templates, scene, references);
        restoring.From(
            again,
            () =>
            {
                data.Rebuild(restoring);
                return data;
            }
        );
        restoring.Wake();
        return handle;
    }

    /// <summary>Brings one of those who have files of their own.</summary>
    /// <param name="forceSync">They are there when this returns.</param>
    public static async Task<(SceneObject thing, AssetHandle handle)> LoadSaveableObject(
        string reference,
        Transform parent,
        Scene scene,
        ShareableReferenceProvider references,
        CancellationToken cancellation = default,
        bool forceSync = false
    )
    {
        var needed = new HashSet<SGUID>();
        references.GetUsedGuidsForExternalObject(reference, needed);
        var (templates, handle) = await GetMapAsync(needed, cancellation, forceSync);

        using var _ = new TempActiveScene(scene);
        var restoring = new Restoring(templates, scene, references);
        var thing = references.RebuildExternalObject(reference, restoring, parent);
        restoring.Wake();
        return (thing, handle);
    }

    /// <summary>The templates with these identifiers, loaded together. Those that are gone are missing in the result.</summary>
    public static async Task<(Dictionary<SGUID, SceneObject> templates, AssetHandle handle)> GetMapAsync(
        IReadOnlyCollection<SGUID> ids,
        CancellationToken cancellation = default,
        bool forceSync = false
    )
    {
        var handle = Assets.LoadAll<SceneObject>(ids.Select(static id => id.ToString()));
        var loaded = forceSync ? handle.Wait() : await handle;
        if (cancellation.IsCancellationRequested)
        {
            handle.Release();
            throw new OperationCanceledException(cancellation);
        }
        if (loaded is null)
            throw new InvalidOperationException("Failed to load assets!", handle.Error);

        var templates = new Dictionary<SGUID, SceneObject>();
        foreach (var template in loaded)
            if (template.Get<SaveableObject>() is not { } saved)
                Debug.LogError($"{template} doesn't have a {nameof(SaveableObject)}", template);
            else if (!templates.TryAdd(saved.Sguid, template))
                Debug.LogWarning($"{template} and {templates[saved.Sguid]} have the same identifier", template);
        foreach (var id in ids)
            if (!templates.ContainsKey(id))
                Debug.LogError($"Couldn't load object with key: {id}");
        return (templates, handle);
    }
}

/// <summary>What is made without a place of its own lands in this scene, as long as it isn't disposed.</summary>
public readonly struct TempActiveScene : IDisposable
{
    readonly Scene before;

    public TempActiveScene(Scene scene)
    {
        before = Scenes.Active;
        Scenes.Active = scene;
    }

    public void Dispose()
    {
        if (before is { IsLoaded: true })
            Scenes.Active = before;
    }
}
