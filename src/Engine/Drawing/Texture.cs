namespace Engine;

/// <summary>
/// A picture for the graphics card. It can be made on any thread and before there is a window: its pixels go to the card when it is first drawn.
/// </summary>
public sealed class Texture : IDisposable
{
    public readonly int width, height;

    /// <summary>Waiting for the card; null once they are there.</summary>
    byte[] pixels;

    /// <summary>Four bytes a pixel: red, green, blue and opacity, premultiplied, the top row first.</summary>
    public Texture(int width, int height, byte[] pixels)
    {
        (this.width, this.height) = (width, height);
        Update(pixels);
    }

    /// <summary>New pixels for the whole of it. They are read at the next drawing and then let go, so nobody may reuse the array before that.</summary>
    public void Update(byte[] pixels)
    {
        if (pixels.Length != width * height * 4)
            throw new ArgumentException($"{width} x {height} pixels need {width * height * 4} bytes, not {pixels.Length}");
        this.pixels = pixels;
    }

    public void Dispose() => pixels = null;
}
