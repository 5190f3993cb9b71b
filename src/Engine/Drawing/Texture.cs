using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// A picture for the graphics card. It can be made on any thread and before there is a window: its pixels go to the card when it is first drawn.
/// </summary>
public sealed unsafe class Texture : IDisposable
{
    public readonly int width, height;

    /// <summary>Waiting for the card; null once they are there.</summary>
    byte[] pixels;
    SDL_Texture* onCard;
    readonly bool isDrawnOn;

    /// <summary>Four bytes a pixel: red, green, blue and opacity, premultiplied, the top row first.</summary>
    public Texture(int width, int height, byte[] pixels)
    {
        (this.width, this.height) = (width, height);
        Update(pixels);
    }

    /// <summary>A clear one to draw on. Without a window it stays clear.</summary>
    public Texture(int width, int height) : this(width, height, new byte[width * height * 4]) => isDrawnOn = true;

    /// <summary>New pixels for the whole of it. They are read at the next drawing and then let go, so nobody may reuse the array before that.</summary>
    public void Update(byte[] pixels)
    {
        if (pixels.Length != width * height * 4)
            throw new ArgumentException($"{width} x {height} pixels need {width * height * 4} bytes, not {pixels.Length}");
        this.pixels = pixels;
    }

    internal SDL_Texture* OnCard()
    {
        if (pixels is null)
            return onCard;
        if (onCard is null)
        {
            onCard = SDL_CreateTexture(Window.card, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888,
                isDrawnOn ? SDL_TextureAccess.SDL_TEXTUREACCESS_TARGET : SDL_TextureAccess.SDL_TEXTUREACCESS_STATIC, width, height);
            if (onCard is null)
                Log.Error($"No texture of {width} x {height} pixels: {SDL_GetError()}");
            SDL_SetTextureBlendMode(onCard, SDL_BlendMode.SDL_BLENDMODE_BLEND_PREMULTIPLIED);
        }
        fixed (byte* from = pixels)
            SDL_UpdateTexture(onCard, null, (nint)from, width * 4);
        pixels = null;
        return onCard;
    }

    /// <summary>Shows a part of the world as it is now, in place of what was there: all that stands there, or one thing alone.</summary>
    public void Photograph(Rect part, SceneObject only = null, Color background = default)
        => Draw(() => Picture.Draw(part, new(width, height), only, background));

    /// <summary>Whatever is drawn meanwhile comes here instead of into the window.</summary>
    internal void Draw(Action draw)
    {
        if (Window.card is null)
            return;
        SDL_SetRenderTarget(Window.card, OnCard());
        try
        {
            draw();
        }
        finally
        {
            SDL_SetRenderTarget(Window.card, null);
        }
    }

    /// <summary>Its pixels as they are now. Only of what can be drawn on.</summary>
    public SKBitmap Read()
    {
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Draw(() =>
        {
            var read = SDL_RenderReadPixels(Window.card, null);
            if (read is null)
                throw new InvalidOperationException($"The picture can't be read: {SDL_GetError()}");
            SDL_ConvertPixels(width, height, read->format, read->pixels, read->pitch, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, picture.GetPixels(), picture.RowBytes);
            SDL_DestroySurface(read);
        });
        return picture;
    }

    /// <summary>A few kilobytes that hold its picture, for saves.</summary>
    public byte[] Pack()
    {
        using var picture = Read();
        using var packed = picture.Encode(SKEncodedImageFormat.Webp, quality: 80);
        return packed.ToArray();
    }

    /// <summary>What <see cref="Pack"/> gave; null when it is damaged.</summary>
    public static Texture Unpack(byte[] packed)
    {
        var size = SKBitmap.DecodeBounds(packed);
        using var picture = size.IsEmpty ? null : SKBitmap.Decode(packed, new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        return picture is null ? null : new(size.Width, size.Height, picture.Bytes);
    }

    /// <summary>Only on the game's own thread.</summary>
    public void Dispose()
    {
        SDL_DestroyTexture(onCard);
        onCard = null;
        pixels = null;
    }
}
