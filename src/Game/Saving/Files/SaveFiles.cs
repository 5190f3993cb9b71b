namespace Game;

/// <summary>
/// Reads the save files as they were last committed: a change that is still in the journal counts as made, and a file that is missing or
/// damaged is taken from its backup. Everything that a <see cref="FileSandbox"/> writes is read through here, on any thread.
/// </summary>
public static class SaveFiles
{
    internal static string BackupOf(string path) => Path.Combine(Storage.Copies, SaveJournal.Relative(path));

    public static bool Exists(string path) => path is not null && Exists(path, SaveJournal.Read());

    static bool Exists(string path, SaveJournal journal) => Array.Exists(SourcesOf(path, journal), File.Exists);

    /// <summary>The files that may hold this one's content, the best first.</summary>
    static string[] SourcesOf(string path, SaveJournal journal) =>
        journal.Find(SaveJournal.Relative(path)) switch
        {
            { IsDeletion: true } => [],
            { } change when File.Exists(change.Source) => [change.Source],
            _ => [path, BackupOf(path)],
        };

    /// <summary>Where a file that is also written without a <see cref="FileSandbox"/> is read and written: a commit may not have put it in its place yet.</summary>
    internal static string NewestOf(string path) =>
        SaveJournal.Read().Find(SaveJournal.Relative(path)) is { IsDeletion: false } change && File.Exists(change.Source)
            ? change.Source
            : path;

    /// <summary>The files in and below a folder whose names end like this, in ordinal order.</summary>
    public static string[] List(string folder, string extension = "")
    {
        var journal = SaveJournal.Read();
        var backups = BackupOf(folder);
        var all = FilesBelow(folder)
            .Union(FilesBelow(backups).Select(backup => Path.Combine(folder, Path.GetRelativePath(backups, backup))))
            .Union(journal.changes.Select(static change => change.Target));
        return
        [
            .. all.Where(path =>
                    path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal)
                    && path.EndsWith(extension, StringComparison.Ordinal)
                    && journal.Find(SaveJournal.Relative(path)) is not { IsDeletion: true }
                )
                .Order(StringComparer.Ordinal),
        ];

        string[] FilesBelow(string top) =>
            Directory.Exists(top) ? Directory.GetFiles(top, "*" + extension, SearchOption.AllDirectories) : [];
    }

    /// <inheritdoc cref="Storage.ReadNewest"/>
    public static T Read<T>(string path, Func<byte[], T> parse)
        where T : class
    {
        var record = Storage.ReadNewest(SourcesOf(path, SaveJournal.Read()), parse, out var source);
        if (source == BackupOf(path))
            Restore(path);
        return record;
    }

    static void Restore(string path)
    {
        Debug.LogWarning($"{Path.GetFileName(path)} was taken from its copy");
        Copy(BackupOf(path), path);
    }

    internal static void BackUp(string path)
    {
        // An outdated backup would bring back things that have moved on since.
        var backup = BackupOf(path);
        if (File.Exists(path) && !Copy(path, backup) && File.Exists(backup))
            Disk.Try($"Could not delete {backup}", () => PatientFile.Delete(backup));
    }

    static bool Copy(string from, string to) =>
        Disk.Try(
            $"Could not copy {from}",
            () =>
            {
                Storage.MakeWayFor(to);
                PatientFile.Copy(from, to);
            }
        );
}
