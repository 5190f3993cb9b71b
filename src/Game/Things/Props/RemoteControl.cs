using static Game.RemoteToyDirections;

namespace Game;

/// <summary>What drives a toy that carries it.</summary>
public interface IRemoteControl
{
    /// <summary>Called once, at the toy's first step.</summary>
    void Initialize();

    /// <summary>Shows and connects it, or hides it and gives the toy back.</summary>
    void Toggle(bool enable);

    /// <summary>In the world.</summary>
    Vector3 Position { get; set; }
    Transform GetTransform();
}

/// <summary>Four arrow buttons that hang before the camera while a toy is driven. A touch anywhere else puts them away.</summary>
public sealed class RemoteControl : Component, IRemoteControl
{
    const float BeforeCamera = 10;

    public Clickable left,
        right,
        up,
        down;

    /// <summary>Where it hangs, from the middle of the picture.</summary>
    public Vector2 mainCameraPos;

    /// <summary>Its body, as large as the remote.</summary>
    public SpriteRenderer spriteRenderer;
    public AudioClip clickSound;

    IRemoteControlledToy remoteToy;
    InputManager inputManager;
    RoomManager roomManager;
    MenuManager menuManager;

    /// <summary>What it drives.</summary>
    public IRemoteControlledToy Toy => remoteToy;

    public AudioController AudioController { get; private set; }

    public Vector3 Position
    {
        get => transform.Position;
        set => transform.Position = value;
    }

    public Transform GetTransform() => transform;

    public void Initialize()
    {
        inputManager = ManagerRunner.Find<InputManager>();
        roomManager = ManagerRunner.Find<RoomManager>();
        menuManager = ManagerRunner.Find<MenuManager>();
        remoteToy = sceneObject.Above<IRemoteControlledToy>();
        if (!remoteToy.Exists())
            Debug.LogWarning(GetType().Name + " has no accessible toy to control.", this);
        AudioController = this.AllocateHere(clickSound);
        enabled = false;
        sceneObject.SetActive(false);
    }

    protected override void Destroyed()
    {
        if (enabled && remoteToy.Exists())
            Toggle(false);
    }

    public void Toggle(bool enable)
    {
        if (enable)
            Show();
        else
            PutAway();
    }

    void Show()
    {
        Connect(true);
        var camera = roomManager.GameCameraController;
        transform.SetParent(camera.Camera.transform, keepPlace: false);
        transform.localPosition = new(mainCameraPos, BeforeCamera);
        if (remoteToy.Exists())
            camera.MoveCamera(remoteToy.GetTransform().Place.X, remoteToy.GetTransform().Place.Y);
        sceneObject.SetActive(true);
        enabled = true;
    }

    void PutAway()
    {
        Connect(false);
        if (remoteToy.Exists())
        {
            remoteToy.StopMoving();
            if (!IsLeaving)
                transform.SetParent(remoteToy.GetTransform(), keepPlace: false);
            transform.localPosition = Vector3.Zero;
            remoteToy.EnableDraggableComponent();
        }
        sceneObject.SetActive(false);
        enabled = false;
    }

    void Connect(bool isOn)
    {
        foreach (
            var (arrow, press) in (ReadOnlySpan<(Clickable, Action<DownInputData>)>)[(left, Left), (right, Right), (up, Up), (down, Down)]
        )
        {
            arrow.onPointerDown -= press;
            arrow.onPointerUp -= Stop;
            if (!isOn)
                continue;
            arrow.onPointerDown += press;
            arrow.onPointerUp += Stop;
        }
        inputManager.pointerDown -= TouchedAnywhere;
        roomManager.OnRoomBeforeSave -= BeforeSave;
        if (menuManager.OrNull()?.menuCharacter.OrNull() is { } drawer)
            drawer.OnOpened -= DrawerOpened;
        if (!isOn)
            return;
        inputManager.pointerDown += TouchedAnywhere;
        roomManager.OnRoomBeforeSave += BeforeSave;
        if (menuManager.OrNull()?.menuCharacter.OrNull() is { } menu)
            menu.OnOpened += DrawerOpened;
    }

    void BeforeSave(Room room) => Toggle(false);

    void DrawerOpened(int category) => Toggle(false);

    void TouchedAnywhere(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (enabled && !Rect.Around(transform.Place, spriteRenderer.Bounds.Size).Contains(worldPosition))
            Toggle(false);
    }

    // ---- arrows ----

    void Left(DownInputData press) => Drive(Directions.Left);

    void Right(DownInputData press) => Drive(Directions.Right);

    void Up(DownInputData press) => Drive(Directions.Up);

    void Down(DownInputData press) => Drive(Directions.Down);

    void Drive(Directions direction)
    {
        if (!enabled || !remoteToy.Exists())
            return;
        remoteToy.SetDirection(direction);
        remoteToy.StartMoving();
    }

    void Stop(UpInputData release)
    {
        if (enabled && remoteToy.Exists())
            remoteToy.StopMoving();
    }

    /// <summary>For wiring to the arrows.</summary>
    public void PlayClickSound()
    {
        if (enabled && AudioController.OrNull() is { IsPlaying: false } player)
            player.Play();
    }
}
