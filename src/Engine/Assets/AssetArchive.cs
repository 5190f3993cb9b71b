using System.IO.Compression;
using System.Text;

namespace Engine;

/// <summary>
/// A zip file with new looks for the game's own canvas templates: NAME.json holds a <see cref="Look"/>, beside it stand its pictures.
/// It is data only: no archive can name a component, a method or a file outside itself.
/// </summary>
public sealed class AssetArchive : DataAsset
{
    const int MostBytes = 16 << 20;

    readonly Dictionary<string, byte[]> files;
    readonly List<Texture> textures = [];

    sealed class Look
    {
        public List<AddedPicture> Pictures = [];
    }

    /// <summary>In units of the canvas, around the part that it is put on.</summary>
    sealed class AddedPicture
    {
        public string File,
            Part;
        public float X,
            Y,
            Width,
            Height;
    }

    AssetArchive(Dictionary<string, byte[]> files) => this.files = files;

    /// <summary>May be used on any thread.</summary>
    /// <exception cref="InvalidDataException">It is no archive, or too large a one.</exception>
    public static AssetArchive Open(string path)
    {
        using var zip = PatientFile.Try(() => ZipFile.OpenRead(path));
        Dictionary<string, byte[]> files = [];
        long left = MostBytes;
        foreach (var entry in zip.Entries)
        {
            if (entry.Length < 0 || (left -= entry.Length) < 0)
                throw new InvalidDataException($"The archive holds more than {MostBytes} bytes");
            using var content = entry.Open();
            var bytes = files[entry.FullName] = new byte[entry.Length];
            if (content.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) < bytes.Length)
                throw new InvalidDataException($"{entry.FullName} is cut short");
        }
        return new(files);
    }

    /// <summary>Writes the same archive without compression, so that it opens faster. False when it can't be read or written.</summary>
    public static bool TryUncompress(string from, string to)
    {
        try
        {
            var files = Open(from).files;
            using var zip = new ZipArchive(PatientFile.Open(to, FileMode.Create), ZipArchiveMode.Create);
            foreach (var (name, bytes) in files)
            {
                using var content = zip.CreateEntry(name, CompressionLevel.NoCompression).Open();
                content.Write(bytes);
            }
            return true;
        }
        catch (Exception error) when (error is InvalidDataException or IOException)
        {
            return false;
        }
    }

    /// <summary>A sleeping copy of the template with the look of this name; null when the archive has none that fits it.</summary>
    public async Task<SceneObject> LoadTemplateAsync(string lookName, SceneObject plain)
    {
        if (plain == null || await Workers.Run(() => Read(lookName)) is not { } pictures)
            return null;
        textures.AddRange(pictures.Select(picture => picture.Texture));
        var template = plain.CopyApart();
        foreach (var (picture, texture) in pictures)
        {
            if (template.Tree().FirstOrDefault(part => part.name == picture.Part) is not { } part)
                return null;
            var added = new SceneObject(picture.File);
            added.transform.SetParent(part.transform, keepPlace: false);
            added.transform.localPosition = new(picture.X, picture.Y, 0);
            var size = new Vector2(picture.Width, picture.Height) / Canvas.UnitsPerWorldUnit;
            added.Add(new Image { sprite = Sprite.Of(texture, Rect.Around(Vector2.Zero, size)), catchesFingers = false });
        }
        return template;
    }

    /// <summary>Lets go of every picture that was loaded from it.</summary>
    public void Unload()
    {
        textures.ForEach(texture => texture.Dispose());
        textures.Clear();
        Destroy();
    }

    List<(AddedPicture Picture, Texture Texture)> Read(string lookName)
    {
        const int MostPictures = 8;
        if (!files.TryGetValue(lookName + ".json", out var text))
            return null;
        try
        {
            var pictures = Json.Read<Look>(Encoding.UTF8.GetString(text)).Pictures;
            return pictures.Count <= MostPictures && pictures.TrueForAll(picture => picture?.File is { } file && files.ContainsKey(file))
                ? pictures.ConvertAll(picture => (picture, ImageFile.Decode(files[picture.File])))
                : null;
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or InvalidDataException)
        {
            return null;
        }
    }
}
