namespace Game;

/// <summary>The remote of a toy: four buttons that hang before the camera until something else is touched.</summary>
public sealed class Norbel2StaticRemoteController : Component
{
    const float BeforeCamera = 10;

    /// <summary>Where it hangs, from the middle of the picture.</summary>
    public Vector3 localPosOnCamera = new(0, 0, BeforeCamera);

    [Needed]
    public Clickable left,
        right,
        up,
        down;

    [NotStored]
    public Norbel2StaticRemoteControlledToy toy;

    RoomManager roomManager;
    InputManager inputManager;

    protected override void Started()
    {
        left.onPointerHold += Left_onPointerHold;
        right.onPointerHold += Right_onPointerHold;
        up.onPointerHold += Up_onPointerHold;
        down.onPointerHold += Down_onPointerHold;
        foreach (var button in (ReadOnlySpan<Clickable>)[left, right, up, down])
            button.onPointerUp += OnPointerUp;
    }

    protected override void Destroyed()
    {
        roomManager.OrNull()?.OnRoomBeforeSave -= RoomManager_OnRoomBeforeSave;
        inputManager.OrNull()?.pointerDown -= InputManager_pointerDown;
    }

    public void Init()
    {
        if (roomManager == null)
        {
            roomManager = ManagerRunner.Find<RoomManager>();
            roomManager.OnRoomBeforeSave += RoomManager_OnRoomBeforeSave;
        }
        if (inputManager == null)
            inputManager = ManagerRunner.Find<InputManager>();
        inputManager.pointerDown -= InputManager_pointerDown;
        inputManager.pointerDown += InputManager_pointerDown;
        toy = sceneObject.Above<Norbel2StaticRemoteControlledToy>();
    }

    public void Toggle(bool enable)
    {
        if (enable)
        {
            sceneObject.SetActive(true);
            transform.SetParent(roomManager.GameCameraController.Camera.transform, keepPlace: false);
            transform.localPosition = localPosOnCamera with { Z = BeforeCamera };
            return;
        }
        inputManager.OrNull()?.pointerDown -= InputManager_pointerDown;
        toy.ToggleSound(false);
        transform.SetParent(toy.transform, keepPlace: false);
        transform.localPosition = Vector3.Zero;
        sceneObject.SetActive(false);
        inputManager.OrNull()?.DropAllInputs();
    }

    // ---- buttons ----

    void Left_onPointerHold(HoldInputData hold) => toy.MoveToy(-Vector2.UnitX);

    void Right_onPointerHold(HoldInputData hold) => toy.MoveToy(Vector2.UnitX);

    void Up_onPointerHold(HoldInputData hold) => toy.MoveToy(Vector2.UnitY);

    void Down_onPointerHold(HoldInputData hold) => toy.MoveToy(-Vector2.UnitY);

    void OnPointerUp(UpInputData release) => toy.ToggleSound(false);

    // ---- the end ----

    void InputManager_pointerDown(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        // The toy's own tap closes it: it must not be closed before, or that would open it again.
        if (InputIsInsideBounds(worldPosition) || toy.clickable.clickableCollider.Contains(worldPosition))
            return;
        toy.isPlaying = false;
        Toggle(false);
    }

    public bool InputIsInsideBounds(Vector2 position) => Rect.Around(transform.Place, Get<SpriteRenderer>().Bounds.Size).Contains(position);

    void RoomManager_OnRoomBeforeSave(Room room)
    {
        if (!toy.isPlaying)
            return;
        toy.isPlaying = false;
        Toggle(false);
    }
}
