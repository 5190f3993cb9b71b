using System.Runtime.InteropServices;

namespace Engine;

/// <summary>One corner of a triangle: where it is, its colour (not premultiplied), and its point of the texture, 0 to 1 from the top left.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Corner(Vector2 Place, Color Color, Vector2 Uv);

/// <summary>Collects what is drawn and hands it to the graphics card in as few calls as possible.</summary>
public sealed class Batch
{
    /// <summary>The part of the world that the picture shows.</summary>
    public Rect Seen { get; internal set; }

    /// <summary>From the units of what is drawn next to pixels of the picture, from its top left.</summary>
    public Matrix3x2 View { get; set; } = Matrix3x2.Identity;

    /// <summary>What is drawn next adds its light to the picture instead of covering it.</summary>
    public bool isAdditive;

    /// <summary>A box of its own units, filled with the part of the texture between two of its points (0 to 1, the first at the box's top left).</summary>
    public void Quad(Texture texture, in Matrix3x2 matrix, Rect box, Vector2 from, Vector2 to, Color color)
    {
    }

    /// <summary>Triangles, three numbers of corners for each. Without a texture they are plainly coloured.</summary>
    public void Mesh(Texture texture, in Matrix3x2 matrix, ReadOnlySpan<Corner> corners, ReadOnlySpan<ushort> triangles)
    {
    }

    /// <summary>From now on only what lies inside this box is drawn (pixels of the picture, from its top left); null ends that.</summary>
    public void Clip(Rect? box)
    {
    }
}
