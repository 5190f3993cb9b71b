namespace Game;

/// <summary>Looks after what lies over the rooms.</summary>
public sealed class MenuManager : ManagerBase
{
    /// <summary>What the loading screen is made from.</summary>
    public SceneObject loadingScreen;

    [NotStored] public MenuReset menuReset;
    [NotStored] public MenuCharacterBase menuCharacter;

    public override int Order => ManagerOrder.MENU_MANAGER;

    public override void HandleStart(ManagerRunner runner)
    {
        base.HandleStart(runner);
        CreateLoadingScreen();
    }

    public void CreateLoadingScreen()
    {
        if (loadingScreen == null)
            Debug.LogError("No loading screen found in the MenuManagerData!");
        else
            managerRunner.GetManager<RoomManager>().SetLoadingScreenInstance(loadingScreen.Copy(managerRunner.GetUIParent().parent, active: false));
    }
}
