namespace Game;

/// <summary>
/// A finger holds somebody and steers them through a band of obstacles, which moves only as long as they are held. Every tenth of a second is a
/// point; a touch ends the game.
/// </summary>
public sealed class PhoneJukeObstacles : PhoneMiniGameBase
{
    const float PointsPerSecond = 10,
        Overlap = 0.1f;

    static readonly Vector3 parkingPlace = new(100, 100, 0);

    /// <summary>A block that is farther left has left the picture.</summary>
    public float blockXLocalPositionLimit = -20;

    [Needed]
    public Transform character;

    /// <summary>At least as many as the band needs besides the first.</summary>
    public PhoneJukeObstaclesObstacleBlock[] obstacleBlocks = [];

    /// <summary>Where every game begins.</summary>
    [Needed]
    public PhoneJukeObstaclesObstacleBlock startingObstacleBlock;
    public int maxNumberOfActiveBlocks = 5;

    /// <summary>The band from left to right, and the others.</summary>
    readonly List<PhoneJukeObstaclesObstacleBlock> activeObstacleBlocks = [],
        inactiveObstacleBlocks = [];
    BoxCollider characterBoxCollider;
    Vector3 characterStartingLocalPosition;
    bool controlCharacter;
    float activeTimePassed;

    /// <summary>Raised in every tick in which somebody is steered.</summary>
    public event Action OnCharacterMoving;

    protected override void Started()
    {
        base.Started();
        OnPlayingGame += PlayingGame;
        characterBoxCollider = character.Get<BoxCollider>();
        characterStartingLocalPosition = character.localPosition;
        ResetGame();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        OnPlayingGame -= PlayingGame;
    }

    public override void StartGame()
    {
        base.StartGame();
        ResetGame();
    }

    public override void StopGame()
    {
        base.StopGame();
        controlCharacter = false;
    }

    // ---- the band ----

    public void ResetGame()
    {
        activeTimePassed = 0;
        character.localPosition = characterStartingLocalPosition;
        MakeEveryBlockInactive();

        startingObstacleBlock.transform.localPosition = Vector3.Zero;
        startingObstacleBlock.isActive = true;
        inactiveObstacleBlocks.Remove(startingObstacleBlock);
        activeObstacleBlocks.Add(startingObstacleBlock);
        MakeBlockActive(AnyInactive, putInFirstPosition: true);
        while (activeObstacleBlocks.Count < maxNumberOfActiveBlocks)
            MakeBlockActive(AnyInactive, putInFirstPosition: false);
    }

    PhoneJukeObstaclesObstacleBlock AnyInactive => inactiveObstacleBlocks[World.Random.Next(inactiveObstacleBlocks.Count)];

    public void MakeEveryBlockInactive()
    {
        activeObstacleBlocks.Clear();
        inactiveObstacleBlocks.Clear();
        foreach (var block in obstacleBlocks)
            Park(block);
    }

    void Park(PhoneJukeObstaclesObstacleBlock block)
    {
        block.isActive = false;
        block.transform.localPosition = parkingPlace;
        inactiveObstacleBlocks.Add(block);
    }

    /// <summary>At the left end of the band or at its right one, a little over its neighbour.</summary>
    public void MakeBlockActive(PhoneJukeObstaclesObstacleBlock block, bool putInFirstPosition)
    {
        var neighbour = activeObstacleBlocks[putInFirstPosition ? 0 : ^1];
        float distance = neighbour.HalfWidth + block.HalfWidth - Overlap;
        block.transform.localPosition = new(neighbour.transform.localPosition.X + (putInFirstPosition ? -distance : distance), 0, 0);
        activeObstacleBlocks.Insert(putInFirstPosition ? 0 : activeObstacleBlocks.Count, block);
        block.isActive = true;
        inactiveObstacleBlocks.Remove(block);
    }

    public void MakeBlockInactiveAndReplace(PhoneJukeObstaclesObstacleBlock block)
    {
        activeObstacleBlocks.Remove(block);
        Park(block);
        MakeBlockActive(AnyInactive, putInFirstPosition: false);
    }

    // ---- the finger ----

    void PlayingGame()
    {
        if (!FirstFinger.Read(phoneMiniGameAnimation.miniGameCamera, out var at, out var phase))
            return;
        if (phase == TouchPhase.Began)
            PointerDown(at.X, at.Y);
        else if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
            PointerUp(at.X, at.Y);
        else
            PointerHold(at.X, at.Y);
    }

    void PointerDown(float x, float y)
    {
        if (characterBoxCollider.Contains(new(x, y)))
            controlCharacter = true;
    }

    void PointerHold(float x, float y)
    {
        if (!controlCharacter)
            return;
        character.Position = new(x, y, 0);
        activeTimePassed += Time.Step;
        int score = (int)(activeTimePassed * PointsPerSecond);
        if (score != Score)
            Score = score;
        OnCharacterMoving.Raise(this);
    }

    void PointerUp(float x, float y) => controlCharacter = false;
}

/// <summary>Ends the game at the first touch.</summary>
public sealed class PhoneJukeObstaclesCharacter : Component
{
    PhoneJukeObstacles phoneJukeObstacles;

    protected override void Started() => phoneJukeObstacles = sceneObject.Above<PhoneJukeObstacles>();

    protected override void TriggerEntered(Collider other)
    {
        if (other.sceneObject.Above<PhoneJukeObstaclesObstacleBlock>() != null)
            phoneJukeObstacles.StopGame();
    }
}
