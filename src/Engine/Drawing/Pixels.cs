using SkiaSharp;

namespace Engine;

/// <summary>The colour of one pixel, not premultiplied.</summary>
public readonly record struct Pixel(byte Red, byte Green, byte Blue, byte Alpha = 255)
{
    /// <summary>The nearest one to a colour.</summary>
    public static Pixel Of(Color color) => new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));

    static byte Byte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);

    public Color ToColor() => new(Red / 255f, Green / 255f, Blue / 255f, Alpha / 255f);

    /// <summary>As the graphics card wants it.</summary>
    internal Pixel Premultiplied => new((byte)(Red * Alpha / 255), (byte)(Green * Alpha / 255), (byte)(Blue * Alpha / 255), Alpha);
}

/// <summary>A picture in memory: four bytes a pixel, premultiplied, the top row first.</summary>
public sealed record Pixels(int Width, int Height, byte[] Bytes)
{
    /// <summary>Counted from the top left.</summary>
    public Pixel GetPixel(int x, int y)
    {
        int at = (y * Width + x) * 4;
        byte alpha = Bytes[at + 3];
        return alpha == 0 ? default : new(Straight(Bytes[at]), Straight(Bytes[at + 1]), Straight(Bytes[at + 2]), alpha);

        byte Straight(byte part) => (byte)Math.Min(part * 255 / alpha, 255);
    }

    /// <summary>Sub-filtered and lightly compressed: a quarter of the time for a few bytes more.</summary>
    public byte[] ToPng() => Encode(static picture => picture.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 3)));

    /// <summary>Lossy, and small enough for saves.</summary>
    public byte[] ToWebp() => Encode(static picture => picture.Encode(SKEncodedImageFormat.Webp, quality: 80));

    /// <summary>Reads a PNG or WebP file; null when it is damaged.</summary>
    public static Pixels Decode(byte[] file)
    {
        var size = SKBitmap.DecodeBounds(file);
        using var picture = size.IsEmpty ? null : SKBitmap.Decode(file, Layout(size.Width, size.Height));
        return picture is null ? null : new(size.Width, size.Height, picture.Bytes);
    }

    unsafe byte[] Encode(Func<SKPixmap, SKData> encode)
    {
        fixed (byte* first = Bytes)
        {
            using var picture = new SKPixmap(Layout(Width, Height), (nint)first);
            using var file = encode(picture);
            return file.ToArray();
        }
    }

    static SKImageInfo Layout(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}
