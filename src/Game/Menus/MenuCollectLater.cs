/*
 * Shows a button for a postponed daily gift and keeps it in step with two sources: the gift
 * manager's events show or forget it, and the drawer of characters hides it for as long as it is
 * open. Started subscribes to both and then hides the button; Destroyed takes the same handlers
 * off. Show begins a chain of hops, HopLater to Fall and back, in which the end of one tween
 * starts the next step. WasShown outlives Hide, so MenuManager can bring the button back.
 */
namespace Game;

/// <summary>The gift that waits in the corner, and hops now and then, after the player has put it off. It stands on the canvas's lower edge.</summary>
public sealed class MenuCollectLater : BaseMenuItem, ITouchable
{
    public const float MINIMUM_SCALE_VALUE = 0.8f,
        MAXIMUM_SCALE_VALUE = 1.2f,
        JUMP_TWEEN_DURATION = 0.5f,
        JUMP_TWEEN_MAX_Y = 25,
        JUMP_TWEEN_MIN_DELAY = 5,
        JUMP_TWEEN_MAX_DELAY = 10;

    public AudioClip giftPointerUpSound;

    DailyGiftManager dailyGiftManager;
    MenuCharacterBase menuCharacter;
    bool isShowing,
        hiddenByMenuCharacter;

    /// <summary>A gift still waits, whether the button is to be seen or not.</summary>
    public bool WasShown { get; private set; }

    protected override void Started()
    {
        dailyGiftManager = ManagerRunner.Find<DailyGiftManager>();
        if (dailyGiftManager != null)
        {
            dailyGiftManager.OnCollectLater += Show;
            dailyGiftManager.OnCollected += Forget;
            dailyGiftManager.OnCollectTry += Forget;
        }
        menuCharacter = ManagerRunner.Find<MenuManager>()?.menuCharacter;
        if (menuCharacter != null)
        {
            menuCharacter.OnOpened += DrawerOpened;
            menuCharacter.OnClosed += DrawerClosed;
        }
        Hide();
    }

    protected override void Destroyed()
    {
        if (dailyGiftManager != null)
        {
            dailyGiftManager.OnCollectLater -= Show;
            dailyGiftManager.OnCollected -= Forget;
            dailyGiftManager.OnCollectTry -= Forget;
        }
        if (menuCharacter != null)
        {
            menuCharacter.OnOpened -= DrawerOpened;
            menuCharacter.OnClosed -= DrawerClosed;
        }
    }

    public override void Show()
    {
        base.Show();
        // Show may come again while a hop is pending, as when the GamePlay preset is applied
        // twice; HopLater would then start a second chain beside the first.
        transform.StopTweens();
        transform.localScale = Vector3.One;
        HopLater();
        isShowing = WasShown = true;
    }

    public override void Hide()
    {
        base.Hide();
        isShowing = false;
    }

    void Forget()
    {
        // With both flags down, neither a closing drawer nor the GamePlay preset brings the button
        // back.
        WasShown = hiddenByMenuCharacter = false;
        Hide();
    }

    void HopLater()
    {
        // A random value of 0.5 gives a wait of 7.5 seconds. Both tweens below wait equally long;
        // the rise then takes 0.25 seconds and its end calls Fall.
        float delay = float.Lerp(JUMP_TWEEN_MIN_DELAY, JUMP_TWEEN_MAX_DELAY, World.Random.NextSingle());
        this.ScaleTo(new Vector3(MINIMUM_SCALE_VALUE, MAXIMUM_SCALE_VALUE, 0), JUMP_TWEEN_DURATION * 0.8f, Ease.Linear).After(delay);
        this.MoveToWorldY(JUMP_TWEEN_MAX_Y, JUMP_TWEEN_DURATION / 2, Ease.Linear).After(delay).Do(Fall);
    }

    void Fall()
    {
        this.ScaleTo(1, JUMP_TWEEN_DURATION * 2, Ease.OutBounce);
        this.MoveToWorldY(0, JUMP_TWEEN_DURATION * 2, Ease.OutBounce).Do(HopLater);
    }

    void ITouchable.TouchDown(Touch touch) => transform.localScale = new(MINIMUM_SCALE_VALUE);

    void ITouchable.TouchUp(Touch touch, bool isOver)
    {
        SoundManager.GetSoundManager()?.Play(giftPointerUpSound); // its place on the canvas is none in the room
        transform.localScale = Vector3.One;
        dailyGiftManager.OrNull()?.ShowCurrentDayGiftWindow();
        Hide();
    }

    void DrawerOpened(int category)
    {
        if (!isShowing)
            return;
        Hide();
        // Set only past the guard above, so closing the drawer doesn't bring up a button that
        // wasn't there when it opened.
        hiddenByMenuCharacter = true;
    }

    void DrawerClosed(int category)
    {
        if (!hiddenByMenuCharacter)
            return;
        Show();
        hiddenByMenuCharacter = false;
    }
}
