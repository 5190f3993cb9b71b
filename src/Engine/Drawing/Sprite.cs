namespace Engine;

/// <summary>
/// One drawing. <see cref="Of"/> gives the same object for the same source, so sprites compare by reference.
/// Its pixels are found on the packed pages when it is drawn; size and pivot are known without them.
/// </summary>
public sealed class Sprite : DataAsset
{
    /// <summary>"room/lamp-on" for our drawings, "icon:red-apple" for the set's.</summary>
    public string source => name;

    /// <summary>The drawing's edges around its pivot, in world units.</summary>
    public Rect box { get; private init; }

    /// <summary>Where its pixels are now; without a page while they are nowhere.</summary>
    internal Cell cell;

    static readonly System.Collections.Concurrent.ConcurrentDictionary<string, Sprite> all = [];

    public static Sprite Of(string source, Rect box) => all.GetOrAdd(source, static (source, box) => new() { name = source, box = box }, box);
}
