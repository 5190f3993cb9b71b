using System.Collections.Concurrent;

namespace Town;

/// <summary>Scenes from the town, to look at when a room takes its time: ducks cross the road, somebody seeks her glasses. They are read when they are shown.</summary>
public sealed class LoadingPictures : IAssetSource
{
    const string Folder = "Loading/";

    readonly ConcurrentDictionary<object, Texture> open = [];

    public static AssetReference<Sprite>[] All => [.. Names.Select(static name => new AssetReference<Sprite>(name))];

    static IEnumerable<string> Names =>
        typeof(LoadingPictures).Assembly.GetManifestResourceNames().Where(static name => name.StartsWith(Folder));

    public bool Has(string address) => address.StartsWith(Folder) && Names.Contains(address);

    public Task<object> Load(string address) =>
        Task.Run<object>(() =>
        {
            using var file = typeof(LoadingPictures).Assembly.GetManifestResourceStream(address);
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            var texture = Texture.Unpack(bytes);
            var sprite = Sprite.Of(texture, Rect.Around(default, new(6, 3.6f)), address);
            open[sprite] = texture;
            return sprite;
        });

    public void Unload(string address, object asset)
    {
        if (open.TryRemove(asset, out var texture))
            texture.Dispose();
    }
}
