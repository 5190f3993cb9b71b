namespace Engine;

/// <summary>Where content comes from.</summary>
public interface IAssetSource
{
    bool Has(string address);

    /// <summary>Begins on the game's own thread; the task may go on elsewhere.</summary>
    Task<object> Load(string address);

    /// <summary>Nobody holds it any more.</summary>
    void Unload(string address, object asset) { }
}

/// <summary>Content by address, loaded while the game goes on, counted, and let go when nobody holds it any more.</summary>
public static class Assets
{
    /// <summary>The sources are asked in the order in which they were added.</summary>
    public static void Add(IAssetSource source) => throw new NotImplementedException();

    /// <summary>Content that a function makes when it is first asked for; a scene's is a <see cref="SceneContent"/>.</summary>
    public static void Add(string address, Func<object> make) => throw new NotImplementedException();

    public static AssetHandle<T> Load<T>(string address) where T : class => throw new NotImplementedException();

    /// <summary>Everything that any of the addresses leads to, each once.</summary>
    public static AssetHandle<IReadOnlyList<T>> LoadAll<T>(IEnumerable<string> addresses) where T : class => throw new NotImplementedException();
}
