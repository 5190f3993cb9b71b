namespace Game;

/// <summary>
/// Where everything lies that survives a restart, and when it is read and written: what the whole game remembers, as JSON, and beside it
/// the rooms and those who move between them, in files of their own.
/// </summary>
public abstract class SaveManagerBase : ManagerBase
{
    public const string SaveFolderName = "SaveData",
        CommonSaveFileName = "CommonSave.json",
        ShareableDataFileName = "ShareableData.shareables",
        ShareableTasksExtension = ".task";
    protected const string RoomsFolderName = "Rooms",
        SharableObjectsFolderName = "SharableObjects";

    /// <summary>These survive when the rooms begin anew.</summary>
    protected static readonly string[] IgnoredExtensions = [".json"],
        IgnoredDirectories = ["WebFileClient"];

    public SharingInfo SharingInfo;
    public int CurrentListIndex;
    public ShareablesSetupsDatabase shareablesSetupsDatabase;

    protected readonly UniqueData uniqueJson = new();
    protected readonly CommonData commonJson = new();

    /// <summary>Who moves between rooms, and where they are now.</summary>
    public RuntimeShareables RuntimeShareables { get; private set; }

    public override int Order => ManagerOrder.SAVE_MANAGER;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        FileSandbox.Recover();
        if (runner.GetManager<WorldManager>() is not { } worldManager)
            throw new InvalidOperationException("You cannot have a Room without a WorldManager!");
        RuntimeShareables = new(shareablesSetupsDatabase, worldManager, GetSharablesPath());
        LoadJsonFiles();
    }

    // ---- which game this is ----

    public SharingInfo.SaveInfo SaveInfo => SharingInfo == null ? null : SharingInfo.GetSaveInfoWithIndex(CurrentListIndex);
    SharingInfo.SaveInfo KnownInfo => SaveInfo ?? new();

    public string UniqueSaveFileName => KnownInfo.UniqueSaveFileName;
    public string GameName => KnownInfo.GameName;
    public string BuildVersion => KnownInfo.BuildVersion;

    /// <summary>The running game, as records name it.</summary>
    protected static string ThisApp => Device.Current.appIdentifier;

    // ---- where things lie ----

    protected static string SaveFolder => Storage.Folder(Path.Combine(Storage.Persistent, SaveFolderName));

    string RoomsAndPeopleFolder => Storage.Folder(Path.Combine(Storage.Persistent, KnownInfo.RoomsAndPeopleFolder));

    public string GetCommonPath() => Path.Combine(SaveFolder, CommonSaveFileName);

    public string GetRoomsPath() => Storage.Folder(Path.Combine(RoomsAndPeopleFolder, RoomsFolderName));

    public string GetRoomFilePath(RoomIdentifier room, string extension) => Path.Combine(GetRoomsPath(), room + extension);

    public string GetSharablesPath() => Storage.Folder(Path.Combine(RoomsAndPeopleFolder, SharableObjectsFolderName));

    public string GetShareablesDataPath() => Path.Combine(GetSharablesPath(), ShareableDataFileName);

    string UniquePath => Path.Combine(SaveFolder, UniqueSaveFileName);

    /// <summary>A file named after something that content or a save names. Null when that is no plain name: it must not lead elsewhere.</summary>
    public static string SafePath(string folder, string name, string extension) =>
        string.IsNullOrEmpty(name) || name.AsSpan().ContainsAny('/', '\\', ':') ? null : Path.Combine(folder, name + extension);

    // ---- what the game remembers ----

    /// <summary>What was changed in memory only is forgotten.</summary>
    public void LoadJsonFiles()
    {
        LoadUnique();
        LoadCommon();
    }

    public void SaveJsonFiles()
    {
        SaveUnique();
        SaveCommon();
    }

    protected void LoadUnique()
    {
        if (!TryRead(UniquePath, uniqueJson) && !File.Exists(UniquePath))
            SaveUnique();
    }

    protected void LoadCommon()
    {
        if (!TryRead(GetCommonPath(), commonJson) && !File.Exists(GetCommonPath()))
            SaveCommon();
    }

    protected void SaveUnique() => Write(UniquePath, uniqueJson);

    protected void SaveCommon()
    {
        commonJson.phoneTasksInfo = [];
        Write(GetCommonPath(), commonJson);
    }

    /// <summary>False when the file is missing, damaged or locked. A locked one is logged and left alone.</summary>
    protected static bool TryRead(string path, object record)
    {
        try
        {
            return Storage.TryRead(path, record);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Debug.LogException(error);
            return false;
        }
    }

    /// <summary>Logs a failure and returns false; the game goes on.</summary>
    protected static bool Write(string path, object record, bool indented = false)
    {
        try
        {
            Storage.Write(path, Json.Write(record, indented));
            return true;
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            return false;
        }
    }

    // ---- beginning anew ----

    BuildVersionInfo OwnBuild => commonJson.buildVersionInfos.Find(static build => build.bundleId == ThisApp);

    /// <summary>The build that last played on these saves; "0" before the first, and in place of what is no positive number. A game that isn't listed yet is listed with the running build.</summary>
    public string JsonBuildVersion
    {
        get =>
            int.TryParse(OwnBuild?.buildNumber, out int number) && number > 0
                ? OwnBuild.buildNumber
                : BuildVersionInfo.DEFAULT_BUILD_VERSION;
        set
        {
            if (OwnBuild is { } own)
                own.buildNumber = value;
            else
                commonJson.buildVersionInfos.Add(new() { bundleId = ThisApp, buildNumber = BuildVersion });
            SaveCommon();
        }
    }

    /// <summary>This build can't read what an older one saved.</summary>
    public bool ShouldDeleteSave() =>
        int.TryParse(JsonBuildVersion, out int saved) && saved != 0 && int.TryParse(BuildVersion, out int running) && running > saved;

    /// <summary>All rooms, and all who move between them, begin anew. What the game remembers stays.</summary>
    public void DeleteSaveFiles()
    {
        using var files = new FileSandbox();
        foreach (var file in SaveFiles.List(RoomsAndPeopleFolder))
        {
            var folders = Path.GetRelativePath(RoomsAndPeopleFolder, file).Split(Path.DirectorySeparatorChar)[..^1];
            if (
                !folders.Intersect(IgnoredDirectories, StringComparer.OrdinalIgnoreCase).Any()
                && !IgnoredExtensions.Contains(Path.GetExtension(file), StringComparer.OrdinalIgnoreCase)
            )
                files.DeleteFile(file);
        }
        files.MoveFiles();
        uniqueJson.LastRoomName = "";
        SaveUnique();
    }
}
