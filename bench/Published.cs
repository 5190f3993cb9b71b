using System.Diagnostics;
using System.Runtime.CompilerServices;

/// <summary>The game as players have it: compiled ahead as a whole, and begun anew for each measurement.</summary>
static class Published
{
    /// <summary>Where it lies until this program ends.</summary>
    static string folder;

    public static void Make()
    {
        folder = Directory.CreateTempSubdirectory("town-published").FullName;
        AppDomain.CurrentDomain.ProcessExit += static (_, _) => Directory.Delete(folder, recursive: true);
        using var publish = Begin("dotnet", ["publish", Path.GetDirectoryName(ThisFile()), "-c", "Release", "-v", "quiet", "-o", folder]);
        var told = publish.StandardOutput.ReadToEnd();
        publish.WaitForExit();
        if (publish.ExitCode != 0)
            throw new InvalidOperationException(told);
    }

    static string ThisFile([CallerFilePath] string path = "") => path;

    /// <summary>Starts this very program, as published, on one of its parts that run alone.</summary>
    public static Process Begin(string part) => Begin(Program, ["--alone", part]);

    static string Program => Path.Combine(folder, "Bench");

    /// <summary>Runs a part to its end, and returns what it printed.</summary>
    public static string Ask(string part)
    {
        // Where there is no graphics card, the driver's threads work on several pictures at once and keep their textures long after the game
        // has let them go. Without threads the driver lets go too.
        using var process = Begin(Program, ["--alone", part], drawsWithoutThreads: true);
        var errors = process.StandardError.ReadToEndAsync();
        var told = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? told : throw new InvalidOperationException(errors.Result);
    }

    static Process Begin(string program, string[] arguments, bool drawsWithoutThreads = false)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["SDL_VIDEODRIVER"] = "offscreen";
        start.Environment["SDL_AUDIODRIVER"] = "dummy";
        if (drawsWithoutThreads)
            start.Environment["LP_NUM_THREADS"] = "0";
        return Process.Start(start);
    }

    // ---- in the started process ----

    /// <summary>What the starting process reads. The game's own log lines don't go there.</summary>
    public static readonly TextWriter Answers = new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true };

    public static void Run(string part)
    {
        Console.SetOut(TextWriter.Null);
        switch (part)
        {
            case "game":
                FirstPicture.ShowGame();
                break;
            case "bare":
                FirstPicture.ShowBare();
                break;
            case "drawer":
                DrawerOpening.Take();
                break;
            case "walk":
                Walk.Take();
                break;
            case "straight":
                MemoryAfterWalk.GoStraight();
                break;
        }
    }
}
