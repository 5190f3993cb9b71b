using System.Globalization;

namespace Game;

/// <summary>A coin buys some seconds in which moles pop up at random. Every tap on a mole counts, also when no game is on.</summary>
public sealed class WhackAMole : Component
{
    public float timeBetweenMoles = 0.5f;

    /// <summary>In seconds.</summary>
    public int playTime;

    /// <summary>Executed it shows the running screen.</summary>
    [Needed]
    public ActionSpriteSwap onOffScreen;

    /// <summary>One for each mole, on the mole: executed it pops up.</summary>
    public ActionTransform[] moleActionTransforms = [];

    [Needed]
    public TextRenderer scoreText,
        timerText;

    [Needed]
    public Socket coinSocket;
    public ActionAudioControl endGameSound;
    public ParticleSystemEntity endGameParticleTop,
        endGameParticleBot;

    Clickable[] moleClickables = [];
    int score,
        timeLeft;
    RoomManager roomManager;

    protected override void Started()
    {
        coinSocket.onReceivedHandlerBase += CoinReceived;
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += RoomBeforeSave;
        foreach (var mole in moleActionTransforms)
            mole.Revert();
        moleClickables = Array.ConvertAll(moleActionTransforms, static mole => mole.Get<Clickable>());
        foreach (var mole in moleClickables)
            mole.onPointerTap += MoleTapped;
    }

    protected override void Destroyed()
    {
        if (coinSocket != null)
            coinSocket.onReceivedHandlerBase -= CoinReceived;
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= RoomBeforeSave;
        foreach (var mole in moleClickables)
            if (mole != null)
                mole.onPointerTap -= MoleTapped;
    }

    void CoinReceived(SocketBase slot, SocketHandlerBase coin) => StartGame();

    /// <summary>Another coin in the middle of a game begins it anew, with twice as many moles and half as much time.</summary>
    void StartGame()
    {
        onOffScreen.Execute();
        score = 0;
        ShowScore();
        timeLeft = playTime;
        CallEvery(nameof(MoveRandomMoleUp), timeBetweenMoles, timeBetweenMoles);
        CallEvery(nameof(DecrementTimer), 1, 1);
    }

    void DecrementTimer()
    {
        if (timeLeft < 0)
        {
            ResetGame(shouldPlaySound: true);
            return;
        }
        timerText.text = ThreeDigits(timeLeft);
        timeLeft--;
    }

    void MoveRandomMoleUp() => moleActionTransforms[World.Random.Next(moleActionTransforms.Length)].Execute();

    void MoleTapped(UpInputData tap)
    {
        score++;
        ShowScore();
    }

    void ShowScore() => scoreText.text = ThreeDigits(score);

    static string ThreeDigits(int number) => number.ToString("D3", CultureInfo.InvariantCulture);

    void RoomBeforeSave(Room room) => ResetGame(shouldPlaySound: false);

    void ResetGame(bool shouldPlaySound)
    {
        if (shouldPlaySound)
            endGameSound.OrNull()?.Execute();
        endGameParticleBot.OrNull()?.Play();
        endGameParticleTop.OrNull()?.Play();
        onOffScreen.Revert();
        CancelCalls(nameof(MoveRandomMoleUp));
        CancelCalls(nameof(DecrementTimer));
        timerText.text = "000";
    }
}
