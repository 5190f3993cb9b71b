namespace Game;

/// <summary>A button on the phone. It jumps under the finger, and can carry two marks: that it is new, and that it is locked.</summary>
public class PhoneSystemUIButton : Component, ITouchable
{
    const float SCALE_VALUE_ADD = 0.1f,
        TWEEN_DURATION = 0.25f;

    public AudioClip tapAudioClip,
        notificationAudioClip;
    public Image icon,
        lockedIcon,
        notificationImage;

    protected PhoneSystemManager phoneSystemManager;
    protected SaveManager saveManager;
    protected AppManager appManager;
    protected PhoneUI phoneUI;

    protected bool isEnabled = true;

    public Sprite IconSprite
    {
        set => icon.sprite = value;
    }

    void ITouchable.TouchUp(Touch touch, bool isOver)
    {
        if (isOver)
            OnPointerClick(touch);
    }

    protected virtual void OnPointerClick(Touch eventData)
    {
        transform.StopTweens(finish: true); // a jump that began within the last one would leave it larger
        this.PunchSize(new(SCALE_VALUE_ADD), TWEEN_DURATION, vibrations: 10, elasticity: 1);
        Play(tapAudioClip);
    }

    /// <summary>For buttons that begin something: false for a moment after another one did, so that two fingers don't call two vehicles.</summary>
    protected bool TryToBegin()
    {
        if (phoneSystemManager.ButtonsAreOnCooldown)
            return false;
        phoneSystemManager.TaskButtonsWentToCooldown();
        return true;
    }

    protected static void Play(AudioClip clip) => SoundManager.GetSoundManager()?.Play(clip);

    protected override void Created() => InitializeManagers();

    protected virtual void InitializeManagers()
    {
        if (ManagerRunner.FindManagerRunner() is not { } runner)
            return;
        runner.FillManager(ref phoneSystemManager);
        runner.FillManager(ref appManager);
        runner.FillManager(ref saveManager);
        phoneUI = phoneSystemManager.OrNull()?.phoneUI;
    }

    public virtual void Enable() => Switch(true);

    public virtual void Disable() => Switch(false);

    void Switch(bool isOn)
    {
        isEnabled = isOn;
        if (icon == null)
            Debug.LogWarning("Icon not set on ", sceneObject);
        else
            icon.Fade(isOn ? 1 : 0.5f);
    }

    public void EnableNotificationIcon()
    {
        if (notificationImage == null)
            return;
        notificationImage.enabled = true;
        Play(notificationAudioClip);
    }

    public void DisableNotificationIcon()
    {
        if (notificationImage != null)
            notificationImage.enabled = false;
    }

    public void ShowLockedIcon() => SwitchLock(true);

    public void HideLockedIcon() => SwitchLock(false);

    void SwitchLock(bool isLocked)
    {
        if (lockedIcon == null)
            Debug.LogWarning("Locked icon not set on ", sceneObject);
        else
            lockedIcon.enabled = isLocked;
    }

    /// <summary>Only what can be reached stays: what belongs to no sibling game, or to one that is published and installed.</summary>
    protected virtual void SetIconsBasedOnInstallStatus(int gameId)
    {
        if (gameId != 0 && !(appManager.IsAppPublished(gameId) && appManager.IsAppInstalled(gameId)))
        {
            sceneObject.SetActive(false);
            return;
        }
        HideLockedIcon();
        icon.Fade(1);
    }
}
