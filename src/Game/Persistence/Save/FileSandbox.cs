namespace Game;

/// <summary>
/// The files of one save. They are written aside, and <see cref="MoveFiles"/> puts all of them in their places or none,
/// whatever happens to the program or the machine meanwhile. Disposed without it, everything stays as it was.
/// </summary>
public sealed class FileSandbox : IDisposable
{
    /// <summary>Where files wait; null for those that are to go.</summary>
    readonly Dictionary<string, string> staged = [];
    readonly Disk disk = Disk.Current;

    /// <summary>Told once: whether the save is safe, or nothing has changed.</summary>
    public event Action<bool> Ended;

    static string Folder => new SafeDirectory(Storage.Persistent, "Unfinished").GetDirectory();
    static string JournalFile => Path.Combine(Folder, "Journal.json");

    /// <summary>An empty place to write what shall become this file. If nothing is written there, the file stays as it is.</summary>
    public string GetFile(string path)
    {
        path = FromPlayersFolder(path);
        return staged.GetValueOrDefault(path) ?? (staged[path] = Path.Combine(Folder, $"{Guid.NewGuid()}.tmp"));
    }

    public void DeleteFile(string path)
    {
        path = FromPlayersFolder(path);
        if (staged.GetValueOrDefault(path) is { } file)
            disk.Delete(file);
        staged[path] = null;
    }

    static string FromPlayersFolder(string path)
    {
        var inside = Path.GetRelativePath(Storage.Persistent, path);
        return Path.IsPathRooted(inside) || inside.StartsWith("..", StringComparison.Ordinal)
            ? throw new ArgumentException($"{path} is no place for a save")
            : inside;
    }

    /// <summary>Returns when everything is safe on the disk. Fails only while nothing has changed yet.</summary>
    public void MoveFiles()
    {
        // What another program kept us from putting in place after an earlier save.
        var late = ReadJournal();
        var journal = new Journal();
        var written = new List<string>();
        foreach (var (path, file) in staged)
        {
            if (file is not null && !File.Exists(file))
                continue;
            if (file is not null && !late.Exists(change => change.path == path) && AreSame(file, Path.Combine(Storage.Persistent, path)))
            {
                disk.Delete(file); // most of a room's files at most of its pauses
                continue;
            }
            journal.changes.Add(new() { path = path, staged = Path.GetFileName(file) });
            if (file is not null)
                written.Add(file);
        }
        if (journal.changes.Count == 0)
        {
            End(true);
            return;
        }
        journal.changes.AddRange(late.ExceptBy(journal.changes.Select(static change => change.path), static old => old.path));

        // Once everything waits safely, the journal decides that it counts. From then on it will be done, at the latest at the next start.
        var draft = Path.Combine(Folder, "Journal.draft");
        File.WriteAllText(draft, Json.Write(journal));
        Parallel.ForEach([.. written, draft], disk.Flush);
        disk.Move(draft, JournalFile);
        staged.Clear();
        disk.FlushFolder(Folder);
        Finish(disk);
        End(true);
    }

    static bool AreSame(string file, string other) =>
        File.Exists(other)
        && new FileInfo(file).Length == new FileInfo(other).Length
        && File.ReadAllBytes(file).AsSpan().SequenceEqual(File.ReadAllBytes(other));

    void End(bool isSafe)
    {
        var listeners = Ended;
        Ended = null;
        listeners?.Invoke(isSafe);
    }

    public void Dispose()
    {
        foreach (var file in staged.Values)
            if (file is not null)
                Try($"Could not delete {file}", () => disk.Delete(file));
        staged.Clear();
        End(false);
    }

    // ---- the journal ----

    /// <summary>What was decided and may not have been done yet.</summary>
    sealed class Journal : IStored
    {
        public List<Change> changes = [];

        public void OnBeforeSerialize() { }

        /// <summary>Whoever gives a child a folder with saves must not reach other files with it.</summary>
        public void OnAfterDeserialize()
        {
            foreach (var change in changes)
                if (
                    FromPlayersFolder(Path.Combine(Storage.Persistent, change.path)) != change.path
                    || Path.GetFileName(change.staged) != change.staged
                )
                    throw new InvalidDataException($"{change.staged} can't become {change.path}");
        }
    }

    sealed class Change
    {
        /// <summary>From the player's folder on.</summary>
        public string path = "";

        /// <summary>Empty when the file is to go.</summary>
        public string staged = "";
    }

    static List<Change> ReadJournal()
    {
        var journal = new Journal();
        return Storage.TryRead(JournalFile, journal) ? journal.changes : [];
    }

    /// <summary>Brings to its end what a program that died had begun. To be called before anything is read.</summary>
    public static void Recover()
    {
        Finish(Disk.Current);
        if (!File.Exists(JournalFile))
            foreach (var left in Directory.GetFiles(Folder))
                Try($"Could not delete {left}", () => File.Delete(left));
    }

    /// <summary>Every step may be done twice, so it doesn't matter where an earlier try ended.</summary>
    static void Finish(Disk disk)
    {
        var changes = ReadJournal();
        if (changes.Count == 0)
            return;

        bool isDone = true;
        foreach (var change in changes.Where(static change => change.staged != ""))
        {
            var (from, to) = (Path.Combine(Folder, change.staged), Path.Combine(Storage.Persistent, change.path));
            if (File.Exists(from))
                isDone &= Try(
                    $"## Could not move {from} to {to}",
                    () =>
                    {
                        Directory.CreateDirectory(Path.GetDirectoryName(to)!);
                        disk.Move(from, to);
                    }
                );
        }

        // What a save has taken in is only deleted once that save is in place.
        if (!isDone)
            return;
        foreach (var change in changes.Where(static change => change.staged == ""))
        {
            var path = Path.Combine(Storage.Persistent, change.path);
            isDone &= Try($"Could not delete {path}", () => disk.Delete(path));
        }
        if (!isDone)
            return;

        Parallel.ForEach(Folders(changes), disk.FlushFolder);
        foreach (var change in changes)
            Try($"Could not copy {change.path}", () => Copy(Path.Combine(Storage.Persistent, change.path)));
        Try($"Could not delete {JournalFile}", () => disk.Delete(JournalFile));
    }

    // ---- copies: a disk may lose a file long after it was written ----

    static string CopyOf(string path) => Path.Combine(Storage.Persistent, "Copies", Path.GetRelativePath(Storage.Persistent, path));

    static void Copy(string path)
    {
        var copy = CopyOf(path);
        Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
        if (File.Exists(path))
            File.Copy(path, copy, overwrite: true);
        else
            File.Delete(copy);
    }

    /// <summary>What stands in a file. When it turns out to be damaged it is set aside, and its copy takes its place. Null when there is none that can be read.</summary>
    public static T Read<T>(string path, Func<byte[], T> read)
        where T : class
    {
        if (!File.Exists(path))
            return null;
        foreach (var from in (string[])[path, CopyOf(path)])
            try
            {
                if (!File.Exists(from))
                    continue;
                var record = read(File.ReadAllBytes(from));
                if (!File.Exists(path))
                    File.Copy(from, path);
                return record;
            }
            catch (Exception damage) when (damage is not (IOException or UnauthorizedAccessException))
            {
                Storage.SetAside(from, damage);
            }
        return null;
    }

    /// <summary>Another program may hold a file for a while. That must not end the game, nor keep other files from their places.</summary>
    static bool Try(string failure, Action step)
    {
        try
        {
            step();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogWarning($"{failure} {error}");
            return false;
        }
    }

    /// <summary>Those of the changed files and all above them: they may be new.</summary>
    static HashSet<string> Folders(List<Change> changes)
    {
        var all = new HashSet<string> { Storage.Persistent };
        foreach (var change in changes)
            for (var folder = Path.GetDirectoryName(Path.Combine(Storage.Persistent, change.path)); all.Add(folder); )
                folder = Path.GetDirectoryName(folder);
        return all;
    }
}
