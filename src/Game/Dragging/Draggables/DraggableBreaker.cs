namespace Game;

/// <summary>Breaks a draggable that the player lets fall far enough: it lies in pieces for a while, fades, and comes home whole.</summary>
public sealed class DraggableBreaker : DraggableEventSubscriber
{
    /// <summary>Fades the broken look out.</summary>
    public ActionModuleSpriteTint fadeModule = new();

    /// <summary>Its target is the intact look, its swap target the broken one.</summary>
    public ActionModuleSceneObjectSwap objectSwapModule = new();

    /// <summary>Seconds.</summary>
    public float brokenDuration = 5,
        fadeDuration = 0.3f;
    public float minBreakDistance = 1;

    /// <summary>What it holds vanishes with it.</summary>
    public bool shouldDestroyChildren = true;
    public AudioClip sound;
    public FrameworkEvent BreakStarted,
        BreakEnded;
    public event Action OnBreakStarted,
        OnBreakEnded;

    /// <summary>A break is under way.</summary>
    [NotStored]
    public bool shouldBreak;

    /// <summary>The height at which the current fall began.</summary>
    float _originalY;

    /// <summary>The player has moved it since it last hit something.</summary>
    bool canBreak;

    Transform BrokenLook => objectSwapModule.swapTargetSceneObject.OrNull()?.transform;

    protected override void Enabled() => _originalY = transform.Place.Y;

    protected override void Started()
    {
        _originalY = transform.Place.Y;
        objectSwapModule.swapTargetSceneObject.OrNull()?.SetActive(false);
        if (shouldBreak)
            FadeModule_OnExecuteEnd();
    }

    protected override void Destroyed()
    {
        fadeModule.OnExecuteEnd -= FadeModule_OnExecuteEnd;
        base.Destroyed();
    }

    protected override void OnPointerMoved(DragInputData inputData) => canBreak = true;

    protected override void OnSocketRemove(Socket socket) => NoteHeight();

    protected override void OnDroppedInAir() => NoteHeight();

    protected override void OnBegunFall() => NoteHeight();

    void NoteHeight()
    {
        if (canBreak)
            _originalY = transform.Place.Y;
    }

    protected override void OnGroundDropped(Contact collisionInfo)
    {
        if (!canBreak)
            return;
        canBreak = false;
        Break(ignoreMinDistance: false, playSound: true, brokenByParent: false);
    }

    public void Break(bool ignoreMinDistance, bool playSound, bool brokenByParent)
    {
        if (!ignoreMinDistance && _originalY - transform.Place.Y < minBreakDistance)
            return;
        DispatchStartBreakEvents();
        if (playSound)
            PlaySound();
        objectSwapModule.Execute();
        Owner.draggableRigidbody2D.simulated = false;
        WaitForBrokenDuration();
        shouldBreak = true;
        if (!brokenByParent)
            BreakChildren();
    }

    void PlaySound() => this.PlayHere(sound);

    void WaitForBrokenDuration() => CallLater(nameof(FadeOut), brokenDuration);

    void BreakChildren()
    {
        foreach (var held in sceneObject.AllBelow<DraggableBreaker>(inactive: true))
            if (held != this)
                held.Break(ignoreMinDistance: true, playSound: true, brokenByParent: true);
    }

    void FadeOut()
    {
        fadeModule.OnExecuteEnd += FadeModule_OnExecuteEnd;
        fadeModule.Execute(BrokenLook, fadeDuration, 0);
    }

    void FadeModule_OnExecuteEnd()
    {
        ResetModules();
        if (shouldDestroyChildren)
            DestroyChildren();
        Owner.DestroyMe(forever: false, scaleDown: true, deactivate: true);
        shouldBreak = false;
        DispatchEndBreakEvents();
    }

    void ResetModules()
    {
        fadeModule.OnExecuteEnd -= FadeModule_OnExecuteEnd;
        objectSwapModule.Revert();
        sceneObject.SetActive(false);
        fadeModule.Revert(BrokenLook, 0, 0);
    }

    void DestroyChildren()
    {
        foreach (var held in sceneObject.AllBelow<Draggable>(inactive: true))
            if (held != Owner && !ChildrenIsBreakable(held))
                held.DestroyMe(forever: false, scaleDown: true, deactivate: true);
    }

    static bool ChildrenIsBreakable(Draggable held) => held.sceneObject.Has<DraggableBreaker>();

    void DispatchStartBreakEvents() => OnBreakStarted.RaiseThen(BreakStarted);

    void DispatchEndBreakEvents() => OnBreakEnded.RaiseThen(BreakEnded);
}

/// <summary>Saves whether a break is under way; it is finished at once when the room is loaded.</summary>
public sealed class DraggableBreakerSaver : ComponentSaver<DraggableBreaker, DraggableBreakerSaver.State>
{
    [Serializable]
    public sealed class State
    {
        public bool shouldBreak;
    }

    public DraggableBreaker targetDraggableBreaker => Target;

    protected override void Note(DraggableBreaker from, State state) => state.shouldBreak = from.shouldBreak;

    protected override void Apply(State state, DraggableBreaker to) => to.shouldBreak = state.shouldBreak;
}
