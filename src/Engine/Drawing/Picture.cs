using static SDL.SDL3;

namespace Engine;

/// <summary>What the player sees: everything that runs and can be drawn, through every camera.</summary>
static unsafe class Picture
{
    internal sealed class State
    {
        public readonly Pile all = new();
        public readonly List<Camera> cameras = [];
        public Camera main;
    }

    internal static readonly Batch batch = new();

    internal static State Now => World.Own<State>();

    /// <summary>An empty page, until the game has something to show.</summary>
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
        Physics.ShowBetweenSteps();
        var now = Now;
        SDL_SetRenderDrawColorFloat(Window.card, 0, 0, 0, 1);
        SDL_RenderClear(Window.card);
        now.cameras.Sort(static (a, b) => a.depth != b.depth ? a.depth.CompareTo(b.depth) : a.identity.CompareTo(b.identity));
        now.all.Arrange();
        foreach (var camera in now.cameras)
        {
            batch.View = camera.View;
            batch.Seen = camera.Seen;
            batch.Clip(camera.viewport == Camera.Everywhere ? null : camera.Seen);
            if (camera.background.A > 0)
                batch.Quad(null, Matrix3x2.Identity, camera.Seen, default, default, camera.background);
            now.all.Paint(batch);
        }
        if (now.cameras.Count > 0)
            DebugDraw.Paint(batch);
        batch.Clip(null);
        Interface.Paint(batch);
        batch.Flush();
        Physics.ShowSteps();
    }
}
