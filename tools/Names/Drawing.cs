using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using SkiaSharp;
using Svg.Skia;

/// <summary>A picture as its author left it, in its own units, y downwards.</summary>
/// <param name="Area">What the picture may fill.</param>
/// <param name="Box">Its edges as the game knows them.</param>
/// <param name="Unit">How many of its units are one of the world's.</param>
public sealed partial record Drawing(string Svg, SKRect Area, SKRect Box, SKPoint Pivot, float Unit)
{
    /// <summary>One of ours: the pivot is its 0,0.</summary>
    public static Drawing Ours(string svg)
    {
        var box = ViewBox().Match(svg).Groups[1].Value.Split(' ').Select(n => float.Parse(n, CultureInfo.InvariantCulture)).ToArray();
        var area = SKRect.Create(box[0], box[1], box[2], box[3]);
        return new(svg, area, area, default, 100);
    }

    /// <summary>One of the set: it stands on the bottom middle of its visible pixels.</summary>
    public static Drawing Icon(string body)
    {
        const float zoom = 4;
        var area = new SKRect(0, 0, 32, 32);
        var icon = new Drawing(
            $"<svg xmlns='http://www.w3.org/2000/svg' xmlns:xlink='http://www.w3.org/1999/xlink' viewBox='0 0 32 32'>{body}</svg>",
            area,
            area,
            default,
            32
        );
        using var pixels = icon.Paint(128, 128);
        var seen = Seen(pixels, faintest: 100);
        var box = new SKRect(seen.Left / zoom, seen.Top / zoom, seen.Right / zoom, seen.Bottom / zoom);
        return icon with { Box = box, Pivot = new(box.MidX, box.Bottom) };
    }

    /// <summary>The whole area, filling so many pixels exactly.</summary>
    public SKBitmap Paint(int width, int height)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(Svg);
        var pixels = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(pixels);
        canvas.Clear();
        canvas.Scale(width / Area.Width, height / Area.Height);
        canvas.DrawPicture(picture);
        if (Bites > 0)
            EraseBites(canvas);
        return pixels;
    }

    /// <summary>How many bites are missing on its right.</summary>
    public int Bites { get; init; }

    /// <summary>The marks are given in a square of 32, of which the visible drawing fills the middle 28.</summary>
    void EraseBites(SKCanvas canvas)
    {
        const float Depth = 3.2f; // of the toothmarks, beyond the straight edge

        using var eraser = new SKPaint { BlendMode = SKBlendMode.DstOut, IsAntialias = true };
        canvas.Translate(Box.MidX - Area.Left, Box.MidY - Area.Top);
        // The marks stay roundish on what is flat.
        canvas.Scale(Box.Width / 28, Math.Max(Box.Height, Box.Width / 2) / 28);
        canvas.Translate(-16, -16);
        if (Bites == 1)
        {
            canvas.DrawCircle(23, 4, 4.5f, eraser);
            canvas.DrawCircle(27, 9, 5, eraser);
            canvas.DrawCircle(30, 15, 4.5f, eraser);
            canvas.DrawRect(24, -8, 16, 16, eraser);
            return;
        }
        float edge = 2 + 28 * BiteMarks.left[Bites] + Depth;
        canvas.DrawRect(edge, -8, 32, 48, eraser);
        for (float y = -1; y <= 34; y += 7)
            canvas.DrawCircle(edge, y, 4.6f, eraser);
    }

    /// <summary>The smallest rectangle around everything at least this opaque.</summary>
    public static SKRectI Seen(SKBitmap pixels, byte faintest)
    {
        var bytes = pixels.GetPixelSpan();
        int width = pixels.Width,
            left = width,
            right = 0,
            top = -1,
            bottom = 0;
        for (int y = 0; y < pixels.Height; y++)
        {
            var row = bytes.Slice(y * pixels.RowBytes, width * 4);
            int first = 0,
                last = width - 1;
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

    /// <summary>"recolour=#00A6ED:#FF8177", "fill=#B4ACBC", "grey", "bites=2", "high=0.8" or "centred": what the game asks for instead of another drawing.</summary>
    public Drawing Changed(string how)
    {
        var words = how.Split('=', ':');
        if (words[0] == "bites")
            return this with { Bites = int.Parse(words[1], CultureInfo.InvariantCulture) };
        if (words[0] == "centred")
            return this with { Pivot = new(Box.MidX, Box.MidY) };
        if (words[0] == "high")
            return Stretched(float.Parse(words[1], CultureInfo.InvariantCulture));
        if (words[0] == "recolour" && !Colour().Matches(Svg).Any(c => Same(c.Value, words[1])))
            throw new BrokenPicture(
                $"has no fill {words[1]}, only {string.Join(", ", Colour().Matches(Svg).Select(c => c.Value).Distinct())}"
            );
        Func<string, string> change = words[0] switch
        {
            "recolour" => colour => Same(colour, words[1]) ? words[2] : colour,
            "fill" => _ => words[1],
            "grey" => Grey,
            _ => throw new BrokenPicture($"can't be changed by \"{how}\""),
        };
        return this with { Svg = Colour().Replace(Svg, colour => change(colour.Value)) };
    }

    Drawing Stretched(float high)
    {
        var size = string.Create(
            CultureInfo.InvariantCulture,
            $"width=\"{Area.Width}\" height=\"{Area.Height * high}\" preserveAspectRatio=\"none\" viewBox="
        );
        return this with
        {
            Svg = Svg.Replace("viewBox=", size),
            Area = Higher(Area),
            Box = Higher(Box),
            Pivot = new(Pivot.X, Pivot.Y * high),
        };

        SKRect Higher(SKRect it) => new(it.Left, it.Top * high, it.Right, it.Bottom * high);
    }

    static bool Same(string a, string b) => SKColor.Parse(a) == SKColor.Parse(b);

    static string Grey(string colour)
    {
        var c = SKColor.Parse(colour);
        var grey = (byte)((c.Red * 3 + c.Green * 6 + c.Blue) * 0.072f + 36);
        return $"#{grey:X2}{grey:X2}{grey:X2}";
    }

    [GeneratedRegex("viewBox=\"([^\"]+)\"")]
    private static partial Regex ViewBox();

    [GeneratedRegex("(?<=\")#([0-9a-fA-F]{6}|[0-9a-fA-F]{3})(?=\")")]
    private static partial Regex Colour();
}
