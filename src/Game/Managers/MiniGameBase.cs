namespace Game;

/// <summary>Begins and ends a mini-game, and lets everybody know that one is running.</summary>
public abstract class MiniGameBase : Component
{
    public string GameName = "";

    public event Action<string> OnGameStart;

    /// <summary>Score and high score.</summary>
    public event Action<int, int> OnGameStop;

    public bool IsPlaying { get; private set; }

    static ManagerRunner Runner => ManagerRunner.FindManagerRunner();

    /// <summary>Who leaves the room in the middle of a game plays no longer.</summary>
    protected override void Destroyed()
    {
        if (IsPlaying && Runner != null)
            Runner.RunningMiniGames--;
    }

    public virtual void StartGame()
    {
        OnGameStart.Raise(GameName);
        IsPlaying = true;
        Runner.RunningMiniGames++;
    }

    public virtual void StopGame(int score, int highScore)
    {
        OnGameStop.Raise(score, highScore);
        IsPlaying = false;
        if (Runner.RunningMiniGames < 1)
        {
            Debug.LogError("Trying to stop a MiniGame but RunningMiniGames <= 0 already. Something must have gone wrong.");
            Runner.RunningMiniGames = 0;
        }
        else
            Runner.RunningMiniGames--;
    }
}
