using System.Globalization;

namespace Game;

/// <summary>A coin buys some seconds in which every ball through the hoop counts.</summary>
public sealed class BasketBallArcadeGame : Component
{
    /// <summary>In seconds.</summary>
    public int playTime;

    [Needed]
    public TextRenderer timerText,
        scoreText;

    [Needed]
    public Socket coinSocket;

    /// <summary>Executed it shows the running screen.</summary>
    [Needed]
    public ActionSpriteSwap onOffScreen;
    public ActionAudioControl gameOverSound;
    public ParticleSystemEntity gameOverParticle;

    int timeLeft,
        score;

    public bool isPlaying { get; private set; }

    protected override void Started() => coinSocket.onReceivedHandlerBase += CoinReceived;

    protected override void Destroyed()
    {
        if (coinSocket != null)
            coinSocket.onReceivedHandlerBase -= CoinReceived;
    }

    void CoinReceived(SocketBase slot, SocketHandlerBase coin) => StartGame();

    /// <summary>Another coin in the middle of a game begins it anew, and the seconds run faster.</summary>
    void StartGame()
    {
        onOffScreen.Execute();
        isPlaying = true;
        (timeLeft, score) = (playTime, 0);
        timerText.text = timeLeft.ToString(CultureInfo.InvariantCulture);
        scoreText.text = "00";
        CallEvery(nameof(DecrementTimer), 1, 1);
    }

    void DecrementTimer()
    {
        if (timeLeft < 1)
        {
            GameOver();
            return;
        }
        timeLeft--;
        timerText.text = timeLeft.ToString("D2", CultureInfo.InvariantCulture);
    }

    void GameOver()
    {
        gameOverSound.OrNull()?.Execute();
        gameOverParticle.OrNull()?.Play();
        CancelCalls(nameof(DecrementTimer));
        onOffScreen.Revert();
        isPlaying = false;
    }

    public void IncrementScore()
    {
        score++;
        scoreText.text = score.ToString("D2", CultureInfo.InvariantCulture);
    }

    /// <summary>A point, if a game is on.</summary>
    public void Triggered()
    {
        if (isPlaying)
            IncrementScore();
    }
}
