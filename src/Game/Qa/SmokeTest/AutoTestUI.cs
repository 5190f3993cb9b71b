namespace Game;

/// <summary>How the smoke test goes from room to room.</summary>
public enum NavigationType
{
    /// <summary>Through the doors of the rooms, as a player would.</summary>
    RoomNavigators,

    /// <summary>One room of the game after the other.</summary>
    RoomManager,
}

/// <summary>
/// The controls of the smoke test, which plays through the game by itself. It begins the town anew, so it stands only among the tools of
/// developers.
/// </summary>
public sealed class AutoTestUI : Component
{
    /// <summary>The first error in the log ends it.</summary>
    public bool stopOnFirstConsole = true;
    public bool infiniteLoop;

    /// <summary>Seconds until the gift that it waits for.</summary>
    public float dailyGiftDelay = 120;
    public NavigationType navigationType;
    public Button startButton,
        stopButton,
        hideButton;

    AutoTest _autoTest;

    /// <summary>It is over. With whether every part of it went well.</summary>
    public event Action<bool> OnFinished;

    /// <summary>What it wrote last.</summary>
    public string LastLine { get; private set; } = "";

    protected override void Started()
    {
        _autoTest = new(this);
        if (startButton != null)
            startButton.tapped += StartTestSuite;
        if (stopButton != null)
            stopButton.tapped += StopTestSuite;
        if (hideButton != null)
            hideButton.tapped += HideMe;
    }

    protected override void Destroyed()
    {
        StopTestSuite();
        if (startButton != null)
            startButton.tapped -= StartTestSuite;
        if (stopButton != null)
            stopButton.tapped -= StopTestSuite;
        if (hideButton != null)
            hideButton.tapped -= HideMe;
    }

    public void StartTestSuite() => _autoTest?.StartTestSuite();

    public void StopTestSuite() => _autoTest?.StopTestSuite();

    void HideMe() => sceneObject.SetActive(false);

    /// <summary>Every line is also a sign of life.</summary>
    public void Print(string text)
    {
        LastLine = text;
        _autoTest?.NoteProgress();
        Debug.LogInfo("[AutoTest]" + text);
    }

    internal void Finish(bool wentWell) => OnFinished.Raise(wentWell);
}
