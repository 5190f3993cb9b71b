namespace Game;

/// <summary>A directory path that creates the directory when it is asked for.</summary>
public sealed class SafeDirectory(params string[] segments)
{
    readonly string _target = Path.Combine(segments);

    public string GetDirectory()
    {
        Directory.CreateDirectory(_target);
        return _target;
    }
}
