using System.Reflection;

namespace Game;

public enum MenuPreset
{
    GamePlay,
    ResetOnly,
    OptionsOnly,
    Disabled,
    World,
}

public enum EnvironmentType
{
    Indoors,
    Outdoors,
    None,
}

/// <summary>What the game must know of a room before its function has ever run: rooms are written down when somebody goes there.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class RoomKindAttribute(Room.RoomTypes type = Room.RoomTypes.Default) : Attribute
{
    public readonly Room.RoomTypes type = type;

    /// <summary>Anything more special than a <see cref="Room"/>.</summary>
    public Type Asset = typeof(Room);

    /// <summary>The name that saves and other apps know it by, where that is not the name of its class.</summary>
    public string Name;
}

/// <summary>
/// One place of the town, made from its author's function: scenery that is the same at every visit, and a saved half that is as the child left it.
/// </summary>
public class Room : DataAsset
{
    public enum RoomTypes
    {
        Default,
        MainMenu,
        Entrance,
        MiniGame,
        Metro,
        WorldMap,
    }

    static readonly Dictionary<MethodInfo, Room> all = [];

    Action<RoomPlan> author;
    RoomPlan plan;

    /// <summary>What the running game knows of it.</summary>
    sealed class Visit
    {
        public RoomTooltip tooltips;
        public bool? standsStill;
        public AssetHandle<Scene> staticScene,
            saveScene;
        public readonly List<AssetHandle> handles = [];
        public Scene scene;
    }

    sealed class Visits
    {
        public readonly Dictionary<Room, Visit> all = [];
    }

    Visit Now
    {
        get
        {
            var visits = World.Own<Visits>().all;
            return visits.TryGetValue(this, out var now) ? now : visits[this] = new();
        }
    }

    public static Room Of<TRoom>()
        where TRoom : IRoom => Of(typeof(TRoom));

    static Room Of(Type room) => Of(room.GetMethod(nameof(IRoom.Build))!.CreateDelegate<Action<RoomPlan>>());

    /// <summary>The same for the same function, always.</summary>
    public static Room Of(Action<RoomPlan> author)
    {
        if (all.TryGetValue(author.Method, out var known))
            return known;
        var kind = RoomPlan.Described<RoomKindAttribute>(author.Method) ?? new();
        var room = (Room)Activator.CreateInstance(kind.Asset)!;
        room.author = author;
        room.name = RoomPlan.NameOf(author.Method);
        room.RoomType = kind.type;
        return all[author.Method] = room;
    }

    /// <summary>All that stand in this part of the program.</summary>
    public static Room[] In(Assembly town) =>
        [
            .. town.GetExportedTypes()
                .Where(static type => type.IsClass && type.IsAssignableTo(typeof(IRoom)))
                .Select(Of)
                .OrderBy(static room => room.name, StringComparer.Ordinal),
        ];

    public RoomPlan Plan => plan ??= new(author);

    /// <summary>What its author calls it, whatever saves and other apps know it by.</summary>
    public string AuthorsName => RoomPlan.AuthorsNameOf(author.Method);

    /// <summary>The function that builds it.</summary>
    public Action<RoomPlan> Author => author;

    // ---- what its author chose ----

    public RoomTypes RoomType { get; private set; }
    public virtual float LeftLimit => 0;
    public virtual float RightLimit => Plan.Width;
    public float LowerLimit => 0;
    public float UpperLimit => Plan.Height;

    /// <summary>Where the camera begins, from the left end (0) to the right one (1).</summary>
    public virtual float CameraPositionInRoom => Plan.CameraStart;

    public MenuPreset menuPreset => Plan.Menu;
    public EnvironmentType environmentType => Plan.Environment;

    /// <summary>Machines may stop it for a while.</summary>
    public bool disableSlide
    {
        get => Now.standsStill ?? Plan.StandsStill;
        set => Now.standsStill = value;
    }

    public bool enableVerticalSlide => Plan.SlidesUp;
    public bool useCurvesForCameraMovement => cameraMoveCurve is not null;
    public Curve cameraMoveCurve => Plan.CameraHeight;
    public RoomTooltip tooltips => Now.tooltips ??= new(Plan.Tooltips);

    public RuntimeSceneReference StaticHierarchy => new(AuthoredContent.SceneryOf(name));

    /// <summary>Without the saved things, which the save brings.</summary>
    public RuntimeSceneReference SaveHierarchy => new(AuthoredContent.SavedOf(name));

    /// <summary>Changes when an update changes what stands in the saved half; the room is then as new.</summary>
    public string SaveSceneHash => hash ??= Plan.ContentHash();
    string hash;

    public RoomIdentifier RoomIdentifier => RoomIdentifierUtils.GetIdentifierFromString(name);

    /// <summary>The saved half while it is open.</summary>
    public Scene SaveScene => Now.scene;
    public bool IsLoaded => SaveScene is { IsLoaded: true };

    /// <summary>From a place in the world to a part of the way from the left end (0) to the right one (1), as the camera is told where to begin.</summary>
    public virtual float PartAt(float x) => (x - LeftLimit) / (RightLimit - LeftLimit);

    /// <summary>And back.</summary>
    public virtual float PlaceAt(float part) => LeftLimit + (RightLimit - LeftLimit) * part;

    /// <summary>The door from here to another room; null when there is none.</summary>
    public RoomNavigator FindWayTo(Room other) =>
        Plan
            .root.Tree()
            .Select(static thing => thing.Get<RoomNavigator>())
            .FirstOrDefault(way => way != null && way.goToRoom != null && way.goToRoom == other);

    // ---- coming and going ----

    /// <summary>Opens both halves and puts everything to where it was.</summary>
    public async Task LoadAsync(RoomSaver roomSaver)
    {
        var now = Now;
        await (now.staticScene = Scenes.Load(StaticHierarchy.Path, additive: true));
        ManagerRunner.Find<SaveManager>().LoadJsonFiles();
        await LoadSaveHierarchy(now);
        await Restore(now, roomSaver);
        now.scene.isHeld = false;
    }

    async Task LoadSaveHierarchy(Visit now)
    {
        now.scene = await (now.saveScene = Scenes.Load(SaveHierarchy.Path, additive: true));
        now.scene.isHeld = true;
    }

    async Task Restore(Visit now, RoomSaver roomSaver)
    {
        if (await roomSaver.LoadAsync(now.scene, RoomIdentifier) is not { } templates)
        {
            await LoadInitialSave(now, roomSaver);
            AddLoadHandleToRoom(await roomSaver.LoadUnlinked(now.scene, RoomIdentifier));
            return;
        }
        AddLoadHandleToRoom(templates);
        AddLoadHandleToRoom(await roomSaver.LoadUnlinked(now.scene, RoomIdentifier));
        if (!ResetIfUpdate(roomSaver))
            return;

        await Scenes.Unload(now.saveScene);
        await LoadSaveHierarchy(now);
        await LoadInitialSave(now, roomSaver);
    }

    async Task LoadInitialSave(Visit now, RoomSaver roomSaver)
    {
        AddLoadHandleToRoom(await SaveUtilities.LoadSceneAsync(new MemoryStream(Plan.InitialSave()), now.scene));
        roomSaver.DestroyNonOwnedObjects(now.scene);
    }

    /// <summary>An update that changed what stands in the room makes it as new; what belongs elsewhere goes home first.</summary>
    bool ResetIfUpdate(RoomSaver roomSaver)
    {
        var state = roomSaver.GetRoomState(RoomIdentifier);
        if (state.Hash == SaveSceneHash)
            return false;
        using var files = new FileSandbox();
        roomSaver.Reset(SaveScene, RoomIdentifier, files);
        state.Hash = SaveSceneHash;
        roomSaver.SetRoomState(state, RoomIdentifier, files);
        files.MoveFiles();
        return true;
    }

    /// <summary>
    /// A room that is still being restored is never written: its good save would be lost. When the disk refuses, the room stays as it was
    /// saved last, and the game goes on.
    /// </summary>
    public void SaveChanges(RoomSaver roomSaver)
    {
        if (SaveScene is not { IsLoaded: true, isHeld: false })
            return;
        try
        {
            using var files = new FileSandbox();
            roomSaver.Save(SaveScene, RoomIdentifier, SaveSceneHash, files);
            files.MoveFiles();
        }
        catch (Exception error)
        {
            Debug.LogException(error, this);
        }
    }

    /// <summary>Something else that was loaded for this room and goes with it.</summary>
    public void AddLoadHandleToRoom(AssetHandle handle)
    {
        if (handle is not null)
            Now.handles.Add(handle);
    }

    /// <summary>What the caller must release later: the next room may need the same things, which would otherwise be loaded twice.</summary>
    public async Task<List<AssetHandle>> UnloadAsync(bool autoReleaseHandle)
    {
        var now = Now;
        var held = new List<AssetHandle>();
        AssetHandle<Scene>[] scenes =
        [
            .. new[] { now.staticScene, now.saveScene }
                .Where(scene => scene is not null)
                .Select(scene => Scenes.Unload(scene, autoReleaseHandle)),
        ];
        now.staticScene = now.saveScene = null;
        now.scene = null;

        if (autoReleaseHandle)
            now.handles.ForEach(handle => handle.Release());
        else
            held.AddRange([.. scenes, .. now.handles]);
        now.handles.Clear();

        foreach (var scene in scenes)
            await scene;
        return held;
    }
}

/// <summary>A scene by its address.</summary>
public readonly record struct RuntimeSceneReference(string Path)
{
    /// <summary>The scene while it is open; null otherwise.</summary>
    public Scene Find()
    {
        foreach (var scene in Scenes.Open)
            if (scene.path == Path)
                return scene;
        return null;
    }
}
