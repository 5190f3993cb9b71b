namespace Engine;

/// <summary>Content that the game's own functions make, each when it is first asked for.</summary>
public sealed class MadeContent : IAssetSource
{
    readonly Dictionary<string, Func<object>> makers = [];

    public Func<object> this[string address]
    {
        set => makers[address] = value;
    }

    public bool Has(string address) => makers.ContainsKey(address);

    public Task<object> Load(string address) => Task.FromResult(makers[address]());
}

/// <summary>The content of one file.</summary>
public sealed class FileAsset(string address, byte[] bytes) : DataAsset
{
    public readonly byte[] bytes = bytes;
    public string text => field ??= System.Text.Encoding.UTF8.GetString(bytes);

    public override string ToString() => address;
}

/// <summary>The files below a folder; their addresses are the paths from there, with "/".</summary>
public sealed class FileContent(string folder) : IAssetSource
{
    readonly string folder = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;

    public bool Has(string address) => Find(address) is not null;

    public Task<object> Load(string address) =>
        Task.Run<object>(async () => new FileAsset(address, await File.ReadAllBytesAsync(Find(address))));

    // Addresses also come out of saves: none may lead out of the folder.
    string Find(string address)
    {
        var path = Path.GetFullPath(Path.Combine(folder, address));
        return path.StartsWith(folder, StringComparison.Ordinal) && File.Exists(path) ? path : null;
    }
}
