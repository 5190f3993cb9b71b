namespace Game;

/// <summary>
/// Shows one frame of a list at a time and steps through it, forwards when it is executed and backwards when it is reverted.
/// One run through the list is a pass; it goes on until it ends, is paused, or its object is deactivated.
/// </summary>
public abstract class ActionBaseAnimator : ActionBase
{
    public enum LastCommand
    {
        None,
        Execute,
        Revert,
    }

    public enum AnimCompleteActions
    {
        Stop,
        Loop,
        PingPong,
    }

    /// <summary>Seconds between two frames.</summary>
    public float changeInterval = 1;
    public AnimCompleteActions endBehaviour;

    /// <summary>Every pass starts at the first frame, or at the last when it goes backwards.</summary>
    public bool rewindOnStart;

    /// <summary>When it is loaded during a pass it shows the loaded frame; otherwise it jumps to the end of that pass.</summary>
    public bool serializeStateOnSave;

    /// <summary>Every execution or revert moves one frame.</summary>
    public bool stepByStep;

    /// <summary>Shows frames at random, without end.</summary>
    public bool random;

    /// <summary>Refits the colliders to the sprites after a change.</summary>
    public bool updateColliders;
    public bool dispatchEvents = true;

    /// <summary>Repeated at its first frame, so that a saved pass resumes.</summary>
    public LastCommand lastCommand;

    /// <summary>The frame shown last; -1 and the frame count are the positions before the first and after the last.</summary>
    public int currentIndex;

    /// <summary>1 forwards, -1 backwards.</summary>
    public int direction = 1;

    public FrameworkEvent animationStart,
        animationEnd,
        animationPause,
        animationChange,
        animationExecute,
        animationExecuteEnd,
        animationRevert,
        animationRevertEnd;

    /// <summary>Raised with the animator, its position and its frame count.</summary>
    public event Action<object, int, int> OnAnimationStart,
        OnAnimationEnd,
        OnAnimationPause,
        OnAnimationChange,
        OnAnimationExecute,
        OnAnimationExecuteEnd,
        OnAnimationRevert,
        OnAnimationRevertEnd;

    /// <summary>After an end, the next frame is shown without a wait.</summary>
    protected bool animationCycleEnded;

    /// <summary>Which way the running pass goes; 0 when none runs. It keeps its way whatever becomes of <see cref="direction"/>.</summary>
    int pass;
    Tween stepTimer;
    Action step;

    public abstract int AnimationStatesCount { get; }

    /// <summary>Prepares it and shows the current frame.</summary>
    public abstract void Init();

    /// <summary>Shows the current frame, or a random one.</summary>
    protected abstract void SetDisplayedItem();

    /// <summary>Shows a frame without a pass. -1 keeps the position, 0 the direction.</summary>
    public virtual void Display(int newIndex = -1, int newDirection = 0)
    {
        if (newIndex != -1)
            currentIndex = newIndex;
        if (newDirection != 0)
            direction = newDirection;
        if (currentIndex >= 0 && currentIndex < AnimationStatesCount)
            ShowItem();
        else
            Debug.LogWarning($"Incorrect Sprite index given to Display for {GetType().Name} on {name}", sceneObject);
    }

    /// <summary>Appends a frame.</summary>
    public abstract void PushItem(EngineObject item);

    /// <summary>Removes and returns the last frame.</summary>
    public abstract EngineObject PopItem();

    protected override void Started()
    {
        currentIndex = Math.Min(Math.Max(currentIndex, 0), AnimationStatesCount - 1);
        Init();
        if (lastCommand is LastCommand.Revert)
            Revert();
        else if (lastCommand is LastCommand.Execute)
            Execute();
    }

    /// <summary>Called when its state has been loaded.</summary>
    public virtual void OnAfterDeserialize()
    {
        if (pass == 0)
            return;
        if (serializeStateOnSave)
            Init();
        else
            currentIndex = direction < 0 ? 0 : AnimationStatesCount - 1;
    }

    // Deactivation ends the pass, so that a new one can start later.
    protected override void Disabled()
    {
        if (!sceneObject.IsActive)
            StopPass();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        if (rewindOnStart)
            currentIndex = -1;
        DispatchOnAnimationExecute();
        lastCommand = stepByStep ? LastCommand.None : LastCommand.Execute;
        if (pass != 0)
            return;
        if (endBehaviour is not AnimCompleteActions.PingPong)
            direction = 1;
        StartPass();
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        if (currentIndex == 0)
            currentIndex = AnimationStatesCount;
        if (rewindOnStart)
            currentIndex = Math.Max(AnimationStatesCount - 1, 1); // a single frame has none before it: it is shown itself
        direction = -1;
        DispatchOnAnimationRevert();
        lastCommand = stepByStep ? LastCommand.None : LastCommand.Revert;
        if (pass == 0)
            StartPass();
    }

    /// <summary>Executes or reverts by its direction, not by its flag.</summary>
    public override void ExecuteRevert()
    {
        if (direction > 0)
            Execute();
        else if (direction < 0)
            Revert();
    }

    /// <summary>Pauses a running pass, or starts one.</summary>
    public virtual void Toggle()
    {
        if (!enabled)
            return;
        if (pass == 0)
        {
            StartPass();
            return;
        }
        StopPass();
        DispatchOnAnimationPaused();
        lastCommand = LastCommand.None;
    }

    public virtual void Resume()
    {
        if (pass == 0)
            Toggle();
    }

    public virtual void Pause()
    {
        if (pass != 0)
            Toggle();
    }

    public virtual void SwitchDirection() => direction = -direction;

    public virtual void SetDirection(int value) => direction = value;

    /// <summary>Stops the pass and goes back to the first frame.</summary>
    public virtual void ResetAnimation(bool updateVisualState = true)
    {
        (currentIndex, direction) = (0, 1);
        if (pass != 0)
        {
            StopPass();
            DispatchOnAnimationEnd();
        }
        if (updateVisualState)
            Display(currentIndex, direction);
        if (updateColliders)
            UpdateColliders();
    }

    // ---- a pass ----

    void StartPass()
    {
        if (!IsRunning)
            return;
        int way = pass = direction < 0 ? -1 : 1;
        DispatchOnAnimationStart();
        if (pass != way || stepTimer.Running) // a listener stopped it, or started another pass
            return;
        if (way < 0)
            currentIndex = Math.Max(currentIndex, 0);
        ScheduleStep();
    }

    void StopPass()
    {
        pass = 0;
        stepTimer.Stop();
    }

    bool IsAtEnd => currentIndex == (pass > 0 ? AnimationStatesCount - 1 : 0);

    /// <summary>Waits before the next frame, but not before running off the end.</summary>
    void ScheduleStep()
    {
        bool isOver = AnimationStatesCount == 0 || pass > 0 && currentIndex >= AnimationStatesCount;
        if (isOver)
            StopPass();
        else if (!random && (animationCycleEnded || IsAtEnd))
            Step();
        else
            stepTimer = this.Timer(changeInterval).Do(step ??= Step);
    }

    void Step()
    {
        int way = pass;
        if (!random)
            currentIndex += way;
        if (currentIndex < 0 || currentIndex >= AnimationStatesCount)
        {
            HandleAnimationComplete();
            return;
        }
        ShowItem();
        if (pass != way || stepTimer.Running)
            return;
        if (!stepByStep)
        {
            ScheduleStep();
            return;
        }
        bool isLast = IsAtEnd;
        StopPass();
        DispatchCommandEnd(way > 0);
        if (isLast)
            DispatchOnAnimationEnd();
    }

    void ShowItem()
    {
        animationCycleEnded = false;
        SetDisplayedItem();
        DispatchOnAnimationChange();
    }

    protected virtual void HandleAnimationComplete()
    {
        StopPass();
        if (updateColliders)
            UpdateColliders();
        if (lastCommand is not LastCommand.None)
            DispatchCommandEnd(lastCommand is LastCommand.Execute);

        if (endBehaviour is not AnimCompleteActions.Loop)
            direction = -direction;
        bool isForwards = direction >= 0;
        if (endBehaviour is AnimCompleteActions.Stop)
        {
            // Ready to go back the way it came.
            currentIndex = isForwards ? -1 : AnimationStatesCount;
            lastCommand = LastCommand.None;
        }
        else if (endBehaviour is AnimCompleteActions.Loop && stepByStep)
            Display(isForwards ? 0 : AnimationStatesCount - 1, isForwards ? 1 : -1);
        else if (isForwards)
        {
            currentIndex = endBehaviour is AnimCompleteActions.Loop ? -1 : 0;
            Execute();
        }
        else
        {
            currentIndex = AnimationStatesCount;
            Revert();
        }
        DispatchOnAnimationEnd();
    }

    // ---- notifications ----

    void DispatchCommandEnd(bool isExecuted)
    {
        if (isExecuted)
            DispatchOnAnimationExecuteEnd();
        else
            DispatchOnAnimationRevertEnd();
    }

    protected virtual void DispatchOnAnimationStart() => Raise(OnAnimationStart, animationStart);

    protected virtual void DispatchOnAnimationEnd()
    {
        Raise(OnAnimationEnd, animationEnd);
        animationCycleEnded = true;
    }

    protected virtual void DispatchOnAnimationChange()
    {
        Raise(OnAnimationChange, animationChange);
        if (dispatchEvents && stepByStep && updateColliders)
            UpdateColliders();
    }

    protected virtual void DispatchOnAnimationPaused()
    {
        isOn = false;
        Raise(OnAnimationPause, animationPause);
    }

    protected virtual void DispatchOnAnimationExecute()
    {
        isOn = true;
        Raise(OnAnimationExecute, animationExecute);
    }

    protected virtual void DispatchOnAnimationExecuteEnd()
    {
        isOn = true;
        Raise(OnAnimationExecuteEnd, animationExecuteEnd);
    }

    protected virtual void DispatchOnAnimationRevert()
    {
        isOn = false;
        Raise(OnAnimationRevert, animationRevert);
    }

    protected virtual void DispatchOnAnimationRevertEnd()
    {
        isOn = false;
        Raise(OnAnimationRevertEnd, animationRevertEnd);
    }

    void Raise(Action<object, int, int> code, FrameworkEvent wired)
    {
        if (!dispatchEvents)
            return;
        code.Raise(this, currentIndex, AnimationStatesCount);
        wired.Invoke();
    }

    public void UpdateColliders()
    {
        if (Get<Draggable>() is { } toy)
            toy.CalculateColliders(true, true);
        else if (Get<Clickable>() is { } button)
            button.CalculateColliders();
        else
            Debug.LogWarning($"{GetType().FullName} no draggable found to update colliders on: {name}", this);
    }
}
