namespace Engine;

/// <summary>Shows the last errors over the picture, for developers. It stays hidden until someone wants to see it.</summary>
public static class DeveloperConsole
{
    const int Lines = 12;
    static readonly TextStyle style = new() { size = 16, align = TextAlign.Start };

    static readonly Queue<string> errors = [];
    static readonly Lettering lettering = new();

    public static bool isVisible;

    /// <summary>Forgets the errors up to now.</summary>
    public static void Clear()
    {
        lock (errors)
            errors.Clear();
    }

    /// <summary>What it shows, the newest error last.</summary>
    public static string Text
    {
        get
        {
            lock (errors)
                return string.Join('\n', errors);
        }
    }

    /// <summary>Errors come from any thread, and with their whole stack: the first line says enough here.</summary>
    internal static void Hear(LogLevel level, string text, EngineObject about)
    {
        if (level != LogLevel.Error || !App.HasDeveloperTools)
            return;
        lock (errors)
        {
            errors.Enqueue(text.Split('\n', 2)[0]);
            if (errors.Count > Lines)
                errors.Dequeue();
        }
    }

    internal static void Paint(Batch batch)
    {
        if (!isVisible || Text is not { Length: > 0 } text)
            return;
        var size = lettering.Measure(text, style);
        batch.Begin(new(1, 0, 0, -1, 0, Screen.Height), new(0, 0, Screen.Width, Screen.Height));
        batch.Quad(null, Matrix3x2.Identity, new(0, 0, size.X + 16, size.Y + 16), default, default, new(0, 0, 0, 0.7f));
        lettering.Draw(batch, Matrix3x2.Identity, new(8, size.Y + 8), Color.White, default);
    }
}
