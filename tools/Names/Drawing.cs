using SkiaSharp;
using Svg.Skia;

/// <summary>A picture as its author left it, in its own units, y downwards.</summary>
/// <param name="Area">What the picture may fill.</param>
/// <param name="Box">Its edges as the game knows them.</param>
/// <param name="Unit">How many of its units are one of the world's.</param>
public sealed record Drawing(string Svg, SKRect Area, SKRect Box, SKPoint Pivot, float Unit)
{
    /// <summary>One of ours: the pivot is its 0,0.</summary>
    public static Drawing Ours(string svg, SKRect viewBox) => new(svg, viewBox, viewBox, default, 100);

    /// <summary>One of the set: it stands on the bottom middle of its visible pixels.</summary>
    public static Drawing Icon(string body)
    {
        const float zoom = 4;
        var area = new SKRect(0, 0, 32, 32);
        var icon = new Drawing($"<svg xmlns='http://www.w3.org/2000/svg' xmlns:xlink='http://www.w3.org/1999/xlink' viewBox='0 0 32 32'>{body}</svg>", area, area, default, 32);
        using var pixels = icon.Paint(zoom);
        var seen = Seen(pixels, faintest: 100);
        var box = new SKRect(seen.Left / zoom, seen.Top / zoom, seen.Right / zoom, seen.Bottom / zoom);
        return icon with { Box = box, Pivot = new(box.MidX, box.Bottom) };
    }

    /// <summary>The whole area, with so many pixels for each of its units.</summary>
    public SKBitmap Paint(float zoom)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(Svg);
        var pixels = new SKBitmap(new SKImageInfo((int)MathF.Ceiling(Area.Width * zoom), (int)MathF.Ceiling(Area.Height * zoom), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(pixels);
        canvas.Clear();
        canvas.Scale(zoom);
        canvas.DrawPicture(picture);
        return pixels;
    }

    /// <summary>The smallest rectangle around everything at least this opaque.</summary>
    public static SKRectI Seen(SKBitmap pixels, byte faintest)
    {
        var bytes = pixels.GetPixelSpan();
        int width = pixels.Width, left = width, right = 0, top = -1, bottom = 0;
        for (int y = 0; y < pixels.Height; y++)
        {
            var row = bytes.Slice(y * pixels.RowBytes, width * 4);
            int first = 0, last = width - 1;
            while (first < width && row[first * 4 + 3] < faintest)
                first++;
            if (first == width)
                continue;
            while (row[last * 4 + 3] < faintest)
                last--;
            (left, right) = (Math.Min(left, first), Math.Max(right, last + 1));
            (top, bottom) = (top < 0 ? y : top, y + 1);
        }
        return top < 0 ? default : new(left, top, right, bottom);
    }
}
