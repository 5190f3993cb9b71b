using System.Diagnostics;
using Engine;

/// <summary>
/// The game's way to the engine's log. <see cref="Log"/> is for whoever looks for a fault: it is left out of what players get. The game's own
/// traces and assertions are switched off everywhere: calls to them compile to nothing, their arguments included.
/// </summary>
public static class Debug
{
    public const string DEFAULT_TEXT_COLOR = "white",
        LOAD_TEXT_COLOR = "green",
        SAVE_TEXT_COLOR = "blue",
        INPUT_TEXT_COLOR = "magenta",
        RESET_TEXT_COLOR = "red",
        NAVIGATORS_TEXT_COLOR = "orange",
        AUTO_BUILD_CHECKER_COLOR = "yellow";

    /// <summary>No build defines it.</summary>
    public const string TraceSymbol = "GAME_TRACE";

    /// <summary>Whether the game was started with its developer tools.</summary>
    public static bool isDebugBuild => App.HasDeveloperTools;

    /// <summary>Stops in the debugger, if one is attached.</summary>
    public static void Break()
    {
        if (Debugger.IsAttached)
            Debugger.Break();
    }

    /// <inheritdoc cref="Break"/>
    public static void DebugBreak() => Break();

    /// <summary>Whether the last errors are shown over the picture.</summary>
    public static bool developerConsoleVisible
    {
        get => DeveloperConsole.isVisible;
        set => DeveloperConsole.isVisible = value;
    }

    public static void ClearDeveloperConsole() => DeveloperConsole.Clear();

    /// <summary>Draws a line over the picture, white unless told otherwise, for this tick or for so many seconds.</summary>
    public static void DrawLine(Vector2 start, Vector2 end, Color? color = null, float duration = 0) =>
        DebugDraw.Line(start, end, color ?? Color.White, duration);

    /// <inheritdoc cref="DrawLine"/>
    public static void DrawRay(Vector2 start, Vector2 direction, Color? color = null, float duration = 0) =>
        DrawLine(start, start + direction, color, duration);

    public static void LogInfo(object message, EngineObject context = null) => Engine.Log.Info($"{message}", context);

    public static void LogWarning(object message, EngineObject context = null) => Engine.Log.Warning($"{message}", context);

    public static void LogError(object message, EngineObject context = null) => Engine.Log.Error($"{message}", context);

    public static void LogException(Exception exception, EngineObject context = null) => Engine.Log.Error(exception, context);

    public static void LogCat(params object[] parts) => LogInfo(string.Concat(parts));

    public static void LogInfoCat(params object[] parts) => LogInfo(string.Concat(parts));

    public static void LogWarningCat(params object[] parts) => LogWarning(string.Concat(parts));

    public static void LogErrorCat(params object[] parts) => LogError(string.Concat(parts));

    public static void LogFormat(string format, params object[] values) => LogInfo(string.Format(format, values));

    public static void LogFormat(EngineObject context, string format, params object[] values) =>
        LogInfo(string.Format(format, values), context);

    public static void LogWarningFormat(string format, params object[] values) => LogWarning(string.Format(format, values));

    public static void LogWarningFormat(EngineObject context, string format, params object[] values) =>
        LogWarning(string.Format(format, values), context);

    public static void LogErrorFormat(string format, params object[] values) => LogError(string.Format(format, values));

    public static void LogErrorFormat(EngineObject context, string format, params object[] values) =>
        LogError(string.Format(format, values), context);

    public static void LogFrameworkError(object message, EngineObject context = null, string color = "") =>
        LogError($"[{DateTime.Now:HH:mm:ss}] <color={(color == "" ? DEFAULT_TEXT_COLOR : color)}>### {message}</color>", context);

    [Conditional("DEBUG")]
    public static void Log(object message, EngineObject context = null) => LogInfo(message, context);

    [Conditional(TraceSymbol)]
    public static void LogFramework(object message, EngineObject context = null, string color = "") { }

    [Conditional(TraceSymbol)]
    public static void LogFrameworkWarning(object message, EngineObject context = null, string color = "") { }

    [Conditional(TraceSymbol)]
    public static void Assert(bool condition) { }

    [Conditional(TraceSymbol)]
    public static void Assert(bool condition, object message) { }

    [Conditional(TraceSymbol)]
    public static void Assert(bool condition, string format, params object[] values) { }

    [Conditional(TraceSymbol)]
    public static void AssertFormat(bool condition, string format, params object[] values) { }
}
