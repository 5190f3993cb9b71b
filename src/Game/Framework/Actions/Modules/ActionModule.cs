namespace Game;

/// <summary>
/// A timed step that can be done to a target and taken back: moving it, tinting it, playing a sound on it. Its owner, a component, keeps it in a
/// field that the author fills, and hands it the target.
/// A module that starts anew gives up what it was doing; only what arrives tells its end.
/// </summary>
public abstract class ActionModule
{
    /// <summary>Among which places and angles: under the parent or in the room.</summary>
    public enum PosRotType
    {
        Local,
        World,
    }

    /// <summary>What the next time does: the same, one step further from the same start, one step further with the start, or by so much from wherever it is.</summary>
    public enum AnimateType
    {
        Simple,
        AccumulativeOffset,
        Shifting,
        ChangeBy,
    }

    /// <summary>A factor, or a size in world units.</summary>
    public enum ScaleType
    {
        UniformScale,
        FreeScale,
        UniformWidthSize,
        UniformHeightSize,
        DynamicSize,
        FixedSize,
    }

    public enum SizingType
    {
        ShrinkAndStretch,
        ShrinkOnly,
        StretchOnly,
    }

    public enum DynamicType
    {
        ShrinkOnly,
        StretchOnly,
    }

    public event Action OnExecuteStart,
        OnExecuteEnd,
        OnRevertStart,
        OnRevertEnd,
        OnHalted;

    /// <summary>Hands on the target at every start and end.</summary>
    public FrameworkEventTransform SendActionTarget = new();
    public FrameworkEvent ExecuteStarted = new(),
        ExecuteEnded = new(),
        RevertStarted = new(),
        RevertEnded = new(),
        Halted = new();

    /// <summary>Part of another module, which tells in its place.</summary>
    public bool subModule;

    /// <summary>When the running step began, negative for one that takes back; 0 when none runs.</summary>
    [NotStored]
    public float tweenStartTime;

    [NotStored]
    public float tweenSavedTime = -1;

    [NotStored]
    public bool initedSaveLoad;

    [NotStored]
    public ActionBasicProperty lastProperty;

    [NotStored]
    public Transform lastTarget;

    /// <summary>The next step, from its start to its end, is not told.</summary>
    [NotStored]
    public bool noEventsNextRound;

    /// <summary>Whom warnings are about.</summary>
    public SceneObject debugGO;

    // Kept, so that what repeats itself for ever allocates nothing.
    Action executeEnd,
        revertEnd;
    protected Action AtExecuteEnd => executeEnd ??= ExecuteEnd;
    protected Action AtRevertEnd => revertEnd ??= RevertEnd;

    public void Execute(Transform target, float duration, float inDelay) => Execute(target, new(duration, inDelay));

    public void Revert(Transform target, float duration, float outDelay) => Revert(target, new(duration, 0, outDelay));

    /// <summary>Notes and tells that it begins; what a module does, it starts before.</summary>
    public virtual void Execute(Transform target, ActionBasicProperty property)
    {
        lastTarget = target;
        if (target == null)
        {
            Debug.LogWarning(
                GetType().FullName
                    + " null target parameter received at Execute. Make sure the target property of the component is set before calling method!",
                debugGO
            );
            return;
        }
        (tweenStartTime, lastProperty) = (Time.Now, property);
        if (!subModule && !noEventsNextRound)
            Tell(OnExecuteStart, ExecuteStarted);
    }

    /// <inheritdoc cref="Execute(Transform, ActionBasicProperty)"/>
    public virtual void Revert(Transform target, ActionBasicProperty property)
    {
        if (target == null && lastTarget == null)
        {
            Debug.LogWarning(
                GetType().FullName
                    + " null target parameter received at Revert. Make sure the target property of the component is set before calling method!",
                debugGO
            );
            return;
        }
        (tweenStartTime, lastProperty) = (-Time.Now, property);
        if (!subModule && !noEventsNextRound)
            Tell(OnRevertStart, RevertStarted);
    }

    public virtual void ExecuteEnd()
    {
        if (End())
            Tell(OnExecuteEnd, ExecuteEnded);
    }

    public virtual void RevertEnd()
    {
        if (End())
            Tell(OnRevertEnd, RevertEnded);
    }

    /// <summary>Nobody is told that this begins.</summary>
    internal void Silently(Action does)
    {
        bool wasSubModule = subModule;
        subModule = true;
        does();
        subModule = wasSubModule;
    }

    /// <summary>Answers whether anybody is to hear of it.</summary>
    bool End()
    {
        (tweenStartTime, lastProperty) = (0, null);
        bool isSilent = noEventsNextRound || subModule;
        noEventsNextRound = false;
        return !isSilent;
    }

    void Tell(Action code, FrameworkEvent wired)
    {
        SendActionTarget.Invoke(lastTarget);
        code.Raise();
        wired.Invoke();
    }

    /// <summary>Everything that moves the target stops, whoever began it.</summary>
    /// <param name="finish">It arrives at once, and tells so, instead of staying where it is.</param>
    public virtual void Halt(bool finish) => DispatchHaltEvent();

    public virtual void DispatchHaltEvent()
    {
        OnHalted.Raise();
        Halted.Invoke();
    }

    /// <summary>How far the running step is, 0 to 1 with its delays; -1 when none runs.</summary>
    public float tweenProgress =>
        lastProperty is null || tweenStartTime == 0 ? -1
        : lastProperty.totalDuration == 0 ? 0
        : Math.Clamp((Time.Now - MathF.Abs(tweenStartTime)) / lastProperty.totalDuration, 0, 1);

    // ---- a save in the middle of a step ----

    static RoomManager Rooms
    {
        get
        {
            var runner = ManagerRunner.FindManagerRunner();
            return runner == null ? null : runner.GetManager<RoomManager>();
        }
    }

    /// <summary>Its owner calls this when it is created, and <see cref="UninitSaveLoad"/> when it goes.</summary>
    public virtual void InitSaveLoad()
    {
        if (Rooms.OrNull() is not { } rooms)
            return;
        rooms.OnRoomBeforeSave += BeforeSave;
        rooms.OnRoomLoaded += AfterLoad;
        initedSaveLoad = true;
    }

    public virtual void UninitSaveLoad()
    {
        if (Rooms.OrNull() is not { } rooms)
            return;
        rooms.OnRoomBeforeSave -= BeforeSave;
        rooms.OnRoomLoaded -= AfterLoad;
        initedSaveLoad = false;
    }

    public virtual void BeforeSave(Room room)
    {
        if (tweenStartTime != 0)
            tweenSavedTime = tweenStartTime > 0 ? Time.Now - tweenStartTime : tweenStartTime - Time.Now;
    }

    /// <summary>What outlives a room and was busy when that was saved begins its step again.</summary>
    public virtual void AfterLoad(Room room)
    {
        if (tweenSavedTime <= 0 || tweenStartTime == 0)
            return;
        if (tweenStartTime > 0)
            Execute(lastTarget, lastProperty);
        else
            Revert(lastTarget, lastProperty);
    }
}
