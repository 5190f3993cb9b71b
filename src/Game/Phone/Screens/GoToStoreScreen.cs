/*
 * Shows the icon of one game with a single button that leads back into the phone; the icon is
 * loaded asynchronously and may appear after the screen does.
 */
namespace Game;

/// <summary>The icon of a sibling game that isn't there.</summary>
public sealed class GoToStoreScreen : PhoneScreen
{
    public Image backgroundImage,
        gameIcon;

    [Needed]
    public Button button;

    [Needed]
    public Label unlockText,
        okText;
    public AudioClip audioClip;

    AppIconLoader _iconLoader;
    int _gameId;

    public void Show(int gameId, string bundleId, string taskId)
    {
        Show(taskId);
        // LoadIcon reads this field, so it is set before the load starts.
        _gameId = gameId;
        (unlockText.enabled, okText.enabled) = (false, true);
        LoadIcon().Forget();
        // Assigned, not added, so repeated calls still leave one handler.
        button.tapped = Leave;
    }

    async Task LoadIcon()
    {
        _iconLoader ??= new();
        // The image is checked after the wait because it may have been destroyed meanwhile;
        // without an icon the old sprite stays.
        if (await _iconLoader.LoadIconAsync(_gameId, iconProperty: null) is { } icon && gameIcon != null)
            gameIcon.sprite = icon;
    }

    void Leave()
    {
        SoundManager.GetSoundManager()?.Play(audioClip);
        if (!phoneSystemManager.HasActiveTask)
            phoneUI.ShowDefaultScreen();
        else
            phoneUI.ShowCustomScreen(ScreenType.InstalledGames);
    }
}
