namespace Engine;

/// <summary>
/// Everything that is read, written, moved or deleted in the player's folder goes through here. What fails is tried again for a moment:
/// virus scanners and programs that copy a folder hold its files for so long, above all on Windows.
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
            catch (Exception error) when (tries < Tries && MayPass(error))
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

    static bool MayPass(Exception error) =>
        error is UnauthorizedAccessException or IOException and not (FileNotFoundException or DirectoryNotFoundException);

    public static byte[] ReadBytes(string path) => Try(() => File.ReadAllBytes(path));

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
