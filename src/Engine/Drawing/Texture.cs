using SDL;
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

    internal SDL_Texture* OnCard()
    {
        if (pixels is null)
            return onCard;
        if (onCard is null)
        {
            onCard = SDL_CreateTexture(Window.card, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STATIC, width, height);
            if (onCard is null)
                Log.Error($"No texture of {width} x {height} pixels: {SDL_GetError()}");
            SDL_SetTextureBlendMode(onCard, SDL_BlendMode.SDL_BLENDMODE_BLEND_PREMULTIPLIED);
        }
        fixed (byte* from = pixels)
            SDL_UpdateTexture(onCard, null, (nint)from, width * 4);
        pixels = null;
        return onCard;
    }

    /// <summary>Only on the game's own thread.</summary>
    public void Dispose()
    {
        SDL_DestroyTexture(onCard);
        onCard = null;
        pixels = null;
    }
}
