namespace Game;

/// <summary>A group's reference to a game, with the record that it leads to.</summary>
public readonly struct ResolvedGameInfo(GameInfoReference reference, GameInfo info)
{
    public readonly GameInfoReference Reference = reference ?? throw new ArgumentNullException(nameof(reference));
    public readonly GameInfo Info = info ?? throw new ArgumentNullException(nameof(info));

    /// <summary>What the reference says holds over what the game says.</summary>
    public bool IsNew(string newGameKey) => Reference.Flag(newGameKey) ?? Info.Flag(newGameKey) ?? false;
}

public static class GameInfoReferenceExtensions
{
    /// <summary>Loads all at once, and gives them in the order of their references. Fails when one can't be read.</summary>
    public static async Task<ResolvedGameInfo[]> LoadInfosAsync(
        this IEnumerable<GameInfoReference> references,
        IFileClient fileClient,
        CancellationToken token,
        bool trySync = false
    )
    {
        var all = references.ToArray();
        var infos = await Task.WhenAll(all.Select(one => fileClient.LoadObjectFromJsonAsync<GameInfo>(one.GameInfoKey, token, trySync)));
        return [.. all.Zip(infos, Resolve)];
    }

    internal static ResolvedGameInfo Resolve(this GameInfoReference reference, GameInfo info) =>
        new(reference, info ?? throw new InvalidDataException("Could not get game info! " + reference.GameInfoKey));
}
