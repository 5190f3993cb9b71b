namespace Game;

/// <summary>What the map remembers a status by.</summary>
public sealed class SavableWorldAppData
{
    public string Identifier = "";
    public int GameId;
}

/// <summary>The saved statuses of the map, found by either field of their keys. Of several that match the first counts.</summary>
public sealed class SavableWorldAppDictionary : SerializableDictionary<SavableWorldAppData, WorldAppStatus>
{
    /// <summary>Setting it adds no key.</summary>
    public WorldAppStatus this[string packageIdentifier]
    {
        get => TryGetValue(packageIdentifier, out var status) ? status : WorldAppStatus.None;
        set => Set(KeyOf(packageIdentifier), value);
    }

    /// <inheritdoc cref="this[string]"/>
    public WorldAppStatus this[int gameId]
    {
        get => TryGetValue(gameId, out var status) ? status : WorldAppStatus.None;
        set => Set(KeyOf(gameId), value);
    }

    public bool TryGetValue(string packageIdentifier, out WorldAppStatus status) => TryGet(KeyOf(packageIdentifier), out status);

    public bool TryGetValue(int gameId, out WorldAppStatus status) => TryGet(KeyOf(gameId), out status);

    SavableWorldAppData KeyOf(string packageIdentifier) => Keys.FirstOrDefault(key => key.Identifier == packageIdentifier);

    SavableWorldAppData KeyOf(int gameId) => Keys.FirstOrDefault(key => key.GameId == gameId);

    bool TryGet(SavableWorldAppData key, out WorldAppStatus status)
    {
        status = key is null ? WorldAppStatus.None : this[key];
        return key is not null;
    }

    void Set(SavableWorldAppData key, WorldAppStatus status)
    {
        if (key is not null)
            this[key] = status;
    }
}
