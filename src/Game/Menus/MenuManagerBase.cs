namespace Game;

/// <summary>What the rest of the game may ask of the menus.</summary>
public abstract class MenuManagerBase : ManagerBase
{
    public override int Order => ManagerOrder.MENU_MANAGER;

    public abstract void CreateLoadingScreen();

    /// <param name="delay">Seconds.</param>
    public abstract void PlayMainMusic(float delay);
    public abstract void StopMainMusic();

    public abstract void ChangeMenuToPreset(MenuPreset preset);
    public abstract void ChangeToDisabled();
    public abstract void ChangeToGamePlay();
    public abstract void ChangeToOptionsOnly();
    public abstract void ChangeToResetOnly();
    public abstract void ChangeToWorld();

    public abstract void SaveAndHideAll();
    public abstract void SaveMenusState();
    public abstract void LoadMenusStates();

    public abstract void ShowPhoneNotification();
    public abstract void HidePhoneNotification();
    public abstract void EnablePhoneButton();
    public abstract void DisablePhoneButton();
}
