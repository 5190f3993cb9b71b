namespace Game;

/// <summary>The testers' switch for a log of what the player does. This build writes none, but clears away that of another.</summary>
public static class GamePlayLogger
{
    public const string StatusKey = "gameLoggerStatus";

    public static void EnableGameLogger() => Preferences.Set(StatusKey, 1);

    public static void DisableGameLogger() => Preferences.Set(StatusKey, -1);

    public static void DeleteLogFile() => File.Delete(Path.Combine(Storage.Persistent, "GamePlayLogs.txt"));
}
