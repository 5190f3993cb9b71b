namespace Town;

/// <summary>What stands in the clinic, and its patients.</summary>
public static partial class ClinicThings
{
    // ---- waiting ----

    public static PlacementCollider Bench(SceneObject it)
    {
        it.Standing(Art.Clinic.WaitingBench, shadow: 3).Says(Sfx.Knock);
        it.HearsFromAfar(Bench);
        it.Add(new WaitingPatients());
        return it.Seats(width: 2.9f, -0.97f, 0, 0.97f);
    }

    /// <summary>The reception desk, with a place for the doctor behind it. Its bell calls the next patient.</summary>
    public static Counter Reception(SceneObject it)
    {
        const float Top = 1.22f;

        it.Shadow(4.1f);
        var behind = it.Stand("Behind", (0, 0.44f), width: 2).ReachesDown(0.4f).LooksOver(Top + 0.3f);
        it.Picture(Art.Clinic.Reception).Says(Sfx.Knock);
        var bell = it.Picture(Icons.BellhopBell, (-1.6f, Top), 0.52f).Says(Sfx.Ding).Get<Clickable>();
        bell.Tells(bell.pointerDown, Bench, (WaitingPatients all) => all.LookUp());
        return it.Add(new Counter { behind = behind, top = it.Surface((0, Top), width: 3.9f) });
    }

    /// <summary>A frog that prints tickets, which hang out of its mouth like tongues.</summary>
    public static TicketDispenser TicketFrog(SceneObject it)
    {
        it.Standing(Art.Clinic.TicketFrog, shadow: 1.8f);
        var printer = it.Child("Printer");
        printer.Add(new SortingGroup()); // the head covers tickets until they are out
        var tickets = printer.Spawns(
            new HoldingSimpleSpawner
            {
                offset = new(0, 0.2f),
                onlySpawnInEmptyTransforms = false,
                beginFallAfter = false,
            }.Fleeting(),
            Ticket,
            (0, 2.2f),
            Sfx.Print,
            everySeconds: 0.3f
        );
        var head = it.Picture(Art.Clinic.TicketFrogTop).Says(Sfx.Frog);
        var counter = it.Child("Counter").Shows((-0.02f, 1.14f), 0.34f, Palette.SunLight);
        counter.Shines();
        var print = it.Picture(Art.Clinic.FrogPrint, (0, 0.56f));
        return it.Add(
            new TicketDispenser
            {
                counterText = counter,
                leftClickable = Button(it.Picture(Art.Clinic.FrogMinus, (-0.46f, 1.14f)), Sfx.Button.Up(-3)),
                rightClickable = Button(it.Picture(Art.Clinic.FrogPlus, (0.46f, 1.14f)), Sfx.Button.Up(3)),
                spawnerClickable = Button(print, Sfx.Frog),
                holdingSimpleSpawner = tickets,
                disabledCheckButtonSpriteRender = it.Picture(Art.Clinic.FrogPrintOff, (0, 0.56f)),
            }
        );

        static Clickable Button(SpriteRenderer button, AudioClip sound) =>
            button.Tappable().TapsAtOnce(sound).WhenTapped(button.Squashes(0.2f, 0.3f));
    }

    public static Draggable Ticket(SceneObject it)
    {
        // It hangs out of a mouth by its upper end.
        it.Child("Look").Picture(Art.Clinic.Ticket);
        return it.Draggable(Drop.Paper).Says(Sfx.Snip);
    }

    // ---- on the walls ----

    /// <summary>A picture of a teddy. A tap sticks a plaster on it, or takes it off.</summary>
    public static SpriteRenderer TeddyPicture(SceneObject it)
    {
        var frame = it.Picture(Art.Kitchen.PictureFrame);
        var teddy = it.Picture(Icons.TeddyBear, (0, 0.32f), 0.74f);
        var plaster = it.Picture(Icons.AdhesiveBandage, (0.14f, 0.76f), 0.3f, turn: 20);
        frame.Tappable().Switches(plaster.Vanishes(isGone: true)).WhenTapped(teddy.Wobbles(12), it.Plays(Sfx.Squeak));
        return frame;
    }

    /// <summary>An eye chart. At a tap the lady beetle on it flies one line up, and from the top back down.</summary>
    public static SpriteRenderer EyeChart(SceneObject it)
    {
        var chart = it.Picture(Art.Clinic.EyeChart);
        it.Picture(Icons.Elephant, (0, 1.28f), 0.9f);
        it.Picture(Icons.Cat, (-0.24f, 0.72f), 0.42f);
        it.Picture(Icons.Mouse, (0.3f, 0.72f), 0.4f);
        var flies = it.ShowsInTurn([Beetle(0, 0.26f, 0.2f), Beetle(0.04f, 0.78f, 0.24f), Beetle(0.4f, 1.94f, 0.34f)]);
        it.Tappable().WhenTapped(flies, it.Plays(Sfx.Flutter));
        return chart;

        SpriteRenderer Beetle(float x, float y, float size) => it.Picture(Icons.LadyBeetle, (x, y), size);
    }

    // ---- medicine ----

    /// <summary>Two boards, the lower one first.</summary>
    public static Bookshelf MedicineCart(SceneObject it)
    {
        it.Standing(Art.Clinic.MedicineCart, shadow: 1.6f);
        return it.Add(
            new Bookshelf
            {
                boards = [it.Surface((0, 0.52f), width: 1.5f, name: "Lower"), it.Surface((0, 1.16f), width: 1.5f, name: "Upper")],
            }
        );
    }

    public static Cupboard DentalCabinet(SceneObject it)
    {
        it.Standing(Art.Clinic.DentalCabinet, shadow: 2.4f);
        var top = it.Surface((0, 1.24f), width: 2.2f);
        var inside = it.Surface((0, 0.16f), width: 1.8f, name: "Inside");
        Furniture.TwoDoors(it, 0.06f, inside, (Palette.TealLight, Palette.Teal));
        return it.Add(new Cupboard { inside = inside, top = top });
    }

    /// <summary>It sticks on any forehead.</summary>
    public static Draggable Plaster(SceneObject it) =>
        Glasses.Face(it, default, Layer.Icon(Icons.AdhesiveBandage, 0.72f, 0.46f, x: 0.2f)).Says(Sfx.Ouch);

    public static Draggable Ointment(SceneObject it) => it.Draggable(Icons.LotionBottle, 0.5f, Drop.Plastic).Says(Sfx.Squish.Up(2));

    public static Draggable BandageRoll(SceneObject it) => it.Draggable(Art.Clinic.BandageRoll, sound: Drop.Clothes).Says(Sfx.Rustle);

    public static Draggable Thermometer(SceneObject it) =>
        it.Draggable(Icons.Thermometer, 0.5f, Drop.Glass).MeetsMouths(new(0.14f, 0.1f)).Says(Sfx.WhistleUp);

    public static Draggable Crutch(SceneObject it) => it.Draggable(Icons.Crutch, 0.9f, Drop.Metal).Says(Sfx.Knock);

    public static Draggable Telephone(SceneObject it) => it.Draggable(Icons.Telephone, 0.6f, Drop.Plastic).Says(Sfx.Phone);

    public static Draggable ToyAmbulance(SceneObject it) => it.Draggable(Icons.Ambulance, 0.9f, Drop.Plastic).Says(Sfx.Siren);

    public static Draggable LostTooth(SceneObject it) => it.Draggable(Icons.Tooth, 0.46f, Drop.Glass).Says(Sfx.Sparkle);

    // ---- patients ----

    public static Draggable SoreTeddy(SceneObject it) => Sore(it, Icons.TeddyBear, 0.94f, (0.25f, 0.66f), 0).Says(Sfx.Squeak);

    public static Draggable SoreDinosaur(SceneObject it) => Sore(it, Icons.TRex, 0.86f, (-0.24f, 0.68f), 80).Says(Sfx.Monster.Up(7));

    public static Draggable SoreRabbit(SceneObject it) => Sore(it, Icons.Rabbit, 0.66f, (-0.1f, 0.36f), 60).Alive().Says(Sfx.Rabbit);

    static Draggable Sore(SceneObject it, Sprite toy, float scale, (float x, float y) where, float turn)
    {
        var look = it.Child("Look");
        look.Picture(toy, scale: scale);
        look.Picture(Icons.AdhesiveBandage, where, 0.32f, turn);
        return it.Draggable(Drop.Clothes);
    }

    public static Draggable Beaver(SceneObject it) => it.Draggable(Icons.Beaver, 1.1f, Drop.Clothes).Says(Sfx.Crunch).Eats((-0.3f, 0.6f));

    // ---- the lift ----

    /// <summary>Between the clinic and the laboratory below it.</summary>
    public static RoomNavigator SteelLift(SceneObject it)
    {
        it.Picture(Art.Clinic.SteelLift);
        SceneObject left = it.Child("Left door", (-0.9f, 0)),
            right = it.Child("Right door", (0.9f, 0));
        left.Picture(Art.Clinic.SteelLiftDoor);
        right.Picture(Art.Clinic.SteelLiftDoor, mirror: true);
        it.Picture(Art.Clinic.SteelLiftFrame);
        return Doors.OpensLeaves(Doors.Leads(it, new RoomNavigator(), Sfx.Lift, signHeight: 0.75f), 0.3f, left, right);
    }
}

/// <summary>Makes the patients on a bench hop when the next one is called.</summary>
public sealed class WaitingPatients : Component
{
    public void LookUp()
    {
        foreach (var patient in sceneObject.AllBelow<Draggable>())
        {
            var look = patient.Look.transform;
            look.StopTweens(finish: true);
            look.PunchPlace(new(0, 0.24f), 0.5f, vibrations: 2);
        }
    }
}
