using Town;

namespace Play;

/// <summary>Opens the window and starts the game in it.</summary>
public static class Start
{
    public const string Title = "Norbel Town";

    /// <summary>Opens the window, on the first room. False, with a line in the log, where there can be none.</summary>
    public static bool Open()
    {
        if (!OpenWindow(meanwhile: Begin))
            return false;
        Speaker.Open();
        Sounds.Prepare(Tunes.StartJingle, Tunes.MainMenu); // first: the first picture greets
        Sounds.Prepare(StandardSounds.Common);
        return true;
    }

    /// <summary>The game's window with its name and icon, and nothing in it yet.</summary>
    public static bool OpenWindow(int width = 1280, int height = 720, Action meanwhile = null) =>
        Window.Open(Title, width, height, iconFile: Path.Combine(Pages.Folder, Opening.IconFile), meanwhile: meanwhile);

    /// <summary>Shows a small window with a message until it is closed. The player's folder is not touched.</summary>
    /// <param name="message">Begins a game that has nothing else in it.</param>
    public static void Tell(Action message)
    {
        Storage.StartEmpty();
        if (!OpenWindow(800, 450, meanwhile: message))
            return;
        Window.Run();
        Window.Close();
    }

    // Not for ever: where no room opens, a message does.
    static void Begin()
    {
        Opening.Begin();
        for (int ticks = 0; ticks < 60 && Player.IsLoading; ticks++)
            World.Current.Tick();
    }
}
