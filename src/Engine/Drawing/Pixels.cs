using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>One pixel, premultiplied by its opacity.</summary>
[StructLayout(LayoutKind.Sequential)]
public readonly record struct Pixel(byte Red, byte Green, byte Blue, byte Alpha = 255);

/// <summary>A picture in memory: four bytes a pixel, the top row first.</summary>
public sealed record Pixels(int Width, int Height, byte[] Bytes)
{
    /// <summary>Counted from the top left.</summary>
    public Pixel GetPixel(int x, int y) => MemoryMarshal.Cast<byte, Pixel>(Bytes)[y * Width + x];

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
