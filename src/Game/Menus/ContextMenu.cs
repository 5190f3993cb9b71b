namespace Game;

/// <summary>Buttons that fan out of its thing, one after the other, and go back into it.</summary>
public class ContextMenu : Component
{
    /// <summary>When the fan is mirrored.</summary>
    public enum FlipMode
    {
        Never,
        IfOutsideScreen,
        IfOnLeftSide,
        IfOnRightSide,
    }

    public enum CloseMode
    {
        /// <summary>At a tap on a button, and at a touch anywhere in the room.</summary>
        Always,

        /// <summary>At a tap on a button, and when it is opened again.</summary>
        OnButton,

        /// <summary>Only when it is opened again.</summary>
        Toggle,
        Never,
    }

    /// <summary>Shorter times count as none.</summary>
    const float LeastSeconds = 0.001f;

    /// <summary>The touch that opened it must not close it.</summary>
    const float DeafSeconds = 0.2f;

    public ContextMenuModule[] modules = [];
    public float duration = 0.3f;

    /// <summary>Degrees by which a hidden button is turned.</summary>
    public float spin = 45;

    /// <summary>The part of the way to the centre that a button goes to hide.</summary>
    public float distance = 1;

    /// <summary>Seconds between one button and the next.</summary>
    public float sequencing = 0.1f;
    public bool inverseCloseSequence;

    /// <summary>It can be opened and closed while its buttons still move.</summary>
    public bool interruptable;

    /// <summary>Seconds after which it closes by itself; 0 is never.</summary>
    public float autoClose;

    /// <summary>The ease with which a tapped button swells.</summary>
    public Curve clickAnimation;
    public Color disabledTint = new(1, 1, 1, 0.5f);
    public FlipMode flipMode;
    public CloseMode closeMode;
    public FrameworkEvent Opened,
        Closed,
        AnyClicked;
    public AudioClip openClip,
        closeClip,
        clickClip;
    public float volume = 1;

    InputManager inputManager;
    float openedAt;
    bool isAnimating;

    public event Action OnMenuOpen,
        OnMenuClose;

    /// <summary>All buttons have arrived, and it has not been closed since.</summary>
    public bool isOpen { get; private set; }

    bool IsBusy => isAnimating && !interruptable;

    protected override void Created()
    {
        inputManager = ManagerRunner.Find<InputManager>();
        if (inputManager != null)
            inputManager.pointerDown += RoomTouched;
        for (int i = 0; i < modules.Length; i++)
        {
            var button = modules[i].interactionBase;
            if (button == null)
                continue;
            button.sceneObject.SetActive(true);
            button.OnTap += ButtonTapped;
            modules[i].Refresh(modules[i].enabled, disabledTint);
            button.Init(i);
        }
        FillModulesFromChildren(force: false);
        Close(0, force: true, silent: true);
    }

    protected override void Destroyed()
    {
        if (inputManager != null)
            inputManager.pointerDown -= RoomTouched;
        foreach (var module in modules)
            if (module.interactionBase != null)
                module.interactionBase.OnTap -= ButtonTapped;
    }

    // ---- opening and closing ----

    public void Open() => Open(0, force: false, silent: false);

    /// <param name="speed">Seconds that a button flies; 0 is the menu's <see cref="duration"/>.</param>
    public void Open(float speed, bool force, bool silent)
    {
        if (!IsRunning || IsBusy && !force)
            return;
        if (isOpen && closeMode is CloseMode.OnButton or CloseMode.Toggle)
        {
            Close();
            return;
        }
        if (isOpen && !force)
            return;

        openedAt = Time.Now;
        bool flips = flipMode != FlipMode.Never && Array.Exists(modules, module => module.ShouldFlip(flipMode));
        for (int i = 0; i < modules.Length; i++)
        {
            if (flipMode != FlipMode.Never)
                modules[i].flippedX = flips;
            modules[i].Show(distance, speed < LeastSeconds ? duration : speed, sequencing * i);
        }
        if (!silent)
            Play(openClip);
        AnimateUntil(nameof(OpenFinished), duration);
        ResetAutoClose();
        OnMenuOpen.Raise(this);
        Opened.Invoke();
    }

    public void Close() => Close(-1, force: false, silent: false);

    /// <param name="duration">Seconds that a button flies: 0 hides all at once, less is the menu's own.</param>
    public void Close(float duration, bool force, bool silent)
    {
        if (!force && (!IsRunning || IsBusy || !isOpen))
            return;

        bool isInstant = duration == 0;
        if (duration < 0)
            duration = this.duration;
        for (int i = 0; i < modules.Length; i++)
        {
            int turn =
                duration > 0 && inverseCloseSequence ? modules.Length - i
                : isInstant ? 0
                : i;
            modules[i].Hide(distance, duration, sequencing * turn, spin);
        }
        if (!silent)
            Play(closeClip);
        isOpen = false;
        CancelCalls(nameof(Close));
        AnimateUntil(nameof(CloseFinish), duration);
        OnMenuClose.Raise(this);
        Closed.Invoke();
    }

    /// <summary>An animation that is cut short never finishes: a menu that was closed while it opened must not count as open afterwards.</summary>
    void AnimateUntil(string finish, float seconds)
    {
        isAnimating = true;
        CancelCalls(nameof(OpenFinished));
        CancelCalls(nameof(CloseFinish));
        CallLater(finish, seconds + sequencing * modules.Length);
    }

    void OpenFinished() => (isAnimating, isOpen) = (false, true);

    void CloseFinish() => isAnimating = false;

    public void ResetAutoClose()
    {
        CancelCalls(nameof(Close));
        if (autoClose > LeastSeconds)
            CallLater(nameof(Close), autoClose);
    }

    // ---- fingers ----

    void RoomTouched(Vector2 place, int pointerID, int pointerIndex)
    {
        if (closeMode == CloseMode.Always && Time.Now - openedAt >= DeafSeconds)
            Close();
    }

    void ButtonTapped(ContextMenuBase button, int index)
    {
        if (closeMode is CloseMode.Toggle or CloseMode.Never)
            Pulse(button.transform);
        else
            Close();
        Play(clickClip);
        ResetAutoClose();
        AnyClicked.Invoke();
    }

    void Pulse(Transform button)
    {
        button.StopTweens();
        button.ScaleTo(1, 0.1f).Do(() => button.ScaleTo(1.1f, MathF.Min(duration, 0.5f), clickAnimation));
    }

    void Play(AudioClip clip)
    {
        if (SoundManager.GetSoundManager() is { } sounds)
            sounds.Play(clip, volume);
    }

    // ---- the buttons ----

    bool Has(int index) => index >= 0 && index < modules.Length;

    /// <param name="active">Changes nothing.</param>
    public void ChangeButtonState(int index, bool enabled, bool active)
    {
        if (!Has(index))
            return;
        modules[index].enabled = enabled;
        modules[index].Refresh(enabled, disabledTint);
    }

    /// <summary>Is seen from the next change of the button's state on.</summary>
    public void ChangeButtonDisableTint(int index, Color colour)
    {
        if (Has(index))
            (modules[index].disabledTint, modules[index].disabledTintUsage) = (colour, ContextMenuModule.TintUsage.Custom);
    }

    /// <summary>Back to the menu's own tint.</summary>
    public void ChangeButtonDisableTint(int index)
    {
        if (Has(index))
            modules[index].disabledTintUsage = ContextMenuModule.TintUsage.Default;
    }

    public void FillModulesFromChildren(bool force) => FillModulesFromTransform(transform, force);

    /// <summary>Gives the buttons below a thing to the modules, in order; a module that has one keeps it unless forced.</summary>
    public void FillModulesFromTransform(Transform parent, bool force)
    {
        int next = 0;
        foreach (var button in parent.sceneObject.AllBelow<ContextMenuBase>(inactive: true))
        {
            if (Has(next) && (force || modules[next].interactionBase == null))
                modules[next].interactionBase = button;
            next++;
        }
    }
}
