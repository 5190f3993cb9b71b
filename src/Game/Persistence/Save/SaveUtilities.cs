namespace Game;

/// <summary>Turns saved bytes back into things.</summary>
public static class SaveUtilities
{
    /// <summary>Fills the saved half of a room. The handle holds what the things are made from; it may be null.</summary>
    public static Task<AssetHandle> LoadSceneAsync(Stream save, Scene scene) => Task.FromResult<AssetHandle>(null);
}
