namespace Game;

/// <summary>It waits in a bubble in a chest. On its day the chest opens, and the bubble rises with it and bursts. No save finds a rising bubble.</summary>
public sealed class DailyGiftDraggableOndrel : DailyGiftDraggable
{
    const float BurstsAt = 7,
        RiseSeconds = 3,
        OpenSeconds = 0.5f,
        ShutSeconds = 1;

    public AudioClip bubbleBurst;

    RoomManager roomManager;

    /// <summary>Holds the socket, which holds the gift.</summary>
    Transform bubble;
    Socket socket;

    /// <summary>The chest.</summary>
    Clickable clickable;
    ActionBaseAnimator chestAnimator;

    /// <summary>It is on its way up.</summary>
    bool releasing;

    protected override void Started()
    {
        if (!notReceivedYet || ManagerRunner.Find<DailyGiftManager>().OrNull()?.GiftWasReceived(this) != true)
            return;
        if (FindBubble()) // it was collected, but the game ended before its bubble had left the chest
            SafeRelease(null);
        notReceivedYet = false;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= SafeRelease;
    }

    /// <summary>Finds what it waits in. False when somebody has it already: a hand or a hook isn't as small as nothing, like a bubble before its day.</summary>
    bool FindBubble()
    {
        socket = transform.parent.OrNull()?.Get<Socket>();
        bubble = socket.OrNull()?.transform.parent;
        if (bubble == null || bubble.localScale != Vector3.Zero)
            return false;
        if (roomManager == null)
        {
            roomManager = ManagerRunner.Find<RoomManager>();
            roomManager.OnRoomBeforeSave += SafeRelease;
        }
        clickable = sceneObject.Above<Clickable>();
        if (clickable == null)
            return true;
        clickable.transform.StopTweens();
        clickable.transform.localScale = Vector3.One;
        chestAnimator = clickable.sceneObject.Below<ActionBaseAnimator>(inactive: true);
        return true;
    }

    public override void GiveGift()
    {
        if (releasing)
            return;
        if (!FindBubble())
        {
            base.GiveGift();
            return;
        }
        releasing = true;
        bubble.sceneObject.SetActive(true);
        bubble.localScale = Vector3.One;
        if (chestAnimator != null)
        {
            chestAnimator.ResetAnimation();
            chestAnimator.Execute();
        }
        socket.TryToReceive(Get<SocketHandlerBase>());
        transform.localPosition = Vector3.Zero;
        CallLater(nameof(ReleaseBubble), OpenSeconds);
        CallLater(nameof(CloseChest), ShutSeconds);
    }

    void ReleaseBubble()
    {
        bubble.MoveToWorldY(BurstsAt, RiseSeconds).Do(() => SafeRelease(null));
        base.GiveGift();
    }

    void CloseChest() => chestAnimator.OrNull()?.Revert();

    void SafeRelease(Room room)
    {
        roomManager.OnRoomBeforeSave -= SafeRelease;
        roomManager = null;
        if (WillCall(nameof(ReleaseBubble)))
        {
            CancelCalls(nameof(ReleaseBubble));
            base.GiveGift();
        }
        if (bubble == null)
            return;
        socket.TryToRemoveAll();
        this.PlayHere(bubbleBurst);
        if (BurstOf(bubble) is { } burst)
        {
            burst.transform.localPosition = Vector3.Zero;
            burst.transform.SetParent(bubble.parent);
            burst.Play();
        }
        transform.localScale = Vector3.One;
        releasing = false;
        bubble.sceneObject.DestroyNow();
    }

    ParticleSystemEntity BurstOf(Transform bubble) =>
        clickable == null ? null
        : bubble.sceneObject.Below<ParticleSystemEntity>() is { } own ? own
        : clickable.sceneObject.Below<ParticleSystemEntity>();
}
