namespace Game;

/// <summary>
/// Stages the files of one save. Only <see cref="MoveFiles"/> puts them in the place of the real ones: a save that fails half-way is disposed
/// without it and leaves everything as it was.
/// </summary>
public sealed class FileSandbox : IDisposable
{
    public void MoveFiles() { }
    public void Dispose() { }
}
