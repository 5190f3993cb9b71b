using System.Diagnostics;
using Play;
using SDL;
using static SDL.SDL3;

/// <summary>From the start of the published game to the first picture that answers a finger, against a bare window with the same pages of drawings.</summary>
sealed class FirstPicture : PublishedFigure
{
    const int Starts = 9;

    public override double Bound => 1.5;
    public override string Unit => "ms";

    public override (double value, double baseline) Measure()
    {
        double[] game = new double[Starts],
            bare = new double[Starts];
        for (int i = -1; i < Starts; i++) // the first ones only read the disk
            (game[Math.Max(i, 0)], bare[Math.Max(i, 0)]) = (Milliseconds("game"), Milliseconds("bare"));
        return (game.Min(), bare.Min()); // the start that other programs disturbed least
    }

    static double Milliseconds(string whose)
    {
        var clock = Stopwatch.StartNew();
        using var process = Published.Begin(whose);
        bool isShown = process.StandardOutput.ReadLine() == "shown";
        double time = clock.Elapsed.TotalMilliseconds;
        process.WaitForExit();
        return isShown ? time : throw new InvalidOperationException(process.StandardError.ReadToEnd());
    }

    // ---- in the started process ----

    public static void ShowGame()
    {
        Storage.Root = Path.Combine(AppContext.BaseDirectory, "saves");
        if (!Start.Open())
            return;
        var teller = new SceneObject("teller");
        teller.Add(new Teller());
        Scenes.Active.Add(teller);
        Window.Run();
    }

    /// <summary>Speaks up in the tick after the picture on which fingers reach the room: it has been seen, and this tick would take them.</summary>
    public sealed class Teller : Component
    {
        bool isReady;

        protected internal override void Update()
        {
            if (isReady)
                Tell();
            isReady = !Player.IsLoading && Interface.At(Screen.Size / 2) is null;
        }
    }

    static void Tell()
    {
        Published.Answers.WriteLine("shown");
        Environment.Exit(0);
    }

    public static unsafe void ShowBare()
    {
        var reading = Packed.SetsOf("MainMenu").Prepend(Pages.Common).Select(set => Task.Run(() => Packed.Read(set))).ToArray();
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        Window.card = SDL_CreateRenderer(SDL_CreateWindow("bare"u8, 1280, 720, SDL_WindowFlags.SDL_WINDOW_OPENGL), "opengl"u8);
        foreach (var page in reading.SelectMany(set => set.Result.pages))
            SDL_RenderTexture(Window.card, page.OnCard(), null, null);
        SDL_RenderPresent(Window.card);
        Tell();
    }
}
