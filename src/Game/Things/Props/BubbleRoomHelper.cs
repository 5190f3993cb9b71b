namespace Game;

/// <summary>The big book of the room behind the bubbles: it lies open before everything, and shuts before a save and for the day's gift.</summary>
public sealed class BubbleRoomHelper : Component
{
    /// <summary>The open one.</summary>
    [Needed]
    public Transform bigBook;

    /// <summary>The one on its stand, which opens first.</summary>
    [Needed]
    public ActionSpriteAnimator smallBook;

    Camera mainCamera;
    MenuManager menuManager;
    ManagerRunner managerRunner;
    InputManager inputManager;
    RoomManager roomManager;
    DailyGiftManager dailyGiftManager;

    protected override void Started()
    {
        mainCamera = Camera.Main;
        managerRunner = ManagerRunner.FindManagerRunner();
        managerRunner.FillManager(ref menuManager);
        if (managerRunner.FillManager(ref roomManager))
            roomManager.OnRoomBeforeSave += RoomManager_OnRoomBeforeSave;
        if (managerRunner.FillManager(ref dailyGiftManager))
            dailyGiftManager.OnWindowShow += DailyGiftManager_OnWindowShow;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= RoomManager_OnRoomBeforeSave;
        if (dailyGiftManager != null)
            dailyGiftManager.OnWindowShow -= DailyGiftManager_OnWindowShow;
    }

    void RoomManager_OnRoomBeforeSave(Room room) => Shut();

    void DailyGiftManager_OnWindowShow()
    {
        Shut();
        ResetBook();
    }

    /// <summary>Also while it is still opening: nobody else would let the fingers in again.</summary>
    void Shut()
    {
        inputManager.OrNull()?.ToggleInputs(true);
        smallBook.ResetAnimation(updateVisualState: true);
        bigBook.sceneObject.SetActive(false);
    }

    /// <summary>For its author to call before it opens.</summary>
    public void DisableInputs()
    {
        if (managerRunner.FillManager(ref inputManager))
            inputManager.ToggleInputs(false);
    }

    /// <summary>For its author to call when it opens.</summary>
    public void SetupBook()
    {
        menuManager.ChangeToDisabled();
        menuManager.menuCharacter.OrNull()?.HideInstant(force: true); // or the picture would still rise behind it
        bigBook.Place = mainCamera.transform.Place;
        inputManager.OrNull()?.ToggleInputs(true);
    }

    /// <summary>Brings the menus back.</summary>
    public void ResetBook() => menuManager.ChangeToGamePlay();
}
