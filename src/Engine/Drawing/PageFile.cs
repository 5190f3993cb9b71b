using System.IO.Compression;

namespace Engine;

/// <summary>A set of packed drawings as the build leaves it beside the program.</summary>
public sealed class PageFile
{
    public const string Ending = ".pages";

    /// <summary>Raise it when what was written before can't be read any more.</summary>
    public const int Format = 1;

    /// <summary>Pages are packed and unpacked in strips, so that all processors can help.</summary>
    const int StripRows = 256;

    public readonly Texture[] pages;
    public readonly Dictionary<string, Cell> cells = [];

    PageFile(int pageCount) => pages = new Texture[pageCount];

    /// <summary>What a set was made from, to tell whether it must be made again; empty if there is none.</summary>
    public static string Made(string path)
    {
        if (!File.Exists(path))
            return "";
        using var file = new BinaryReader(File.OpenRead(path));
        return file.ReadString();
    }

    public static void Write(string path, string made, (int width, int height, byte[] pixels)[] pages, IReadOnlyCollection<(string source, int page, Rect box, Vector2 from, Vector2 to)> cells)
    {
        var strips = (from page in pages
                      from top in Enumerable.Range(0, (page.height + StripRows - 1) / StripRows).Select(i => i * StripRows)
                      select page.pixels.AsMemory(top * page.width * 4, Math.Min(StripRows, page.height - top) * page.width * 4))
            .AsParallel().AsOrdered().Select(Pack).ToArray();

        // Never a half-written file under the final name, whatever happens to the build.
        var draft = path + ".new";
        using (var file = new BinaryWriter(File.Create(draft)))
        {
            file.Write(made);
            file.Write(pages.Length);
            foreach (var (width, height, _) in pages)
            {
                file.Write(width);
                file.Write(height);
            }
            file.Write(cells.Count);
            foreach (var (source, page, box, from, to) in cells)
            {
                file.Write(source);
                file.Write(page);
                foreach (var number in (ReadOnlySpan<float>)[box.Left, box.Bottom, box.Width, box.Height, from.X, from.Y, to.X, to.Y])
                    file.Write(number);
            }
            foreach (var strip in strips)
                file.Write(strip.Length);
            foreach (var strip in strips)
                file.Write(strip);
        }
        File.Move(draft, path, overwrite: true);
    }

    public static PageFile Read(string path)
    {
        var bytes = File.ReadAllBytes(path);
        using var file = new BinaryReader(new MemoryStream(bytes));
        file.ReadString();

        var set = new PageFile(file.ReadInt32());
        var pixels = new byte[set.pages.Length][];
        var strips = new List<Memory<byte>>();
        for (int i = 0; i < set.pages.Length; i++)
        {
            int width = file.ReadInt32(), height = file.ReadInt32();
            pixels[i] = GC.AllocateUninitializedArray<byte>(width * height * 4);
            set.pages[i] = new(width, height, pixels[i]);
            for (int top = 0; top < height; top += StripRows)
                strips.Add(pixels[i].AsMemory(top * width * 4, Math.Min(StripRows, height - top) * width * 4));
        }
        for (int left = file.ReadInt32(); left > 0; left--)
            set.cells[file.ReadString()] = new(set.pages[file.ReadInt32()], new(Number(), Number(), Number(), Number()), new(Number(), Number()), new(Number(), Number()));

        var lengths = strips.ConvertAll(_ => file.ReadInt32());
        var starts = new int[strips.Count];
        for (int i = 0, at = (int)file.BaseStream.Position; i < starts.Length; at += lengths[i++])
            starts[i] = at;
        Parallel.For(0, starts.Length, i =>
        {
            if (!BrotliDecoder.TryDecompress(bytes.AsSpan(starts[i], lengths[i]), strips[i].Span, out int written) || written != strips[i].Length)
                throw new InvalidDataException($"{path} is damaged");
        });
        return set;

        float Number() => file.ReadSingle();
    }

    static byte[] Pack(Memory<byte> strip)
    {
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(strip.Length)];
        if (!BrotliEncoder.TryCompress(strip.Span, packed, out int length, quality: 2, window: 22))
            throw new InvalidOperationException("A strip did not fit where every strip fits");
        return packed[..length];
    }
}
