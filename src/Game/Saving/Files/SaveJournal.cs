namespace Game;

/// <summary>
/// The list of file changes that have been committed and may not have been applied yet. Writing it is the moment at which a save counts;
/// it stays until every change is in place, at the latest after the next start.
/// </summary>
sealed class SaveJournal : IStored
{
    internal sealed class Change
    {
        /// <summary>Relative to the player's folder, with "/" on every system: saves are carried from one to another.</summary>
        public string path = "";

        /// <summary>The name of the staged file; empty for a deletion.</summary>
        public string staged = "";

        internal bool IsDeletion => staged == "";
        internal string Target => Absolute(path);
        internal string Source => Path.Combine(Folder, staged);
    }

    public List<Change> changes = [];

    /// <summary>Holds the journal and the staged files.</summary>
    internal static string Folder => Storage.Folder(Path.Combine(Storage.Persistent, "Unfinished"));

    static string JournalFile => Path.Combine(Folder, "Journal.json");

    internal static string Absolute(string path) => Path.GetFullPath(path, Storage.Persistent);

    internal static string Relative(string path)
    {
        var inside = Path.GetRelativePath(Storage.Persistent, path);
        return Path.IsPathRooted(inside) || inside.StartsWith("..", StringComparison.Ordinal)
            ? throw new ArgumentException($"{path} is no place for a save")
            : inside.Replace('\\', '/');
    }

    /// <summary>Empty when everything is in place.</summary>
    internal static SaveJournal Read()
    {
        var journal = new SaveJournal();
        return Storage.TryRead(JournalFile, journal) ? journal : new();
    }

    void IStored.OnBeforeSerialize() { }

    /// <summary>Refuses a journal that reaches outside the player's folder: saves may come from strangers.</summary>
    void IStored.OnAfterDeserialize()
    {
        foreach (var change in changes)
        {
            change.path = change.path.Replace('\\', '/'); // as earlier games wrote it on Windows
            if (change.path is "" or "." || Relative(change.Target) != change.path || Path.GetFileName(change.staged) != change.staged)
                throw new InvalidDataException($"{change.staged} can't become {change.path}");
        }
    }

    internal void Add(string path, string staged) => changes.Add(new() { path = path, staged = staged });

    internal Change Find(string path) => changes.Find(change => change.path == path);

    internal bool Mentions(string path) => Find(path) is not null;

    /// <summary>Makes the staged files durable, then the journal.</summary>
    /// <param name="earlier">Changes that could not be applied yet. They are carried over unless this journal replaces them.</param>
    internal void Commit(SaveJournal earlier, Disk disk)
    {
        string[] staged = [.. from change in changes where !change.IsDeletion select change.Source];
        Change[] replaced = [.. earlier.changes.Where(old => Mentions(old.path))];
        changes.AddRange(earlier.changes.Except(replaced));

        var draft = Path.Combine(Folder, "Journal.draft");
        PatientFile.Write(draft, Json.Write(this));
        Parallel.ForEach([.. staged, draft], disk.Flush);
        disk.Move(draft, JournalFile);
    }

    /// <summary>
    /// Puts the changes in place and deletes the journal. Every step may be done twice, so it doesn't matter where an earlier try ended.
    /// False when the journal has to stay.
    /// </summary>
    internal bool Apply(Disk disk)
    {
        if (changes.Count == 0)
            return true;
        if (!Disk.Try("Could not flush the journal", () => disk.FlushFolder(Folder)))
            return false;

        var writes = changes.FindAll(static change => !change.IsDeletion);
        bool isDone = true;
        foreach (var change in writes)
            isDone &= Install(change, disk);

        // Files whose content a save has taken in are only deleted once that save is in place.
        if (isDone)
            foreach (var change in changes.Except(writes))
                isDone &= Delete(SaveFiles.BackupOf(change.Target), disk) && Delete(change.Target, disk);
        isDone = isDone && Disk.Try("Could not flush the saves", () => Parallel.ForEach(ChangedFolders(), disk.FlushFolder));

        foreach (var change in writes)
            if (!File.Exists(change.Source))
                SaveFiles.BackUp(change.Target);
        return isDone && Delete(JournalFile, disk);
    }

    static bool Install(Change change, Disk disk) =>
        !File.Exists(change.Source)
        || Disk.Try(
            $"## Could not move {change.Source} to {change.Target}",
            () =>
            {
                Storage.MakeWayFor(change.Target);
                disk.Move(change.Source, change.Target);
            }
        );

    static bool Delete(string file, Disk disk) => !File.Exists(file) || Disk.Try($"Could not delete {file}", () => disk.Delete(file));

    /// <summary>Those of the changed files and all above them, which may be new; and those of deleted backups, which must not come back.</summary>
    HashSet<string> ChangedFolders()
    {
        var all = new HashSet<string> { Storage.Persistent };
        foreach (var change in changes)
        {
            var folder = Path.GetDirectoryName(change.Target);
            while (all.Add(folder))
                folder = Path.GetDirectoryName(folder);
            if (change.IsDeletion)
                all.Add(Path.GetDirectoryName(SaveFiles.BackupOf(change.Target)));
        }
        return all;
    }
}
