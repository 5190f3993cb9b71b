using System.Diagnostics;

namespace Game;

/// <summary>Trace calls on any object. Like the rest of the trace channel they compile to nothing.</summary>
public static class LoggerExtensions
{
    [Conditional(Debug.TraceSymbol)]
    public static void LogToEditor(this object obj, bool gui = false, string caller = "", int line = 0) { }

    [Conditional(Debug.TraceSymbol)]
    public static void LogJsonToEditor(this object obj, bool gui = false, string caller = "", int line = 0) { }
}
