using System.Text;

namespace Game;

/// <summary>
/// Owns the save folder: the paths of all its files, the game state that is kept as JSON, and the build number that decides when an
/// update discards the saves.
/// </summary>
public abstract class SaveManagerBase : ManagerBase
{
    public const string SaveFolderName = "SaveData",
        CommonSaveFileName = "CommonSave.json",
        ShareableDataFileName = "ShareableData.shareables",
        ShareableTasksExtension = ".task";
    protected const string RoomsFolderName = "Rooms",
        SharableObjectsFolderName = "SharableObjects";

    /// <summary>What <see cref="DeleteSaveFiles"/> keeps.</summary>
    protected static readonly string[] IgnoredExtensions = [".json"],
        IgnoredDirectories = ["WebFileClient"];

    public SharingInfo SharingInfo;
    public int CurrentListIndex;
    public ShareablesSetupsDatabase shareablesSetupsDatabase;

    protected readonly UniqueData uniqueJson = new();
    protected readonly CommonData commonJson = new();

    /// <summary>The table of shareables.</summary>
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
    SharingInfo.SaveInfo SaveInfoOrDefault => SaveInfo ?? new();

    public string UniqueSaveFileName => SaveInfoOrDefault.UniqueSaveFileName;
    public string GameName => SaveInfoOrDefault.GameName;
    public string BuildVersion => SaveInfoOrDefault.BuildVersion;

    /// <summary>Whether a sibling game has the same rooms and people, so that somebody can travel there.</summary>
    public bool SharesRoomsWith(string identifier) =>
        SaveInfo is { } own
        && SharingInfo.GamesData.Find(game => game.Identifier == identifier) is { } other
        && other.RoomsAndPeopleFolder == own.RoomsAndPeopleFolder;

    /// <summary>The package identifier of the running game.</summary>
    protected static string ThisApp => Device.Current.appIdentifier;

    // ---- paths ----

    protected static string SaveFolder => Storage.Folder(Path.Combine(Storage.Persistent, SaveFolderName));

    string RoomsAndPeopleFolder => Storage.Folder(Path.Combine(Storage.Persistent, SaveInfoOrDefault.RoomsAndPeopleFolder));

    public string GetCommonPath() => Path.Combine(SaveFolder, CommonSaveFileName);

    public string GetRoomsPath() => Storage.Folder(Path.Combine(RoomsAndPeopleFolder, RoomsFolderName));

    public string GetRoomFilePath(RoomIdentifier room, string extension) => Path.Combine(GetRoomsPath(), room + extension);

    public string GetSharablesPath() => Storage.Folder(Path.Combine(RoomsAndPeopleFolder, SharableObjectsFolderName));

    public string GetShareablesDataPath() => Path.Combine(GetSharablesPath(), ShareableDataFileName);

    string UniquePath => Path.Combine(SaveFolder, UniqueSaveFileName);

    /// <summary>The path of a file whose name comes from content or a save. Null when the name could lead out of the folder.</summary>
    public static string SafePath(string folder, string name, string extension) =>
        string.IsNullOrEmpty(name) || name.AsSpan().ContainsAny('/', '\\', ':') ? null : Path.Combine(folder, name + extension);

    // ---- the JSON files ----

    /// <summary>Reads both files again; changes that were not written are lost.</summary>
    public void LoadJsonFiles()
    {
        arrivals.Clear(); // what could not be saved with its room has never come
        LoadUnique();
        knownCommon = null;
        LoadCommon();
    }

    public void SaveJsonFiles()
    {
        SaveUnique();
        SaveCommon();
    }

    protected void LoadUnique()
    {
        if (!TryRead(UniquePath, uniqueJson))
            SaveUnique();
    }

    /// <summary>Reads the common file only when somebody else has written it: many ask for it, some of them all the time.</summary>
    protected void LoadCommon()
    {
        if (StampOf(GetCommonPath()) == knownCommon)
            return;
        if (!TryRead(GetCommonPath(), commonJson))
            SaveCommon();
        commonJson.phoneTasksInfo = [];
        arrivals.ForEach(static arrival => arrival.Note());
        knownCommon = StampOf(GetCommonPath());
    }

    /// <summary>When and how long the common file was when this manager last read or wrote it; null before that.</summary>
    (DateTime Time, long Length)? knownCommon;

    static (DateTime Time, long Length) StampOf(string path) =>
        new FileInfo(path) is { Exists: true } file ? (file.LastWriteTimeUtc, file.Length) : default;

    protected void SaveUnique() => Write(UniquePath, uniqueJson);

    protected void SaveCommon()
    {
        foreach (var (_, undo) in arrivals.AsEnumerable().Reverse())
            undo();
        if (Write(GetCommonPath(), commonJson))
            knownCommon = StampOf(GetCommonPath());
        arrivals.ForEach(static arrival => arrival.Note());
    }

    // ---- what has come into the open room ----

    /// <summary>Changes of the common record that its file doesn't tell yet.</summary>
    readonly List<(Action Note, Action Undo)> arrivals = [];

    /// <summary>
    /// Notes that something has come into the open room. The game goes by it at once, the common file only from that room's next save on:
    /// after a crash before that, it comes once more.
    /// </summary>
    /// <param name="note">Changes the common record. It may be called again when that was read anew.</param>
    protected void NoteArrival(Action note, Action undo)
    {
        note();
        arrivals.Add((note, undo));
    }

    /// <summary>Writes what has come in the same commit as the room that it came to.</summary>
    internal void SaveArrivals(FileSandbox files)
    {
        if (arrivals.Count == 0 || !MayWrite(GetCommonPath()))
            return;
        PatientFile.Write(files.GetFileToReplace(GetCommonPath()), Json.Write(commonJson));
        files.Ended += isSafe =>
        {
            if (!isSafe)
                return;
            arrivals.Clear();
            knownCommon = StampOf(GetCommonPath());
        };
    }

    /// <summary>Which files have been read since the game began. False for those that another program has held each time.</summary>
    readonly Dictionary<string, bool> wasRead = [];

    /// <summary>Nothing is written over what isn't known.</summary>
    bool MayWrite(string path) => wasRead.GetValueOrDefault(path, true);

    /// <summary>False when no version of the file can be read. That another program holds it is logged.</summary>
    protected bool TryRead(string path, object record)
    {
        try
        {
            bool isThere = SaveFiles.Read(path, Parse) is not null;
            wasRead[path] = true;
            return isThere;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            wasRead.TryAdd(path, false);
            Debug.LogException(error);
            return false;
        }

        object Parse(byte[] text)
        {
            Json.Read(Encoding.UTF8.GetString(text), record);
            return record;
        }
    }

    /// <summary>Logs a failure and returns false; the game goes on.</summary>
    protected bool Write(string path, object record, bool indented = false)
    {
        if (!MayWrite(path))
            return false;
        try
        {
            Storage.Write(SaveFiles.NewestOf(path), Json.Write(record, indented));
            SaveFiles.BackUp(path);
            return true;
        }
        catch (Exception error)
        {
            Debug.LogException(error);
            return false;
        }
    }

    // ---- discarding the saves ----

    BuildVersionInfo OwnBuild => commonJson.buildVersionInfos.Find(static build => build.bundleId == ThisApp);

    /// <summary>
    /// The build number stored with these saves; "0" when none is, or what is stored is no positive number. Setting it for a game that
    /// isn't listed yet stores the running build, whatever the value.
    /// </summary>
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
                commonJson.buildVersionInfos.Add(new(ThisApp, BuildVersion));
            SaveCommon();
        }
    }

    /// <summary>Whether the running build number is greater than the stored one.</summary>
    public bool ShouldDeleteSave() =>
        int.TryParse(JsonBuildVersion, out int saved) && saved != 0 && int.TryParse(BuildVersion, out int running) && running > saved;

    /// <summary>Deletes the saves of all rooms and shareables, with their backups. The JSON files stay.</summary>
    public void DeleteSaveFiles()
    {
        string[] all;
        try
        {
            all = SaveFiles.List(RoomsAndPeopleFolder);
        }
        catch (Exception error)
        {
            Debug.LogWarning($"{GetType().FullName}## Can not delete save folder: {error.StackTrace}");
            throw;
        }
        using var files = new FileSandbox();
        foreach (var file in all)
        {
            var folders = Path.GetRelativePath(RoomsAndPeopleFolder, file).Split(Path.DirectorySeparatorChar)[..^1];
            if (
                !folders.Intersect(IgnoredDirectories, StringComparer.OrdinalIgnoreCase).Any()
                && !IgnoredExtensions.Contains(Path.GetExtension(file), StringComparer.OrdinalIgnoreCase)
            )
                files.DeleteFile(file);
        }
        files.MoveFiles();
        arrivals.Clear(); // with the room that they came to
        uniqueJson.LastRoomName = "";
        SaveUnique();
    }
}
