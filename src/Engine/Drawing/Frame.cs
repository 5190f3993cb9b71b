using static SDL.SDL3;

namespace Engine;

/// <summary>Draws one frame: every enabled renderer, through every camera.</summary>
static unsafe class Frame
{
    internal sealed class State
    {
        public readonly DrawList all = new();
        public readonly List<Camera> cameras = [];
        public Camera main;
    }

    internal static readonly Batch batch = new();

    internal static State Now => World.Own<State>();

    /// <summary>Clears the window to white, until the game has something to show.</summary>
    internal static void DrawNothing()
    {
        SDL_SetRenderDrawColorFloat(Window.card, 1, 1, 1, 1);
        SDL_RenderClear(Window.card);
        batch.Quad(new(1, 1, new byte[4]), Matrix3x2.Identity, new(0, 0, 1, 1), default, default, Color.White);
        batch.Flush();
    }

    /// <summary>Draws to the window, or to whatever stands in for it.</summary>
    internal static void Draw()
    {
        if (Window.card is null)
            return;
        Window.TakeExpected();
        Physics.ShowBetweenSteps();
        var now = Now;
        now.cameras.Sort(static (a, b) => a.depth != b.depth ? a.depth.CompareTo(b.depth) : a.identity.CompareTo(b.identity));
        now.all.Arrange();

        Camera first = null;
        foreach (var camera in now.cameras)
            if (camera.targetTexture is not null)
                camera.Render();
            else
                first ??= camera;

        // The first background also fills what no camera shows.
        var behind = first is null ? Color.Black : first.background;
        SDL_SetRenderDrawColorFloat(Window.card, behind.R, behind.G, behind.B, 1);
        SDL_RenderClear(Window.card);
        foreach (var camera in now.cameras)
        {
            if (camera.targetTexture is not null)
                continue;
            batch.Begin(camera.View, camera.Seen, camera.cullingMask);
            if (camera != first && camera.background.A > 0)
                batch.Quad(null, Matrix3x2.Identity, camera.Seen, default, default, camera.background);
            now.all.Paint(batch);
        }
        if (first is not null)
            DebugDraw.Paint(batch);
        Interface.Paint(batch);
        DeveloperConsole.Paint(batch);
        batch.Flush();
        Physics.ShowSteps();
    }

    /// <summary>Fills the target with one colour.</summary>
    internal static void Clear(Color color)
    {
        SDL_SetRenderDrawColorFloat(Window.card, color.R * color.A, color.G * color.A, color.B * color.A, color.A);
        SDL_RenderClear(Window.card);
    }

    /// <summary>Draws a part of the world so that it fills a target of this size.</summary>
    internal static void Draw(Rect part, Vector2 size, SceneObject only, Color background, int layerMask)
    {
        Now.all.Arrange();
        Clear(background);
        var scale = size / part.Size;
        batch.Begin(new(scale.X, 0, 0, -scale.Y, -part.Left * scale.X, part.Top * scale.Y), part, layerMask);
        Now.all.Paint(batch, only);
        batch.Flush();
    }
}
