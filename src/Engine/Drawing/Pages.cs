namespace Engine;

/// <summary>Where a drawing lies: its page, the corners there (0 to 1), and the box around the pivot that it fills, in world units.</summary>
public readonly record struct Cell(Page Page, Rect Box, Vector2 From, Vector2 To);

/// <summary>A big picture that holds many drawings, premultiplied, four bytes a pixel.</summary>
public sealed class Page(int width, int height, byte[] pixels)
{
    public readonly int width = width, height = height;

    /// <summary>Let go once the graphics card has them.</summary>
    public byte[] pixels = pixels;

    /// <summary>What the window made of it; null until it is first drawn.</summary>
    internal Texture texture;
}

/// <summary>The packed drawings: one set that every room shares, and one for each room.</summary>
public static partial class Pages
{
}
