using System.Diagnostics;
using System.Runtime.CompilerServices;
using Play;
using SDL;
using static SDL.SDL3;

/// <summary>From the start of the published game to the first picture that answers a finger, against a bare window with the same pages of drawings.</summary>
sealed class FirstPicture : Figure
{
    const int Starts = 9;

    public override double Bound => 1.5;
    public override string Unit => "ms";

    public override (double value, double baseline) Measure()
    {
        var folder = Directory.CreateTempSubdirectory("town-start").FullName;
        try
        {
            using (var publish = Run("dotnet", "publish", Path.GetDirectoryName(ThisFile()), "-c", "Release", "-v", "quiet", "-o", folder))
            {
                var told = publish.StandardOutput.ReadToEnd();
                publish.WaitForExit();
                if (publish.ExitCode != 0)
                    throw new InvalidOperationException(told);
            }
            double[] game = new double[Starts], bare = new double[Starts];
            for (int i = -1; i < Starts; i++)       // the first ones only read the disk
                (game[Math.Max(i, 0)], bare[Math.Max(i, 0)]) = (Milliseconds(folder, "game"), Milliseconds(folder, "bare"));
            return (game.Min(), bare.Min());        // the start that other programs disturbed least
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }

        static string ThisFile([CallerFilePath] string path = "") => path;
    }

    static Process Run(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["SDL_VIDEODRIVER"] = "offscreen";
        start.Environment["SDL_AUDIODRIVER"] = "dummy";
        return Process.Start(start);
    }

    static double Milliseconds(string folder, string whose)
    {
        var clock = Stopwatch.StartNew();
        using var process = Run(Path.Combine(folder, "Bench"), "--picture", whose);
        bool isShown = process.StandardOutput.ReadLine() == "shown";
        double time = clock.Elapsed.TotalMilliseconds;
        process.WaitForExit();
        return isShown ? time : throw new InvalidOperationException(process.StandardError.ReadToEnd());
    }

    // ---- in the started process ----

    public static int Show(string whose)
    {
        if (whose == "bare")
            ShowBare();
        else
            ShowGame();
        return 0;
    }

    static void ShowGame()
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
            isReady = !Player.IsOnTheWay && Interface.At(Screen.Size / 2) is null;
        }
    }

    static void Tell()
    {
        Console.WriteLine("shown");
        Console.Out.Flush();
        Environment.Exit(0);
    }

    static unsafe void ShowBare()
    {
        var reading = new[] { Pages.Common, "MainMenu" }
            .Select(name => Task.Run(() => PageFile.Read(Path.Combine(AppContext.BaseDirectory, "Pages", name + PageFile.Ending)))).ToArray();
        SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
        var card = SDL_CreateRenderer(SDL_CreateWindow("bare"u8, 1280, 720, SDL_WindowFlags.SDL_WINDOW_OPENGL), "opengl"u8);
        foreach (var page in reading.SelectMany(set => set.Result.pages))
        {
            var texture = SDL_CreateTexture(card, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, SDL_TextureAccess.SDL_TEXTUREACCESS_STATIC, page.width, page.height);
            fixed (byte* pixels = GC.AllocateUninitializedArray<byte>(page.width * page.height * 4))
                SDL_UpdateTexture(texture, null, (nint)pixels, page.width * 4);
            SDL_RenderTexture(card, texture, null, null);
        }
        SDL_RenderPresent(card);
        Tell();
    }
}
