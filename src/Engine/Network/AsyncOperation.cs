namespace Engine;

/// <summary>Work of the engine that ends in a later tick, on the game's own thread.</summary>
public sealed class AsyncOperation
{
    public event Action Completed;

    public bool IsDone { get; private set; }

    internal void Complete()
    {
        IsDone = true;
        Completed.Raise();
    }
}
