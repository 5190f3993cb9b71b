namespace Game;

/// <summary>A car that comes with its driver. It takes people to a sibling game, but leaves the player here.</summary>
public sealed class SimpleVehicleTask : ShareableVehicleTask
{
    /// <summary>Executing one opens its door.</summary>
    public ActionBaseAnimator[] doorAnimators = [];

    /// <summary>Whether somebody sits at the wheel when it is called.</summary>
    public bool hasDefaultCharacter = true;

    /// <summary>The first one is the driver's.</summary>
    public Socket[] sockets = [];
    public CharacterTag characterTag;
    public AudioClip doorOpenSound,
        doorCloseSound;

    Clickable[] _doorClickables = [];

    protected override void Created()
    {
        base.Created();
        _doorClickables = Array.ConvertAll(doorAnimators, static door => door.Get<Clickable>());
        foreach (var seat in sockets)
            seat.onBeforeRecevingTry += VehicleTask_onBeforeRecevingTry;
    }

    protected override void Started()
    {
        base.Started();
        if (vehicleState != State.Wait)
            DisableDoors();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        foreach (var seat in sockets)
        {
            seat.onBeforeRecevingTry -= VehicleTask_onBeforeRecevingTry;
            seat.onRemovedHandlerBase -= ChairSocket_onRemovedHandlerBase;
        }
    }

    public override void Execute(int gameId)
    {
        AddCharacterToSocket();
        gotoPositionX = roomManager.GameCameraController.Camera.transform.Place.X;
        CloseDoors();
        base.Execute(gameId);
    }

    void AddCharacterToSocket()
    {
        if (!hasDefaultCharacter)
            return;
        bool isFree = sockets is [var first, ..] && (!HasCharacter(first) || SitsIn(first));
        if (isFree && Fetch(characterTag) is { } driver)
            SeatFirmly(driver, sockets[0]);
        else
            Debug.LogWarning($"Simple vehicle can not load character {characterTag.OrNull()?.name}");

        bool SitsIn(Socket seat) => seat.sceneObject.Below<Shareable>(inactive: true)?.shareableTag == characterTag;
    }

    // ---- its doors ----

    public void OpenDoors()
    {
        foreach (var door in doorAnimators)
            door.Execute();
    }

    public void CloseDoors()
    {
        foreach (var door in doorAnimators)
            Shut(door);
    }

    public void EnableDoors() => SwitchDoors(true);

    public void DisableDoors() => SwitchDoors(false);

    void SwitchDoors(bool on)
    {
        foreach (var door in _doorClickables)
            door.clickableCollider.enabled = on;
    }

    // ---- coming and going ----

    protected override void Tweener_ExecuteTaskComplete()
    {
        base.Tweener_ExecuteTaskComplete();
        Play(doorOpenSound);
        OpenUp();
    }

    protected override void OpenUp()
    {
        OpenDoors();
        EnableDoors();
        foreach (var seat in sockets)
        {
            seat.EnableAllElements();
            seat.onRemovedHandlerBase -= ChairSocket_onRemovedHandlerBase;
            seat.onRemovedHandlerBase += ChairSocket_onRemovedHandlerBase;
        }
    }

    void ChairSocket_onRemovedHandlerBase(SocketBase socket, SocketHandlerBase leaving)
    {
        foreach (var seat in sockets)
            seat.onRemovedHandlerBase -= ChairSocket_onRemovedHandlerBase;
        EnableDoors();
    }

    public override void StartLeaveTheSceneProcess() => LeaveBehindMenu();

    public override void LeaveScene()
    {
        Get<Body>().simulated = false;
        DisableDoors();
        Play(doorCloseSound);
        CloseDoors();
        SetupForLeavingScene();
        GoToEndPosition(false);
    }

    public override void DiscardSockets()
    {
        foreach (var seat in sockets)
        {
            seat.enabled = true;
            Empty(seat);
        }
    }
}
