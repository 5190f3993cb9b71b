using System.Collections;

namespace Game;

/// <summary>
/// Hovers where she is let go. As a fairy she belongs to one hero: she sits on them, goes with them into the drawer of people when nobody looks,
/// and is back with them before every save. Without a hero any toy hovers like her.
/// </summary>
public sealed class PeltraneFairy : Component
{
    const int InFrontOfAll = 32001;
    const float Highest = 7,
        Rise = 0.1f,
        LegSeconds = 3,
        FarDown = 100;

    static Vector3 BesideTheHero => new(-0.5f, 0, 0);

    /// <summary>She is being carried over a door.</summary>
    public bool overRoomNavigator;

    /// <summary>She hovers, and began to at this place.</summary>
    public bool wasFlying;
    public Vector3 flyingPosition;

    public SpriteRenderer standingDress,
        sittingDress;
    public Color defaultColor = Color.White;

    /// <summary>Her three poses; one of them is seen.</summary>
    public Transform sitState,
        standingState,
        sleepState;

    /// <summary>She has a hero, of this name.</summary>
    public bool isFairy;
    public string attachedCharacter = "testing something";

    /// <summary>The player has taken her since the drawer was opened last.</summary>
    [NotStored]
    public bool wasTouched;

    RoomManager roomManager;
    MenuCharacter menuCharacter;
    CharacterController skylad;
    Camera _mainCamera;
    Draggable draggable;
    DraggableSocketHandler draggableSocketHandler;
    Routine hover;

    /// <summary>How long she has hovered. A touch only interrupts that: if she began anew wherever she was, each would lift her a little.</summary>
    float hoveringSeconds;

    readonly List<RoomNavigator> roomNavigators = [];
    readonly Hits below = new();
    bool isBeingHeld;

    bool IsInSocket => sceneObject.Above<Socket>() is not null;

    /// <summary>How far she is above her lowest place.</summary>
    Vector3 Lift => new(0, Rise * (1 - MathF.Abs(1 - hoveringSeconds / LegSeconds % 2)), 0);

    protected override void Started()
    {
        draggable = Get<Draggable>();
        draggableSocketHandler = Get<DraggableSocketHandler>();
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
        {
            roomManager.OnRoomBeforeSave += BeforeSave;
            roomManager.OnRoomLoaded += RoomLoaded;
        }
        draggableSocketHandler.onReceivedBySocket += Seated;
        if (isFairy)
            MeetHero();
        else if (!IsInSocket && wasFlying)
        {
            if (!overRoomNavigator)
                transform.Position = flyingPosition;
            StartHover(isLocal: false);
        }
        overRoomNavigator = false;
        draggable.onPointerDown += Pressed;
        draggable.onPointerHold += Held;
        draggable.onPointerUp += Released;
        foreach (var door in Scenes.Open.SelectMany(static scene => scene.All<RoomNavigator>(inactive: true)))
            if (door.Get<Clickable>() is { } touched)
            {
                roomNavigators.Add(door);
                touched.onPointerTap += DoorTapped;
                touched.onPointerDown += DoorPressed;
            }
    }

    void MeetHero()
    {
        if (sceneObject.Above<CharacterController>() is not null)
            transform.localRotation = 0;
        _mainCamera = Camera.Main;
        menuCharacter = ManagerRunner.Find<MenuManager>().OrNull()?.menuCharacter as MenuCharacter;
        if (menuCharacter == null)
            return;
        menuCharacter.OnOpened += MenuOpened;
        menuCharacter.OnCharacterAdded += PutIntoMenu;
        menuCharacter.OnCharacterRemoved += TakenOutOfMenu;
        menuCharacter.OnMenuCharactersLoaded += MenuCharactersLoaded;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
        {
            roomManager.OnRoomBeforeSave -= BeforeSave;
            roomManager.OnRoomLoaded -= RoomLoaded;
        }
        if (menuCharacter != null)
        {
            menuCharacter.OnOpened -= MenuOpened;
            menuCharacter.OnCharacterAdded -= PutIntoMenu;
            menuCharacter.OnCharacterRemoved -= TakenOutOfMenu;
            menuCharacter.OnMenuCharactersLoaded -= MenuCharactersLoaded;
        }
        foreach (var door in roomNavigators)
            if (door != null && door.Get<Clickable>() is { } touched)
            {
                touched.onPointerTap -= DoorTapped;
                touched.onPointerDown -= DoorPressed;
            }
    }

    // ---- for her author ----

    public void Fly()
    {
        if (sceneObject.IsActive && !IsInSocket)
            StartHover(isLocal: false);
    }

    public void ChangeToStand() => Show(standingState);

    public void ChangeToSit()
    {
        Show(sitState);
        Tint(sittingDress);
    }

    public void ChangeToSleep() => Show(sleepState);

    void Show(Transform pose)
    {
        foreach (var one in (ReadOnlySpan<Transform>)[standingState, sitState, sleepState])
            if (one != null)
                one.sceneObject.SetActive(one == pose);
    }

    public void ChangeDress(Sprite sitting, Sprite standing) => (sittingDress.sprite, standingDress.sprite) = (sitting, standing);

    public void ChangeColor(Color newColor)
    {
        defaultColor = newColor;
        Tint(standingDress);
        Tint(sittingDress);
    }

    void Tint(SpriteRenderer dress)
    {
        if (dress.OrNull()?.sceneObject.Below<ActionSpriteTint>(inactive: true) is not { } tint)
            return;
        tint.SetExecuteColor(defaultColor);
        tint.Execute();
    }

    // ---- hovering ----

    /// <param name="isLocal">Goes along with whatever she is on. On her hero she always does.</param>
    void StartHover(bool isLocal)
    {
        if (hover is not { Running: true } && sceneObject.IsActive)
            hover = StartRoutine(Hover(isLocal || sceneObject.Above<CharacterController>() is not null));
    }

    void StopHover()
    {
        hover?.Stop();
        hover = null;
    }

    IEnumerator Hover(bool isLocal)
    {
        wasFlying = true;
        flyingPosition = transform.Position - Lift;
        if (!isLocal) // whoever is in the drawer stands far below the room, and she with them
            flyingPosition.Y = Math.Clamp(flyingPosition.Y, 0, Highest);
        var low = isLocal ? transform.localPosition - Lift : flyingPosition;
        while (true)
        {
            if (isLocal)
                transform.localPosition = low + Lift;
            else
                transform.Position = low + Lift;
            yield return Next.Tick;
            hoveringSeconds += Time.Step;
        }
    }

    // ---- fingers and sockets ----

    void Pressed(DownInputData touch)
    {
        StopHover();
        (isBeingHeld, wasFlying) = (true, false);
        wasTouched |= isFairy;
    }

    void Held(HoldInputData hold)
    {
        var size = ((BoxCollider)draggable.draggableCollider).size;
        var hits = below; // a search needs a variable to write to
        foreach (var hit in Physics.CastBox(transform.Place, size, 0, -Vector2.UnitY, FarDown, hits))
            overRoomNavigator |= hit.Collider.sceneObject.Has<RoomNavigator>();
    }

    void DoorTapped(UpInputData tap) => OverDoor();

    void DoorPressed(DownInputData touch) => OverDoor();

    void OverDoor() => overRoomNavigator |= !isFairy && isBeingHeld;

    void Released(UpInputData release)
    {
        isBeingHeld = false;
        if (!IsInSocket)
            StartHover(isLocal: false);
    }

    void Seated(Socket place)
    {
        StopHover();
        wasFlying = false;
    }

    // ---- with her hero ----

    CharacterController FindHero() => SceneExtensions.FindComponent<CharacterController>(one => one.sceneObject.name == attachedCharacter);

    void MakeKinematic() => draggable.draggableRigidbody2D.type = BodyType.Kinematic;

    void AttachToHero()
    {
        transform.SetParent(skylad.transform.Child(0).Child(0), keepPlace: false);
        (transform.localPosition, hoveringSeconds) = (BesideTheHero, 0);
        transform.localRotation = 0;
        draggable.sortingGroup.order = InFrontOfAll;
    }

    bool IsVisible(Component who) =>
        who != null
        && who.sceneObject.IsActive
        && who.sceneObject.CalculateBoundsFromRenderers(out var bounds)
        && _mainCamera.Seen.Overlaps(bounds);

    void RoomLoaded(Room room)
    {
        MakeKinematic();
        skylad = FindHero();
        if (isFairy && skylad != null)
            SettleOnHero();
    }

    void SettleOnHero()
    {
        StopHover();
        AttachToHero();
        draggable.draggableRigidbody2D.simulated = true;
        MakeKinematic();
        Fly();
    }

    void MenuCharactersLoaded()
    {
        if (IsLeaving)
            return;
        MakeKinematic();
        skylad = FindHero();
        if (!isFairy || skylad == null)
            return;
        var place = transform.Position;
        draggableSocketHandler.DiscardFromCurrentSocket();
        skylad.Get<SocketHandlerBase>().DiscardFromCurrentSocket();
        SettleOnHero();
        if (!wasTouched)
            return;
        // She has called her hero: here they come.
        skylad.transform.SetParent(null);
        roomManager.CurrentRoom.SaveScene.Add(skylad.sceneObject);
        skylad.transform.Position = place;
        skylad.Get<Draggable>().BeginFall();
        wasTouched = false;
        StopHover();
        transform.localPosition = BesideTheHero;
    }

    void MenuOpened(int page)
    {
        skylad = FindHero();
        if (skylad == null || IsVisible(skylad) || IsVisible(this))
            return;
        LeaveSocket();
        GoStanding();
    }

    void PutIntoMenu(CharacterController who)
    {
        if (who.sceneObject.name != attachedCharacter)
            return;
        skylad = skylad != null ? skylad : FindHero();
        if (skylad != null && !IsVisible(this))
            GoStanding();
    }

    void GoStanding()
    {
        StopHover();
        AttachToHero();
        ChangeToStand();
        MakeKinematic();
    }

    void TakenOutOfMenu(CharacterController who)
    {
        if (who.sceneObject.name != attachedCharacter)
            return;
        StopHover();
        wasFlying = false;
        if (sceneObject.IsActive)
            StartHover(isLocal: true);
        draggable.draggableRigidbody2D.simulated = true;
        sceneObject.Below<ActionTransform>(inactive: true)?.Execute();
        MakeKinematic();
        draggable.enabled = true;
    }

    void BeforeSave(Room room)
    {
        if (hover is { Running: true })
            transform.Position -= Lift; // the next visit begins there
        hoveringSeconds = 0;
        if (!isFairy)
            return;
        skylad = FindHero();
        if (skylad == null)
            return;
        LeaveSocket();
        AttachToHero();
        wasFlying = false;
        transform.localScale = Vector3.One;
        ChangeToStand();
        MakeKinematic();
    }

    void LeaveSocket()
    {
        if (draggableSocketHandler.InSocket)
            draggableSocketHandler.CurrentSocket.TryToRemove(draggableSocketHandler, drop: false);
    }
}
