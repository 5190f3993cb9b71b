using System.Text;

namespace Game;

/// <summary>Reads and writes whole files below an interface's base path. Texts are UTF-8 unless another encoding is given.</summary>
public static class FileInterfaceExtensions
{
    public static string ReadAllText(this IFileInterface fileInterface, string path, Encoding encoding = null) =>
        (encoding ?? Encoding.UTF8).GetString(fileInterface.ReadAllBytes(path));

    public static byte[] ReadAllBytes(this IFileInterface fileInterface, string path)
    {
        Below(fileInterface.BasePath, path);
        using var file = fileInterface.OpenFile(path);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    public static void WriteAllText(this IFileInterface fileInterface, string path, string text, Encoding encoding = null) =>
        fileInterface.WriteAllBytes(path, (encoding ?? Encoding.UTF8).GetBytes(text));

    public static void WriteAllBytes(this IFileInterface fileInterface, string path, byte[] bytes) =>
        fileInterface.WriteAllBytes(path, bytes, 0, bytes.Length);

    public static void WriteAllBytes(this IFileInterface fileInterface, string path, byte[] bytes, int offset, int count)
    {
        Below(fileInterface.BasePath, path);
        using var file = fileInterface.CreateFile(path);
        file.Write(bytes, offset, count);
    }

    /// <summary>What follows the folder in the path. Fails unless the path stays inside that folder.</summary>
    internal static string Below(string folder, string path) =>
        path.StartsWith(folder, StringComparison.Ordinal)
        && path[folder.Length..] is var rest
        && (rest is "" or ['/' or '\\', ..] || Path.EndsInDirectorySeparator(folder))
        && !rest.Split('/', '\\').Contains("..")
            ? rest
            : throw new ArgumentException("Using bad path");
}
