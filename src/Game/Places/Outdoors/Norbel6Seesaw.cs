namespace Game;

/// <summary>
/// Tips to whoever sits on it alone, and throws up what lay on the other seat. Two people rock; who stays behind when the other leaves sinks down.
/// </summary>
public sealed class Norbel6Seesaw : Component
{
    const float TipSeconds = 0.5f,
        RockSeconds = 2,
        Throw = 10;

    /// <summary>Two: the left one, then the right one.</summary>
    public Socket[] sockets = [];

    /// <summary>The board.</summary>
    [Needed]
    public Transform transformToIncline;

    /// <summary>Its angles when the one or the other side is down.</summary>
    public float leftLimit,
        rightLimit;
    public ActionAudioControl leftAudio,
        rightAudio,
        throwItemAudio;

    /// <summary>Read by nothing yet.</summary>
    [NotStored]
    public bool wasAssigned;

    /// <summary>The seat opposite the one where something has just changed.</summary>
    int otherSocketIndex;
    bool loop,
        goToRight;
    Tween tween;

    protected override void Started()
    {
        foreach (var seat in sockets)
            if (seat != null)
            {
                seat.onReceivedHandlerBase += SitSocketReceive;
                seat.onEnteringOverSocket += SitSocketOnEnter;
                seat.onBeforeRecevingTry += SitSocketBeforeReceive;
                seat.onRemovedHandlerBase += SitSocketRemove;
            }
    }

    protected override void Destroyed()
    {
        foreach (var seat in sockets)
            if (seat != null)
            {
                seat.onReceivedHandlerBase -= SitSocketReceive;
                seat.onEnteringOverSocket -= SitSocketOnEnter;
                seat.onBeforeRecevingTry -= SitSocketBeforeReceive;
                seat.onRemovedHandlerBase -= SitSocketRemove;
            }
    }

    // ---- the seats ----

    void SitSocketOnEnter(SocketBase seat, SocketHandlerBase hovering, ZoneEventData zone, DraggableEventData by)
    {
        if (OtherSocketEmpty((Socket)seat))
            SetAxisDependingOnDraggable(by.draggable, (Socket)seat);
    }

    /// <summary>Nothing hovers when the room opens with somebody or something on it.</summary>
    static void SitSocketBeforeReceive(SocketBase seat, SocketHandlerBase arriving) =>
        SetAxisDependingOnDraggable(arriving.Get<Draggable>(), (Socket)seat);

    static bool OtherSocketEmpty(Socket seat) => seat.Count == 0;

    /// <summary>People sit with their hips on the board, things stand on it.</summary>
    static void SetAxisDependingOnDraggable(Draggable draggable, Socket seat) =>
        seat.receiveData.snapAxisY = IsCharacterCurrent(draggable)
            ? ReceiveData.SnapAxisMode.PivotToSocket
            : ReceiveData.SnapAxisMode.BaseToSocket;

    static bool IsCharacterCurrent(Draggable draggable) => draggable.Get<CharacterController>() is not null;

    Socket OtherSocketIndex(SocketBase seat)
    {
        otherSocketIndex = seat == sockets[0] ? 1 : 0;
        return sockets[otherSocketIndex];
    }

    static bool HasCharacter(Socket seat) => seat.sceneObject.Below<CharacterController>() is not null;

    void SitSocketReceive(SocketBase seat, SocketHandlerBase arriving)
    {
        arriving.transform.localRotation = 0;
        var other = OtherSocketIndex(seat);
        tween.Stop();
        if (!IsCharacterCurrent(arriving.Get<Draggable>()))
            return;
        if (HasCharacter(other))
        {
            loop = true;
            Rock();
            return;
        }
        loop = false;
        InclineOnce(reverse: false);
        if (other.sceneObject.Below<Draggable>() is { } item)
            AddForceToDraggable(item);
    }

    void SitSocketRemove(SocketBase seat, SocketHandlerBase leaving)
    {
        var other = OtherSocketIndex(seat);
        tween.Stop();
        loop = false;
        if (HasCharacter(other))
            InclineOnce(reverse: true);
        else
            InclineBack();
    }

    void AddForceToDraggable(Draggable item)
    {
        sockets[otherSocketIndex].TryToRemoveAll(drop: false);
        item.transform.localRotation = 0;
        item.Throw(new(0, Throw));
        throwItemAudio.OrNull()?.Execute();
    }

    // ---- the board ----

    /// <param name="reverse">To the other seat than the one where something has just changed.</param>
    void InclineOnce(bool reverse) => Tip(toRight: otherSocketIndex == 0 != reverse, TipSeconds);

    void Tip(bool toRight, float seconds)
    {
        (toRight ? rightAudio : leftAudio).OrNull()?.Execute();
        goToRight = toRight;
        tween = transformToIncline.TurnTo(toRight ? rightLimit : leftLimit, seconds);
    }

    /// <summary>To the other side, and on for as long as two people sit there.</summary>
    void Rock()
    {
        Tip(toRight: !goToRight, RockSeconds);
        tween.Do(TweenComplete);
    }

    void TweenComplete()
    {
        if (loop)
            Rock();
    }

    void InclineBack() => tween = transformToIncline.TurnTo(0, RockSeconds);
}
