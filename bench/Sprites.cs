/*
 * Compares the processor time of drawing 20,000 lit sprites through the engine with that of one
 * direct SDL call for a like grid. The constructor opens an unseen window, fills a world with a
 * camera, a light and the sprites, and then works out the same layout in pixels for the bare call.
 * Measure draws the two in turn on the same renderer and takes the median of each. Microseconds
 * stops its clock before presenting, which keeps that step out of both.
 */
using System.Diagnostics;
using SDL;
using static SDL.SDL3;

/// <summary>A picture of 20,000 sprites, each lit by its receiver, against the bare library that is given the same corners ready-made.</summary>
sealed unsafe class Sprites : Figure
{
    const int Count = 20_000,
        Pictures = 100;

    public override double Bound => 2;

    /// <summary>
    /// 4 by 4 pixels of 4 bytes each make the 64; all at 255 is opaque white.
    /// </summary>
    readonly Texture texture = new(4, 4, [.. Enumerable.Repeat((byte)255, 64)]);
    /// <summary>
    /// Eight floats for each of a sprite's four corners: x, y, four of colour, then two of texture
    /// position.
    /// </summary>
    readonly float[] corners = new float[Count * 4 * 8];
    readonly int[] triangles = new int[Count * 6];
    readonly SDL_Renderer* card;
    readonly SDL_Texture* bare;

    public Sprites()
    {
        if (!Window.Open("Sprites", 1280, 720, isSeen: false))
            throw new InvalidOperationException("nothing can be drawn here");

        World.Begin();
        var camera = new SceneObject("camera");
        camera.Add(new Camera());
        Scenes.Active.Add(camera);

        var light = new FlatLightController
        {
            enabled = true,
            data = Town.Climate.Manager().flatLightManager.data,
            currentPercent = 1,
        };
        light.engine = camera.Add(new FlatLightEngine { manager = light });

        int columns = 200;
        var sprite = Sprite.Of(texture, new(0, 0, 0.05f, 0.05f));
        for (int i = 0; i < Count; i++)
        {
            var thing = new SceneObject("sprite");
            // 200 columns by 100 rows. Sprite 250 is in column 50 of row 1, at (-3, -3.43).
            thing.transform.localPosition = new(i % columns * 0.06f - 6, i / columns * 0.07f - 3.5f, 0);
            thing.Add(new SpriteRenderer { sprite = sprite, order = i });
            var receiver = thing.Add(new FlatLightReceiver());
            Scenes.Active.Add(thing);
            receiver.SetManager(light);
            receiver.Refresh();
        }

        card = SDL_GetRenderer(SDL_GetWindows(null)[0]);
        bare = SDL_CreateTexture(card, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STATIC, 4, 4);
        SDL_SetTextureBlendMode(bare, SDL_BlendMode.SDL_BLENDMODE_BLEND_PREMULTIPLIED);
        for (int i = 0; i < Count; i++)
        {
            // The same grid in pixels, where y grows downwards, so higher rows are subtracted.
            // Sprite 250 comes to (357, 685.4).
            float x = i % columns * 5.6f + 77,
                y = 692 - i / columns * 6.6f;
            // Four numbers a corner, place and then texture position, from the top left clockwise.
            // The copy below puts white between the two pairs.
            ReadOnlySpan<float> places = [x, y - 4.7f, 0, 0, x + 4.7f, y - 4.7f, 1, 0, x + 4.7f, y, 1, 1, x, y, 0, 1];
            for (int corner = 0; corner < 4; corner++)
            {
                var place = places.Slice(corner * 4, 4);
                ((ReadOnlySpan<float>)[place[0], place[1], 1, 1, 1, 1, place[2], place[3]]).CopyTo(corners.AsSpan((i * 4 + corner) * 8));
            }
            ((ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]).CopyTo(triangles.AsSpan(i * 6));
            // Moves the indices on to this sprite's own corners: sprite 2 owns corners 8 to 11 and
            // gets 8, 9, 10 and 8, 10, 11.
            for (int k = 0; k < 6; k++)
                triangles[i * 6 + k] += i * 4;
        }
    }

    public override string Unit => "µs";

    // What the graphics card does with it, or the processor where there is no card, is the same for both and stays out.
    public override (double value, double baseline) Measure()
    {
        double[] engine = new double[Pictures],
            library = new double[Pictures];
        // The first 100 rounds have negative numbers and only warm up. Taking turns spreads slow
        // spells of the machine over both sides.
        for (int i = -Pictures; i < Pictures; i++)
        {
            double ours = Microseconds(Draw),
                theirs = Microseconds(DrawBare);
            if (i >= 0)
                (engine[i], library[i]) = (ours, theirs);
        }
        return (Median(engine), Median(library));
    }

    double Microseconds(Action draw)
    {
        long start = Stopwatch.GetTimestamp();
        draw();
        double time = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        SDL_RenderPresent(card);
        return time;
    }

    static void Draw() => World.Current.Tick(isDrawn: true);

    void DrawBare()
    {
        SDL_RenderClear(card);
        // Pinned so that the garbage collector can't move the arrays while SDL reads them. Colours
        // start 2 floats into a corner and texture positions 6; each stride is 32 bytes, or 8
        // floats, and the closing 4 is the size of an index.
        fixed (float* corner = corners)
        fixed (int* triangle = triangles)
            SDL_RenderGeometryRaw(
                card,
                bare,
                corner,
                32,
                (SDL_FColor*)(corner + 2),
                32,
                corner + 6,
                32,
                Count * 4,
                (nint)triangle,
                triangles.Length,
                4
            );
    }
}
