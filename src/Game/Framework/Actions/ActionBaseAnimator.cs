namespace Game;

/// <summary>
/// Shows one of several looks at a time and leafs through them, forwards when it is executed and backwards when it is reverted.
/// One run through them all is a pass; it goes on until it ends, is paused, or its thing is put away.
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

    /// <summary>Seconds from one to the next.</summary>
    public float changeInterval = 1;
    public AnimCompleteActions endBehaviour;

    /// <summary>Each time begins at the first one, or at the last when it goes backwards.</summary>
    public bool rewindOnStart;

    /// <summary>Each time shows only the next one.</summary>
    public bool stepByStep;

    /// <summary>Shows any of them, for ever.</summary>
    public bool random;

    /// <summary>What can be touched follows what is seen.</summary>
    public bool updateColliders;
    public bool dispatchEvents = true;

    /// <summary>Goes on with this when its room is opened again.</summary>
    public LastCommand lastCommand;

    /// <summary>The one shown last; -1 and their number are the places before the first and after the last one.</summary>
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

    /// <summary>With the animator, where it stands, and how many looks it has.</summary>
    public event Action<object, int, int> OnAnimationStart,
        OnAnimationEnd,
        OnAnimationPause,
        OnAnimationChange,
        OnAnimationExecute,
        OnAnimationExecuteEnd,
        OnAnimationRevert,
        OnAnimationRevertEnd;

    /// <summary>After an end, the next look comes without a wait.</summary>
    protected bool animationCycleEnded;

    /// <summary>Which way the running pass goes; 0 when none runs. It keeps its way whatever becomes of <see cref="direction"/>.</summary>
    int pass;
    Tween pause;
    Action step;

    public abstract int AnimationStatesCount { get; }

    /// <summary>Gets ready and shows where it stands.</summary>
    public abstract void Init();

    /// <summary>Shows the one where it stands, or any.</summary>
    protected abstract void SetDisplayedItem();

    /// <summary>Goes there without a pass. -1 and 0 keep place and direction.</summary>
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

    /// <summary>One more look behind the others.</summary>
    public abstract void PushItem(EngineObject item);

    /// <summary>Takes the last one away.</summary>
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

    // What is put away stops. When it comes back it can begin anew.
    protected override void Disabled()
    {
        if (!sceneObject.IsActive)
            Release();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        if (rewindOnStart)
            currentIndex = -1;
        isOn = true;
        Tell(OnAnimationExecute, animationExecute);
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
            currentIndex = AnimationStatesCount - 1;
        isOn = false;
        direction = -1;
        Tell(OnAnimationRevert, animationRevert);
        lastCommand = stepByStep ? LastCommand.None : LastCommand.Revert;
        if (pass == 0)
            StartPass();
    }

    /// <summary>The way its direction says.</summary>
    public override void ExecuteRevert()
    {
        if (direction > 0)
            Execute();
        else if (direction < 0)
            Revert();
    }

    /// <summary>Pauses, or goes on.</summary>
    public virtual void Toggle()
    {
        if (!enabled)
            return;
        if (pass == 0)
        {
            StartPass();
            return;
        }
        Release();
        isOn = false;
        Tell(OnAnimationPause, animationPause);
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

    /// <summary>Back to the first one.</summary>
    public virtual void ResetAnimation(bool updateVisualState = true)
    {
        (currentIndex, direction) = (0, 1);
        if (pass != 0)
        {
            Release();
            TellEnd();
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
        Tell(OnAnimationStart, animationStart);
        if (pass != way || pause.Running) // whoever heard of it stopped it, or began another
            return;
        if (way < 0)
            currentIndex = Math.Max(currentIndex, 0);
        GoOn();
    }

    void Release()
    {
        pass = 0;
        pause.Stop();
    }

    bool IsAtEnd => currentIndex == (pass > 0 ? AnimationStatesCount - 1 : 0);

    /// <summary>Waits before the next one, but not before running off the end.</summary>
    void GoOn()
    {
        bool isOver = AnimationStatesCount == 0 || pass > 0 && currentIndex >= AnimationStatesCount;
        if (isOver)
            Release();
        else if (!random && (animationCycleEnded || IsAtEnd))
            Step();
        else
            pause = this.Timer(changeInterval).Do(step ??= Step);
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
        if (pass != way || pause.Running)
            return;
        if (!stepByStep)
        {
            GoOn();
            return;
        }
        bool isLast = IsAtEnd;
        Release();
        TellDone(way > 0);
        if (isLast)
            TellEnd();
    }

    void ShowItem()
    {
        animationCycleEnded = false;
        SetDisplayedItem();
        Tell(OnAnimationChange, animationChange);
        if (dispatchEvents && stepByStep && updateColliders)
            UpdateColliders();
    }

    protected virtual void HandleAnimationComplete()
    {
        Release();
        if (updateColliders)
            UpdateColliders();
        if (lastCommand is not LastCommand.None)
            TellDone(lastCommand is LastCommand.Execute);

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
        TellEnd();
    }

    // ---- telling ----

    void TellDone(bool isExecuted)
    {
        isOn = isExecuted;
        if (isExecuted)
            Tell(OnAnimationExecuteEnd, animationExecuteEnd);
        else
            Tell(OnAnimationRevertEnd, animationRevertEnd);
    }

    void TellEnd()
    {
        Tell(OnAnimationEnd, animationEnd);
        animationCycleEnded = true;
    }

    void Tell(Action<object, int, int> code, FrameworkEvent wired)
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

/// <summary>A flip-book: one picture after the other on the same renderer.</summary>
public sealed class ActionSpriteAnimator : ActionBaseAnimator
{
    public Sprite[] sprites;

    SpriteRenderer _targetSprite;

    public override int AnimationStatesCount => sprites.Length;

    public override void Init()
    {
        if (target == null)
        {
            Debug.LogError($"{GetType().FullName} target is null, make sure animator has target on <b>{name}</b>", this);
            return;
        }
        _targetSprite = target.Get<SpriteRenderer>();
        if (_targetSprite == null)
            Debug.LogError(
                $"{GetType().FullName} SpriteRenderer is null, make sure Target has a SpriteRenderer component on <b>{name}</b>",
                this
            );
        else
            Display();
    }

    public override void Display(int newIndex = -1, int newDirection = 0)
    {
        if (_targetSprite == null && target != null)
            _targetSprite = target.Get<SpriteRenderer>();
        base.Display(newIndex, newDirection);
    }

    protected override void SetDisplayedItem()
    {
        if (_targetSprite != null)
            _targetSprite.sprite = sprites[random ? Random.Shared.Next(sprites.Length) : currentIndex];
    }

    public override void PushItem(EngineObject item)
    {
        if (item is Sprite sprite)
            sprites = [.. sprites, sprite];
    }

    public override EngineObject PopItem()
    {
        if (sprites.Length == 0)
            return null;
        var last = sprites[^1];
        sprites = sprites[..^1];
        return last;
    }
}

/// <summary>Shows one thing of several after the other, or some neighbours together.</summary>
public sealed class ActionGameObjectAnimator : ActionBaseAnimator
{
    public SceneObject[] gameObjects;

    /// <summary>So many after the current one are shown with it, or before it when less than 0.</summary>
    public int additionalObjects;

    /// <summary>After the last one comes the first.</summary>
    public bool additionalLoop;

    /// <summary>The pictures of one fade while those of the next appear; nothing is switched off.</summary>
    public bool crossFade;
    public float crossFadeDuration = 0.25f;

    public override int AnimationStatesCount => gameObjects.Length;

    public override void Init()
    {
        if (gameObjects.Length == 0)
            Debug.Log($"{GetType().FullName} No gameobjects set on <b>{name}</b>");
        else
            Display();
    }

    protected override void SetDisplayedItem()
    {
        if (!random && additionalObjects != 0)
        {
            for (int i = 0; i < gameObjects.Length; i++)
                gameObjects[i].SetActive(IsInWindow(i));
            return;
        }
        int shown = random ? Random.Shared.Next(gameObjects.Length) : currentIndex;
        for (int i = 0; i < gameObjects.Length; i++)
            if (crossFade && !random)
                Fade(gameObjects[i], i == shown ? 1 : 0);
            else
                gameObjects[i].SetActive(i == shown);
    }

    bool IsInWindow(int i)
    {
        int count = gameObjects.Length;
        bool wraps = additionalLoop && Math.Abs(additionalObjects) < count - 1;
        if (additionalObjects > 0)
        {
            int place = wraps && i < currentIndex ? i + count : i;
            return place >= currentIndex && place <= currentIndex + additionalObjects;
        }
        int before = wraps && i > currentIndex ? i - count : i;
        return before <= currentIndex && before >= currentIndex + additionalObjects;
    }

    void Fade(SceneObject thing, float alpha)
    {
        foreach (var picture in thing.AllBelow<SpriteRenderer>(inactive: true))
        {
            picture.StopTweens();
            if (picture.ownColor.A != alpha)
                picture.FadeTo(alpha, crossFadeDuration);
        }
    }

    public override void PushItem(EngineObject item)
    {
        if (item is SceneObject thing)
            gameObjects = [.. gameObjects, thing];
    }

    public override EngineObject PopItem()
    {
        if (gameObjects.Length == 0)
            return null;
        var last = gameObjects[^1];
        gameObjects = gameObjects[..^1];
        return last;
    }
}
