/*
 * Runs the life of one phone game from arrival to removal. Created hangs the game under the shared
 * animation and dresses the shared screen; Execute starts the phone turning, and ShowMiniGame
 * switches the game on once that has ended. StartGame then launches a routine that raises
 * OnPlayingGame each tick and, where there is a clock, counts timeLeft down to StopGame, which
 * stores a new record. HideMiniGame leaves with the closing animation, while ForceClose puts the
 * phone back at once for a save or a room change; both destroy the game. Subclasses hook in
 * through the events and by overriding the virtual methods.
 */
using System.Collections;

namespace Game;

/// <summary>
/// A small game on the phone: the phone turns on its side and grows, and the game is played against the clock until the player leaves it.
/// A save or a room change ends it at once.
/// </summary>
public abstract class PhoneMiniGameBase : Component, IShareableTask
{
    /// <summary>Seconds; below 1 there is no clock.</summary>
    public int gamePlayDuration = 60;

    /// <summary>What is played in; away until the phone has turned.</summary>
    public SceneObject minigameGameObject;

    /// <summary>Holds what comes and goes while it is played.</summary>
    [Needed]
    public Transform gameTransform;

    /// <summary>
    /// A clip may be left out: its controller is then null, and playing or stopping it does
    /// nothing.
    /// </summary>
    public AudioClip miniGameOpenedSound,
        miniGameClosedSound,
        startGameSound,
        gameOverSound,
        backGroundLoopingSound,
        highScoreDefeatedSound;

    // How it dresses the screen that all games share.
    public Sprite progressBarBg,
        progressBarFill,
        timerIcon,
        scoreBg,
        scoreIcon,
        playButton,
        playAgainPanel,
        playAgainButton,
        exitButton;
    public Vector2 playAgainButtonPosition = new(-6, -149),
        playAgainPanelImageDimensions = new(380, 380),
        playAgainScorePositon = new(-2, -28.1f),
        highscorePosition = new(-2, -73.7f);

    /// <summary>Seconds that are left of this game.</summary>
    public float timeLeft = 60;

    protected PhoneMiniGameAnimation phoneMiniGameAnimation;
    protected PhoneMiniGameUI phoneMiniGameUI;
    PhoneSystemManager phoneSystemManager;
    RoomManager roomManager;
    SaveManager saveManager;
    AudioController miniGameOpenedAudioController,
        miniGameClosedAudioController,
        startGameAudioController,
        gameOverAudioController,
        backGroundLoopingAudioController,
        highScoreDefeatedAudioController;
    /// <summary>
    /// Null while no game is played. It is kept so that a restart or StopGame can end the running
    /// loop.
    /// </summary>
    Routine gamePlayCoroutine;
    /// <summary>
    /// The record to be stored at the end. Reading Highscore overwrites it with the stored value,
    /// so the two differ only after a record was set.
    /// </summary>
    int highscore,
        score;
    bool highScoreDefeated;

    /// <summary>Raised in every tick of a game.</summary>
    public event Action OnPlayingGame;
    public event Action OnGameStarted,
        OnGameStopped,
        OnMiniGameShowed,
        OnMiniGameHid;

    public ShareableTag TaskId => Get<Shareable>().shareableTag;

    /// <summary>It is never handed on to a sibling game.</summary>
    public bool ShouldNavigateToOtherApps => false;
    /// <summary>
    /// True from StartGame until late in StopGame, so listeners to OnGameStopped still see it as
    /// true.
    /// </summary>
    public bool gameIsRunning { get; private set; }

    public int Score
    {
        get => score;
        set
        {
            score = value;
            // The comparison is with the stored record. With 10 stored, a score of 11 sets a
            // record, and 12 sets it again, because 10 is still what is read.
            if (score > Highscore)
                Highscore = score;
            phoneMiniGameUI.SetScoreText(score);
        }
    }

    /// <summary>Read from what is stored, which a new record only joins when the game ends.</summary>
    public int Highscore
    {
        get => highscore = saveManager.GetMiniGameHighScore(TaskId);
        set
        {
            // Marks the record as pending; StopGame stores nothing without it.
            highScoreDefeated = true;
            highscore = value;
            phoneMiniGameUI.SetHighscoreText(highscore);
        }
    }

    protected override void Created()
    {
        var runner = ManagerRunner.FindManagerRunner();
        runner.FillManager(ref phoneSystemManager);
        runner.FillManager(ref roomManager);
        runner.FillManager(ref saveManager);
        phoneMiniGameAnimation = SceneExtensions.FindComponent<PhoneMiniGameAnimation>(static _ => true);
        // Without the animation the game stays unconnected: it has no screen, doesn't listen for
        // saves or room changes, and Execute does nothing.
        if (phoneMiniGameAnimation == null)
        {
            Debug.LogWarning("Could not find PhoneMiniGameAnimation in scene");
            return;
        }
        roomManager.OnRoomBeforeSave += BeforeSave;
        roomManager.OnBeforeRoomLoaded += BeforeRoomLoaded;

        transform.SetParent(phoneMiniGameAnimation.transform, keepPlace: false);
        (transform.localPosition, transform.localScale) = (Vector3.Zero, Vector3.One);
        // Cancels the scale of the parents, so the game keeps its own size. It has to follow the
        // reset to one: under a parent scaled to 0.5, the local scale becomes 1 / 0.5 = 2. Depth
        // stays at 1.
        transform.localScale = new(Vector2.One / new Vector2(transform.Scale.X, transform.Scale.Y), 1);

        phoneMiniGameUI = phoneMiniGameAnimation.phoneMiniGameUI;
        phoneMiniGameUI.Initialize(this);
        DressScreen();
        // Needs the save manager from above, since the getter reads the stored record.
        phoneMiniGameUI.SetHighscoreText(Highscore);
    }

    void DressScreen()
    {
        phoneMiniGameUI.ChangeProgressBarBg(progressBarBg);
        phoneMiniGameUI.ChangeProgressBarFill(progressBarFill);
        phoneMiniGameUI.ChangeTimerIcon(timerIcon);
        phoneMiniGameUI.ChangeScoreBg(scoreBg);
        phoneMiniGameUI.ChangeScoreIcon(scoreIcon);
        phoneMiniGameUI.ChangePlayButton(playButton);
        phoneMiniGameUI.ChangePlayAgainPanel(playAgainPanel);
        phoneMiniGameUI.ChangePlayAgainButton(playAgainButton);
        phoneMiniGameUI.ChangeExitButton(exitButton);
        phoneMiniGameUI.ChangePlayAgainPanelImageDimensions(playAgainPanelImageDimensions.X, playAgainPanelImageDimensions.Y);
        phoneMiniGameUI.ChangePlayAgainButtonPosition(playAgainButtonPosition.X, playAgainButtonPosition.Y);
        phoneMiniGameUI.ChangePlayAgainScorePosition(playAgainScorePositon.X, playAgainScorePositon.Y);
        phoneMiniGameUI.ChangeHighscorePosition(highscorePosition.X, highscorePosition.Y);
    }

    protected override void Started()
    {
        miniGameOpenedAudioController = AllocateAudioController(miniGameOpenedSound, loop: false);
        miniGameClosedAudioController = AllocateAudioController(miniGameClosedSound, loop: false);
        startGameAudioController = AllocateAudioController(startGameSound, loop: false);
        gameOverAudioController = AllocateAudioController(gameOverSound, loop: false);
        backGroundLoopingAudioController = AllocateAudioController(backGroundLoopingSound, loop: true);
        highScoreDefeatedAudioController = AllocateAudioController(highScoreDefeatedSound, loop: false);
        if (phoneMiniGameAnimation != null)
            phoneMiniGameAnimation.OnOpeningAnimationEnded += ShowMiniGame;
    }

    /// <summary>
    /// The managers and the animation can outlive the game and would go on calling it. Removing a
    /// handler that was never added, or is already gone, does no harm.
    /// </summary>
    protected override void Destroyed()
    {
        if (roomManager != null)
        {
            roomManager.OnRoomBeforeSave -= BeforeSave;
            roomManager.OnBeforeRoomLoaded -= BeforeRoomLoaded;
        }
        if (phoneMiniGameAnimation != null)
            phoneMiniGameAnimation.OnOpeningAnimationEnded -= ShowMiniGame;
    }

    // ---- as a task of the phone ----

    public void Execute(int gameId) => phoneMiniGameAnimation.OrNull()?.StartOpening();

    public void Revert() => HideMiniGame();

    public void Stop(bool playSound) => HideMiniGame();

    public void End()
    {
        HideMiniGame();
        sceneObject.Destroy();
    }

    public void Cancel() => End();

    // ---- coming and going ----

    protected virtual void ShowMiniGame()
    {
        // The animation is shared and raises this at each opening, so the game listens for one
        // only.
        phoneMiniGameAnimation.OnOpeningAnimationEnded -= ShowMiniGame;
        phoneSystemManager.phoneUI.EnableButton(TaskId);
        minigameGameObject.OrNull()?.SetActive(true);
        PlayAudioController(miniGameOpenedAudioController);
        PlayAudioController(backGroundLoopingAudioController);
        OnMiniGameShowed.Raise(this);
    }

    public virtual void HideMiniGame()
    {
        // Several ways out can follow each other, such as End after Revert; the closing must not
        // start twice.
        if (IsLeaving)
            return;
        // Raised before anything is taken down, so listeners still find the game whole.
        OnMiniGameHid.Raise(this);
        phoneMiniGameAnimation.StartClosing();
        phoneMiniGameUI.ResetToFirstStart();
        StopAudioController(backGroundLoopingAudioController);
        if (miniGameClosedAudioController != null)
        {
            // It is still heard when the game is gone.
            miniGameClosedAudioController.Parent = phoneMiniGameAnimation.transform;
            miniGameClosedAudioController.DestroyWhenFinished = true;
            PlayAudioController(miniGameClosedAudioController);
        }
        // The closing goes on without the game, because the tweens and the end of the phone's task
        // belong to the animation.
        sceneObject.Destroy();
    }

    void BeforeSave(Room room) => ForceClose();

    void BeforeRoomLoaded(Room room) => ForceClose();

    /// <summary>Nobody comes back to a game that was cut short, so nothing of it stays.</summary>
    void ForceClose()
    {
        if (IsLeaving)
            return;
        OnMiniGameHid.Raise(this);
        // Ends the phone's task immediately, where HideMiniGame leaves that to the end of the
        // closing animation. No closing sound is played.
        phoneMiniGameAnimation.ForceCloseMiniGame(TaskId);
        phoneMiniGameUI.ResetToFirstStart();
        sceneObject.Destroy();
    }

    // ---- playing ----

    public virtual void StartGame()
    {
        // Has to be cleared before play, or the last game's record would count for this one.
        highScoreDefeated = false;
        OnGameStarted.Raise(this);
        phoneMiniGameUI.CleanScreenForGamePlay();
        Score = 0;
        // A subclass may set another time after calling this, as the loop reads timeLeft afresh in
        // each tick.
        if (gamePlayDuration > 0)
            timeLeft = gamePlayDuration;
        // Two loops at once would raise every tick twice and run the clock at double speed.
        gamePlayCoroutine?.Stop();
        gameIsRunning = true;
        gamePlayCoroutine = StartRoutine(PlayGame());
        PlayAudioController(startGameAudioController);
    }

    IEnumerator PlayGame()
    {
        // Without a clock this goes on until something else calls StopGame.
        while (gamePlayDuration < 1)
        {
            OnPlayingGame.Raise(this);
            yield return null;
        }
        // Checked once per tick, so the last value shown can fall below zero: 0.01 left with a
        // step of 0.02 gives -0.01, and then the game ends.
        while (timeLeft > 0)
        {
            OnPlayingGame.Raise(this);
            phoneMiniGameUI.UpdateTimeLeft(timeLeft -= Time.Step); // whoever was told may have added some
            yield return null;
        }
        StopGame();
    }

    /// <summary>
    /// Reached from the clock or from a game that is lost early. The record is written here alone,
    /// so leaving in mid-game through HideMiniGame or ForceClose doesn't store it.
    /// </summary>
    public virtual void StopGame()
    {
        OnGameStopped.Raise(this);
        phoneMiniGameUI.ShowRetrySreen();
        gamePlayCoroutine?.Stop();
        gamePlayCoroutine = null;
        gameIsRunning = false;
        PlayAudioController(gameOverAudioController);
        if (!highScoreDefeated)
            return;
        // Uses the field, because reading the property would bring back the old stored record.
        saveManager.SetMiniGameHighScore(TaskId, highscore);
        PlayAudioController(highScoreDefeatedAudioController);
    }

    // ---- for the games ----

    /// <summary>Null without a clip.</summary>
    protected AudioController AllocateAudioController(AudioClip clip, bool loop)
    {
        // Also null when there is no sound manager, which is why the two helpers below accept
        // null.
        if (clip is null || SoundManager.GetSoundManager() is not { } sounds)
            return null;
        var controller = sounds.Allocate(clip, lockController: true, is3D: false, target: transform);
        controller.Loop = loop;
        return controller;
    }

    protected static void PlayAudioController(AudioController controller) => controller.OrNull()?.Play();

    protected static void StopAudioController(AudioController controller) => controller.OrNull()?.Stop();
}
