namespace Game;

/// <summary>Carries the error of one call back from a file service. Pooled; for the game's own thread.</summary>
public sealed class ExceptionTracker : IHandleException, IDisposable
{
    static readonly Stack<ExceptionTracker> _items = [];

    public string ExceptionMessage { get; private set; } = "";

    public static ExceptionTracker Get() => _items.TryPop(out var free) ? free : new();

    public void Exeption(string message) => ExceptionMessage = message;

    public void ThrowIfException()
    {
        if (!string.IsNullOrEmpty(ExceptionMessage))
            throw new IOException(ExceptionMessage);
    }

    public void Dispose()
    {
        ExceptionMessage = "";
        _items.Push(this);
    }
}
