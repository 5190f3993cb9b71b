namespace Town;

/// <summary>The clinic's large machines: the X-ray owl and the dentist's chair.</summary>
public static partial class ClinicThings
{
    // ---- X-rays ----

    /// <summary>An X-ray machine in the shape of an owl, with a chair in its belly. The console beside it sets how high it looks, and prints.</summary>
    public static Norbel3XRayMachine XrayOwl(SceneObject it)
    {
        const float Floor = 0.3f,
            Seat = 0.6f;

        it.Standing(Art.Clinic.XrayOwl, shadow: 3.4f);
        var foot = it.Picture(Art.Clinic.XrayChairBase2, (0, Floor));
        var chair = it.Child("Chair", (0, Seat));
        chair.Picture(Art.Clinic.XrayChair);
        var seat = chair.Seat("Seat", (0, 0.58f), below: 1).AlsoTakes(SHELF); // most patients are toys
        it.Picture(Art.Clinic.XrayOwlEyesOff);
        var awake = it.Picture(Art.Clinic.XrayOwlEyesOn).Shines();

        var door = it.Child("Door", (-1.24f, 0.34f)).Add(new CabinDoor());
        door.ajar = door.sceneObject.Picture(Art.Clinic.XrayDoorOpen);
        door.shut = door.sceneObject.Child("Leaf").transform;
        door.shut.sceneObject.Picture(Art.Clinic.XrayDoorClosed);
        var marker = door.shut.sceneObject.Child("Window", (1.22f, 1.74f)).Picture(Art.Clinic.XrayMarker);
        door.touched = door.Tappable(Rect.Between(new(0, 0), new(2.5f, 3.26f)));
        door.touched.WhenTapped(it.Plays(Sfx.Door)).pointerDown.Calls(door.Turn);
        door.behind = seat;

        var console = it.Child("Console", (2.5f, 0));
        console.Standing(Art.Clinic.XrayConsole, shadow: 1);
        SpriteRenderer up = console.Picture(Art.Clinic.XrayArrow, (-0.02f, 2.24f)),
            down = console.Picture(Art.Clinic.XrayArrow, (-0.02f, 1.04f), turn: 180);
        console.Picture(Art.Clinic.XrayPrintOff, (-0.02f, 1.64f));
        var print = console.Picture(Art.Clinic.XrayPrint, (-0.02f, 1.64f)).Shines();
        var press = print.Tappable().WhenTapped(print.Squashes(0.2f, 0.3f), it.Plays(Sfx.Scan));
        var button = (BoxCollider)press.clickableCollider;
        print.sceneObject.Add(new SeenWhileItWorks { touched = button });

        var machine = it.Add(
            new Norbel3XRayMachine
            {
                maxPos = new(0.9f, 0),
                minPos = new(-0.9f, -0.6f),
                positions = [new(0, 0.3f), new(0, 0.6f), new(0, 0.9f)],
                sittingSocket = seat,
                chairs = chair.transform,
                skullOnDoor = marker.transform,
                door = door.transform,
                alarmLight = awake.sceneObject,
                chairBot = foot,
                chairBotSprites = [Art.Clinic.XrayChairBase1, Art.Clinic.XrayChairBase2, Art.Clinic.XrayChairBase3],
                arrowUp = up.sceneObject,
                arrowDown = down.sceneObject,
                greenButton = button,
                fullSpawners = [Prints(XrayLaugh), Prints(XrayDuck), Prints(XrayHand), Prints(XrayTeddy)],
                emptySpawner = Prints(XrayOfNobody),
            }
        );
        up.Tappable().WhenTapped(up.Squashes(0.2f, 0.3f), it.Plays(Sfx.Button.Up(3))).pointerDown.Calls(machine.ClickUp);
        down.Tappable().WhenTapped(down.Squashes(0.2f, 0.3f), it.Plays(Sfx.Button.Up(-3))).pointerDown.Calls(machine.ClickDown);
        press.pointerDown.Calls(machine.PrintXRay);
        door.opens.Calls(machine.DoorIsOpening);
        door.closes.Calls(machine.DoorClosed);
        return machine;

        SimpleSpawner Prints(Func<SceneObject, Draggable> picture) =>
            console
                .Child(picture.Method.Name)
                .Spawns(new SimpleSpawner { onlySpawnInEmptyTransforms = false }.Fleeting(), picture, (0, 0.1f), Sfx.Print);
    }

    public static Draggable XrayLaugh(SceneObject it) => Xray(it, Art.Clinic.XrayFilm1, Sfx.Giggle);

    public static Draggable XrayDuck(SceneObject it) => Xray(it, Art.Clinic.XrayFilm2, Sfx.Duck);

    public static Draggable XrayHand(SceneObject it) => Xray(it, Art.Clinic.XrayFilm3, Sfx.Knock);

    public static Draggable XrayTeddy(SceneObject it) => Xray(it, Art.Clinic.XrayFilm4, Sfx.Squeak);

    public static Draggable XrayOfNobody(SceneObject it) => Xray(it, null, Sfx.Page);

    /// <summary>The light box knows them by their name, and shines through the second picture.</summary>
    static Draggable Xray(SceneObject it, Sprite film, AudioClip sound)
    {
        it.name = "Xray " + it.name["Xray".Length..];
        var look = it.Child("Look");
        look.Picture(Art.Clinic.XraySheet);
        if (film is not null)
            look.Picture(film, tint: Palette.VioletLight);
        return it.Draggable(Drop.Paper).Says(sound);
    }

    /// <summary>A light box for three X-rays. Its switch is on the wall below.</summary>
    public static Norbel3XRayShelf LightBox(SceneObject it)
    {
        it.Picture(Art.Clinic.LightBox);
        var light = it.Picture(Art.Clinic.LightBoxOn).Shines();
        var place = it.Box("Pictures", (0, 0.1f), width: 3, height: 1.1f, capacity: 3).TakesOnly("Xray ").Welcomes(Sfx.ClickIn);
        var off = it.Picture(Art.Kitchen.LightSwitchOff, (-1.28f, -0.76f));
        var on = it.Picture(Art.Kitchen.LightSwitchOn, (-1.28f, -0.76f));
        var touched = on.Pressable(Sfx.Switch, (0.7f, 0.8f)).Switches(on.Becomes(null), light.Vanishes());
        touched.touched.Calls(off.Squashes().Execute);
        return place.sceneObject.Add(
            new Norbel3XRayShelf
            {
                fullColor = Color.White,
                halfColor = Palette.VioletLight,
                socket_ = place,
                lightClickable = touched,
            }
        );
    }

    // ---- the dentist ----

    /// <summary>A dentist's chair whose pedal lifts it to one of three heights. The clown's nose at the end of the elephant's trunk goes on the patient's mouth.</summary>
    public static Norbel3DentistChairLifter DentistChair(SceneObject it)
    {
        const float Elephant = 2.5f;

        var elephant = it.Child("Elephant", (Elephant, 0));
        elephant.Standing(Art.Clinic.AirElephant, shadow: 1.4f).Says(Sfx.Elephant);
        var hook = it.Child("Hook", (Elephant + 1.4f, 2.14f));
        hook.Picture(Art.Clinic.MaskHook, (-0.3f, 0.2f));
        var mask = it.Child("Nose", (Elephant + 1.4f, 2.14f));
        mask.Picture(Art.Clinic.NoseMask);
        var hose = it.Hose(mask, from: (Elephant + 0.02f, 1.42f), length: 4.6f, hook, Palette.SkyDark, width: 0.16f);

        it.Standing(Art.Clinic.DentalBase, shadow: 2);
        var seat = it.Child("Chair");
        seat.Picture(Art.Clinic.DentalSeat).Says(Sfx.Boing);
        var place = seat.Seat("Seat", (0, 0.58f)).AlsoTakes(SHELF);
        var pedal = it.Picture(Art.Clinic.DentalPedal, (1.3f, -0.54f));

        var flags = mask.Add(new DataHolderBool { values = [false, false] });
        var held = mask.Get<Clickable>();
        held.pointerDown.Calls(flags.SetValue, true, 1, true);
        held.pointerUp.Calls(flags.SetValue, false, 1, true);
        var mouth = hose.sceneObject.Trigger((1, 1), (-Elephant - 0.02f, Norbel3DentistChairLifter.Away), "Mouth");
        var sits = mouth.While(If.Name.Is(mask.name)).modules[0];
        sits.enterEvents.Calls(hose.isInZoneSetup, true, mouth.transform);
        sits.enterEvents.Calls(flags.SetValue, true, 0, true);
        sits.exitEvents.Calls(hose.isInZoneSetup, false, mouth.transform);
        sits.exitEvents.Calls(flags.SetValue, false, 0, true);

        it.Add(new DynamicGetComponent { target = hose.transform, serializableType = typeof(Hose) });
        var chair = it.Add(
            new Norbel3DentistChairLifter
            {
                positions = [0, 0.3f, 0.6f],
                moveThis = seat.transform,
                pedal = pedal,
                defaultPedal = Art.Clinic.DentalPedal,
                pressedPedal = Art.Clinic.DentalPedalPressed,
            }
        );
        place.handlerRemoved.Calls(chair.SetMaskPosition, 0f, false); // an empty chair has no mouth
        var press = pedal.Tappable().WhenTapped(it.Plays(Sfx.Lift));
        press.pointerDown.Calls(chair.Execute);
        press.pointerUp.Calls(chair.RevertPedal);
        return chair;
    }
}

/// <summary>A door that swings to one side. It stands ajar while nobody sits behind it.</summary>
public sealed class CabinDoor : Component
{
    const float Seconds = 0.35f,
        Narrow = 0.25f;

    [Needed]
    public Clickable touched;

    /// <summary>How it looks when it stands open.</summary>
    [Needed]
    public SpriteRenderer ajar;

    /// <summary>Everything that is seen of it while it is shut; its hinge is on the left.</summary>
    [Needed]
    public Transform shut;

    /// <summary>Nobody gets in through the shut door.</summary>
    [Needed]
    public Socket behind;

    /// <summary>Before it swings open, and after it has shut.</summary>
    public FrameworkEvent opens,
        closes;

    bool isOpen;
    Rect closedArea;
    Tween swing;

    protected override void Started()
    {
        var area = (BoxCollider)touched.clickableCollider;
        closedArea = Rect.Around(area.offset, area.size);
        if (behind.sceneObject.Below<SocketHandlerBase>() == null)
            Open();
        Stand();
    }

    public void Turn()
    {
        if (isOpen)
            Close();
        else
            Open();
    }

    void Open()
    {
        isOpen = true;
        opens.Invoke();
        Swing(Narrow).Do(Stand);
    }

    void Close()
    {
        isOpen = false;
        Stand();
        shut.localScale = new(Narrow, 1, 1);
        Swing(1).Do(() => closes.Invoke());
    }

    Tween Swing(float width)
    {
        swing.Stop();
        return swing = shut.ScaleToX(width, Seconds);
    }

    /// <summary>Open, only the edge of it can be touched: what is behind it is free.</summary>
    void Stand()
    {
        ajar.enabled = isOpen;
        shut.sceneObject.SetActive(!isOpen);
        behind.zone.zoneCollider.enabled = isOpen;
        var area = isOpen ? ajar.Box : closedArea;
        var touch = (BoxCollider)touched.clickableCollider;
        (touch.offset, touch.size) = (area.Middle, area.Size);
    }
}

/// <summary>A button that is only seen while it can be pressed.</summary>
public sealed class SeenWhileItWorks : Component
{
    [Needed]
    public Collider touched;

    protected override void LateUpdate() => Get<SpriteRenderer>().enabled = touched.enabled;
}
