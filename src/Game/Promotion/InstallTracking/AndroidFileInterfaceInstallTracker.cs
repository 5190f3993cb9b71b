namespace Game;

/// <summary>Keeps one note for each promoted app in this app's file service, and looks for this app's in those of its siblings.</summary>
public sealed class AndroidFileInterfaceInstallTracker : IInstallTracker
{
    const string FolderName = "CrossPromoInstallTracker";

    /// <summary>No file service is waited for longer.</summary>
    const float PatienceSeconds = 5;

    readonly string _appIdentifier = Device.Current.appIdentifier;
    readonly Task<AndroidCoreAppFileInterfaceConnection> _connectTask = AndroidCoreAppFileInterfaceConnection.TryCreateAsync(
        Device.Current.appIdentifier,
        CancellationToken.None
    );

    /// <summary>Never fails: the click goes on without its note.</summary>
    public async Task AddInstallTrackEntry(InstallTrackEntry entry)
    {
        try
        {
            var json = Json.Write(entry);
            await InTime(() => _connectTask.IsCompleted);
            if (_connectTask is not { IsCompleted: true, Result.FileInterface: { } files })
                Log.Error("Failed to connect to file service!");
            else
                files.WriteAllText(NoteOf(entry.TargetApplication, files), json);
        }
        catch (Exception error)
        {
            Log.Error(error);
        }
    }

    /// <summary>Asks all siblings at once; the first note wins.</summary>
    public async Task<InstallTrackEntry> TryGetInstallTrackEntry()
    {
        InstallTrackEntry result = null;
        var search = new CancellationTokenSource();
        var searches = AndroidCoreAppFileInterfaceConnection
            .GetOthersNames()
            .Except([_appIdentifier])
            .Select(other => TryGetInstallTrackEntry(other, Found, search.Token))
            .ToList();
        await InTime(() => result is not null || searches.TrueForAll(static one => one.IsCompleted));
        search.Cancel();
        return result;

        void Found(InstallTrackEntry entry)
        {
            result = entry;
            search.Cancel();
        }
    }

    /// <summary>Reads and removes this app's note. False when there is none, or one that is old or meant for another app.</summary>
    public bool TryGetTrackEntry(IFileInterface fileInterface, out InstallTrackEntry entry)
    {
        entry = null;
        var path = NoteOf(_appIdentifier, fileInterface);
        if (!fileInterface.FileExists(path))
            return false;
        var json = fileInterface.ReadAllText(path);
        fileInterface.DeleteFile(path);
        if (Json.Read<InstallTrackEntry>(json) is { IsOld: false } note && note.TargetApplication == _appIdentifier)
            entry = note;
        return entry is not null;
    }

    async Task TryGetInstallTrackEntry(string other, Action<InstallTrackEntry> onResult, CancellationToken token)
    {
        try
        {
            using var connection = await AndroidCoreAppFileInterfaceConnection.TryCreateAsync(other, token);
            if (connection is not null && TryGetTrackEntry(connection.FileInterface, out var entry) && entry.SenderApplication == other)
                onResult(entry);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Warning($"The note from {other} can't be read: {error.Message}");
        }
    }

    // The target's name comes from a hosted file.
    static string NoteOf(string target, IFileInterface files)
    {
        files.Initialize(FolderName);
        return Folders.IsPlainName(target) ? Path.Join(files.BasePath, target + ".json") : throw new ArgumentException("Using bad path");
    }

    static async Task InTime(Func<bool> isDone)
    {
        float limit = Time.Now + PatienceSeconds;
        if (!isDone())
            await Wait.Until(() => isDone() || Time.Now >= limit);
    }
}
