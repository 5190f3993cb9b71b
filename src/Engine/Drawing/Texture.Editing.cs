using System.Buffers;
using System.Runtime.InteropServices;

namespace Engine;

// Textures whose pixels stay in memory, to be read and set one by one. They are counted from the bottom left.
partial class Texture
{
    /// <summary>A block of pixels, from its first column and row up to but not including its last ones.</summary>
    readonly record struct Block(int Left, int Bottom, int Right, int Top)
    {
        public bool IsEmpty => Right <= Left;

        public Block With(Block other) =>
            IsEmpty ? other
            : other.IsEmpty ? this
            : new(Math.Min(Left, other.Left), Math.Min(Bottom, other.Bottom), Math.Max(Right, other.Right), Math.Max(Top, other.Top));
    }

    /// <summary>The bottom row first; null unless it is editable.</summary>
    readonly Pixel[] editable;

    /// <summary>What was set since the last <see cref="Apply"/>, and what was applied but hasn't reached the card.</summary>
    Block edited,
        applied;

    /// <summary>An editable texture, filled with one colour.</summary>
    public Texture(int width, int height, Color fill)
    {
        (this.width, this.height, editable) = (width, height, new Pixel[width * height]);
        Fill(fill);
        Apply();
    }

    public bool IsEditable => editable is not null;

    Pixel[] Editable => editable ?? throw new InvalidOperationException($"The texture \"{name}\" keeps no pixels in memory");

    public Color GetPixel(int x, int y) => Editable[IndexOf(x, y)].ToColor();

    /// <summary>Rounds the colour to a byte for each channel.</summary>
    public void SetPixel(int x, int y, Color color)
    {
        Editable[IndexOf(x, y)] = Pixel.Of(color);
        edited = edited.With(new(x, y, x + 1, y + 1));
    }

    int IndexOf(int x, int y) => (uint)x < width && (uint)y < height ? y * width + x : throw new ArgumentOutOfRangeException($"{x}, {y}");

    /// <summary>All its pixels, the bottom row first.</summary>
    public ReadOnlySpan<Pixel> GetPixels() => Editable;

    public void SetPixels(ReadOnlySpan<Pixel> all)
    {
        all.CopyTo(Editable);
        edited = new(0, 0, width, height);
    }

    public void Fill(Color color)
    {
        Array.Fill(Editable, Pixel.Of(color));
        edited = new(0, 0, width, height);
    }

    /// <summary>Shows what was set. Only the block around the changed pixels is uploaded, and only when it is next drawn.</summary>
    public void Apply() => (applied, edited) = (applied.With(edited), default);

    /// <summary>An editable copy of another size, each pixel taken from the nearest one here.</summary>
    public Texture Resized(int toWidth, int toHeight)
    {
        var copy = new Texture(toWidth, toHeight, Color.Clear);
        for (int y = 0; y < toHeight; y++)
        for (int x = 0; x < toWidth; x++)
            copy.editable[y * toWidth + x] = Editable[y * height / toHeight * width + x * width / toWidth];
        return copy;
    }

    void SendApplied()
    {
        int across = applied.Right - applied.Left,
            rows = applied.Top - applied.Bottom;
        var room = ArrayPool<Pixel>.Shared.Rent(across * rows);
        for (int row = 0; row < rows; row++)
        for (int x = 0; x < across; x++)
            room[row * across + x] = editable[(applied.Top - 1 - row) * width + applied.Left + x].Premultiplied;
        Send(MemoryMarshal.AsBytes(room.AsSpan()), applied.Left, height - applied.Top, across, rows);
        ArrayPool<Pixel>.Shared.Return(room);
        applied = default;
    }

    /// <summary>A copy of a block of any texture, counted from the top left, wherever its pixels are now.</summary>
    internal Pixels Read(int left, int top, int across, int rows)
    {
        if (editable is null && pixels is null && strips is null)
            return ReadFromCard(left, top, across, rows);

        var part = new Pixels(across, rows, new byte[across * rows * 4]);
        var into = MemoryMarshal.Cast<byte, Pixel>(part.Bytes.AsSpan());
        var unpacked = strips is null ? null : new uint[Strip.Rows * width];
        for (int y = top; y < top + rows; y++)
        {
            var row = into.Slice((y - top) * across, across);
            if (editable is not null)
                for (int x = 0; x < across; x++)
                    row[x] = editable[(height - 1 - y) * width + left + x].Premultiplied;
            else if (pixels is not null)
                MemoryMarshal.Cast<byte, Pixel>(pixels.AsSpan()).Slice(y * width + left, across).CopyTo(row);
            else
            {
                if (y == top || y % Strip.Rows == 0)
                    strips[y / Strip.Rows].Unpack(unpacked, width);
                MemoryMarshal.Cast<uint, Pixel>(unpacked.AsSpan(y % Strip.Rows * width + left, across)).CopyTo(row);
            }
        }
        return part;
    }

    Pixels ReadFromCard(int left, int top, int across, int rows)
    {
        using var probe = new Texture(across, rows);
        probe.Draw(() =>
        {
            Vector2 size = new(width, height),
                corner = new(left, top);
            var all = new Rect(0, 0, across, rows);
            Frame.batch.Begin(new(1, 0, 0, -1, 0, rows), all);
            Frame.batch.Quad(this, Matrix3x2.Identity, all, corner / size, (corner + all.Size) / size, Color.White);
            Frame.batch.Flush();
        });
        return probe.Read();
    }
}
