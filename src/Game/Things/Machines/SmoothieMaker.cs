namespace Game;

/// <summary>Blends the fruit in the big cup that stands on it: the cup fills with a drink of their colours.</summary>
public sealed class SmoothieMaker : Component
{
    const float BlendSeconds = 5.4f;

    /// <summary>Holds the cup, which has a socket for fruit, and a liquid.</summary>
    [Needed]
    public Socket socket;

    /// <summary>Works only while a cup stands there.</summary>
    [Needed]
    public Clickable clickable;

    /// <summary>The button's light.</summary>
    [Needed]
    public SceneObject redButton;
    public AudioClip buttonClick,
        blenderLoop,
        blenderStop;
    public bool isOn;

    /// <summary>Where used fruit waits until it grows again.</summary>
    [Needed]
    public Transform trashed;

    AudioController blenderLoopAC;
    Draggable bigCup;
    readonly List<DataHolderColor> fruitColors = [];
    readonly List<Color> colors = [];
    ActionSpriteAnimator animator;
    Socket cupSocket;
    LiquidItem liquid;
    RoomManager roomManager;

    SpriteRenderer Whirl => animator.OrNull()?.target.OrNull()?.Get<SpriteRenderer>();

    protected override void Started()
    {
        socket.onReceivedHandlerBase += CupReceived;
        socket.onRemovedHandlerBase += CupRemoved;
        clickable.onPointerTap += Tapped;
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += Settle;
        blenderLoopAC = this.AllocateHere(blenderLoop, loops: true);
        PopulateVariables();
        clickable.clickableCollider.enabled = bigCup != null;
        if (isOn)
            AnimationEnd();
    }

    protected override void Destroyed()
    {
        if (socket != null)
        {
            socket.onReceivedHandlerBase -= CupReceived;
            socket.onRemovedHandlerBase -= CupRemoved;
        }
        if (clickable != null)
            clickable.onPointerTap -= Tapped;
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= Settle;
    }

    // ---- the cup ----

    void PopulateVariables()
    {
        bigCup = socket.sceneObject.Below<Draggable>(inactive: true);
        if (bigCup == null)
            return;
        cupSocket = bigCup.sceneObject.Below<Socket>(inactive: true);
        animator = bigCup.Get<ActionSpriteAnimator>();
        liquid = bigCup.Get<LiquidItem>();
    }

    void CupReceived(SocketBase by, SocketHandlerBase cup)
    {
        clickable.clickableCollider.enabled = true;
        PopulateVariables();
        if (bigCup != null)
            SetStanding(true);
    }

    void CupRemoved(SocketBase by, SocketHandlerBase cup)
    {
        clickable.clickableCollider.enabled = false;
        SetStanding(false);
    }

    /// <summary>Fruit goes into the cup only here.</summary>
    void SetStanding(bool isStanding)
    {
        if (cupSocket != null)
            cupSocket.Get<BoxCollider>().enabled = isStanding;
        if (bigCup != null)
            bigCup.Get<DataHolderBool>()?.SetValue(isStanding, 0);
    }

    // ---- blending ----

    void Tapped(UpInputData tap)
    {
        if (bigCup == null || liquid.Amount >= 1 || bigCup.sceneObject.Below<DataHolderColor>() is null)
            return;
        isOn = true;
        fruitColors.AddRange(bigCup.sceneObject.AllBelow<DataHolderColor>());
        redButton.SetActive(true);
        this.PlayHere(buttonClick);
        blenderLoopAC.OrNull()?.Play();
        bigCup.Get<ActionTransform>()?.Revert();
        bigCup.draggableCollider.enabled = false;

        var color = MixColors();
        if (Whirl.OrNull() is { } whirl)
        {
            whirl.enabled = true;
            whirl.FlatLightSpriteRendererSetColor(color);
        }
        animator.Execute();
        liquid.ChangeColor(color);
        liquid.StartAutoFill();
        foreach (var fruit in fruitColors)
            UseUp(fruit.sceneObject.Above<Draggable>());
        fruitColors.Clear();
        CancelCalls(nameof(AnimationEnd));
        CallLater(nameof(AnimationEnd), BlendSeconds);
    }

    void UseUp(Draggable fruit)
    {
        fruit.Get<SocketHandlerBase>()?.DiscardFromCurrentSocket(drop: false);
        fruit.transform.SetParent(trashed);
        fruit.DestroyMe(forever: false, scaleDown: true, deactivate: true);
    }

    /// <summary>The mean of the fruit, and of what was blended in this cup before.</summary>
    Color MixColors()
    {
        if (bigCup.Get<FlatLightReceiver>() is not { } receiver)
            return Color.White;
        if (Whirl.OrNull() is { } whirl && receiver.GetOriginalColor(whirl) is var before && before != Color.White)
            colors.Add(before);
        foreach (var fruit in fruitColors)
            colors.Add(fruit.GetValue());
        Color sum = default;
        foreach (var color in colors)
            sum += color;
        return sum / colors.Count;
    }

    void AnimationEnd()
    {
        blenderLoopAC.OrNull()?.Stop();
        this.PlayHere(blenderStop);
        redButton.SetActive(false);
        colors.Clear();
        isOn = false;
        if (animator != null)
        {
            animator.Pause();
            animator.ResetAnimation(true);
            if (Whirl.OrNull() is { } whirl)
                whirl.enabled = false;
        }
        if (bigCup != null)
            bigCup.draggableCollider.enabled = true;
    }

    /// <summary>The fruit is gone already, so the drink must be there tomorrow.</summary>
    void Settle(Room room)
    {
        if (!isOn)
            return;
        CancelCalls(nameof(AnimationEnd));
        liquid.StopAutoChange();
        liquid.Amount = liquid.Volume;
        AnimationEnd();
    }
}
