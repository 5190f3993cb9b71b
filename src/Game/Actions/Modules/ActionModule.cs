namespace Game;

/// <summary>
/// A timed, reversible step applied to a target: a move, a tint, a sound. Its owner, a component, keeps it in a
/// field that the author fills, and hands it the target.
/// A new step cancels the running one, which then never reports its end.
/// </summary>
public abstract class ActionModule
{
    /// <summary>Local or world coordinates.</summary>
    public enum PosRotType
    {
        Local,
        World,
    }

    /// <summary>How the end points evolve: not at all, the end moves on, both move on, or each step is relative to the current pose.</summary>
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

    /// <summary>Raised with the target at every start and end.</summary>
    public FrameworkEventTransform SendActionTarget = new();
    public FrameworkEvent ExecuteStarted = new(),
        ExecuteEnded = new(),
        RevertStarted = new(),
        RevertEnded = new(),
        Halted = new();

    /// <summary>Raises no start or end events.</summary>
    public bool subModule;

    /// <summary>When the running step began, negative for a revert; 0 when idle.</summary>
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

    /// <summary>The next step raises no start or end events.</summary>
    [NotStored]
    public bool noEventsNextRound;

    /// <summary>The context of its warnings.</summary>
    public SceneObject debugGO;

    // Cached, so that an endless loop allocates nothing.
    Action executeEnd,
        revertEnd;
    protected Action AtExecuteEnd => executeEnd ??= ExecuteEnd;
    protected Action AtRevertEnd => revertEnd ??= RevertEnd;

    public void Execute(Transform target, float duration, float inDelay) => Execute(target, new(duration, inDelay));

    public void Revert(Transform target, float duration, float outDelay) => Revert(target, new(duration, 0, outDelay));

    /// <summary>Records the step and raises its start events. Subclasses start their tween first.</summary>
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
            Raise(OnExecuteStart, ExecuteStarted);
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
            Raise(OnRevertStart, RevertStarted);
    }

    public virtual void ExecuteEnd()
    {
        if (End())
            Raise(OnExecuteEnd, ExecuteEnded);
    }

    public virtual void RevertEnd()
    {
        if (End())
            Raise(OnRevertEnd, RevertEnded);
    }

    /// <summary>Runs a call without the module's start events.</summary>
    internal void WithoutEvents(Action does)
    {
        bool wasSubModule = subModule;
        subModule = true;
        does();
        subModule = wasSubModule;
    }

    /// <summary>Goes idle, and answers whether the end events are to be raised.</summary>
    bool End()
    {
        (tweenStartTime, lastProperty) = (0, null);
        bool isSilent = noEventsNextRound || subModule;
        noEventsNextRound = false;
        return !isSilent;
    }

    void Raise(Action code, FrameworkEvent wired)
    {
        SendActionTarget.Invoke(lastTarget);
        code.RaiseThen(wired);
    }

    /// <summary>Stops the module's tweens and raises the halt events.</summary>
    /// <param name="finish">Completes them, with their end events, instead of stopping them where they are.</param>
    public virtual void Halt(bool finish) => DispatchHaltEvent();

    public virtual void DispatchHaltEvent() => OnHalted.RaiseThen(Halted);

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

    /// <summary>Restarts a step that was running at the last save.</summary>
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
