namespace Game;

/// <summary>
/// Lights the open room by tinting: every receiver gets the colour of the time of day, and every source adds its own to those near it.
/// That is worked out at most once in a tick, and only when somebody asked for it.
/// </summary>
public sealed class FlatLightController
{
    public enum OptiDistance
    {
        VectorDistance,
        SquareRoot,
    }

    public enum OptiRefresh
    {
        Discreet,
        Constant,
    }

    internal const float Tolerance = 1e-5f;

    /// <summary>Whether sources fall off with the distance or with its square.</summary>
    public OptiDistance optiDistance;
    public OptiRefresh optiRefresh;
    public bool enabled;
    public FlatLightManagerData data;

    [NotStored]
    public FlatLightEngine engine;

    /// <summary>0 by day, 1 by night: what was asked for, what is shown now, and where that slides to.</summary>
    [NotStored]
    public float percent,
        currentPercent,
        realPercent;

    /// <summary>Whether ambient volumes may darken and lighten a room.</summary>
    public bool allowDarkening = true,
        allowLightening = true;

    [NotStored]
    public bool isDaytime = true;

    /// <summary>With the number of renderers that each had when it came.</summary>
    public readonly Dictionary<FlatLightBase, (int count, int)> receivers = [];
    public readonly Dictionary<FlatLightAmbient, float> ambients = [];
    public readonly Dictionary<FlatLightSource, float> sources = [];

    /// <summary>A source has moved, a receiver has run: until one of them, there is nothing to light. Never cleared.</summary>
    [NotStored]
    public bool movedSource,
        movedReceiver;

    SaveManager saveManager;
    RoomManager roomManager;
    bool isRelightDue;

    /// <summary>Listeners to a light change may switch receivers on and off.</summary>
    readonly List<FlatLightBase> relighting = [];

    public bool movedSoRefresh => optiRefresh is OptiRefresh.Constant || movedSource || movedReceiver;

    Room CurrentRoom => roomManager == null ? null : roomManager.CurrentRoom;

    internal bool IsRoomOpen => CurrentRoom != null && !roomManager.IsLoadingRoom;

    public void Init(ManagerRunner runner)
    {
        if (data == null)
        {
            Debug.LogError("No FlatLightManagerData was give to the FlatLightManager!");
            enabled = false;
            return;
        }
        runner.FillManager(ref roomManager);
        roomManager.OnBeforeRoomLoaded += RoomBeforeLoad;
        roomManager.OnRoomLoaded += RoomLoaded;
        roomManager.OnRoomBeforeSave += RoomManager_OnRoomBeforeSave;
        engine = runner.sceneObject.Add(new FlatLightEngine { manager = this });
        runner.FillManager(ref saveManager);
        Refresh();
    }

    void RoomBeforeLoad(Room room)
    {
        sources.Clear();
        receivers.Clear();
        ambients.Clear();
    }

    void RoomLoaded(Room room)
    {
        InitAll(room.SaveScene);
        InitAll(room.StaticHierarchy.Find());

        void InitAll(Scene scene)
        {
            if (scene is null)
                return;
            foreach (var primitive in scene.All<FlatLightPrimitive>(inactive: true))
                primitive.Init(this);
        }
    }

    void RoomManager_OnRoomBeforeSave(Room room)
    {
        float ambient = GetRealAmbientAmount();
        bool hasChanged = ambient != saveManager.GetJsonRoomAmbient(room.name);
        saveManager.SetJsonRoomAmbient(new(room.name, ambient));
        // The next room reads the files anew, and what was only in memory would be lost.
        if (hasChanged)
            saveManager.SaveJsonFiles();
    }

    /// <summary>Asks for the light to be worked out anew.</summary>
    public void Refresh()
    {
        if (engine != null && enabled)
            engine.refresh = true;
    }

    /// <summary>Slides to day (0) or night (1), by one unit a second.</summary>
    public void SetAmbient(float percent)
    {
        this.percent = realPercent = percent;
        Refresh();
    }

    public void RefreshAmbient()
    {
        if (enabled)
            SetAmbient(percent);
    }

    /// <summary>How dark it is indoors, 0 to 1: the time of day, first darkened by curtains, then lightened by lamps.</summary>
    public float GetRealAmbientAmount()
    {
        float darker = 0,
            lighter = 0;
        foreach (var volume in ambients.Keys)
            if (volume != null && volume.IsRunning)
                (volume.amount < 0 ? ref darker : ref lighter) += MathF.Abs(volume.amount);
        float dark = Math.Clamp(currentPercent + (allowDarkening ? darker : 0), 0, 1);
        return Math.Clamp(dark - (allowLightening ? lighter : 0), 0, 1);
    }

    /// <param name="direct">Under the open sky.</param>
    /// <param name="overriden">For a receiver that doesn't follow its room.</param>
    public Color GetGlobalLight(bool direct, bool overriden) =>
        direct
            ? (overriden ? data.overrideOutside : data.outside).At(currentPercent)
            : (overriden ? data.overrideInside : data.inside).At(GetRealAmbientAmount());

    public bool IsOutsideLight() => CurrentRoom != null && CurrentRoom.environmentType is EnvironmentType.Outdoors;

    /// <summary>The light of a receiver with this override, sources aside.</summary>
    public Color LightFor(EnvironmentType ambientOverride)
    {
        if (!enabled)
            return Color.White;
        if (ambientOverride is not EnvironmentType.None)
            return GetGlobalLight(ambientOverride is EnvironmentType.Outdoors, overriden: true);
        bool isUnlit = CurrentRoom != null && CurrentRoom.environmentType is EnvironmentType.None;
        return isUnlit ? Color.White : GetGlobalLight(IsOutsideLight(), overriden: false);
    }

    /// <summary>Has the room relit once all of this tick has happened.</summary>
    public void RefreshLighting() => isRelightDue |= enabled && CurrentRoom != null && movedSoRefresh;

    internal void RelightIfDue()
    {
        if (!isRelightDue)
            return;
        Color indoors = LightFor(EnvironmentType.Indoors),
            outdoors = LightFor(EnvironmentType.Outdoors),
            room = LightFor(EnvironmentType.None);
        relighting.Clear();
        relighting.AddRange(receivers.Keys);
        foreach (var receiver in relighting)
            if (receiver != null)
                receiver.OnLightChange(
                    receiver.ambientOverride switch
                    {
                        EnvironmentType.Indoors => indoors,
                        EnvironmentType.Outdoors => outdoors,
                        _ => room,
                    }
                );
        relighting.Clear();
        foreach (var source in sources.Keys)
            if (source != null)
                source.OnChangeForSources();
        isRelightDue = false;
    }

    public FlatLightReceiver FindReceiverOfRenderer(Renderer renderer)
    {
        foreach (var registered in receivers.Keys)
            if (registered != null && registered.Get<FlatLightReceiver>() is { } receiver && receiver.IsControllingRenderer(renderer))
                return receiver;
        return null;
    }
}
