namespace Game;

/// <summary>
/// Restores saved objects. Their templates are loaded in one batch; then all objects are made, inactive; then their savers load; then they
/// are activated, parents first. So nothing starts with a template's values and jumps to its saved ones.
/// </summary>
public static class SaveUtilities
{
    /// <summary>Fills a room's save scene. The caller keeps the handle of the templates while the objects live.</summary>
    public static Task<AssetHandle> LoadSceneAsync(Stream save, Scene scene, IReferenceProvider references = null)
    {
        long start = save.Position;
        var data = SerializationUtils.Deserialize<SaveableSceneData>(save);
        save.Position = start;
        return LoadSceneAsync(data, save, scene, references);
    }

    /// <param name="again">The bytes that the data was read from.</param>
    internal static async Task<AssetHandle> LoadSceneAsync(SaveableSceneData data, Stream again, Scene scene, IReferenceProvider references)
    {
        var (templates, handle) = await GetMapAsync(
            CollectAddresses(needed =>
            {
                var external = new List<string>();
                data.GetUsedGuids(needed);
                data.GetUsedReferences(external);
                external.ForEach(reference => references?.GetUsedGuidsForExternalObject(reference, needed));
            })
        );
        Restore(
            scene,
            toActivate =>
            {
                data.Rebuild(templates, scene, toActivate, references);
                SerializationUtils.Deserialize(again, ref data);
            }
        );
        return handle;
    }

    /// <summary>Restores one object that has a file of its own.</summary>
    /// <param name="forceSync">The task is complete when this returns.</param>
    public static async Task<(SceneObject thing, AssetHandle handle)> LoadSaveableObject(
        string reference,
        Transform parent,
        Scene scene,
        IReferenceProvider references,
        CancellationToken cancellation = default,
        bool forceSync = false
    )
    {
        var addresses = CollectAddresses(needed => references.GetUsedGuidsForExternalObject(reference, needed));
        var loading = GetMapAsync(addresses, cancellation, forceSync);
        if (forceSync && !loading.IsCompleted)
            Debug.LogError("Force sync was set but task is not done!");
        var (templates, handle) = await loading;

        SceneObject thing = null;
        if (!IsGone(parent, scene))
            Restore(scene, toActivate => thing = references.RebuildExternalObject(reference, templates, parent, scene, toActivate));
        return (thing, handle);
    }

    /// <summary>The place for an object has ceased to exist while its template was loading.</summary>
    internal static bool IsGone(Transform parent, Scene scene) => parent is not null ? parent == null : scene is { IsLoaded: false };

    /// <summary>Runs a rebuild with the scene active, then activates the objects that it has listed.</summary>
    internal static void Restore(Scene scene, Action<NativeObjectList<SceneObject>> rebuild)
    {
        using var toActivate = new NativeObjectList<SceneObject>(Allocator.Temp, 128);
        using var _ = scene is { IsLoaded: true } ? new TempActiveScene(scene) : default; // its room may have closed meanwhile
        rebuild(toActivate);
        foreach (var thing in toActivate)
            if (!thing.IsLeaving)
                thing.SetActive(true);
    }

    /// <summary>The addresses of the templates that <paramref name="insert"/> puts into a set. May run on any thread.</summary>
    internal static List<string> CollectAddresses(Action<SGUIDMap> insert)
    {
        using var templates = new SGUIDMap(128, Allocator.Persistent);
        insert(templates);
        return ConvertToList(templates);
    }

    /// <summary>A template's address is the text of its identifier.</summary>
    public static List<string> ConvertToList(SGUIDMap templates)
    {
        var addresses = new List<string>(templates.Count);
        foreach (var id in templates)
            addresses.Add(id.ToString());
        return addresses;
    }

    /// <summary>The addresses of the templates that an index names, and of those of its references that would load.</summary>
    public static List<string> GetMetaAddresses(Stream meta, IReferenceProvider references) =>
        CollectAddresses(needed =>
        {
            var index = SerializationUtils.Deserialize<MetaData>(meta);
            index.AddTemplates(references: null, needed);
            foreach (var reference in index.ExternalReferences)
                if (references is not null && references.ShouldLoadReference(reference))
                    references.GetUsedGuidsForExternalObject(reference, needed);
        });

    /// <summary>Loads the templates that an index names.</summary>
    public static async Task<(Dictionary<SGUID, SceneObject> templates, AssetHandle handle)> LoadMapAsync(
        Stream meta,
        IReferenceProvider references,
        bool forceSync = false,
        CancellationToken cancellation = default
    )
    {
        var addresses = forceSync ? GetMetaAddresses(meta, references) : await Workers.Run(() => GetMetaAddresses(meta, references));
        cancellation.ThrowIfCancellationRequested();
        return await GetMapAsync(addresses, cancellation, forceSync);
    }

    /// <summary>Loads templates in one batch. Those that no longer exist are logged and missing in the result.</summary>
    public static async Task<(Dictionary<SGUID, SceneObject> templates, AssetHandle handle)> GetMapAsync(
        IReadOnlyList<string> addresses,
        CancellationToken cancellation = default,
        bool forceSync = false
    )
    {
        var handle = Assets.LoadAll<SceneObject>(addresses);
        try
        {
            var loaded = forceSync || addresses.Count == 0 ? handle.Wait() : await handle;
            cancellation.ThrowIfCancellationRequested();

            // Going on without templates would empty the room, and its next save would make that permanent.
            return (MapOf(loaded ?? throw new InvalidOperationException("Failed to load assets!", handle.Error), addresses), handle);
        }
        catch
        {
            handle.Release();
            throw;
        }
    }

    static Dictionary<SGUID, SceneObject> MapOf(IReadOnlyList<SceneObject> loaded, IReadOnlyList<string> addresses)
    {
        var templates = new Dictionary<SGUID, SceneObject>();
        foreach (var template in loaded)
            if (template.Get<SaveableObject>() is not { } saved)
                Debug.LogError($"{template} doesn't have a {nameof(SaveableObject)}", template);
            else if (!templates.TryAdd(saved.Sguid, template))
                Debug.LogWarning($"{template} and {templates[saved.Sguid]} have the same identifier", template);
        foreach (var address in addresses)
            if (!templates.ContainsKey(new(address)))
                Debug.LogError($"Couldn't load object with key: {address}");
        return templates;
    }
}
