namespace Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
}

/// <summary>What the game tells its developers. Players never see it.</summary>
public static class Log
{
    /// <summary>Called for every line, on the thread that wrote it; the last argument is the thing it is about, or null.</summary>
    public static event Action<LogLevel, string, EngineObject> Written =
        (Action<LogLevel, string, EngineObject>)Print + DeveloperConsole.Hear;

    public static void Info(string text, EngineObject about = null) => Written(LogLevel.Info, text, about);

    public static void Warning(string text, EngineObject about = null) => Written(LogLevel.Warning, text, about);

    public static void Error(string text, EngineObject about = null) => Written(LogLevel.Error, text, about);

    public static void Error(Exception error, EngineObject about = null) =>
        Error(about is null ? error.ToString() : $"{about}: {error}", about);

    /// <summary>Beside the output, which belongs to whoever asked for it: a play script prints names there, for other programs to read.</summary>
    static void Print(LogLevel level, string text, EngineObject about)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (IOException)
        {
            // The terminal was closed; that must not interrupt the last save.
        }
    }
}
