using Town;

namespace Play;

/// <summary>How the program comes to its first picture.</summary>
public static class Start
{
    /// <summary>Opens the window, on the first room. False, with a line in the log, where there can be none.</summary>
    public static bool Open()
    {
        if (!Window.Open("Town", meanwhile: Begin))
            return false;
        Speaker.Open();
        Sounds.Prepare(Tunes.StartJingle, Tunes.MainMenu); // first: the first picture greets
        Sounds.Prepare(StandardSounds.Common);
        return true;
    }

    // Where no room opens, the game has something to say.
    static void Begin()
    {
        Opening.Begin();
        for (int ticks = 0; ticks < 60 && Player.IsOnTheWay; ticks++)
            World.Current.Tick();
    }
}
