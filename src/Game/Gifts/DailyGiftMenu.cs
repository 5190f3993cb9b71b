/*
 * Shows a set of gifts as a row of days and passes the player's choice on to DailyGiftManager,
 * which makes the window from a prefab and calls Show. SetUp runs once, from Started or the first
 * Show, and reads the prefab's look before anything is changed. Show fills in the days and scales
 * the content up; ShowGift follows and reveals today's gift on a copy, and ShowFinished then lets
 * the buttons answer. Either button ends in Hide, while a room about to be saved closes the window
 * through HideImmediate. Days count from 0, and the manager's GiftIndex is the last one collected.
 */
namespace Game;

/// <summary>
/// The window with the seven days of a set. Today's gift is revealed with a burst; then the player collects it at once or later.
/// </summary>
public sealed class DailyGiftMenu : Component
{
    /// <summary>The pictures of a day, in their order.</summary>
    public const int ICON_BG_INDEX = 0,
        ICON_FX_INDEX = 1,
        ICON_IMAGE_INDEX = 2,
        ICON_CHECK_INDEX = 3;

    /// <summary>Seconds in which it opens, and in which the gift is revealed.</summary>
    public const float SHOW_SCALE_SPEED = 0.7f,
        SHOWOFF_SPEED = 1.3f;
    public const string LOCALIZATION_KEY = "daily_gifts_label_today";
    const string DayKey = "daily_gifts_label_day_";

    /// <summary>Behind today's gift, and behind those to come; those look like the collected ones without it.</summary>
    public Sprite currentIconBG,
        lockedIconBG;

    /// <summary>Its first seven children are the days.</summary>
    [Needed]
    public Transform giftParent;
    public Button collectButton,
        collectLaterButton;

    /// <summary>It is open, or opens or closes.</summary>
    [NotStored]
    public bool isShown;

    Sprite _iconSprite,
        _backgroundSprite;
    /// <summary>
    /// Null until SetUp has run, which is how SetUp knows whether it still has to.
    /// </summary>
    Icon[] _icons;
    /// <summary>
    /// Both are read from the prefab, before the tweens and other pictures change them.
    /// </summary>
    float _iconScale,
        _maxAlpha;
    DailyGiftManager _dailyGiftManager;
    SoundManager _soundManager;
    RoomManager roomManager;
    Image _backgroundImage;
    Transform _contentTransform,
        _showGiftTransform;

    /// <summary>One day: its label and its pictures.</summary>
    public sealed class Icon(Transform day)
    {
        public readonly Label text = day.sceneObject.Below<Label>(inactive: true);
        /// <summary>
        /// Inactive ones are listed too, so a hidden burst or tick doesn't shift the indices. Their
        /// order in the prefab has to match the ICON constants.
        /// </summary>
        public readonly Image[] images = [.. day.sceneObject.AllBelow<Image>(inactive: true)];
        public LocalizedText localization => text.OrNull()?.Get<LocalizedText>();

        public void SetSprite(Sprite sprite, int index)
        {
            if (index < images.Length)
                images[index].sprite = sprite;
        }
    }

    /// <summary>
    /// Show may have come first; then isShown is set and the window stays open.
    /// </summary>
    protected override void Started()
    {
        SetUp();
        if (!isShown)
            sceneObject.SetActive(false);
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= HideBeforeSave;
    }

    /// <summary>
    /// A named method, so that Destroyed can take it off the event again.
    /// </summary>
    void HideBeforeSave(Room room) => HideImmediate();

    void SetUp()
    {
        // A second pass would subscribe the buttons and the room event twice, and read a faded
        // background as the full one.
        if (_icons is not null)
            return;
        var runner = ManagerRunner.FindManagerRunner();
        runner.FillManager(ref _dailyGiftManager);
        runner.FillManager(ref _soundManager);
        if (runner.FillManager(ref roomManager))
            roomManager.OnRoomBeforeSave += HideBeforeSave;

        if (collectButton == null)
            Debug.LogError("No Accept Button found in DailyGiftMenu!");
        else
            collectButton.tapped += Collect;
        if (collectLaterButton == null)
            Debug.LogError("No Accept Later Button found in DailyGiftMenu!");
        else
            collectLaterButton.tapped += CollectLater;

        SetupIcons(GetIconTransforms());
        SetupBackground();
        SetupContent();
    }

    public Transform[] GetIconTransforms() => [.. giftParent.Children.Take(DailyGiftManager.MAX_GIFTS_INDEX + 1)];

    /// <summary>The first day shows what all of them look like.</summary>
    public void SetupIcons(Transform[] transforms)
    {
        _icons = Array.ConvertAll(transforms, static day => new Icon(day));
        foreach (var icon in _icons)
        {
            icon.images[ICON_FX_INDEX].sceneObject.SetActive(false);
            // Only the first day that has a picture serves as the sample; the rest just get their
            // burst switched off.
            if (_iconSprite != null)
                continue;
            _iconSprite = icon.images[ICON_IMAGE_INDEX].sprite;
            _backgroundSprite = icon.images[ICON_BG_INDEX].sprite;
            _iconScale = icon.images[ICON_IMAGE_INDEX].transform.localScale.X;
            // Without a background of their own, the days to come look like the collected ones.
            if (lockedIconBG == null)
                lockedIconBG = _backgroundSprite;
        }
    }

    public void SetupBackground()
    {
        _backgroundImage = Get<Image>();
        // Has to be read before the fade, or Show would later fade in to 0.
        _maxAlpha = _backgroundImage.color.A;
        _backgroundImage.Fade(0);
    }

    public void SetupContent()
    {
        _contentTransform = transform.Child(0);
        _contentTransform.localScale = Vector3.Zero;
    }

    // ---- opening ----

    /// <param name="index">The day that was collected last.</param>
    public void Show(int index)
    {
        // Still true while the window closes, so a call during that time is ignored.
        if (isShown)
            return;
        SetUp();
        if (_dailyGiftManager.CurrentData.OrNull() is not { } data)
            return;
        BeginToMove();
        bool isGiftRoom = !data.triggerInAllRooms && _dailyGiftManager.IsInRoomWithGifts;
        for (int day = 0; day < _icons.Length; day++)
        {
            var icon = _icons[day];
            var gift = data.GetDailyGift(day, out var picture);
            // One that was put off may be looked at from anywhere.
            if (isGiftRoom && gift is { reference: { } reference } && reference.gameObject == null)
                Debug.LogError(
                    "Daily Gift not found on the Triggered Scene! Make sure the referenced game objects are active on the scene!"
                );
            // Pictures go by the manager's GiftIndex, ticks by the index passed in;
            // ShowCurrentDayGiftWindow makes them the same. With 2, days 0 to 2 show their gift
            // and a tick, and days 3 to 6 the neutral picture on the locked background, until
            // ShowGift changes day 3.
            bool isCollected = day <= _dailyGiftManager.GiftIndex;
            SetGift(icon, isCollected ? picture : _iconSprite, isCollected ? _backgroundSprite : lockedIconBG);
            icon.images[ICON_CHECK_INDEX].sceneObject.SetActive(index >= day);
            // The keys count from 1: day 0 takes the one that ends in 1.
            SetLabel(icon, DayKey + (day + 1));
        }

        sceneObject.SetActive(true);
        isShown = true;
        _contentTransform.localScale = Vector3.Zero;
        _backgroundImage.FadeTo(_maxAlpha, SHOW_SCALE_SPEED);
        _contentTransform.ScaleTo(1, SHOW_SCALE_SPEED, Ease.OutElastic).Do(ShowGift);
        PlaySound(_soundManager.OrNull()?.soundManagerData.dailyGiftPopup);
    }

    void SetGift(Icon icon, Sprite picture, Sprite background)
    {
        icon.SetSprite(picture, ICON_IMAGE_INDEX);
        icon.SetSprite(background, ICON_BG_INDEX);
        icon.images[ICON_IMAGE_INDEX].SetNativeSize();
        // Gift pictures may differ in size, so each takes its own and then the scale of the sample
        // day.
        icon.images[ICON_IMAGE_INDEX].transform.localScale = new(_iconScale);
    }

    static void SetLabel(Icon icon, string key)
    {
        if (icon.localization.OrNull() is { } label)
            label.Key = key;
    }

    void PlaySound(AudioClip clip) => _soundManager.OrNull()?.Play(clip);

    /// <summary>
    /// The buttons stay dead from here until ShowFinished: 0.7 seconds of opening and 1.3 of
    /// reveal, about 2 in all.
    /// </summary>
    void BeginToMove()
    {
        SetInteractable(false);
        _contentTransform.StopTweens();
        _backgroundImage.StopTweens();
    }

    void SetInteractable(bool interactable)
    {
        if (collectButton != null)
            collectButton.interactable = interactable;
        if (collectLaterButton != null)
            collectLaterButton.interactable = interactable;
    }

    /// <summary>
    /// GiftIndex -1 gives day 0, and 2 gives day 3; the clamp keeps a finished set on its last day.
    /// </summary>
    Icon Today => _icons[Math.Clamp(_dailyGiftManager.GiftIndex + 1, 0, _icons.Length - 1)];

    /// <summary>A copy of today's picture jumps and bursts in front of all others.</summary>
    public void ShowGift()
    {
        _dailyGiftManager.CurrentData.GetDailyGift(_dailyGiftManager.GiftIndex + 1, out var picture);
        SetLabel(Today, LOCALIZATION_KEY);
        // Done before the copy is made, so that the copy carries today's picture and background.
        SetGift(Today, picture, currentIconBG);

        var original = Today.images[ICON_BG_INDEX].transform;
        _showGiftTransform = original.sceneObject.Copy(giftParent.parent).transform;
        // The copy hangs under another parent than the original, so it is put where that one
        // stands.
        _showGiftTransform.Place = original.Place;
        _showGiftTransform.PunchSize(new(1), SHOWOFF_SPEED, 3, 0.3f).Do(ShowFinished);

        // Wrapping the copy lets the same indices find its burst, as long as the other pictures
        // hang beneath the background in their usual order.
        var shown = new Icon(_showGiftTransform);
        shown.text.OrNull()?.sceneObject.Destroy();
        var burst = shown.images[ICON_FX_INDEX];
        (burst.transform.localScale, burst.transform.localRotation) = (Vector3.Zero, 0);
        burst.sceneObject.SetActive(true);
        burst.PunchSize(new(2), SHOWOFF_SPEED, 1);
        burst.SpinTo(-180, SHOWOFF_SPEED);

        PlaySound(_soundManager.OrNull()?.soundManagerData.dailyGiftReveal);
        // Comes after copying, or the copy would be made from pictures that are switched off.
        IconSetActive(Today, false);
    }

    public void IconSetActive(Icon icon, bool active)
    {
        icon.images[ICON_BG_INDEX].enabled = icon.images[ICON_IMAGE_INDEX].enabled = active;
        if (icon.text != null)
            icon.text.enabled = active;
    }

    public void ShowFinished()
    {
        EndShow();
        SetInteractable(true);
    }

    /// <summary>
    /// Show doesn't switch pictures on again, so whatever ShowGift hid has to be restored here. It
    /// goes through all days, as Today moves on once the manager raises GiftIndex. Without a copy
    /// it does no harm.
    /// </summary>
    void EndShow()
    {
        foreach (var icon in _icons)
            IconSetActive(icon, true);
        _showGiftTransform.OrNull()?.sceneObject.Destroy();
        _showGiftTransform = null;
    }

    // ---- the player's choice ----

    public void Collect()
    {
        // This may lead to another room; if saving the old one has already closed the window, Hide
        // returns at once.
        _dailyGiftManager.TryToCollectGift();
        PlaySound(_soundManager.OrNull()?.soundManagerData.dailyGiftCollect);
        Hide();
    }

    public void CollectLater()
    {
        _dailyGiftManager.TryToCollectGiftLater();
        Hide();
    }

    public void Hide()
    {
        if (!isShown)
            return;
        const float Seconds = 0.35f;
        BeginToMove();
        _backgroundImage.FadeTo(0, Seconds).Do(() => sceneObject.SetActive(false));
        // Only now can Show open it again.
        _contentTransform.ScaleTo(0, Seconds).Do(() => isShown = false);
    }

    /// <summary>Also in the middle of its show: the room is about to be saved.</summary>
    public void HideImmediate()
    {
        if (!isShown)
            return;
        // The content may be left at any scale, since Show sets it back to zero.
        BeginToMove();
        EndShow();
        _backgroundImage.Fade(0);
        sceneObject.SetActive(false);
        isShown = false;
    }
}
