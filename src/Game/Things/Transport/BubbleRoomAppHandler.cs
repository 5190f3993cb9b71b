using static Game.PopupHandlerBase;

namespace Game;

/// <summary>
/// Bubbles, each with a game of the lagoon's family in it. That of the running game leads to the room behind the bubbles, that of another one
/// opens it, and one that isn't installed says so.
/// </summary>
public sealed class BubbleRoomAppHandler : Component
{
    public const string ondrelBundleId = "peltrane.ondrel",
        skyladBundleId = "peltrane.skylad",
        rosehallBundleId = "peltrane.rosehall",
        frostineBundleId = "soontobeadded2";

    public sealed class ButtonInfo
    {
        public Clickable clickable;
        public AppStatusController controller;

        /// <summary>Where that game begins, and where in that room the camera does: from its left end (0) to its right one (1).</summary>
        public string goToRoomName = "";
        public float startLocation;
    }

    public Canvas canvas;

    /// <summary>With a <see cref="StreetPopUp"/>.</summary>
    [Needed]
    public SceneObject popUpWindow;
    public PopupAnimationProperties PopupAnimation = new();

    /// <summary>To a <see cref="RoomNavigator"/>.</summary>
    public GuidReference roomNavigatorReference;
    public ButtonInfo[] infos = [];

    ManagerRunner managerRunner;
    SaveManager saveManager;
    Camera _mainCamera;
    bool _isPopupVisible;

    static string RunningApp => Device.Current.appIdentifier;

    protected override void Started()
    {
        _mainCamera = Camera.Main;
        managerRunner = ManagerRunner.FindManagerRunner();
        managerRunner.FillManager(ref saveManager);
        foreach (var info in infos)
            info.clickable.onPointerTap += Clickable_onPointerTap;
    }

    protected override void Disabled()
    {
        if (canvas != null)
            foreach (var popup in canvas.transform.Children.ToArray())
                popup.sceneObject.Destroy();
        _isPopupVisible = false;
    }

    protected override void Destroyed()
    {
        foreach (var info in infos)
            if (info.clickable != null)
                info.clickable.onPointerTap -= Clickable_onPointerTap;
    }

    public void Clickable_onPointerTap(UpInputData inputData)
    {
        foreach (var info in infos)
        {
            if (!ReferenceEquals(info.clickable, inputData.target))
                continue;
            var (app, apps) = (info.controller, info.controller.AppManager);
            Debug.LogInfo($"Is active game? Identifier ({RunningApp}) == {app.BundleId}");
            if (apps.IsActiveGame(app.GameId))
            {
                if (SearchForBubbleRoom(managerRunner.GetManager<RoomManager>()) is { } room)
                    SetupAndGoToRoom(room);
                return;
            }
            if (app.IsAppInstalled)
                OpenApp(info);
            else if (canvas != null && canvas.transform.childCount == 0)
                GeneratePopup(info, inputData.worldPosition, info.clickable.transform);
            else
                return;
        }
    }

    /// <summary>Our room closes with this app, and not before: it stays when the other one can't be opened.</summary>
    void OpenApp(ButtonInfo info)
    {
        var rooms = managerRunner.GetManager<RoomManager>();
        rooms.SaveRoom(rooms.CurrentRoom);
        SetGoToRoomInJSON(info);
        if (!info.controller.AppManager.OpenApp(info.controller.GameId))
            saveManager.GoToRoomNameJSON = "";
    }

    public OndrelBubbleSpecialRoom SearchForBubbleRoom(RoomManager roomManager) =>
        roomManager.Rooms.OfType<OndrelBubbleSpecialRoom>().FirstOrDefault(static room => room.hasSpecialBook);

    public void SetupAndGoToRoom(Room room)
    {
        if (roomNavigatorReference?.gameObject.OrNull()?.Get<RoomNavigator>() is not { } navigator)
        {
            Debug.LogWarning(
                "## Room Navigator reference is null, please disable the Clickable object or add a reference to Room Navigator.",
                this
            );
            return;
        }
        (navigator.goToRoom, navigator.startLocation) = (room, GetCameraPosition(RunningApp));
        navigator.GoToRoom();
    }

    public void SetGoToRoomInJSON(ButtonInfo info) => saveManager.SetGoToRoomInfo(info.goToRoomName, info.startLocation);

    public void GeneratePopup(ButtonInfo info, Vector2 position, Transform clickableTransform)
    {
        if (_isPopupVisible)
            return;
        _isPopupVisible = true;
        var popup = popUpWindow.Copy(canvas.transform).Get<StreetPopUp>();
        popup.transform.Position = new(position + Vector2.UnitY, 0);
        ClampPopupInCamera(popup);
        popup.Setup(sceneObject, info.controller, PopupAnimation, () => _isPopupVisible = false);
        popup.Animate(PopupAnimation);
    }

    /// <summary>Where in the room behind the bubbles this game begins.</summary>
    public static float GetCameraPosition(string gameName) =>
        gameName switch
        {
            ondrelBundleId or rosehallBundleId or frostineBundleId => 0,
            skyladBundleId => 0.7f,
            _ => 0.5f,
        };

    public void ClampPopupInCamera(StreetPopUp popup) =>
        popup.transform.Position = new(PopupAnimation.KeepInside(_mainCamera, popup.transform.Place), 0);

    /// <summary>World units from the left edge of the picture to the right one.</summary>
    public float CameraXExtent() => _mainCamera.Seen.Width;
}
