namespace Engine;

/// <summary>
/// One drawing. <see cref="Of"/> gives the same object for the same source, so sprites compare by reference.
/// Its pixels are found on the packed pages when it is drawn; size and pivot are known without them.
/// </summary>
public sealed class Sprite : DataAsset
{
    /// <summary>"room/lamp-on" for our drawings, "icon:red-apple" for the set's; then what was changed about it.</summary>
    public string source => name;

    /// <summary>The drawing's edges around its pivot, in world units.</summary>
    public Rect box { get; private init; }

    /// <summary>Where its pixels were when <see cref="Pages"/> last looked.</summary>
    internal Cell cell;
    internal int looked;

    static readonly System.Collections.Concurrent.ConcurrentDictionary<string, Sprite> all = [];

    /// <summary>A drawing that the game made itself, the whole of a texture.</summary>
    public static Sprite Of(Texture texture, Rect box, string name = "") =>
        new()
        {
            name = name,
            box = box,
            cell = new(texture, box, Vector2.Zero, Vector2.One),
            looked = Pages.Never,
        };

    public static Sprite Of(string source, Rect box) =>
        all.GetOrAdd(source, static (source, box) => new() { name = source, box = box }, box);

    /// <summary>With one of its fills ("#00A6ED", as its picture has it) in another colour.</summary>
    public Sprite Recoloured(string fill, Color to) => Changed($"recolour={fill}:{Hex(to)}");

    /// <summary>Only its outline, filled with one colour.</summary>
    public Sprite Filled(Color colour) => Changed($"fill={Hex(colour)}");

    /// <summary>As something that can't be used now.</summary>
    public Sprite Greyed() => Changed("grey");

    /// <summary>With one, two or three bites taken from its right.</summary>
    public Sprite Bitten(int bites) => bites == 0 ? this : Changed($"bites={bites}");

    /// <summary>So many times as high, measured from its pivot.</summary>
    public Sprite Stretched(float high) =>
        high == 1
            ? this
            : Of(
                string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{source} high={high}"),
                new(box.Left, box.Bottom * high, box.Width, box.Height * high)
            );

    Sprite Changed(string how) => Of($"{source} {how}", box);

    static string Hex(Color colour) => $"#{Byte(colour.R):X2}{Byte(colour.G):X2}{Byte(colour.B):X2}";

    static int Byte(float part) => (int)MathF.Round(part * 255);
}
