namespace Game;

/// <summary>Drums that are heard while whoever sits at them holds a drumstick.</summary>
public sealed class DrumsController : Component
{
    public RoomManager roomManager;

    /// <summary>The seat; the socket of this very thing comes first.</summary>
    public Socket socketDrum;

    [NotStored]
    public CharacterController characterController;

    /// <summary>It plays all the time, and is loud or silent; the one of this very thing comes first.</summary>
    public ActionAudioControl audioControl;

    [NotStored]
    public Socket handRight,
        handLeft;
    public ParticleSystemEntity psEntity;

    [Needed]
    public KeyTag keyTag;
    public FrameworkEvent OnMusicPlay,
        OnMusicStop;

    protected override void Created()
    {
        roomManager = roomManager.OrNull() ?? ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomLoaded += RoomLoaded;
    }

    protected override void Started()
    {
        FindOwnParts();
        if (socketDrum == null)
            return;
        socketDrum.onReceivedHandlerBase += SatDown;
        socketDrum.onRemovedHandlerBase += StoodUp;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= RoomLoaded;
        if (socketDrum != null)
        {
            socketDrum.onReceivedHandlerBase -= SatDown;
            socketDrum.onRemovedHandlerBase -= StoodUp;
        }
        LetGoOfHands();
    }

    void FindOwnParts()
    {
        socketDrum = Get<Socket>() ?? socketDrum;
        audioControl = Get<ActionAudioControl>() ?? audioControl;
    }

    void RoomLoaded(Room room)
    {
        FindOwnParts();
        if (socketDrum == null || socketDrum.sceneObject.Below<Draggable>() is null)
        {
            Mute();
            return;
        }
        if (socketDrum.sceneObject.Below<Pet>() is not null)
            return;
        characterController = characterController.OrNull() ?? socketDrum.sceneObject.Below<CharacterController>();
        TakeHands();
        Check();
    }

    // ---- the drummer ----

    void SatDown(SocketBase seat, SocketHandlerBase arrived)
    {
        if (arrived.Get<Pet>() is not null)
            return;
        characterController = seat.sceneObject.Below<CharacterController>();
        TakeHands();
        Check();
    }

    void StoodUp(SocketBase seat, SocketHandlerBase left)
    {
        if (left.Get<Pet>() is not null)
            return;
        LetGoOfHands();
        characterController = null;
        Mute();
    }

    void TakeHands()
    {
        LetGoOfHands();
        if (characterController == null)
            return;
        (handRight, handLeft) = (characterController.socketData.handRight, characterController.socketData.handLeft);
        foreach (var hand in (ReadOnlySpan<Socket>)[handRight, handLeft])
        {
            hand.onReceivedHandlerBase += HandReceived;
            hand.onRemovedHandlerBase += HandRemoved;
        }
    }

    void LetGoOfHands()
    {
        foreach (var hand in (ReadOnlySpan<Socket>)[handRight, handLeft])
            if (hand != null)
            {
                hand.onReceivedHandlerBase -= HandReceived;
                hand.onRemovedHandlerBase -= HandRemoved;
            }
        handRight = handLeft = null;
    }

    void HandReceived(SocketBase hand, SocketHandlerBase thing) => Check();

    void HandRemoved(SocketBase hand, SocketHandlerBase thing)
    {
        if (!HasStick)
            Mute();
    }

    bool HasStick => IsStickIn(handRight) || IsStickIn(handLeft);

    bool IsStickIn(Socket hand) =>
        hand != null && hand.Count > 0 && hand.ElementAt(0).Get<DataHolderKeyTag>() is { } kind && kind.GetValue() == keyTag;

    // ---- the sound ----

    void Check()
    {
        if (audioControl == null || !HasStick)
            return;
        audioControl.SetVolume(1, 0);
        ShowParticles(Color.White);
        OnMusicPlay.Invoke();
    }

    void Mute()
    {
        if (audioControl != null)
            audioControl.SetVolume(0, 0);
        ShowParticles(Color.White.WithAlpha(0));
        OnMusicStop.Invoke();
    }

    void ShowParticles(Color colour)
    {
        if (psEntity == null)
            return;
        foreach (var effect in psEntity.sceneObject.AllBelow<ParticleSystem>())
            effect.startColor = colour;
    }
}
