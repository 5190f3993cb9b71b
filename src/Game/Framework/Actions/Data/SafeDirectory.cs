namespace Game;

/// <summary>A folder that is there whenever somebody asks for it.</summary>
public sealed class SafeDirectory(params string[] segments)
{
    readonly string _target = Path.Combine(segments);

    public string GetDirectory()
    {
        Directory.CreateDirectory(_target);
        return _target;
    }
}
