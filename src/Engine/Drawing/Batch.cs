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
    const int MaxQuads = 1024;

    /// <summary>The four corners of each quad, clockwise.</summary>
    readonly Corner[] corners = GC.AllocateUninitializedArray<Corner>(MaxQuads * 4, pinned: true);
    static readonly ushort[] triangles =
    [
        .. Enumerable.Range(0, MaxQuads).SelectMany(i => new[] { 0, 1, 2, 0, 2, 3 }, (i, corner) => (ushort)(i * 4 + corner)),
    ];

    int count;
    Texture texture;

    /// <summary>The number of draw calls so far.</summary>
    internal int calls;

    /// <summary>The part of the world that the picture shows.</summary>
    public Rect Seen { get; private set; }

    /// <summary>The part of it that is drawn now.</summary>
    internal Rect Clipped { get; private set; }

    /// <summary>From the units of what is drawn next to pixels of the picture, from its top left.</summary>
    public Matrix3x2 View { get; private set; } = Matrix3x2.Identity;

    /// <summary>The layers whose renderers the picture shows.</summary>
    internal int LayerMask { get; private set; } = Layers.All;

    /// <summary>What is drawn next adds its light to the picture instead of covering it.</summary>
    public bool isAdditive;

    /// <summary>A box of its own units, filled with the part of the texture between two of its points (0 to 1, the first at the box's top left).</summary>
    public void Quad(Texture texture, in Matrix3x2 matrix, Rect box, Vector2 from, Vector2 to, Color color)
    {
        if (count == MaxQuads || !ReferenceEquals(texture, this.texture))
        {
            Flush();
            this.texture = texture;
        }
        // Each corner is written in four pairs of numbers: place, red and green, blue and opacity, texture point.
        var tint = Premultiplied(color);
        Vector2 x = Turn(matrix.X),
            y = Turn(matrix.Y),
            redGreen = new(tint.R, tint.G),
            blueOpacity = new(tint.B, tint.A);
        var place = Turn(matrix.Z) + View.Z + x * box.Left + y * box.Top;
        x *= box.Width;
        y *= -box.Height;
        var corner = (Vector2*)Marshal.UnsafeAddrOfPinnedArrayElement(corners, count++ * 4);
        corner[0] = place;
        corner[1] = redGreen;
        corner[2] = blueOpacity;
        corner[3] = from;
        corner[4] = place + x;
        corner[5] = redGreen;
        corner[6] = blueOpacity;
        corner[7] = new(to.X, from.Y);
        corner[8] = place + x + y;
        corner[9] = redGreen;
        corner[10] = blueOpacity;
        corner[11] = to;
        corner[12] = place + y;
        corner[13] = redGreen;
        corner[14] = blueOpacity;
        corner[15] = new(from.X, to.Y);

        Vector2 Turn(Vector2 by) => View.X * by.X + View.Y * by.Y;
    }

    /// <summary>Triangles, three numbers of corners for each. Without a texture they are plainly coloured.</summary>
    public void Mesh(Texture texture, in Matrix3x2 matrix, ReadOnlySpan<Corner> corners, ReadOnlySpan<ushort> triangles)
    {
        Flush();
        if (corners.Length > this.corners.Length)
            throw new ArgumentException($"{corners.Length} corners are too many for one mesh");
        var all = matrix * View;
        for (int i = 0; i < corners.Length; i++)
            this.corners[i] = new(Vector2.Transform(corners[i].Place, all), Premultiplied(corners[i].Color), corners[i].Uv);
        this.texture = texture;
        Send(corners.Length, triangles);
    }

    /// <summary>Four corners for each, one after the other round its edge. Without a texture they are plainly coloured.</summary>
    public void Quads(Texture texture, ReadOnlySpan<Corner> corners) =>
        Mesh(texture, Matrix3x2.Identity, corners, triangles.AsSpan(0, corners.Length / 4 * 6));

    /// <summary>From now on, places are measured in the units of this view, and only what lies inside this part of it is drawn.</summary>
    internal void Begin(Matrix3x2 view, Rect seen, int layerMask = Layers.All)
    {
        (View, Seen, LayerMask) = (view, seen, layerMask);
        Clip(seen);
    }

    /// <summary>From now on only what lies inside this upright box is drawn, in the units of <see cref="View"/>.</summary>
    public void Clip(Rect box)
    {
        Flush();
        var inside = Clipped = box.Shared(Seen);
        Vector2 a = Vector2.Transform(new(inside.Left, inside.Bottom), View),
            b = Vector2.Transform(new(inside.Right, inside.Top), View);
        Vector2 low = Vector2.Min(a, b),
            high = Vector2.Max(a, b);
        int left = (int)MathF.Round(low.X),
            top = (int)MathF.Round(low.Y);
        var pixels = new SDL_Rect
        {
            x = left,
            y = top,
            w = (int)MathF.Round(high.X) - left,
            h = (int)MathF.Round(high.Y) - top,
        };
        SDL_SetRenderClipRect(Window.card, &pixels);
    }

    // A corner whose opacity is 0 while its colour isn't adds light.
    Color Premultiplied(Color color)
    {
        float alpha = color.A > 1 ? 1 : color.A;
        return new(color.R * alpha, color.G * alpha, color.B * alpha, isAdditive ? 0 : alpha);
    }

    /// <summary>Draws what was collected, in one call.</summary>
    internal void Flush()
    {
        if (count > 0)
            Send(count * 4, triangles.AsSpan(0, count * 6));
        count = 0;
    }

    void Send(int cornerCount, ReadOnlySpan<ushort> triangles)
    {
        var place = (float*)Marshal.UnsafeAddrOfPinnedArrayElement(corners, 0);
        calls++;
        fixed (ushort* triangle = triangles)
            SDL_RenderGeometryRaw(
                Window.card,
                texture is null ? null : texture.OnCard(),
                place,
                sizeof(Corner),
                (SDL_FColor*)(place + 2),
                sizeof(Corner),
                place + 6,
                sizeof(Corner),
                cornerCount,
                (nint)triangle,
                triangles.Length,
                sizeof(ushort)
            );
    }
}
