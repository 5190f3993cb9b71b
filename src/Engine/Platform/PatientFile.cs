namespace Engine;

/// <summary>
/// Everything that is read, written, moved or deleted in the player's folder goes through here. A file that another program holds is tried
/// again for a moment: virus scanners and programs that copy a folder hold it for so long, above all on Windows.
/// </summary>
public static class PatientFile
{
    const int Tries = 20,
        WaitMilliseconds = 10;

    public static T Try<T>(Func<T> step)
    {
        for (int tries = 1; ; tries++)
            try
            {
                return step();
            }
            catch (Exception error) when (tries < Tries && IsHeld(error))
            {
                Thread.Sleep(WaitMilliseconds);
            }
    }

    public static void Try(Action step) =>
        Try(() =>
        {
            step();
            return true;
        });

    /// <summary>By the numbers of each system. Nothing else passes by waiting, and on a full disk the game would stand still at every file.</summary>
    static bool IsHeld(Exception error) =>
        OperatingSystem.IsWindows()
            ? error is UnauthorizedAccessException // it moves and deletes no file that is open
                || (error.HResult & 0xFFFF) is 32 or 33 or 1224 or 303 or 145 // in use, locked, mapped, being deleted, a folder with such files
            : error.HResult is 11 or 35; // locked, on Linux and on macOS

    public static byte[] ReadBytes(string path) => Try(() => File.ReadAllBytes(path));

    /// <summary>Null when another program still holds the file.</summary>
    public static byte[] TryReadBytes(string path)
    {
        try
        {
            return ReadBytes(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public static string ReadText(string path) => Try(() => File.ReadAllText(path));

    public static void Write(string path, byte[] content) => Try(() => File.WriteAllBytes(path, content));

    public static void Write(string path, string text) => Try(() => File.WriteAllText(path, text));

    public static FileStream Open(
        string path,
        FileMode mode,
        FileAccess access = FileAccess.ReadWrite,
        FileShare others = FileShare.Read
    ) => Try(() => new FileStream(path, mode, access, others));

    /// <summary>Replaces what is there.</summary>
    public static void Move(string from, string to) => Try(() => File.Move(from, to, overwrite: true));

    /// <summary>Replaces what is there.</summary>
    public static void Copy(string from, string to) => Try(() => File.Copy(from, to, overwrite: true));

    public static void MoveFolder(string from, string to) => Try(() => Directory.Move(from, to));

    public static void Delete(string path) => Try(() => File.Delete(path));

    public static void DeleteFolder(string path) => Try(() => Directory.Delete(path, recursive: true));
}
