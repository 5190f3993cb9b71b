/*
 * Joins the shared screen to one game at a time. Initialize keeps the game, hands its StartGame
 * and HideMiniGame to the buttons, and looks up the two areas that are moved or resized later. It
 * has to run with a game before the timer methods, which read gamePlayDuration from that game, and
 * before the methods that use those areas. Score, record and time left are passed in by the caller
 * and written straight to the labels and the bar.
 */
namespace Game;

/// <summary>The screen that all games on the phone share: a start button, the clock, the score, the record, and the way out.</summary>
public sealed class PhoneMiniGameUI : Component
{
    public enum TimeLeftFormat
    {
        WithInt,
        WithProgressBar,
        Both,
    }

    public Image progressBarBg,
        progressBarFill,
        timerIcon,
        scoreBg,
        scoreIcon;
    public Button playButton;
    public Image playAgainPanel;
    public Button playAgainButton,
        exitButton;
    public Area playAgainScoreRectTransform,
        highscoreRectRectTransform;

    /// <summary>Every place that shows the score.</summary>
    public Label[] scoreTexts = [];
    public Label highscoreText;
    /// <summary>
    /// UpdateTimeLeft goes by this; ResetTimerUI ignores it and resets whichever of text and bar is
    /// there.
    /// </summary>
    public TimeLeftFormat timeLeftFormat;
    public Label timeLeftText;
    public SceneObject startUI,
        retryUI;

    PhoneMiniGameBase phoneMiniGameBase;
    /// <summary>
    /// Both stay null until Initialize has run with a game.
    /// </summary>
    Area playAgainPanelImageRectTransform,
        playAgainButtonRectTransform;

    public void Initialize(PhoneMiniGameBase phoneMiniGameBase)
    {
        // Stored before the check, so a null also replaces the previous game; the buttons then
        // keep the handlers they had.
        this.phoneMiniGameBase = phoneMiniGameBase;
        if (phoneMiniGameBase == null)
        {
            Debug.LogWarning("phoneMiniGameBase not found");
            return;
        }
        AddButtonListeners();
        playAgainPanelImageRectTransform = playAgainPanel.Get<Area>();
        playAgainButtonRectTransform = playAgainButton.Get<Area>();
    }

    /// <summary>In place of those of the last game.</summary>
    public void AddButtonListeners()
    {
        playButton.tapped = playAgainButton.tapped = phoneMiniGameBase.StartGame;
        exitButton.tapped = phoneMiniGameBase.HideMiniGame;
    }

    /// <summary>
    /// Drops the delegates, which would otherwise keep pointing at the game.
    /// </summary>
    protected override void Destroyed() => playButton.tapped = playAgainButton.tapped = exitButton.tapped = null;

    // ---- how a game dresses it; what it has no picture for is hidden ----

    public void ChangeProgressBarBg(Sprite sprite) => Change(progressBarBg, sprite);

    public void ChangeProgressBarFill(Sprite sprite) => Change(progressBarFill, sprite);

    public void ChangeTimerIcon(Sprite sprite) => Change(timerIcon, sprite);

    public void ChangeScoreBg(Sprite sprite) => Change(scoreBg, sprite);

    public void ChangeScoreIcon(Sprite sprite) => Change(scoreIcon, sprite);

    public void ChangePlayButton(Sprite sprite) => Change(playButton.face, sprite);

    public void ChangePlayAgainPanel(Sprite sprite) => Change(playAgainPanel, sprite);

    public void ChangePlayAgainButton(Sprite sprite) => Change(playAgainButton.face, sprite);

    /// <summary>
    /// Without a sprite the button itself is disabled, where Change would only disable its face.
    /// </summary>
    public void ChangeExitButton(Sprite sprite)
    {
        exitButton.face.sprite = sprite;
        exitButton.enabled = sprite != null;
    }

    static void Change(Image image, Sprite sprite)
    {
        image.sprite = sprite;
        image.enabled = sprite != null;
    }

    public void ChangePlayAgainPanelImageDimensions(float x, float y) => playAgainPanelImageRectTransform.sizeDelta = new(x, y);

    public void ChangePlayAgainButtonPosition(float x, float y) => playAgainButtonRectTransform.anchoredPosition = new(x, y);

    public void ChangePlayAgainScorePosition(float x, float y) => playAgainScoreRectTransform.anchoredPosition = new(x, y);

    public void ChangeHighscorePosition(float x, float y) => highscoreRectRectTransform.anchoredPosition = new(x, y);

    // ---- what it shows ----

    public void SetScoreText(int score)
    {
        foreach (var text in scoreTexts)
            text.text = $"{score}";
    }

    public void SetHighscoreText(int highscore) => highscoreText.text = $"{highscore}";

    public void ShowRetrySreen() => retryUI.SetActive(true);

    public void CleanScreenForGamePlay()
    {
        startUI.SetActive(false);
        retryUI.SetActive(false);
        ResetTimerUI();
    }

    /// <summary>
    /// Unlike CleanScreenForGamePlay, it brings the start screen back and sets the shown score to
    /// 0.
    /// </summary>
    public void ResetToFirstStart()
    {
        retryUI.SetActive(false);
        startUI.SetActive(true);
        ResetTimerUI();
        SetScoreText(0);
    }

    public void ResetTimerUI()
    {
        // The text shows the full duration as it stands, without the rounding up of
        // UpdateTimeLeft.
        if (timeLeftText != null)
            timeLeftText.text = $"{phoneMiniGameBase.gamePlayDuration}";
        if (progressBarFill != null)
            progressBarFill.fillAmount = 1;
    }

    public void UpdateTimeLeft(float timeLeft)
    {
        float duration = phoneMiniGameBase.gamePlayDuration;
        // Rounded up, so 0.2 seconds left still reads 1, and 0 appears only when the time is used
        // up.
        if (timeLeftFormat != TimeLeftFormat.WithProgressBar)
            timeLeftText.text = $"{MathF.Ceiling(timeLeft)}";
        // With the bar alone, the fill is worked out afresh from the time left: 45 of 60 seconds
        // give 1 - 15 / 60 = 0.75. With Both, each call takes one step off the present fill, so it
        // relies on one call per tick and on ResetTimerUI having set it to 1.
        if (timeLeftFormat == TimeLeftFormat.WithProgressBar)
            progressBarFill.fillAmount = 1 - (duration - timeLeft) / duration;
        else if (timeLeftFormat == TimeLeftFormat.Both)
            progressBarFill.fillAmount -= Time.Step / duration; // time won on the way doesn't bring it back
    }
}
