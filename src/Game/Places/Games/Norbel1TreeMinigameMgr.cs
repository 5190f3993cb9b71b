using System.Collections;

namespace Game;

/// <summary>
/// A climber jumps up a tree: a tap on the left or on the right takes it one ledge higher on that side, and the tree sinks by as much. Time runs
/// out, but every jump wins some back. The best score is kept.
/// </summary>
public sealed class Norbel1TreeMinigameMgr : MiniGameBase
{
    const string HighScoreKey = "treeMingameHighScore";

    const float JumpSeconds = 0.2f,
        TimerSeconds = 0.1f,
        TimeAtStart = 100,
        TimeForJump = 5,
        FullBar = 200;

    /// <summary>Where the climber stands when a game begins: on the right.</summary>
    static readonly Vector3 start = new(-1.869995f, 1.24f, 0);

    /// <summary>From the right side to the left one, and up on either side.</summary>
    public ActionTransformCurves sideJumpCurve,
        rightJumpCurve,
        leftJumpCurve;
    public ActionSpriteAnimator jumpAnim;
    public Norbel1TreeMinigameTileMgr tileMgr;
    public Norbel1TreeMinigamePlatformMgr platformMgr;
    public Norbel1TreeMinigameWallMgr wallMgr1,
        wallMgr2;

    [NotStored]
    public InputManager inputManager;

    /// <summary>With a body, that it can fall with.</summary>
    public SceneObject character;

    /// <summary>The two halves that are tapped.</summary>
    public SceneObject rightClick,
        leftClick;

    /// <summary>Stars behind the tree, which fly faster at each jump.</summary>
    public ParticleSystem startsParticle;
    public float speedySpeed = 10;

    [NotStored]
    public float defaultSpeed;
    public Label scoreText;
    public SceneObject canvas;
    public Image timerImage;
    public Button playButton,
        exitButton;

    /// <summary>The panel between two games, what it shows before the first one, and afterwards.</summary>
    public SceneObject panelPlay,
        firstTimePlay,
        playAgain;
    public Label endScore,
        endHighScore;
    public AudioClip shiftTileSound,
        backgroundMusic;

    [NotStored]
    public AudioController shiftTileAC,
        backgroundMusicAC;
    public ActionAudioControl endGameSound,
        highScoreSound;

    /// <summary>Where the exit may lead.</summary>
    public Room living,
        kidsRoom;

    /// <summary>In tenths of a second.</summary>
    public float timeLeft = 200;

    [NotStored]
    public int score,
        highScore;

    /// <summary>A game runs; the player wants to leave; the climber stands on the left.</summary>
    [NotStored]
    public bool playing,
        exit,
        leftSide;

    [NotStored]
    public ManagerRunner runner;

    [NotStored]
    public RoomManager roomManager;

    protected override void Started()
    {
        runner = ManagerRunner.FindManagerRunner();
        inputManager = runner.GetManager<InputManager>();
        roomManager = runner.GetManager<RoomManager>();
        roomManager.OnRoomBeforeSave += HandleBeforeSave;
        roomManager.OnSimpleUnfocusFocus += ActivateInput;
        shiftTileAC = this.AllocateHere(shiftTileSound);
        backgroundMusicAC = this.AllocateHere(backgroundMusic, loops: true);
        exit = false;
        defaultSpeed = startsParticle.simulationSpeed;
        panelPlay.SetActive(true);
        firstTimePlay.SetActive(true);
        playButton.tapped = StartGame;
        exitButton.tapped = Exit;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave -= HandleBeforeSave;
        roomManager.OnSimpleUnfocusFocus -= ActivateInput;
    }

    void HandleBeforeSave(Room room) => ActivateInput();

    public void ActivateInput() => inputManager.ToggleInputs(true, true);

    // ---- a game ----

    public override void StartGame()
    {
        base.StartGame();
        canvas.SetActive(true);
        panelPlay.SetActive(false);
        firstTimePlay.SetActive(false);
        playAgain.SetActive(false);
        playing = true;
        if (backgroundMusicAC != null && !backgroundMusicAC.IsPlaying)
            backgroundMusicAC.Play();
        highScore = Preferences.Int(HighScoreKey);
        ResetCharacter();
        platformMgr.SetUp();
        tileMgr.SetUp();
        timeLeft = TimeAtStart;
        CancelCalls(nameof(Timer));
        CallEvery(nameof(Timer), TimerSeconds, TimerSeconds);
    }

    void ResetCharacter()
    {
        leftSide = false;
        score = 0;
        ShowScore();
        rightClick.SetActive(true);
        leftClick.SetActive(true);
        platformMgr.StopFall();
        Face(1);
        character.transform.StopTweens(); // it may still be in the air
        character.transform.localPosition = start;
    }

    void Timer()
    {
        timeLeft--;
        if (timeLeft == 0)
            EndGame();
        timerImage.fillAmount = timeLeft / FullBar;
    }

    public void IncreaseScore()
    {
        score++;
        ShowScore();
    }

    void ShowScore() => scoreText.text = $"{score:D3}";

    // ---- jumping ----

    public void ClickedRight()
    {
        BlockInput();
        Face(1);
        if (leftSide)
            sideJumpCurve.Revert();
        else
            rightJumpCurve.Execute();
        leftSide = false;
        ShiftTiles();
    }

    public void ClickedLeft()
    {
        BlockInput();
        Face(-1);
        if (leftSide)
            leftJumpCurve.Execute();
        else
            sideJumpCurve.Execute();
        leftSide = true;
        ShiftTiles();
    }

    /// <summary>One jump at a time.</summary>
    void BlockInput()
    {
        inputManager.ToggleInputs(false, true);
        CallLater(nameof(ActivateInput), JumpSeconds);
    }

    void Face(int side) => character.transform.localScale = new(side, 1, 1);

    void ShiftTiles()
    {
        jumpAnim.Execute();
        if (shiftTileAC != null && !shiftTileAC.IsPlaying)
            shiftTileAC.Play();
        timeLeft += TimeForJump;
        StopRoutines(nameof(HurryStars));
        StartRoutine(HurryStars(), nameof(HurryStars));
        tileMgr.ShiftTiles();
        platformMgr.ShiftTiles();
        wallMgr1.ShiftTiles();
        wallMgr2.ShiftTiles();
    }

    IEnumerator HurryStars()
    {
        startsParticle.simulationSpeed = speedySpeed;
        yield return Wait.Seconds(JumpSeconds);
        startsParticle.simulationSpeed = defaultSpeed;
    }

    // ---- its end ----

    /// <summary>Reports the end only once, however often it is called.</summary>
    public void EndGame()
    {
        if (playing)
            StopGame(score, highScore);
        platformMgr.StopCracking();
        if (!exit)
        {
            endGameSound.Execute();
            endScore.text = $"{score}";
            StartRoutine(KeepHighScore());
            endHighScore.text = $"{highScore}";
            panelPlay.SetActive(true);
            playAgain.SetActive(true);
        }
        ActivateInput();
        playing = false;
        rightClick.SetActive(false);
        leftClick.SetActive(false);
        CancelCalls(nameof(Timer));
    }

    IEnumerator KeepHighScore()
    {
        if (score <= highScore)
            yield break;
        highScore = score;
        Preferences.Set(HighScoreKey, highScore);
        yield return Wait.Seconds(0.8f);
        highScoreSound.Execute();
    }

    void Exit()
    {
        exit = true;
        EndGame();
        exitButton.LeaveTo(MiniGameExit.Back(living, kidsRoom, unless: MiniGameExit.LivingRoom));
        canvas.SetActive(false);
    }
}
