namespace Game;

/// <summary>
/// A container with a lid that can be carried: a school bag, a suitcase. A tap opens and closes it. Things that are too large stay outside, long
/// ones are stood upright.
/// </summary>
public class Bag : Component
{
    public enum ForceVerticalItem
    {
        Never = 0,
        Always = 1,

        /// <summary>Only what is wider than tall.</summary>
        Dynamic = 2,
    }

    const float itemLocalRotation = 90,
        itemLocalRotationDuration = 0.1f;

    /// <summary>How its things jump when it is full.</summary>
    const float jumpAnimationPower = 0.2f,
        jumpDuration = 0.4f;
    const int numberOfJumps = 2;

    /// <summary>Which things are turned by a right angle.</summary>
    public ForceVerticalItem forceVerticalItems;

    /// <summary>When it isn't 0, everything fits.</summary>
    public float shrinkFactor;

    /// <summary>If the socket has one of these, a bag in it makes room for whatever comes next.</summary>
    public SocketTag[] socketTagsToDiscard = [];
    public bool autoCloseWhenMoved,
        hideItemsWhenClosed;

    /// <summary>Which of these is active says whether it is open.</summary>
    public SceneObject lidOpen,
        lidClosed;
    public AudioClip fullAudio,
        openSound,
        closeSound;

    [NotStored]
    public Draggable draggable;

    [NotStored]
    public Socket socket;

    [NotStored]
    public IBagSocketBehaviour bagSocketBehaviour;

    [NotStored]
    public IBagDraggableBehaviour bagDraggableBehaviour;

    /// <summary>Taps open and close it.</summary>
    public bool canToggle = true;

    public bool SetToggle
    {
        set => canToggle = value;
    }

    public bool IsOpen => lidClosed == null || !lidClosed.ActiveSelf;

    protected override void Started()
    {
        draggable = Get<Draggable>();
        socket = FindSocket();
        if (draggable == null || socket == null)
        {
            Debug.LogError($"You need a Draggable and a Socket for the Bag to function on {name}!", this);
            enabled = false;
            return;
        }
        CreateSocketBehaviour();
        CreateDraggableBehaviour();
        if (IsOpen)
            OpenBag();
        else
            CloseBag();
    }

    protected override void Destroyed()
    {
        bagSocketBehaviour?.RemoveEventListeners();
        bagDraggableBehaviour?.RemoveEventListeners();
    }

    Socket FindSocket() => sceneObject.Below<Socket>(inactive: true);

    protected virtual void CreateSocketBehaviour() => bagSocketBehaviour = new BagSocketBehaviour(socket, this);

    protected virtual void CreateDraggableBehaviour() => bagDraggableBehaviour = new BagDraggableBehaviour(draggable, this);

    public virtual void OpenBag() => SetOpen(true, openSound);

    public virtual void CloseBag() => SetOpen(false, closeSound);

    void SetOpen(bool isOpen, AudioClip sound)
    {
        lidOpen.OrNull()?.SetActive(isOpen);
        lidClosed.OrNull()?.SetActive(!isOpen);
        this.PlayHere(sound);
        if (!hideItemsWhenClosed)
            return;
        if (socket == null)
            socket = FindSocket();
        socket.sceneObject.SetActive(isOpen);
    }

    /// <summary>Whether an item of that size goes through an opening of this size.</summary>
    public bool CheckForSize(float openingWidth, float openingHeight, float itemWidth, float itemHeight) =>
        IsTurned(itemWidth, itemHeight)
            ? openingWidth >= itemHeight && openingHeight >= itemWidth
            : openingWidth >= itemWidth && openingHeight >= itemHeight;

    bool IsTurned(float width, float height) =>
        forceVerticalItems is ForceVerticalItem.Always || forceVerticalItems is ForceVerticalItem.Dynamic && width > height;

    internal void StandUpright(SocketHandlerBase item)
    {
        if (item.sceneObject.CalculateBoundsFromRenderers(out var seen) && IsTurned(seen.Width, seen.Height))
            item.Get<Draggable>().TransformRotate(itemLocalRotation, itemLocalRotationDuration);
    }

    internal void ShowThatItIsFull()
    {
        DoLocalJumpAnimation();
        this.PlayHere(fullAudio);
    }

    /// <summary>Everything in it jumps where it lies.</summary>
    public void DoLocalJumpAnimation()
    {
        var items =
            from child in socket.transform.Children
            where child.sceneObject.Has<SocketHandlerBase>()
            orderby child.localPosition.X
            select child;
        foreach (var item in items.ToArray())
        {
            item.StopTweens(finish: true); // a second jump would begin in the air
            item.HopTo(item.localPosition.AsVector2(), jumpAnimationPower, numberOfJumps, jumpDuration);
        }
    }
}
