namespace Game;

/// <summary>
/// Stages the files of one save. <see cref="MoveFiles"/> commits all of them or none, whatever happens to the program or the machine
/// meanwhile. Disposing without it changes nothing, so that a save that fails halfway is never committed.
/// </summary>
public sealed class FileSandbox : IDisposable
{
    /// <param name="Deletes">The real file is deleted unless the staged one has been written.</param>
    readonly record struct Entry(string Staged, bool Deletes);

    /// <summary>By the path of the real file, relative to the player's folder.</summary>
    readonly OrderedDictionary<string, Entry> entries = [];
    readonly Disk disk = Disk.Current;
    readonly string folder = SaveJournal.Folder;
    bool commitFailed;

    /// <summary>Raised once: with true when the save is safely on the disk, with false when nothing has changed.</summary>
    public event Action<bool> Ended;

    /// <summary>The path to read and write in place of this file. It starts with the file's present content.</summary>
    public string GetFile(string path)
    {
        bool isNew = !entries.ContainsKey(SaveJournal.Relative(path));
        var staged = GetFileToReplace(path);
        if (isNew && SaveFiles.Read(path, static bytes => bytes) is { } content)
            PatientFile.Write(staged, content);
        return staged;
    }

    /// <summary>Like <see cref="GetFile"/>, without the copy: for writers that replace the whole file.</summary>
    public string GetFileToReplace(string path)
    {
        path = SaveJournal.Relative(path);
        if (!entries.TryGetValue(path, out var entry))
            entries[path] = entry = new(Path.Combine(folder, $"{Guid.NewGuid()}.tmp"), Deletes: false);
        return entry.Staged;
    }

    public void DeleteFile(string path)
    {
        var staged = GetFileToReplace(path);
        if (File.Exists(staged))
            disk.Delete(staged);
        entries[SaveJournal.Relative(path)] = new(staged, Deletes: true);
    }

    /// <summary>Commits, and returns when everything is safe on the disk. Throws only while nothing has changed yet.</summary>
    public void MoveFiles()
    {
        commitFailed = true;
        var pending = SaveJournal.Read();
        var journal = new SaveJournal();
        foreach (var (path, entry) in entries)
        {
            var real = SaveJournal.Absolute(path);
            if (!File.Exists(entry.Staged))
            {
                if (entry.Deletes && SaveFiles.Exists(real))
                    journal.Add(path, staged: "");
            }
            else if (!pending.Mentions(path) && AreSame(entry.Staged, real))
                disk.Delete(entry.Staged); // most of a room's files at most of its pauses
            else
                journal.Add(path, Path.GetFileName(entry.Staged));
        }

        bool hasChanges = journal.changes.Count > 0;
        if (hasChanges)
            journal.Commit(pending, disk);
        ResetList();
        if (hasChanges)
            journal.Apply(disk);
        End(true);
    }

    static bool AreSame(string file, string other) =>
        File.Exists(other)
        && new FileInfo(file).Length == new FileInfo(other).Length
        && PatientFile.TryReadBytes(other) is { } bytes
        && bytes.AsSpan().SequenceEqual(PatientFile.ReadBytes(file));

    /// <summary>Abandons the save and deletes what was staged.</summary>
    public void DeleteTempFiles()
    {
        foreach (var entry in entries.Values)
            if (File.Exists(entry.Staged))
                Disk.Try($"Could not delete {entry.Staged}", () => disk.Delete(entry.Staged));
        ResetList();
    }

    /// <summary>Forgets what was staged, without touching any file.</summary>
    public void ResetList()
    {
        entries.Clear();
        commitFailed = false;
    }

    public void Dispose()
    {
        if (entries.Count > 0 && !commitFailed)
            Debug.LogError($"A save was dropped without {nameof(MoveFiles)}; unchanged: {string.Join(", ", entries.Keys)}");
        DeleteTempFiles();
        End(false);
    }

    void End(bool isSafe)
    {
        var listeners = Ended;
        Ended = null;
        listeners?.Invoke(isSafe);
    }

    /// <summary>Finishes the commit of a program that died, and deletes what it had only staged. Call it before any save is read.</summary>
    public static void Recover()
    {
        if (SaveJournal.Read().Apply(Disk.Current))
            foreach (var left in Directory.GetFiles(SaveJournal.Folder))
                Disk.Try($"Could not delete {left}", () => PatientFile.Delete(left));
    }
}
