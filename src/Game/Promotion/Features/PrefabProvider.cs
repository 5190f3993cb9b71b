namespace Game;

/// <summary>
/// Loads the template of a banner or screen: with the look that a hosted archive gives it, or else plain as it is built in.
/// All callers share one load, until it is unloaded.
/// </summary>
public sealed class PrefabProvider : DataAsset
{
    public PlatformEntryData[] _platformSetup = [];
    public EntryData _fallbackSetup = new();

    AssetArchive _bundle;
    AssetHandle<SceneObject> builtIn;
    CancellationTokenSource _cancellationTokenSource;
    Task<SceneObject> _task;

    public class EntryData
    {
        /// <summary>Empty when no archive is hosted for it.</summary>
        public string BundleFileKey = "Assets/bundle/platform/bundle";
        public string NameInBundle = "ExampleName";

        /// <summary>The address of the built-in template.</summary>
        public string ResourcesKey = "ExampleName";
    }

    public sealed class PlatformEntryData : EntryData
    {
        /// <summary>As <see cref="Device.platform"/> says it.</summary>
        public string Platform;
    }

    public bool LoadedFromBundle => _bundle != null;

    EntryData Data => GetData(Device.Current.platform);

    public EntryData GetData(string platform) => Array.Find(_platformSetup, entry => entry.Platform == platform) ?? _fallbackSetup;

    /// <summary>Rewrites a downloaded archive without compression; one that can't be rewritten stays as it is.</summary>
    public static async Task<string> Decompress(string path, CancellationToken token)
    {
        var output = path + "-decompressed";
        bool isDone = await Workers.Run(() => AssetArchive.TryUncompress(path, output));
        token.ThrowIfCancellationRequested();
        if (!isDone)
            Log.Error("Failed to decompress " + path);
        return isDone ? output : path;
    }

    /// <summary>True when the archive is on this machine now.</summary>
    public async Task<bool> FetchRequiredDependenciesAsync(IFileClient fileClient, CancellationToken token) =>
        Data.BundleFileKey != ""
        && !string.IsNullOrEmpty(await fileClient.GetFileAsync(new(Data.BundleFileKey) { Preprocess = Decompress }, token));

    /// <summary>Null when there is no such template. Only the first caller's token counts.</summary>
    public Task<SceneObject> LoadPrefabAsync(IFileClient fileClient, CancellationToken token)
    {
        if (_task is not null)
            return _task;
        _cancellationTokenSource = CancellationTokenSource.CreateLinkedTokenSource(token);
        return _task = Load(fileClient, _cancellationTokenSource.Token);
    }

    /// <summary>Cancels the load and lets go of what it brought. Copies of the template must be gone by then.</summary>
    public void Unload()
    {
        if (_cancellationTokenSource is not { } loading)
            return;
        (_cancellationTokenSource, _task) = (null, null);
        loading.Cancel();
        loading.Dispose();
        if (_bundle != null)
            _bundle.Unload();
        builtIn?.Release();
        (_bundle, builtIn) = (null, null);
    }

    async Task<SceneObject> Load(IFileClient fileClient, CancellationToken token)
    {
        var plain = await LoadPrefabFromResourcesAsync(token);
        try
        {
            return await LoadPrefabFromBundleAsync(fileClient, plain, token) ?? plain;
        }
        catch (InternetNotReachableException)
        {
            return plain;
        }
        catch (InvalidDataException damage)
        {
            Log.Error(damage); // no host can take the parental gate away
            return plain;
        }
    }

    async Task<SceneObject> LoadPrefabFromResourcesAsync(CancellationToken token)
    {
        if (!Assets.Has(Data.ResourcesKey))
        {
            Log.Error("Could not load " + Data.ResourcesKey + " from resources!");
            return null;
        }
        var loading = builtIn = Assets.Load<SceneObject>(Data.ResourcesKey);
        await Wait.Until(() => loading.IsDone || token.IsCancellationRequested);
        token.ThrowIfCancellationRequested();
        return loading.Error is null ? loading.Result : throw loading.Error;
    }

    async Task<SceneObject> LoadPrefabFromBundleAsync(IFileClient fileClient, SceneObject plain, CancellationToken token)
    {
        if (!await FetchRequiredDependenciesAsync(fileClient, token))
            return null;
        if (await fileClient.LoadBundleFromKeyAsync(Data.BundleFileKey, token) is not { } bundle)
            return null;
        var template = await bundle.LoadTemplateAsync(Data.NameInBundle, plain);
        if (template != null && !token.IsCancellationRequested)
        {
            _bundle = bundle;
            return template;
        }
        bundle.Unload();
        token.ThrowIfCancellationRequested();
        Log.Error(
            "Could not find object "
                + Data.NameInBundle
                + " in bundle! Make sure the generic type is a root one and the object name is correct!"
        );
        return null;
    }

    /// <summary>A copy of the template that outlives scenes, and its component of this kind. Null, and no copy, when it has none.</summary>
    internal static T Instantiate<T>(SceneObject template, out SceneObject instance)
        where T : Component
    {
        instance = template.Copy();
        Scenes.Keep(instance);
        if (instance.Below<T>(inactive: true) is { } view)
            return view;
        Log.Error($"Game object {instance} does not have a {typeof(T).Name} on it!");
        instance.Destroy();
        return null;
    }
}
