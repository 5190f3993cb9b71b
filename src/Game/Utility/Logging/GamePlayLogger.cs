using System.Diagnostics;

namespace Game;

/// <summary>The testers' switch for a log of what the player does. This build writes none, but can delete that of another build.</summary>
public static class GamePlayLogger
{
    public const string StatusKey = "gameLoggerStatus";
    const string LoggerFileName = "GamePlayLogs.txt";

    /// <summary>1 when switched on, -1 when switched off, 0 before either.</summary>
    public static int gameLoggerStatus => Preferences.Int(StatusKey);

    [Conditional(Debug.TraceSymbol)]
    public static void LogMessage(string message) { }

    public static void EnableGameLogger() => Preferences.Set(StatusKey, 1);

    public static void DisableGameLogger() => Preferences.Set(StatusKey, -1);

    public static string GetLoggerPath() => Path.Combine(Storage.Persistent, LoggerFileName);

    /// <summary>Adds to the end of the log file, for builds that keep one.</summary>
    internal static void WriteInFile(string log) => PatientFile.Try(() => File.AppendAllText(GetLoggerPath(), log));

    public static void DeleteLogFile() => PatientFile.Delete(GetLoggerPath());
}
