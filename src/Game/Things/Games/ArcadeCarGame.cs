namespace Game;

/// <summary>
/// A cabinet whose screen shows a road. It runs while somebody sits before it: other cars come down one after the other, and a few crashes
/// end the game.
/// </summary>
public sealed class ArcadeCarGame : Component
{
    const float SecondsBetweenCars = 2;

    /// <summary>Those that are on the road in turn.</summary>
    public CarBot[] automatedCarArray = [];

    /// <summary>The lanes.</summary>
    public float[] automatedCarXStartingPositions = [];
    public float automatedCarYStartingPosition;
    public Socket characterSocket;

    /// <summary>Shown while the game runs.</summary>
    [Needed]
    public SceneObject screen;
    public int maxNumberOfCrashes = 3;

    /// <summary>The game runs. Set by its author it begins with the room, if somebody sits there.</summary>
    public bool isOn;

    /// <summary>Where the last car began.</summary>
    [NotStored]
    public Vector3 positionToGenerateNewCar;

    public FrameworkEvent onGameStart,
        onGameStop;

    public int CrashesNumber { get; set; }

    protected override void Started()
    {
        if (characterSocket != null)
        {
            characterSocket.onReceivedHandlerBase += CharacterArrived;
            characterSocket.onRemovedHandlerBase += CharacterLeft;
        }
        if (isOn && characterSocket != null && characterSocket.Count > 0)
        {
            ResetGame();
            StartGame();
        }
        else
            StopGame();
    }

    protected override void Destroyed()
    {
        if (characterSocket == null)
            return;
        characterSocket.onReceivedHandlerBase -= CharacterArrived;
        characterSocket.onRemovedHandlerBase -= CharacterLeft;
    }

    void CharacterArrived(SocketBase seat, SocketHandlerBase character) => StartGame();

    void CharacterLeft(SocketBase seat, SocketHandlerBase character) => StopGame();

    public void StartGame()
    {
        isOn = true;
        screen.SetActive(true);
        CallEvery(nameof(GenerateRandomCars), 0, SecondsBetweenCars);
        onGameStart.Invoke();
    }

    public void StopGame()
    {
        isOn = false;
        ResetGame();
        onGameStop.Invoke();
    }

    public void ToggleGame()
    {
        if (isOn)
            StopGame();
        else
            StartGame();
    }

    public void ResetGame()
    {
        screen.SetActive(false);
        CancelCalls(nameof(GenerateRandomCars));
        ResetCrashedNumber();
        foreach (var car in automatedCarArray)
        {
            car.ResetCar();
            car.MoveY(automatedCarYStartingPosition);
        }
    }

    void ResetCrashedNumber() => CrashesNumber = 0;

    /// <summary>Lets everybody get off before the cabinet is hidden.</summary>
    public void DiscardCharactersOnGameHide() => characterSocket.TryToRemoveAll(drop: true, supressErrors: false);

    /// <summary>Sends a car that waits down a random lane. When all are on their way, none follows.</summary>
    void GenerateRandomCars()
    {
        if (Chance.OneOf(automatedCarArray, static car => !car.IsUsed) is not { } car)
            return;
        car.transform.localPosition = GetPositionToGenerateNewCar();
        car.StartCar();
    }

    Vector3 GetPositionToGenerateNewCar()
    {
        float lane = automatedCarXStartingPositions[World.Random.Next(automatedCarXStartingPositions.Length)];
        return positionToGenerateNewCar = new(lane, automatedCarYStartingPosition, positionToGenerateNewCar.Z);
    }
}
