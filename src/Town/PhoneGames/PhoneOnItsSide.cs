/*
 * Builds the phone that turns on its side and the one screen that its games share. Stage makes the
 * camera, the turning phone and, through Screen, the bars, buttons and panels, and hands them to a
 * PhoneMiniGameAnimation; phone, screen and camera all start switched off. The small components
 * keep the whole phone in view, make buttons pulse and put a game's own picture on the score
 * panel. RetryPicture finds that panel through the animation, so Stage must have run before it
 * starts.
 */
using static Town.PromotionParts;

namespace Town;

/// <summary>The phone that turns for its games, and the screen that they share. Each game lays its picture behind that.</summary>
public static class PhoneOnItsSide
{
    /// <summary>Far above all rooms; a game's place is the middle of the picture's lower edge.</summary>
    public const float Up = 6000;

    /// <summary>
    /// Measured in the screen's own units from the middle of the picture. The upper edge is at 768
    /// / 2 = 384, so the top bar at 296 lies 88 below it.
    /// </summary>
    const float Width = 1366,
        Height = 768,
        Top = 296,
        PanelScale = 1.35f;

    static readonly Sprite Upright = Pink(Art.Games.Phone),
        Frame = Pink(Art.Games.PhoneFrame);

    /// <summary>
    /// Replaces two colours of the drawing, so both phones, upright and framed, match in coral.
    /// </summary>
    static Sprite Pink(Sprite phone) => phone.Recoloured("#635994", Palette.Coral).Recoloured("#433B6B", Palette.CoralDeep);

    public static PhoneMiniGameAnimation Stage(SceneObject it)
    {
        it.transform.localPosition = new(0, Up, 0);
        var camera = it.Child("Game camera").Add(new Camera { depth = 1, background = Palette.CoralDeep });
        camera.enabled = false;
        camera.sceneObject.Add(new ShowsWholePhone { width = Width / Canvas.UnitsPerWorldUnit });

        // The place cancels the height given to the parent: 6000 - 6000 = 0.
        var over = it.Child("Turning phone", at: (0, -Up)); // what lies over the window starts at its corner
        over.Add(new Canvas { order = 1 });
        var phone = over.Panel("Phone", (0, 0)).sceneObject;
        phone.Image(Art.Phone.PhoneEars, scale: 1.35f);
        phone.Image(Upright);
        phone.Add(new TaskLook { running = phone.Panel("Game", (230, 230)).Shows(Icons.Watermelon) });

        var turning = it.Add(
            new PhoneMiniGameAnimation
            {
                originalPhoneCanvasUniformScale = 0.74f, // as large as the phone was a moment ago
                canvasTransform = phone.transform,
                miniGameCamera = camera,
                phoneMiniGameUI = it.Put(Screen),
            }
        );
        // Uses the animation's own starting scale, so that the two can't drift apart.
        phone.transform.localScale = new(turning.originalPhoneCanvasUniformScale, turning.originalPhoneCanvasUniformScale, 1);
        phone.SetActive(false);
        turning.phoneMiniGameUI.sceneObject.SetActive(false);
        return turning;
    }

    public static PhoneMiniGameUI Screen(SceneObject it)
    {
        it.transform.localPosition = new(0, -Up, 0);
        it.Add(new Canvas { order = 1 });
        var stage = it.Stage(Width);
        // Placed by its lower left corner, (-683, -384), while the other things on the stage count
        // from its middle.
        stage.Image(Frame, (-Width / 2, -Height / 2));
        Surround(stage);

        var screen = it.Add(new PhoneMiniGameUI { timeLeftFormat = PhoneMiniGameUI.TimeLeftFormat.WithProgressBar });
        screen.progressBarBg = stage.Image(Art.Games.TimeBar, (0, Top));
        screen.progressBarFill = stage.Image(Art.Games.TimeBarFill, (-150, Top));
        screen.progressBarFill.fill = Image.Fill.FromLeft;
        screen.timerIcon = stage.Panel("Clock", (54, 54), at: (-184, Top + 2)).Shows(Icons.AlarmClock);
        screen.scoreBg = stage.Image(Art.Ui.ButtonWide, (457, Top), 0.86f);
        screen.scoreIcon = stage.Panel("Mark", (48, 48), at: (415, Top + 2)).Shows(Icons.Tangerine);
        // Kept in a variable because it is handed over below, together with the score on the retry
        // panel, so that one result shows in both.
        var score = Number(stage, "Score", (478, Top + 2), 46);
        screen.exitButton = stage.Image(Art.Ui.ButtonRound, (-543, Top), 0.9f).Pressable();
        screen.exitButton.sceneObject.name = "Leave game";
        screen.exitButton.sceneObject.Image(Art.Ui.MarkClose);

        screen.startUI = stage.Panel("Start", (0, 0), at: (0, -12)).sceneObject;
        var playfield = screen.startUI.Child("Playfield");
        screen.playButton = screen.startUI.Image(Art.Ui.ButtonRound, scale: 2.6f).Pressable();
        // Lets a tap on the playfield start the game too. The start panel is at -12, so this area
        // is centred at -60 and reaches up to -60 + 260 = 200, which keeps it clear of the exit
        // button at 296.
        screen.playButton.AlsoHears(playfield, (1140, 520), at: (-20, -48)); // below the way out
        screen.playButton.sceneObject.name = "Start game";
        screen.playButton.sceneObject.Image(Art.Ui.PlayArrow, (2, 2), 0.28f);
        screen.playButton.sceneObject.Add(new Beckons());

        screen.retryUI = stage.Panel("Retry", (0, 0), at: (0, -12)).sceneObject;
        // Enlarges all that hangs on the retry panel: 380 becomes 513.
        screen.retryUI.transform.localScale = new(PanelScale, PanelScale, 1);
        screen.playAgainPanel = screen.retryUI.Panel("Panel", (380, 380)).Shows(Art.Games.RetryPanel);
        var panel = screen.playAgainPanel.sceneObject;
        panel.Image(Art.Games.RetryPanelInside);
        // Empty at first. RetryPicture looks for it by this name and fills it.
        panel.Child(RetryPicture.Place, at: (0, 24));
        var own = Number(panel, "Own score", (0, -28), 40);
        screen.highscoreText = Number(panel, "Record", (0, -74), 26);
        panel.Panel("Cup", (30, 30), at: (-40, -73)).Shows(Icons.Trophy);
        screen.playAgainButton = panel.Panel("Play again", (102, 106)).Shows(Art.Ui.ButtonRound).Pressable();
        screen.playAgainButton.sceneObject.Image(Art.Games.Again, (2, 2), 0.86f);
        screen.playAgainButton.sceneObject.Add(new Beckons());

        screen.scoreTexts = [score, own];
        screen.playAgainScoreRectTransform = own.Get<Area>();
        screen.highscoreRectRectTransform = screen.highscoreText.Get<Area>();
        screen.retryUI.SetActive(false);
        // The cast gives the bracketed list a type, which foreach needs.
        foreach (var button in (Button[])[screen.exitButton, screen.playButton, screen.playAgainButton])
            button.Clicks();
        return screen;
    }

    static Label Number(SceneObject on, string name, (float, float) at, float size)
    {
        var number = on.Panel(name, (160, size), at).sceneObject.Add(new Label { color = Palette.VioletDeep, text = "0" });
        // The expression makes a changed copy, so it has to be assigned back.
        number.style = number.style with { size = size };
        return number;
    }

    /// <summary>Hides what flies beyond the phone in windows of another shape.</summary>
    static void Surround(SceneObject stage)
    {
        // Each cover begins exactly at an edge of the phone. The left one is centred at -(1366 +
        // 2000) / 2 = -1683 and so reaches from -2683 to -683. The side covers are three times as
        // tall and take the corners too, so the other two need no more than the phone's width.
        const float Far = 2000;
        Cover("Left", (Far, 3 * Far), (-(Width + Far) / 2, 0));
        Cover("Right", (Far, 3 * Far), ((Width + Far) / 2, 0));
        Cover("Below", (Width, Far), (0, -(Height + Far) / 2));
        Cover("Above", (Width, Far), (0, (Height + Far) / 2));

        void Cover(string name, (float, float) size, (float, float) at) => stage.Panel(name, size, at).Shows(null, tint: Palette.CoralDeep);
    }
}

/// <summary>Steps back in a narrow window until the whole width of the phone is seen, as the screen before it does.</summary>
public sealed class ShowsWholePhone : Component
{
    /// <summary>
    /// Half the picture's height in world units, and also the camera's height above the lower edge.
    /// </summary>
    const float HalfHeight = 3.84f;

    public float width;

    protected override void LateUpdate()
    {
        var camera = Get<Camera>();
        // For a width of 13.66, a 16:9 window needs about 3.84, and the picture just fits. A 4:3
        // window needs 13.66 / 1.333 / 2 = 5.12, so the camera steps back. A wider window stays at
        // 3.84, and the covers fill its sides.
        camera.orthographicSize = MathF.Max(HalfHeight, width / camera.aspect / 2);
        this.MoveY(HalfHeight);
    }
}

/// <summary>Grows and shrinks a little, to be tapped.</summary>
public sealed class Beckons : Component
{
    Vector3 size;

    /// <summary>
    /// Remembers the size before any tween has changed it.
    /// </summary>
    protected override void Created() => size = transform.localScale;

    protected override void Enabled()
    {
        // The last pulse may have been stopped halfway. Without this reset, the button would start
        // from that size and not from its own.
        transform.localScale = size;
        this.ScaleTo(size * new Vector3(1.06f, 1.06f, 1), 0.5f, Ease.InOutSine).Swing();
    }

    protected override void Disabled() => transform.StopTweens();
}

/// <summary>The picture of a game on the panel that shows its score.</summary>
public sealed class RetryPicture : Component
{
    internal const string Place = "Picture";

    /// <summary>Images around the middle of the panel's sky.</summary>
    [Needed]
    public SceneObject picture;

    protected override void Started()
    {
        // There is one panel for the games, so it is looked up from the animation and not from
        // this object. First throws if no part has the name.
        var panel = SceneExtensions.FindComponent<PhoneMiniGameAnimation>(static _ => true).phoneMiniGameUI.playAgainPanel;
        var place = panel.sceneObject.Tree().First(static part => part.name == Place).transform;
        // Clears out what another game may have left. The loop runs over a copy of the list, since
        // destroying a child can change the list itself.
        foreach (var old in place.Children.ToArray())
            old.sceneObject.Destroy();
        // The game's own picture stays hidden where it was drawn; its copy is switched on.
        picture.Copy(place).SetActive(true);
    }
}
