using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

/// <summary>Paints the pictures of one set, packs them on as few pages as they need, and writes them.</summary>
static class Sheet
{
    /// <summary>Every graphics card takes pages of this size.</summary>
    const int Side = 4096;

    /// <summary>How many sets are packed side by side, and by how many threads each.</summary>
    public static readonly int AtOnce = Math.Clamp(Environment.ProcessorCount / 2, 1, 3);

    /// <summary>Sharp in windows up to 1536 pixels high.</summary>
    public const float PixelsPerUnit = 200;

    /// <summary>Transparent pixels around a picture. Quads have no soft edges of their own: the first of these belongs to the quad, the other keeps the neighbours out.</summary>
    const int Border = 2;

    sealed record Painted(string Source, Drawing Drawing, SKBitmap Pixels, SKRectI Seen)
    {
        public int Width => Aligned(Seen.Width + 2 * Border);
        public int Height => Aligned(Seen.Height + 2 * Border);
        public int Page,
            X,
            Y;
    }

    /// <summary>On smaller screens four rows or columns of a page become three or two: that mustn't mix neighbours.</summary>
    static int Aligned(int pixels) => (pixels + 3) / 4 * 4;

    public static void Make(string path, string made, Gallery gallery, Use[] uses)
    {
        var all = uses.AsParallel()
            .WithDegreeOfParallelism(AtOnce)
            .Select(use => Paint(use.Source, use.Blame(gallery.Find), use.Scale))
            .ToArray();
        int width = PageWidth(all);
        var pages = Arrange(all, width);

        var filled = pages.Select(page => (width, height: page.Depth, pixels: new byte[width * page.Depth * 4])).ToArray();
        foreach (var it in all)
            Copy(it, filled[it.Page].pixels, width);
        var cells = Array.ConvertAll(all, it => Cell(it, new(width, filled[it.Page].height)));
        foreach (var it in all)
            it.Pixels.Dispose();
        PageFile.Write(path, made, filled, cells);
    }

    /// <summary>A small set gets a narrow page: one row of pictures on a wide one would leave most of it empty.</summary>
    static int PageWidth(Painted[] all)
    {
        int square = (int)Math.Sqrt(all.Sum(it => (double)it.Width * it.Height));
        int narrow = Math.Clamp(all.Select(it => it.Width).Append(Aligned(square)).Max(), 4, Side);
        return new[] { Side, narrow }.MinBy(width => Arrange(all, width).Sum(page => (long)width * page.Depth));
    }

    /// <summary>Gives each picture its place, the tallest first.</summary>
    static List<Skyline> Arrange(Painted[] all, int width)
    {
        var pages = new List<Skyline>();
        foreach (
            var it in all.OrderByDescending(it => it.Height)
                .ThenByDescending(it => it.Width)
                .ThenBy(it => it.Source, StringComparer.Ordinal)
        )
        {
            it.Page = pages.FindIndex(page => page.Place(it.Width, it.Height, out it.X, out it.Y));
            if (it.Page < 0)
            {
                it.Page = pages.Count;
                pages.Add(new(width, Side));
                pages[^1].Place(it.Width, it.Height, out it.X, out it.Y);
            }
        }
        return pages;
    }

    static Painted Paint(string source, Drawing drawing, float scale)
    {
        float zoom = Math.Min(
            PixelsPerUnit / drawing.Unit * scale,
            (Side - 2 * Border) / Math.Max(drawing.Area.Width, drawing.Area.Height)
        );
        var pixels = drawing.Paint((int)MathF.Ceiling(drawing.Area.Width * zoom), (int)MathF.Ceiling(drawing.Area.Height * zoom));
        return new(source, drawing, pixels, Drawing.Seen(pixels, faintest: 1));
    }

    /// <summary>Where a picture ends at the edge of its area, its last pixels go on into the border: so walls meet without a seam.</summary>
    static void Copy(Painted it, byte[] page, int pageWidth)
    {
        var from = MemoryMarshal.Cast<byte, int>(it.Pixels.GetPixelSpan());
        var to = MemoryMarshal.Cast<byte, int>(page.AsSpan());
        int left = it.Seen.Left - Border,
            first = Math.Max(left, 0),
            end = Math.Min(left + it.Width, it.Pixels.Width);
        for (int y = 0; y < it.Height; y++)
        {
            var row = from.Slice(Math.Clamp(it.Seen.Top - Border + y, 0, it.Pixels.Height - 1) * it.Pixels.Width, it.Pixels.Width);
            var cell = to.Slice((it.Y + y) * pageWidth + it.X, it.Width);
            row[first..end].CopyTo(cell[(first - left)..]);
            cell[..(first - left)].Fill(row[first]);
            cell[(end - left)..].Fill(row[end - 1]);
        }
    }

    static (string, int, Rect, Vector2, Vector2) Cell(Painted it, Vector2 size)
    {
        // One pixel more than what is seen, on each side.
        var quad = SKRectI.Inflate(it.Seen, 1, 1);
        var (area, unit) = (it.Drawing.Area, it.Drawing.Unit);
        var (wide, high) = (area.Width / it.Pixels.Width / unit, area.Height / it.Pixels.Height / unit);
        var box = new Rect(
            (area.Left - it.Drawing.Pivot.X) / unit + quad.Left * wide,
            (it.Drawing.Pivot.Y - area.Top) / unit - quad.Bottom * high,
            quad.Width * wide,
            quad.Height * high
        );
        Vector2 from = new(it.X + 1, it.Y + 1);
        return (it.Source, it.Page, box, from / size, (from + new Vector2(quad.Width, quad.Height)) / size);
    }
}
