namespace Tests;

/// <summary>Collects the texts that the game logs until it is disposed: <c>using var errors = new LogTexts();</c></summary>
public sealed class LogTexts : List<string>, IDisposable
{
    public LogTexts() => Log.Written += Note;

    public void Dispose() => Log.Written -= Note;

    void Note(LogLevel level, string text, EngineObject about) => Add(text);
}
