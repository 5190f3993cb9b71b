namespace Game;

/// <summary>Loads records, textures and archives by key. Each is null when the client has no such file.</summary>
public static class FileClientExtensions
{
    /// <summary>Also null, with an error in the log, when the text doesn't parse.</summary>
    /// <param name="trySync">A file that is at hand is read at once, on this thread.</param>
    public static async Task<T> LoadObjectFromJsonAsync<T>(
        this IFileClient client,
        string key,
        CancellationToken token,
        bool trySync = false
    )
        where T : class, new()
    {
        if (await client.GetFileAsync(new(key), token) is not { } path)
            return null;
        var record = await (trySync ? Read() : Workers.Follow(Read()));
        token.ThrowIfCancellationRequested();
        if (record is null)
            await client.Discard(key);
        return record;

        async Task<T> Read()
        {
            if (!trySync)
                await new HopToThreadPoolAwaitable();
            token.ThrowIfCancellationRequested();
            return Parse<T>(key, PatientFile.ReadText(path));
        }
    }

    /// <param name="nonReadable">Makes no difference here: no texture keeps its pixels once they are on the card.</param>
    /// <param name="trySync">It is decoded on this thread.</param>
    /// <exception cref="InvalidDataException">The file is no picture.</exception>
    public static async Task<Texture> CreateTextureFromKeyAsync(
        this IFileClient client,
        string key,
        bool nonReadable,
        CancellationToken token,
        bool trySync = false
    )
    {
        var texture = await Load(client, key, static path => ImageFile.Decode(PatientFile.ReadBytes(path)), token, trySync);
        if (texture is not null)
            texture.name = key;
        return texture;
    }

    /// <exception cref="InvalidDataException">The file is no archive.</exception>
    public static async Task<AssetArchive> LoadBundleFromKeyAsync(this IFileClient client, string key, CancellationToken token)
    {
        var archive = await Load(client, key, AssetArchive.Open, token, trySync: false);
        if (archive != null)
            archive.name = key;
        return archive;
    }

    /// <summary>Puts the result of the step in the file's place. False when there is no file.</summary>
    internal static async Task<bool> ReplaceAsync(this PreprocessDelegate preprocess, string path, CancellationToken token)
    {
        if (path is null)
            return false;
        var result = await preprocess(path, token);
        if (result != path)
            PatientFile.Move(result, path);
        return true;
    }

    static async Task<T> Load<T>(IFileClient client, string key, Func<string, T> decode, CancellationToken token, bool trySync)
        where T : class
    {
        ArgumentNullException.ThrowIfNull(key);
        if (await client.GetFileAsync(new(key), token) is not { Length: > 0 } path)
            return null;
        try
        {
            var loaded = trySync ? decode(path) : await Workers.Run(() => decode(path));
            token.ThrowIfCancellationRequested(); // nothing of it has reached the card yet
            return loaded;
        }
        catch (InvalidDataException)
        {
            await client.Discard(key);
            throw;
        }
    }

    static T Parse<T>(string key, string text)
        where T : class, new()
    {
        const int MostQuoted = 4096;
        try
        {
            return Json.Read<T>(text);
        }
        catch (Exception error)
        {
            Log.Error($"Failed to parse json at location:{key} value: {text[..Math.Min(text.Length, MostQuoted)]} exception : {error}");
            return null;
        }
    }
}
