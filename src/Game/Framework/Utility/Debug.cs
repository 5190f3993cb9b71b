/*
 * Passes messages on to the engine's log and holds no state of its own. The Cat and Format forms
 * first build one string, then go through LogInfo, LogWarning or LogError, which hand it to the
 * engine with an optional context object. The methods marked Conditional have empty bodies, so
 * they write nothing even where their symbol is defined.
 */
using System.Diagnostics;
using Engine;

/// <summary>
/// The game's way to the engine's log. Its plain forms and assertions are a trace channel that is switched off:
/// calls to them compile to nothing, their arguments included.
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

    /// <summary>
    /// The compiler looks for this symbol where a call is compiled, not here. An attribute takes
    /// only constants, hence the const.
    /// </summary>
    const string Traced = "GAME_TRACE";

    /// <summary>
    /// Engine.Log is written in full because Log alone would mean this class's own method.
    /// Interpolation turns a null message into an empty text.
    /// </summary>
    public static void LogInfo(object message, EngineObject context = null) => Engine.Log.Info($"{message}", context);

    public static void LogWarning(object message, EngineObject context = null) => Engine.Log.Warning($"{message}", context);

    public static void LogError(object message, EngineObject context = null) => Engine.Log.Error($"{message}", context);

    public static void LogException(Exception exception, EngineObject context = null) => Engine.Log.Error(exception, context);

    /// <summary>
    /// Joins the parts without separators, null ones as nothing: "hp ", 5, null gives "hp 5".
    /// </summary>
    public static void LogCat(params object[] parts) => LogInfo(string.Concat(parts));

    public static void LogInfoCat(params object[] parts) => LogInfo(string.Concat(parts));

    public static void LogWarningCat(params object[] parts) => LogWarning(string.Concat(parts));

    public static void LogErrorCat(params object[] parts) => LogError(string.Concat(parts));

    /// <summary>
    /// string.Format throws when a placeholder has no value, and a literal brace must be doubled.
    /// </summary>
    public static void LogFormat(string format, params object[] values) => LogInfo(string.Format(format, values));

    public static void LogFormat(EngineObject context, string format, params object[] values) =>
        LogInfo(string.Format(format, values), context);

    public static void LogWarningFormat(string format, params object[] values) => LogWarning(string.Format(format, values));

    public static void LogWarningFormat(EngineObject context, string format, params object[] values) =>
        LogWarning(string.Format(format, values), context);

    public static void LogErrorFormat(string format, params object[] values) => LogError(string.Format(format, values));

    public static void LogErrorFormat(EngineObject context, string format, params object[] values) =>
        LogError(string.Format(format, values), context);

    /// <summary>
    /// With color "red" and message "lost" this writes "[14:03:09] &lt;color=red&gt;###
    /// lost&lt;/color&gt;"; an empty color becomes white.
    /// </summary>
    public static void LogFrameworkError(object message, EngineObject context = null, string color = "") =>
        LogError($"[{DateTime.Now:HH:mm:ss}] <color={(color == "" ? DEFAULT_TEXT_COLOR : color)}>### {message}</color>", context);

    [Conditional(Traced)]
    public static void Log(object message, EngineObject context = null) { }

    [Conditional(Traced)]
    public static void LogFramework(object message, EngineObject context = null, string color = "") { }

    [Conditional(Traced)]
    public static void LogFrameworkWarning(object message, EngineObject context = null, string color = "") { }

    /// <summary>
    /// The condition isn't evaluated when the call is left out, so it must not do work that the
    /// game needs.
    /// </summary>
    [Conditional(Traced)]
    public static void Assert(bool condition) { }

    [Conditional(Traced)]
    public static void Assert(bool condition, object message) { }

    [Conditional(Traced)]
    public static void Assert(bool condition, string format, params object[] values) { }

    [Conditional(Traced)]
    public static void AssertFormat(bool condition, string format, params object[] values) { }
}
