using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A set of packed drawings as the build leaves it beside the program.</summary>
public sealed class PageFile
{
    public const string Ending = ".pages";

    /// <summary>Raise it when what was written before can't be read any more.</summary>
    public const int Format = 2;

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

    public static void Write(
        string path,
        string made,
        (int width, int height, byte[] pixels)[] pages,
        IReadOnlyCollection<(string source, int page, Rect box, Vector2 from, Vector2 to)> cells
    )
    {
        // Never a half-written file under the final name, whatever happens to the build.
        var draft = path + ".new";
        using (var plain = new BinaryWriter(File.Create(draft)))
        {
            plain.Write(made);
            // A tenth smaller than at the usual quality, in as much time; the next tenth would take ten times as long.
            using var file = new BinaryWriter(new BrotliStream(plain.BaseStream, new BrotliCompressionOptions { Quality = 6 }));
            file.Write(pages.Length);
            foreach (var (width, height, pixels) in pages)
            {
                file.Write(width);
                file.Write(height);
                for (int top = 0; top < height; top += Strip.Rows)
                {
                    var rows = pixels.AsSpan(top * width * 4, Math.Min(Strip.Rows, height - top) * width * 4);
                    var steps = Strip.Pack(MemoryMarshal.Cast<byte, uint>(rows), width).steps;
                    file.Write(steps.Length);
                    file.Write(MemoryMarshal.AsBytes(steps.AsSpan()));
                }
            }
            file.Write(cells.Count);
            foreach (var (source, page, box, from, to) in cells)
            {
                file.Write(source);
                file.Write(page);
                foreach (var number in (ReadOnlySpan<float>)[box.Left, box.Bottom, box.Width, box.Height, from.X, from.Y, to.X, to.Y])
                    file.Write(number);
            }
        }
        File.Move(draft, path, overwrite: true);
    }

    public static PageFile Read(string path)
    {
        using var plain = new BinaryReader(File.OpenRead(path));
        plain.ReadString();
        using var file = new BinaryReader(new BrotliStream(plain.BaseStream, CompressionMode.Decompress));

        var set = new PageFile(file.ReadInt32());
        foreach (ref var page in set.pages.AsSpan())
        {
            int width = file.ReadInt32(),
                height = file.ReadInt32();
            var strips = new Strip[(height + Strip.Rows - 1) / Strip.Rows];
            for (int i = 0; i < strips.Length; i++)
            {
                var steps = new uint[file.ReadInt32()];
                file.BaseStream.ReadExactly(MemoryMarshal.AsBytes(steps.AsSpan()));
                strips[i] = new(steps);
            }
            page = new(width, height, strips);
        }
        for (int left = file.ReadInt32(); left > 0; left--)
            set.cells[file.ReadString()] = new(
                set.pages[file.ReadInt32()],
                new(Number(), Number(), Number(), Number()),
                new(Number(), Number()),
                new(Number(), Number())
            );
        return set;

        float Number() => file.ReadSingle();
    }
}
