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

    /// <summary>The texture that it was made of; null for a packed drawing.</summary>
    public Texture texture => looked == Pages.Never ? cell.Page : null;

    /// <summary>An editable copy of what its box shows, packed or not. Slow: keep the result. Clear where there are no pictures.</summary>
    public Texture ReadPixels(float pixelsPerUnit = 100)
    {
        var size = Vector2.Round(box.Size * pixelsPerUnit);
        var copy = new Texture((int)size.X, (int)size.Y, Color.Clear);
        if (!Pages.Find(this, out var found))
            return copy;

        Vector2 page = new(found.Page.width, found.Page.height),
            from = Vector2.Round(found.From * page),
            packed = Vector2.Round(found.To * page) - from;
        var source = found.Page.Read((int)from.X, (int)from.Y, (int)packed.X, (int)packed.Y);
        for (int y = 0; y < copy.height; y++)
        for (int x = 0; x < copy.width; x++)
        {
            var at = (box.Low + new Vector2(x + 0.5f, y + 0.5f) / pixelsPerUnit - found.Box.Low) / found.Box.Size * packed;
            if (at.X >= 0 && at.Y >= 0 && at.X < source.Width && at.Y < source.Height)
                copy.SetPixel(x, y, source.GetPixel((int)at.X, source.Height - 1 - (int)at.Y).ToColor());
        }
        copy.Apply();
        return copy;
    }

    /// <summary>With one of its fills ("#00A6ED", as its picture has it) in another colour.</summary>
    public Sprite Recoloured(string fill, Color to) => Changed($"recolour={fill}:{Hex(to)}");

    /// <summary>Only its outline, filled with one colour.</summary>
    public Sprite Filled(Color colour) => Changed($"fill={Hex(colour)}");

    /// <summary>As something that can't be used now.</summary>
    public Sprite Greyed() => Changed("grey");

    /// <summary>With so many bites taken from its right.</summary>
    public Sprite Bitten(int bites) =>
        bites == 0 ? this
        : bites < BiteMarks.left.Length ? Changed($"bites={bites}")
        : throw new InvalidOperationException($"{source} can't show {bites} bites: there are marks for {BiteMarks.left.Length - 1}");

    /// <summary>So many times as high, measured from its pivot.</summary>
    public Sprite Stretched(float high) =>
        high == 1
            ? this
            : Of(
                string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{source} high={high}"),
                new(box.Left, box.Bottom * high, box.Width, box.Height * high)
            );

    /// <summary>With its pivot in its middle, for what turns round or swims.</summary>
    public Sprite Centred() => Of($"{source} centred", Rect.Around(Vector2.Zero, box.Size));

    Sprite Changed(string how) => Of($"{source} {how}", box);

    static string Hex(Color colour) => $"#{Byte(colour.R):X2}{Byte(colour.G):X2}{Byte(colour.B):X2}";

    static int Byte(float part) => (int)MathF.Round(part * 255);
}
