namespace Game;

/// <summary>The drawer of people as the player meets it: a panel that slides up from the lower edge. Its first child is its background.</summary>
public sealed partial class MenuCharacter : MenuCharacterBase
{
    InputManager inputManager;
    RoomManager roomManager;
    MenuManager menuManager;
    Zone zone;
    float closeCameraYPosition;
    Tween slide,
        cameraReturn;

    MainCameraController CameraController => roomManager.GameCameraController;

    /// <summary>Acts only the first time.</summary>
    public void Init(MenuManager menuManager)
    {
        if (initialized)
            return;
        this.menuManager = menuManager;
        var runner = ManagerRunner.FindManagerRunner(scene);
        runner.FillManager(ref inputManager);
        runner.FillManager(ref roomManager);
        inputManager.pointerDown += RoomTouched;
        roomManager.OnRoomBeforeSave += RoomBeforeSave;
        if (menuManager.menuMain != null)
            menuManager.menuMain.OnMenuClose += MainMenuClosed;

        shouldOpen += () => !CameraController.IsFlying;
        closeCameraYPosition = Camera.Main.transform.Place.Y;
        FindCharacterHolder();
        zone = sceneObject.Below<Zone>(inactive: true);
        zone.onDraggableDrop += Dropped;
        HideInstant(force: true);
        initialized = true;
    }

    protected override void Destroyed()
    {
        if (!initialized)
            return;
        inputManager.pointerDown -= RoomTouched;
        roomManager.OnRoomBeforeSave -= RoomBeforeSave;
        if (menuManager.menuMain != null)
            menuManager.menuMain.OnMenuClose -= MainMenuClosed;
    }

    void MainMenuClosed() => Hide(force: false);

    void RoomBeforeSave(Room room) => HideInstant(force: true);

    public void ResetMainMenuAutoCloseTimer() => menuManager.menuMain.OrNull()?.ResetAutoClose();

    // ---- opening ----

    public override void Show()
    {
        base.Show();
        Show(-1, force: false);
    }

    /// <summary>Opens it at a page. While it is open, another page makes it close and open again; the same one closes it.</summary>
    public void Show(int index, bool force)
    {
        if (!enabled || !initialized || slide.Running || !force && !shouldOpen.AllTrue())
            return;
        if (isOpen && (!force || index != currentCategory))
        {
            Hide(index == currentCategory ? -1 : index, force: false);
            return;
        }

        sceneObject.SetActive(true); // the sticker book may have hidden it
        currentCategory = index;
        StartLoadingProcess();
        slide = this.MoveToY(transform.Child(0).Get<Area>().Size.Y, showHideDuration);
        if (!isOpen) // or the camera would sink a second time, and never come all the way back
            LowerCamera();
        isOpen = CameraController.isMenuCharacterOpen = zone.enabled = true;
        DispatchOpened();
    }

    void LowerCamera()
    {
        cameraReturn.Finish();
        var place = Camera.Main.transform.Place;
        closeCameraYPosition = place.Y;
        CameraController.CameraMovementOffset = new(0, maineCameraYSlideOffset);
        CameraController.TweenCamera(place.X, place.Y, sendEvents: false, showHideDuration).Eased(Ease.InOutQuad);
        CameraController.CameraMovementOffset = Vector2.Zero;
    }

    // ---- closing ----

    public override void Hide()
    {
        base.Hide();
        Hide(-1, force: false);
    }

    public void Hide(bool force) => Hide(-1, force);

    /// <param name="reopenIndex">The page at which it opens again afterwards; -1 leaves it closed.</param>
    public void Hide(int reopenIndex, bool force) => Close(reopenIndex, force, showHideDuration);

    /// <summary>It is closed when this returns.</summary>
    public void HideInstant(bool force)
    {
        if (Close(-1, force, 0))
            slide.Finish();
    }

    bool Close(int reopenIndex, bool force, float seconds)
    {
        if (!enabled || roomManager == null || !force && (!isOpen || !shouldClose.AllTrue()))
            return false;
        tokenSource?.Cancel();
        StopRoutines();
        waitingToShow.Clear();
        menuCharacterElements.ForEach(static element => element.Hide(animate: false));
        slide.Stop();
        slide = this.MoveToY(0, seconds, Ease.InOutQuad).After(seconds * 0.1f).Do(() => Closed(reopenIndex));
        if (isOpen && Camera.Main != null)
            RaiseCamera(force, seconds);
        return true;
    }

    void RaiseCamera(bool atOnce, float seconds)
    {
        var camera = Camera.Main.transform;
        if (atOnce)
            CameraController.StopTweenCamera(); // the main menu may hear of that and close, which begins a return of its own
        cameraReturn.Stop();
        if (atOnce)
            camera.Place = camera.Place with { Y = closeCameraYPosition };
        else if (!CameraController.IsFlying) // or it is on its way to a height of its own
            cameraReturn = roomManager.CurrentRoom.enableVerticalSlide
                ? CameraController.TweenCamera(camera.Place.X, closeCameraYPosition, sendEvents: false, seconds)
                : camera.MoveToWorldY(closeCameraYPosition, seconds);
    }

    void Closed(int reopenIndex)
    {
        slide = default;
        isOpen = CameraController.isMenuCharacterOpen = zone.enabled = false;
        DispatchClosed();
        DestroyElementsAndCharacters();
        elementsParent.anchoredPosition = Vector2.Zero;
        if (reopenIndex >= 0)
            Show(reopenIndex, force: false);
    }
}
