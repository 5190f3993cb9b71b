namespace Game;

/// <summary>What the skins button in the menu is made of.</summary>
public sealed class SkinsNotificationButtonInfo(
    Button button,
    Button menuButton,
    Sprite skinsAreHiddenSprite,
    Sprite skinsAreVisibleSprite,
    AudioClip buttonSound,
    Sprite notificationSprite
)
{
    /// <summary>The button itself, once it is made.</summary>
    public Button button = button;

    /// <summary>What it is made from.</summary>
    public Button menuButton = menuButton;

    /// <summary>Its face while the icons over the room's things are hidden, and while they show.</summary>
    public Sprite skinsAreHiddenSprite = skinsAreHiddenSprite,
        skinsAreVisibleSprite = skinsAreVisibleSprite;
    public AudioClip buttonSound = buttonSound;

    /// <summary>The badge on it that tells of a new skin.</summary>
    public Sprite notificationSprite = notificationSprite;
}
