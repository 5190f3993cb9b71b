using System.Collections;

namespace Game;

/// <summary>
/// Throws up fruit for a minute; strokes cut it, and so many in one stroke earn their number squared. A bomb ends the round at once. The best
/// score is kept.
/// </summary>
public sealed class Norbel1FruitSliceFruitsController : MiniGameBase
{
    const string HighScoreKey = "HIGHSCORE";

    const float OpeningSeconds = 0.75f,
        FirstThrow = 1,
        Torque = 1.5f,
        SidewaysForce = 8;

    /// <summary>In a hundred.</summary>
    const int ThrowChance = 30;

    /// <summary>Whole seconds that are left when each of the warnings begins.</summary>
    const int RunningOut = 10,
        LastSeconds = 5;

    /// <summary>Where things are thrown from, in the world.</summary>
    public float minRandomX,
        maxRandomX,
        yValue = 4.184f;

    /// <summary>What starts left of it flies to the right, everything else to the left.</summary>
    public float middleLimit;

    /// <summary>Templates of what is thrown, bombs among them.</summary>
    public List<SceneObject> fruits = [];

    /// <summary>All that flies, and the halves of what was cut.</summary>
    [NotStored]
    public List<SceneObject> clones = [];

    /// <summary>Everything on the screen, and where its parts are found.</summary>
    public SceneObject canvas;
    public Transform scoreTransform,
        highScoreTransform,
        timeTransform,
        replayTransform,
        exitButtonTransform,
        playButtonTransform,
        replayScoreTransform;

    /// <summary>The panel between two rounds, what it shows before the first one, and afterwards.</summary>
    public SceneObject playPanel,
        playOnStart,
        playAfterFirst;

    /// <summary>The seconds of a round; while one runs, those that are left.</summary>
    public float timeLeft = 60;

    public ActionAudioControl sliceSound,
        bombSound,
        runningOutSound,
        lastSecondsSound,
        buttonSound,
        loopSound,
        endGameSound,
        highScoreSound;

    /// <summary>Where the exit may lead.</summary>
    public Room living,
        kidsRoom;

    [NotStored]
    public int score,
        highScore;

    [NotStored]
    public Button replayButton,
        exitButton,
        playButton;

    [NotStored]
    public Image progressBar;

    [NotStored]
    public Label scoreText,
        highScoreText,
        replayScoreText;

    [NotStored]
    public float defaultTimeLeft;

    /// <summary>A round runs.</summary>
    [NotStored]
    public bool playing;

    /// <summary>The last round ended by time, not by a bomb.</summary>
    [NotStored]
    public bool playAgain;

    [NotStored]
    public bool started;

    /// <summary>The first warning may still be heard.</summary>
    [NotStored]
    public bool runningOut = true;

    protected override void Started() => StartRoutine(Open());

    IEnumerator Open()
    {
        yield return Wait.Seconds(OpeningSeconds);
        started = true;
        loopSound.Execute();
        canvas.SetActive(true);
        defaultTimeLeft = timeLeft;

        scoreText = scoreTransform.Get<Label>();
        highScoreText = highScoreTransform.Get<Label>();
        replayScoreText = replayScoreTransform.Get<Label>();
        replayButton = replayTransform.sceneObject.Below<Button>(inactive: true);
        exitButton = exitButtonTransform.Get<Button>();
        playButton = playButtonTransform.Get<Button>();
        progressBar = timeTransform.Child(0).Get<Image>();
        replayButton.tapped = playButton.tapped = StartGame;
        exitButton.tapped = ExitGame;
        playPanel.SetActive(true);
        playOnStart.SetActive(true);

        ClearList();
        highScore = Preferences.Int(HighScoreKey);
        highScoreText.text = $"{highScore}";
    }

    // ---- a round ----

    public override void StartGame()
    {
        base.StartGame();
        StartMiniGame();
    }

    void StartMiniGame()
    {
        StopRoutines(nameof(GameOverCoroutine)); // of the last round
        playPanel.SetActive(false);
        playOnStart.SetActive(false);
        buttonSound.Execute();
        playing = runningOut = true;
        timeLeft = defaultTimeLeft;
        progressBar.fillAmount = 1;
        score = 0;
        ShowScore();

        StopRoutines(nameof(EmptyBar));
        StartRoutine(EmptyBar(), nameof(EmptyBar));
        CallEvery(nameof(Spawn), FirstThrow, float.Lerp(0.2f, 0.3f, World.Random.NextSingle()));
    }

    IEnumerator EmptyBar()
    {
        while (progressBar.fillAmount > 0 && playing)
        {
            progressBar.fillAmount -= Time.Step / defaultTimeLeft;
            yield return Next.Tick;
        }
    }

    void Spawn()
    {
        if (World.Random.Next(100) >= ThrowChance || fruits.Count == 0)
            return;
        var thrown = fruits[World.Random.Next(fruits.Count)].Copy(transform);
        float x = float.Lerp(minRandomX, maxRandomX, World.Random.NextSingle());
        (thrown.transform.Position, thrown.transform.Rotation) = (new(x, yValue, 0), 0);
        clones.Add(thrown);

        var body = thrown.Get<Body>();
        body.AddTorque(Torque);
        int up = thrown.Get<Norbel1FruitSliceFruit>().isBomb ? World.Random.Next(70, 75) : World.Random.Next(55, 70);
        body.AddForce(new(x < middleLimit ? SidewaysForce : -SidewaysForce, up));
    }

    /// <summary>Books a stroke that cut so many.</summary>
    public void AddStroke(int cut)
    {
        score += cut * cut;
        ShowScore();
    }

    void ShowScore() => scoreText.text = replayScoreText.text = $"{score}";

    protected override void Update()
    {
        if (!started)
            return;
        timeLeft -= Time.Step;
        int seconds = (int)timeLeft;
        if (playing)
            Warn(seconds);
        else
            StopWarning();

        if (!IsPlaying)
            timeLeft = 0;
        else if (timeLeft <= -1) // a second after the bar was empty
        {
            StopWarning();
            GameOver(playAgainScreen: true);
        }
    }

    void Warn(int seconds)
    {
        if (seconds > RunningOut)
            return;
        if (!runningOutSound.isOn && runningOut)
            runningOutSound.Execute();
        else if (seconds <= LastSeconds && !lastSecondsSound.isOn)
        {
            runningOut = false;
            runningOutSound.Revert();
            lastSecondsSound.Execute();
        }
    }

    void StopWarning()
    {
        if (runningOutSound.isOn)
            runningOutSound.Revert();
        if (lastSecondsSound.isOn)
            lastSecondsSound.Revert();
    }

    // ---- its end ----

    /// <param name="playAgainScreen">It ended by time: the panel comes at once, not after the blast.</param>
    public void GameOver(bool playAgainScreen)
    {
        playAgain = playAgainScreen;
        StopRoutines(nameof(GameOverCoroutine));
        StartRoutine(GameOverCoroutine(), nameof(GameOverCoroutine));
    }

    IEnumerator GameOverCoroutine()
    {
        CancelCalls();
        ClearList();
        if (!playAgain)
            yield return Wait.Seconds(1);

        foreach (var line in sceneObject.AllBelow<Norbel1FruitSliceLineCollision>())
            line.CalculateScore(); // the finger may still be down
        if (IsPlaying)
            StopGame(score, highScore);
        playing = false;
        playPanel.SetActive(true);
        playAfterFirst.SetActive(true);
        StartRoutine(KeepHighScore());
        endGameSound.Execute();
    }

    IEnumerator KeepHighScore()
    {
        if (score <= highScore)
            yield break;
        highScore = score;
        Preferences.Set(HighScoreKey, highScore);
        highScoreText.text = $"{highScore}";
        yield return Wait.Seconds(1);
        highScoreSound.Execute();
    }

    void ClearList()
    {
        foreach (var clone in clones)
            clone.OrNull()?.Destroy();
        clones.Clear();
    }

    public void ExitGame()
    {
        StopRoutines(nameof(GameOverCoroutine));
        if (IsPlaying)
            StopGame(score, highScore);
        playing = false;
        ClearList();
        CancelCalls();
        loopSound.Revert();
        exitButton.LeaveTo(MiniGameExit.Back(living, kidsRoom));
        canvas.SetActive(false);
    }
}
