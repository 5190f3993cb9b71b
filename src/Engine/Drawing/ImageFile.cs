using SkiaSharp;

namespace Engine;

/// <summary>Decodes picture files that came from outside the game. May be used on any thread.</summary>
public static class ImageFile
{
    const int LongestSide = 4096;

    /// <exception cref="InvalidDataException">It is no picture, only a part of one, or too large.</exception>
    public static Texture Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("The file is no picture");
        var shape = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (shape.Width > LongestSide || shape.Height > LongestSide)
            throw new InvalidDataException($"A picture of {shape.Width} x {shape.Height} pixels is too large");
        if (codec.GetPixels(shape, out var pixels) != SKCodecResult.Success)
            throw new InvalidDataException("The picture is damaged");
        return new(shape.Width, shape.Height, pixels);
    }
}
