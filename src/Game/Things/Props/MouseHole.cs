namespace Game;

/// <summary>A hole whose mouse dances when it is tapped. The animation clips call its methods for the sound, the sorting and the direction.</summary>
public sealed class MouseHole : Component
{
    /// <summary>The hole.</summary>
    public Socket mouseSocket;

    /// <summary>Its own, unless others are given.</summary>
    public Animator animator;
    public Clickable clickable;
    public AudioClip jumpingAudioClip;

    /// <summary>The states for a mouse that is out, that dances, and that comes home.</summary>
    public string defaultAnimationName = "Default",
        danceAnimationName = "Dance",
        goBackAnimationName = "GoBack";

    AudioController jumpingAudioController;

    protected override void Started()
    {
        jumpingAudioController = this.AllocateHere(jumpingAudioClip);
        animator = animator != null ? animator : Get<Animator>();
        clickable = clickable != null ? clickable : Get<Clickable>();
        clickable.onPointerTap += Dance;
        if (mouseSocket == null)
            return;
        mouseSocket.onReceivedHandlerBase += CameHome;
        mouseSocket.onRemovedHandlerBase += WentOut;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Dance;
        if (mouseSocket == null)
            return;
        mouseSocket.onReceivedHandlerBase -= CameHome;
        mouseSocket.onRemovedHandlerBase -= WentOut;
    }

    void Dance(UpInputData tap) => animator.Play(danceAnimationName);

    void CameHome(SocketBase hole, SocketHandlerBase mouse)
    {
        UpdateSocketSortingOrder();
        animator.Play(goBackAnimationName);
    }

    void WentOut(SocketBase hole, SocketHandlerBase mouse) => animator.Play(defaultAnimationName);

    // ---- for its clips ----

    public void PlayJumpSound()
    {
        jumpingAudioController.OrNull()?.Play();
        UpdateSocketSortingOrder();
    }

    /// <summary>Sorts the mouse among the loose things by the upper edge of its hole.</summary>
    public void UpdateSocketSortingOrder()
    {
        if (mouseSocket.OrNull()?.Get<SortingGroup>() is { } group && mouseSocket.Get<BoxCollider>() is { } box)
            group.order = SortingGroupExtensions.GetOrderByY(box.Bounds.Top);
    }

    public void ExectuteMouseAnimator() => UpdateSocketSortingOrder();

    public void RevertMouseAnimator() => UpdateSocketSortingOrder();

    public void SetMouseXScaleToNegative() => Face(-1);

    public void SetMouseXScaleToPositive() => Face(1);

    void Face(float side)
    {
        if (mouseSocket.OrNull()?.sceneObject.Below<Draggable>() is { } mouse)
            mouse.transform.localScale = new(side, 1, 0);
    }
}
