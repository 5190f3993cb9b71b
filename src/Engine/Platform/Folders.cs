namespace Engine;

/// <summary>Keeps paths that came from outside the game inside the folder they are meant for.</summary>
public static class Folders
{
    /// <summary>The full path, or null when it leads out of the folder.</summary>
    public static string Inside(string folder, string path)
    {
        if (path is null || path.Contains('\0'))
            return null;
        var top = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder));
        var full = Path.GetFullPath(Path.Join(top, path));
        return full == top || full.StartsWith(top + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? full : null;
    }

    /// <summary>Only letters, digits, ".", "_" and "-", and no "..": it can't be more than the name of one file.</summary>
    public static bool IsPlainName(string name) =>
        name is { Length: > 0 } and not "."
        && !name.Contains("..")
        && name.All(c => char.IsAsciiLetterOrDigit(c) || c is '.' or '_' or '-');
}
