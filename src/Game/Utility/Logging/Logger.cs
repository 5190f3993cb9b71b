using System.Collections;
using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>A developer's log that names the calling method and line, and can collect its lines for an on-screen list.</summary>
public sealed class Logger : Component
{
    public readonly record struct FrameLog(string obj, int frame);

    sealed class Shared
    {
        public Logger instance;
    }

    /// <summary>How a list of these lines looks on screen.</summary>
    public readonly record struct LabelStyle(Texture background, Color textColor);

    public readonly List<FrameLog> frameLog = [];

    public LabelStyle labelStyle { get; private set; }

    protected override void Created() => labelStyle = new(new(1, 1, new Color(0, 0.3f, 0.5f, 0.6f)) { name = "loggerColor" }, Color.White);

    /// <summary>Made at its first use; it outlives every scene.</summary>
    public static Logger Instance
    {
        get
        {
            var shared = World.Own<Shared>();
            if (shared.instance == null)
            {
                shared.instance = new SceneObject("RuntimeConsole").Add(new Logger());
                Scenes.Keep(shared.instance.sceneObject);
            }
            return shared.instance;
        }
    }

    /// <summary>Logs an object's text. Collections are not logged.</summary>
    /// <param name="gui">The line goes to <see cref="frameLog"/> instead of the engine's log.</param>
    public static void EditorLog(object obj, bool gui = false, [CallerMemberName] string caller = "", [CallerLineNumber] int line = 0)
    {
        if (!IsCollection(obj))
            Write($"Caller:{caller} Line:{line} :{obj ?? "null"}", gui);
    }

    /// <summary>The same with the object as indented JSON.</summary>
    public static void EditorLogJson(object obj, bool gui = false, [CallerMemberName] string caller = "", [CallerLineNumber] int line = 0)
    {
        if (!IsCollection(obj))
            Write($"Caller:{caller} Line:{line}" + (obj is null ? " :null" : "\n" + Json.Write(obj, indented: true)), gui);
    }

    /// <summary>Logs where it was called.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    public static void StatusLog([CallerMemberName] string caller = "", [CallerLineNumber] int line = 0) =>
        Log.Info($"Type:{new StackFrame(1).GetMethod()?.DeclaringType?.Name}Line:{line} Caller:{caller}");

    /// <summary>Logs an object's text and the calls that led here.</summary>
    public static void EditorLogWithTrace(object obj)
    {
        string trace = Environment.StackTrace;
        int secondFrame = trace.IndexOf("at", 10, StringComparison.Ordinal);
        Log.Info($"{obj} {trace[Math.Max(secondFrame, 0)..]}");
    }

    static bool IsCollection(object obj) => obj is IEnumerable and not string;

    static void Write(string text, bool gui)
    {
        if (gui)
            Instance.frameLog.Add(new(text, (int)Time.Ticks));
        else
            Log.Info(text);
    }
}
