namespace Game;

/// <summary>Finds the folder that the sibling games of one group share.</summary>
public static class FrameworkDirectories
{
    sealed class Cache
    {
        public string otherGamesPath;
    }

    /// <summary>Computed once: later calls return the first result, whatever group they name.</summary>
    public static string GetSharingPathForOtherGames(string groupName) =>
        World.Own<Cache>().otherGamesPath ??= GetSharingPathInternal(groupName);

    /// <summary>On a phone beside the apps' data folders or among the documents, by its version; elsewhere beside the saves.</summary>
    public static string GetSharingPathInternal(string groupName)
    {
        string group = groupName.ToLowerInvariant(),
            storage = Storage.Persistent;
        if (AndroidVersion.SDK_INT >= AndroidVersion.VersionCodes.R)
        {
            if (storage.IndexOf("Android/", StringComparison.Ordinal) is >= 0 and var android)
                return Path.Combine(storage[..android], "Documents", group);
        }
        else if (AndroidVersion.SDK_INT >= 0 && storage.IndexOf("data/", StringComparison.Ordinal) is >= 0 and var data)
            return Path.Combine(storage[..(data + "data".Length)], group);
        return Path.Combine(Storage.Root, group);
    }
}
