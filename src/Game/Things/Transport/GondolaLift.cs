namespace Game;

/// <summary>A cabin on a cable. It takes the player, and whoever sits in it, to a room of the snow village, from any game.</summary>
public sealed class GondolaLift : Component
{
    const int GONDOLA_TARGET_GAME_ID = 2012;
    const float CameraSeconds = 10,
        /// <summary>Of the room where it arrives, from left to right.</summary>
        Landing = 1;

    /// <summary>The ease of its way up, of its size and of the camera.</summary>
    public Curve frontCabinMovementCurve = Curve.Straight((0, 0), (1, 1));
    public Vector2 frontCabineEndLocalPosition;
    public float animationDuration = 10,
        cabinEndScaleValue = 0.3f;

    [Needed]
    public string goToRoomName = "";

    /// <summary>Its collider catches every finger during the ride.</summary>
    [Needed]
    public Clickable blockerClickable;

    [Needed]
    public ActionGameObjectAnimator doorAnimator;
    public AudioClip workingSoundAudioClip;

    /// <summary>At every reset, also the one when its room is opened.</summary>
    public FrameworkEvent OnReset;

    bool doNotDiscardCharacters;
    Tween cameraTween;
    RoomManager roomManager;
    SaveManager saveManager;
    AppManager appManager;
    AudioController workingAudioController;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        saveManager = ManagerRunner.Find<SaveManager>();
        appManager = ManagerRunner.Find<AppManager>();
        roomManager.OnRoomBeforeSave += BeforeSave;
        workingAudioController = this.AllocateHere(workingSoundAudioClip, loops: true);
        ResetCabin();
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= BeforeSave;
    }

    public void ResetCabin()
    {
        OnReset.Invoke();
        transform.StopTweens();
        cameraTween.Stop();
        transform.localPosition = Vector3.Zero;
        transform.localScale = Vector3.One;
        blockerClickable.clickableCollider.enabled = false;
        if (roomManager.CurrentRoom.OrNull() is { } room)
            room.enableVerticalSlide = false;
        StopWorking();
    }

    public void StartMovingFrontCabin()
    {
        blockerClickable.clickableCollider.enabled = true;
        var end = frontCabineEndLocalPosition;
        this.MoveToX(end.X, animationDuration, Ease.InSine);
        this.MoveToY(end.Y, animationDuration, frontCabinMovementCurve);
        this.ScaleTo(cabinEndScaleValue, animationDuration, frontCabinMovementCurve).Do(Arrive);
        if (workingAudioController != null)
            workingAudioController.Play();

        var (camera, there) = (roomManager.GameCameraController, transform.ToWorld(end));
        camera.MoveCamera(transform.Place.X);
        roomManager.CurrentRoom.enableVerticalSlide = true;
        cameraTween = camera.TweenCamera(there.X, there.Y, duration: CameraSeconds).Eased(frontCabinMovementCurve);
    }

    public void OpenCabin()
    {
        doorAnimator.Execute();
        blockerClickable.clickableCollider.enabled = false;
    }

    void Arrive()
    {
        StopWorking();
        doNotDiscardCharacters = true;
        if (SetsOff())
            return;
        // The other game isn't installed, or the disk is full: nobody hangs on the cable for ever.
        doNotDiscardCharacters = false;
        ResetCabin();
    }

    bool SetsOff()
    {
        if (appManager.IsActiveGame(GONDOLA_TARGET_GAME_ID))
            return roomManager.SaveUnloadAndGoToRoom(goToRoomName, Landing);
        saveManager.SetGoToRoomInfo(goToRoomName, Landing);
        if (appManager.OpenApp(GONDOLA_TARGET_GAME_ID))
            return true;
        saveManager.GoToRoomNameJSON = "";
        return false;
    }

    void StopWorking()
    {
        if (workingAudioController != null)
            workingAudioController.Stop();
    }

    void BeforeSave(Room room)
    {
        ResetCabin();
        if (doNotDiscardCharacters)
            return;
        foreach (var passenger in sceneObject.AllBelow<CharacterController>(inactive: true).ToArray())
        {
            passenger.Get<SocketHandlerBase>().DiscardFromCurrentSocket();
            passenger.transform.localScale = Vector3.One;
        }
    }
}
