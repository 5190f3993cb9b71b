using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>One corner of a triangle: where it is, its colour (not premultiplied), and its point of the texture, 0 to 1 from the top left.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct Corner(Vector2 Place, Color Color, Vector2 Uv);

/// <summary>Collects what is drawn and hands it to the graphics card in as few calls as possible.</summary>
public sealed unsafe class Batch
{
    Corner[] corners = new Corner[4096];
    int[] triangles = new int[6144];
    int cornerCount, triangleCount;
    Texture texture;

    /// <summary>How often the graphics card was called.</summary>
    internal int calls;

    /// <summary>The part of the world that the picture shows.</summary>
    public Rect Seen { get; internal set; }

    /// <summary>From the units of what is drawn next to pixels of the picture, from its top left.</summary>
    public Matrix3x2 View { get; set; } = Matrix3x2.Identity;

    /// <summary>What is drawn next adds its light to the picture instead of covering it.</summary>
    public bool isAdditive;

    /// <summary>A box of its own units, filled with the part of the texture between two of its points (0 to 1, the first at the box's top left).</summary>
    public void Quad(Texture texture, in Matrix3x2 matrix, Rect box, Vector2 from, Vector2 to, Color color)
    {
        int first = Room(texture, 4, 6);
        color = Premultiplied(color);
        var all = matrix * View;
        Vector2 x = new(all.M11, all.M12), y = new(all.M21, all.M22), start = new(all.M31, all.M32);
        var low = start + y * box.Bottom;
        var high = start + y * box.Top;
        Vector2 left = x * box.Left, right = x * box.Right;

        var corner = corners.AsSpan(first, 4);
        corner[0] = new(high + left, color, from);
        corner[1] = new(high + right, color, new(to.X, from.Y));
        corner[2] = new(low + right, color, to);
        corner[3] = new(low + left, color, new(from.X, to.Y));

        var triangle = triangles.AsSpan(triangleCount - 6, 6);
        triangle[0] = first;
        triangle[1] = first + 1;
        triangle[2] = first + 2;
        triangle[3] = first;
        triangle[4] = first + 2;
        triangle[5] = first + 3;
    }

    /// <summary>Triangles, three numbers of corners for each. Without a texture they are plainly coloured.</summary>
    public void Mesh(Texture texture, in Matrix3x2 matrix, ReadOnlySpan<Corner> corners, ReadOnlySpan<ushort> triangles)
    {
        int first = Room(texture, corners.Length, triangles.Length);
        var all = matrix * View;
        for (int i = 0; i < corners.Length; i++)
            this.corners[first + i] = new(Vector2.Transform(corners[i].Place, all), Premultiplied(corners[i].Color), corners[i].Uv);
        int start = triangleCount - triangles.Length;
        for (int i = 0; i < triangles.Length; i++)
            this.triangles[start + i] = first + triangles[i];
    }

    /// <summary>From now on only what lies inside this upright box is drawn, in the units of <see cref="View"/>; null ends that.</summary>
    public void Clip(Rect? box)
    {
        Flush();
        if (box is not { } inside)
        {
            SDL_SetRenderClipRect(Window.card, null);
            return;
        }
        Vector2 a = Vector2.Transform(new(inside.Left, inside.Bottom), View), b = Vector2.Transform(new(inside.Right, inside.Top), View);
        Vector2 low = Vector2.Min(a, b), high = Vector2.Max(a, b);
        int left = (int)MathF.Round(low.X), top = (int)MathF.Round(low.Y);
        var pixels = new SDL_Rect { x = left, y = top, w = (int)MathF.Round(high.X) - left, h = (int)MathF.Round(high.Y) - top };
        SDL_SetRenderClipRect(Window.card, &pixels);
    }

    // A corner whose opacity is 0 while its colour isn't adds light.
    Color Premultiplied(Color color) => new(color.R * color.A, color.G * color.A, color.B * color.A, isAdditive ? 0 : color.A);

    /// <summary>Makes room for so many corners and triangle numbers and gives the first corner's number.</summary>
    int Room(Texture texture, int moreCorners, int moreTriangles)
    {
        if (!ReferenceEquals(texture, this.texture))
        {
            Flush();
            this.texture = texture;
        }
        int first = cornerCount;
        cornerCount += moreCorners;
        triangleCount += moreTriangles;
        if (cornerCount > corners.Length)
            Array.Resize(ref corners, Math.Max(cornerCount, corners.Length * 2));
        if (triangleCount > triangles.Length)
            Array.Resize(ref triangles, Math.Max(triangleCount, triangles.Length * 2));
        return first;
    }

    /// <summary>Hands over what was collected.</summary>
    internal void Flush()
    {
        if (triangleCount > 0)
            fixed (Corner* corner = corners)
            fixed (int* triangle = triangles)
            {
                var place = (float*)corner;
                calls++;
                SDL_RenderGeometryRaw(Window.card, texture is null ? null : texture.OnCard(),
                    place, sizeof(Corner), (SDL_FColor*)(place + 2), sizeof(Corner), place + 6, sizeof(Corner),
                    cornerCount, (nint)triangle, triangleCount, sizeof(int));
            }
        cornerCount = triangleCount = 0;
    }
}
