namespace Game;

/// <summary>Something in the main menu that moves now and then.</summary>
public sealed class Animations
{
    public Animator animator;

    /// <summary>Only the first is played.</summary>
    public List<AnimationClip> clips = [];

    /// <summary>The least seconds between two starts.</summary>
    public float cooldownTime;

    /// <summary>Moves when the game opens.</summary>
    public bool playAtStart;

    /// <summary>When it is chosen but can't start yet, nothing else is chosen in its place.</summary>
    public bool manualPlay;

    /// <summary>It doesn't start again before this moment.</summary>
    [NotStored]
    public float startPlayTime;

    /// <summary>False, and nothing moves, while it cools down.</summary>
    public bool PlayAnimation()
    {
        if (Time.Now <= startPlayTime)
            return false;
        startPlayTime = Time.Now + cooldownTime;
        animator.Play(clips[0].name);
        return true;
    }

    /// <summary>Shows it at a moment of its movement: 1 is how it comes to rest.</summary>
    public void PlayAnimation(float timeStamp) => animator.Play(clips[0].name, timeStamp);
}

/// <summary>
/// Opens the main menu. The first time after the start the splash plays, and the menu can be used when that is over; on each later visit
/// everything stands ready. Then one decoration or another moves now and then.
/// </summary>
public sealed class MenuAnimationController : Component
{
    public Animations[] animations = [];

    /// <summary>Shown at once on later visits.</summary>
    public SceneObject Arrow;

    /// <summary>The least and the most seconds between two decorations.</summary>
    public Vector2 randomPlayIntervals;

    [Needed]
    public SplashAnimation splashAnimation;

    ManagerRunner _managerRunner;
    MenuManager _menuManager;
    RoomManager _roomManager;
    WorldManager _worldManager;
    CrossPromoManager _crossPromoManager;
    bool isOpening;

    protected override void Started()
    {
        _crossPromoManager = CrossPromoManager.Instance;
        _managerRunner = ManagerRunner.FindManagerRunner();
        _managerRunner.OnFocus += OnFocus;
        _managerRunner.FillManager(ref _menuManager);
        _managerRunner.FillManager(ref _worldManager);
        _managerRunner.FillManager(ref _roomManager);
        _roomManager.OnRoomLoaded += OnRoomLoaded;
        _menuManager.ChangeToDisabled();

        if (!_worldManager.isMenuFirstStart)
        {
            FollowLoadingScreen();
            splashAnimation.sceneObject.SetActive(false);
            Arrow.SetActive(true);
            PlayAllAnimationsEnd();
            PlayRandomAnimation();
            return;
        }
        _worldManager.isMenuFirstStart = false;
        isOpening = true;
        foreach (var decoration in animations)
            if (decoration.playAtStart)
                decoration.PlayAnimation();
    }

    protected override void Destroyed()
    {
        if (_managerRunner == null)
            return;
        _managerRunner.OnFocus -= OnFocus;
        _roomManager.OnRoomLoaded -= OnRoomLoaded;
        if (_crossPromoManager == null)
            return;
        _roomManager.OnLoadingScreenShow -= _crossPromoManager.OnLoadingScreenShow;
        _roomManager.OnLoadingScreenHide -= _crossPromoManager.OnLoadingScreenHide;
    }

    void FollowLoadingScreen()
    {
        if (_crossPromoManager == null)
            return;
        _roomManager.OnLoadingScreenShow += _crossPromoManager.OnLoadingScreenShow;
        _roomManager.OnLoadingScreenHide += _crossPromoManager.OnLoadingScreenHide;
    }

    public void PlayAnimation(int index) => animations[index].PlayAnimation();

    public void PlayAllAnimations()
    {
        foreach (var decoration in animations)
            decoration.PlayAnimation();
        PlayRandomAnimation();
    }

    void PlayAllAnimationsEnd()
    {
        foreach (var decoration in animations)
            decoration.PlayAnimation(1);
    }

    /// <summary>Something moves now, unless all is cooling down; and again after a while.</summary>
    public void PlayRandomAnimation()
    {
        for (int tries = 0; tries < 3 * animations.Length; tries++)
            if (GetRandomAnimation() is var decoration && (decoration.PlayAnimation() || decoration.manualPlay))
                break;
        CallLater(nameof(PlayRandomAnimation), float.Lerp(randomPlayIntervals.X, randomPlayIntervals.Y, World.Random.NextSingle()));
    }

    Animations GetRandomAnimation() => World.Random.GetItems(animations, 1)[0];

    public void ToggleResetButton(bool activate)
    {
        if (activate)
            _menuManager.ChangeToResetOnly();
        else
            _menuManager.ChangeToDisabled();
    }

    /// <summary>The opening is over: from now on the menu can be used.</summary>
    public void OnAnimationEnded()
    {
        isOpening = false;
        _menuManager.ChangeToResetOnly();
        FollowLoadingScreen();
        if (_crossPromoManager != null)
            _crossPromoManager.ToggleCrossPromo(true);
    }

    void OnRoomLoaded(Room room) => OnFocus();

    void OnFocus()
    {
        if (isOpening)
            _menuManager.ChangeToDisabled();
    }
}
