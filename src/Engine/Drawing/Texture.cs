using System.Buffers;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// A picture for the graphics card. It can be made on any thread and before there is a window: its pixels go to the card when it is first drawn.
/// </summary>
public sealed unsafe partial class Texture : IDisposable
{
    public readonly int width,
        height;

    /// <summary>What it shows, for developers.</summary>
    public string name = "";

    /// <summary>Enlarged, it shows its pixels as squares.</summary>
    public bool isBlocky;

    /// <summary>Waiting for the card; null once they are there.</summary>
    byte[] pixels;

    /// <summary>The same, as the build packed them.</summary>
    Strip[] strips;
    SDL_Texture* onCard;
    readonly bool isDrawnOn;

    /// <summary>Clear, and not on the card yet.</summary>
    bool isBlank;

    /// <summary>Of four pixels in a row or column so many are on the card: of packed drawings no more than a screen can show.</summary>
    int kept = 4;

    /// <summary>Four bytes a pixel: red, green, blue and opacity, premultiplied, the top row first.</summary>
    public Texture(int width, int height, byte[] pixels)
    {
        (this.width, this.height) = (width, height);
        Update(pixels);
    }

    internal Texture(int width, int height, Strip[] strips) => (this.width, this.height, this.strips) = (width, height, strips);

    /// <summary>A clear one to draw on. Without a window it stays clear.</summary>
    public Texture(int width, int height) => (this.width, this.height, isDrawnOn, isBlank) = (width, height, true, true);

    /// <summary>New pixels for the whole of it. They are read at the next drawing and then let go, so nobody may reuse the array before that.</summary>
    public void Update(byte[] pixels)
    {
        if (pixels.Length != width * height * 4)
            throw new ArgumentException($"{width} x {height} pixels need {width * height * 4} bytes, not {pixels.Length}");
        this.pixels = pixels;
    }

    /// <summary>Whether a packed one is as fine as it should be for the screens that are there now.</summary>
    internal bool FitsScreens => strips is not null || kept == Pages.KeptOfFour;

    internal SDL_Texture* OnCard()
    {
        if (pixels is null && strips is null && applied.IsEmpty && !isBlank)
            return onCard;
        if (onCard is null)
        {
            if (strips is not null)
                kept = Pages.KeptOfFour;
            onCard = SDL_CreateTexture(
                Window.card,
                SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
                isDrawnOn ? SDL_TextureAccess.SDL_TEXTUREACCESS_TARGET : SDL_TextureAccess.SDL_TEXTUREACCESS_STATIC,
                width * kept / 4,
                height * kept / 4
            );
            if (onCard is null)
                Log.Error($"No texture of {width} x {height} pixels: {SDL_GetError()}");
            SDL_SetTextureBlendMode(onCard, SDL_BlendMode.SDL_BLENDMODE_BLEND_PREMULTIPLIED);
            if (isBlocky)
                SDL_SetTextureScaleMode(onCard, SDL_ScaleMode.SDL_SCALEMODE_NEAREST);
        }
        if (editable is not null)
            SendApplied();
        else if (strips is not null)
            SendStrips();
        else if (pixels is not null)
            Send(pixels, 0, 0, width, height);
        else
            ClearOnCard();
        (pixels, strips, isBlank) = (null, null, false);
        return onCard;
    }

    void ClearOnCard()
    {
        var before = SDL_GetRenderTarget(Window.card);
        SDL_SetRenderTarget(Window.card, onCard);
        Frame.Clear(Color.Clear);
        SDL_SetRenderTarget(Window.card, before);
    }

    void SendStrips()
    {
        var room = ArrayPool<uint>.Shared.Rent(Strip.Rows * width);
        for (int i = 0; i < strips.Length; i++)
        {
            int top = i * Strip.Rows,
                rows = Math.Min(Strip.Rows, height - top);
            var unpacked = room.AsSpan(0, rows * width);
            strips[i].Unpack(unpacked, width);
            if (kept < 4)
                unpacked = Strip.Shrink(unpacked, width, kept);
            Send(MemoryMarshal.AsBytes(unpacked), 0, top * kept / 4, width * kept / 4, rows * kept / 4);
        }
        ArrayPool<uint>.Shared.Return(room);
    }

    void Send(ReadOnlySpan<byte> block, int left, int top, int across, int rows)
    {
        var part = new SDL_Rect
        {
            x = left,
            y = top,
            w = across,
            h = rows,
        };
        fixed (byte* from = block)
            SDL_UpdateTexture(onCard, &part, (nint)from, across * 4);
    }

    /// <summary>Shows a part of the world as it is now, in place of what was there: all that stands there, or one thing alone.</summary>
    public void Photograph(Rect part, SceneObject only = null, Color background = default, int layerMask = Layers.All) =>
        Draw(() => Frame.Draw(part, new(width, height), only, background, layerMask));

    /// <summary>Whatever is drawn meanwhile comes here instead of into the window.</summary>
    internal void Draw(Action draw)
    {
        if (Window.card is null)
            return;
        var before = SDL_GetRenderTarget(Window.card);
        SDL_SetRenderTarget(Window.card, OnCard());
        try
        {
            draw();
        }
        finally
        {
            SDL_SetRenderTarget(Window.card, before);
        }
    }

    /// <summary>Fills it with one colour.</summary>
    public void Clear(Color color) => Draw(() => Frame.Clear(color));

    /// <summary>
    /// Draws quads on it, four corners for each, one after the other round its edge. Places go from (0, 0) at the bottom left to (1, 1).
    /// Without a picture they are plainly coloured.
    /// </summary>
    public void DrawQuads(Corner[] corners, Texture picture = null) =>
        Draw(() =>
        {
            Frame.batch.Begin(new(width, 0, 0, -height, 0, height), new(0, 0, 1, 1));
            Frame.batch.Quads(picture, corners);
            Frame.batch.Flush();
        });

    static readonly Corner[] whole =
    [
        new(new(0, 1), Color.White, new(0, 0)),
        new(new(1, 1), Color.White, new(1, 0)),
        new(new(1, 0), Color.White, new(1, 1)),
        new(new(0, 0), Color.White, new(0, 1)),
    ];

    /// <summary>Draws another picture all over it.</summary>
    public void Cover(Texture picture) => DrawQuads(whole, picture);

    /// <summary>Its pixels as they are now. Only of what can be drawn on or edited.</summary>
    public Pixels Read()
    {
        if (IsEditable)
            return Read(0, 0, width, height);
        var picture = new Pixels(width, height, new byte[width * height * 4]);
        Draw(() =>
        {
            var read = SDL_RenderReadPixels(Window.card, null);
            if (read is null)
                throw new InvalidOperationException($"The picture can't be read: {SDL_GetError()}");
            fixed (byte* into = picture.Bytes)
                SDL_ConvertPixels(
                    width,
                    height,
                    read->format,
                    read->pixels,
                    read->pitch,
                    SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
                    (nint)into,
                    width * 4
                );
            SDL_DestroySurface(read);
        });
        return picture;
    }

    /// <summary>How opaque it is at a point, 0 to 1 from the top left. Slow: for a finger that goes down, not for every tick.</summary>
    public float AlphaAt(Vector2 point)
    {
        int x = Math.Clamp((int)(point.X * width), 0, width - 1),
            y = Math.Clamp((int)(point.Y * height), 0, height - 1);
        return Read(x, y, 1, 1).Bytes[3] / 255f;
    }

    /// <summary>A few kilobytes that hold its picture, for saves.</summary>
    public byte[] Pack() => Read().ToWebp();

    /// <summary>What <see cref="Pack"/> gave, or a PNG file; null when it is damaged.</summary>
    public static Texture Unpack(byte[] packed) =>
        Pixels.Decode(packed) is { } picture ? new(picture.Width, picture.Height, picture.Bytes) : null;

    /// <summary>Only on the game's own thread.</summary>
    public void Dispose()
    {
        SDL_DestroyTexture(onCard);
        onCard = null;
        (pixels, strips, applied, isBlank) = (null, null, default, false);
    }
}
