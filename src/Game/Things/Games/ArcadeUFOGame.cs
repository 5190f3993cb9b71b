namespace Game;

/// <summary>
/// A cabinet for two: saucers come down its screen, and whoever gets the gun in hand shoots all of them in his half. It runs on until too
/// many have got away.
/// </summary>
public sealed class ArcadeUFOGame : Component
{
    const float SecondsBetweenSaucers = 2;

    public UFOBot[] ufoArray = [];

    /// <summary>Not consulted: each saucer knows where it starts.</summary>
    public float[] ufoXStartingPositions = [];
    public float ufoYStartingPosition;

    public Socket leftCharacterSocket,
        rightCharacterSocket;
    public int maxMissedPointsAllowed = 10;
    public KeyTag gunUfoKeyTag;

    /// <summary>The game runs.</summary>
    public bool isOn;

    /// <summary>Not consulted: a gun is known by its tag.</summary>
    public DraggableSocketHandler gunHandler;

    /// <summary>The hands that shoot: each is the one between the players.</summary>
    Socket _currentRRightHandSocket,
        _currentLleftHandSocket;
    int _missedPoints,
        _shootedPoints;

    protected override void Started()
    {
        if (leftCharacterSocket != null)
            leftCharacterSocket.onReceivedHandlerBase += LeftArrived;
        if (rightCharacterSocket != null)
            rightCharacterSocket.onReceivedHandlerBase += RightArrived;
    }

    protected override void Destroyed()
    {
        if (leftCharacterSocket != null)
            leftCharacterSocket.onReceivedHandlerBase -= LeftArrived;
        if (rightCharacterSocket != null)
            rightCharacterSocket.onReceivedHandlerBase -= RightArrived;
        if (_currentLleftHandSocket != null)
            _currentLleftHandSocket.onReceivedHandlerBase -= LeftHandReceived;
        if (_currentRRightHandSocket != null)
            _currentRRightHandSocket.onReceivedHandlerBase -= RightHandReceived;
    }

    // ---- who plays ----

    void LeftArrived(SocketBase seat, SocketHandlerBase character)
    {
        if (!isOn)
            StartGame();
        if (character.sceneObject.Below<CharacterController>() is { } player)
            Watch(ref _currentLleftHandSocket, player.socketData.handLeft, LeftHandReceived);
    }

    void RightArrived(SocketBase seat, SocketHandlerBase character)
    {
        if (!isOn)
            StartGame();
        if (character.sceneObject.Below<CharacterController>() is { } player)
            Watch(ref _currentRRightHandSocket, player.socketData.handRight, RightHandReceived);
    }

    static void Watch(ref Socket watched, Socket hand, Action<SocketBase, SocketHandlerBase> received)
    {
        if (watched != null)
            watched.onReceivedHandlerBase -= received;
        watched = hand;
        if (hand == null)
            return;
        hand.onReceivedHandlerBase += received;
        received(hand, null);
    }

    void LeftHandReceived(SocketBase hand, SocketHandlerBase item)
    {
        if (HoldsGun(hand))
            ShootUfos(fromLeftPartofScreen: true);
    }

    void RightHandReceived(SocketBase hand, SocketHandlerBase item)
    {
        if (HoldsGun(hand))
            ShootUfos(fromLeftPartofScreen: false);
    }

    bool HoldsGun(SocketBase hand) =>
        hand.Count > 0 && hand.sceneObject.Below<DataHolderKeyTag>(inactive: true) is { } kind && kind.ValueExists(gunUfoKeyTag);

    void ShootUfos(bool fromLeftPartofScreen)
    {
        foreach (var ufo in ufoArray)
            if (ufo.IsUsed && ufo.IsInLeftPart == fromLeftPartofScreen)
            {
                _shootedPoints++;
                ufo.ShootUfo();
            }
    }

    // ---- the game ----

    public void StartGame()
    {
        isOn = true;
        CallEvery(nameof(PlaceRandomUfosOnStartingPosition), 0, SecondsBetweenSaucers);
    }

    public void StopGame()
    {
        isOn = false;
        ResetGame();
    }

    public void ResetGame()
    {
        CancelCalls(nameof(PlaceRandomUfosOnStartingPosition));
        foreach (var ufo in ufoArray)
            ufo.Hide();
        ResetPoints();
    }

    void ResetPoints() => _missedPoints = _shootedPoints = 0;

    /// <summary>Lets both players get off before the cabinet is hidden.</summary>
    public void DiscardCharactersOnGameHide()
    {
        leftCharacterSocket.OrNull()?.TryToRemoveAll();
        rightCharacterSocket.OrNull()?.TryToRemoveAll();
    }

    public void IncrementMissedPoints(int points)
    {
        _missedPoints += points;
        if (_missedPoints >= maxMissedPointsAllowed)
            StopGame();
    }

    /// <summary>Sends any saucer that waits. When all are in the air, none follows.</summary>
    void PlaceRandomUfosOnStartingPosition() => Chance.OneOf(ufoArray, static ufo => !ufo.IsUsed)?.UfoStartMoving();
}
