namespace Town;

/// <summary>What stands in the garage.</summary>
public static class GarageThings
{
    /// <summary>Leads to the robots. Nobody has found its key yet.</summary>
    public static SpriteRenderer SteelDoor(SceneObject it)
    {
        it.Picture(Art.Shops.SteelDoor);
        var leaf = it.Picture(Art.Shops.SteelDoorLeaf).Says(Sfx.DropMetal);
        it.Put(Doors.Padlock, (0, 2));
        return leaf;
    }

    /// <summary>Its tools dance when it is tapped.</summary>
    public static SpriteRenderer ToolBoard(SceneObject it)
    {
        var board = it.Picture(Art.Shops.ToolBoard);
        Func<SceneObject, Draggable>[] tools = [Tools.Wrench, Tools.HangingHammer, Tools.Screwdriver];
        List<ActionBase> dance = [it.Plays(Sfx.Clink)];
        for (int i = 0; i < tools.Length; i++)
        {
            var hook = it.Hook($"Hook {i + 1}", (-0.88f + i * 0.88f, 1.1f), [KITCHEN_HANGS], width: 0.84f);
            hook.Holds(tools[i]);
            dance.Add(hook.SwingsBriefly(25 - 10 * i, 3));
        }
        board.Tappable().WhenTapped([.. dance]);
        return board;
    }

    public static PlacementCollider Workbench(SceneObject it)
    {
        it.Standing(Art.Shops.Workbench, shadow: 3.6f).Says(Sfx.Drawer);
        return it.Surface((0, 1.06f), width: 3.5f);
    }

    /// <summary>Each spins at a tap.</summary>
    public static SpriteRenderer WheelRack(SceneObject it)
    {
        var rack = it.Picture(Art.Shops.WheelRack);
        Sprite[] wheels = [Art.Shops.Wheel1, Art.Shops.Wheel2, Art.Shops.Wheel3, Art.Shops.Wheel4, Art.Shops.Wheel5];
        for (int i = 0; i < wheels.Length; i++)
        {
            var wheel = it.Picture(wheels[i], (-1.6f + i * 0.8f, -0.46f), 0.9f);
            wheel.Tappable().WhenTapped(wheel.Wobbles(180, 2), it.Plays(Sfx.Ratchet.Up(i)));
        }
        return rack;
    }

    /// <summary>A car to wish for.</summary>
    public static SpriteRenderer Carousel(SceneObject it)
    {
        const float Road = 0.42f;

        it.Picture(Art.Shops.CarouselBack);
        var floor = it.Standing(Art.Shops.CarouselBase, shadow: 4.7f);
        var car = it.Child("Car", (0, Road));
        Car(car, Art.Shops.Car1, Art.Shops.Car1Trim, Art.Shops.Wheel4, Palette.Sun);
        car.Says(Sfx.Horn.Up(2));
        it.Picture(Art.Shops.CarouselRoof).Says(Sfx.MusicBox);
        return floor;
    }

    /// <summary>Heads left.</summary>
    /// <returns>Where somebody sits, between its back and its side.</returns>
    static SceneObject Car(SceneObject it, Sprite body, Sprite trim, Sprite wheel, Color paint)
    {
        const float Axle = 1.04f;

        it.Picture(Art.Shops.CarBack, mirror: true);
        var inside = it.Child("Inside");
        it.Picture(Art.Shops.CarUnder, mirror: true);
        it.Picture(wheel, (-Axle, 0.38f));
        it.Picture(wheel, (Axle, 0.38f));
        it.Picture(body, mirror: true, tint: paint);
        it.Picture(Art.Shops.CarDoor, (-0.5f, 0.42f), mirror: true, tint: paint);
        it.Picture(trim, mirror: true);
        return inside;
    }

    public static SpriteRenderer ScannerPost(SceneObject it)
    {
        var post = it.Standing(Art.Shops.ScannerPost, shadow: 0.8f);
        it.Picture(Art.Shops.HandScanner, (0, 1.5f)).Says(Sfx.Beep);
        return post;
    }

    /// <summary>It waits for the brush: the machine doesn't work yet. Two can sit in it meanwhile.</summary>
    public static Socket CarOnLift(SceneObject it)
    {
        const float Raised = 0.9f;

        var arch = it.Picture(Art.Shops.Arch, (0, 0.18f));
        arch.Says(Sfx.Boing);
        var brush = it.Picture(Art.Shops.ArchBrush, (-1.1f, 4.3f));
        brush.Tappable().WhenTapped(brush.Wobbles(10), it.Plays(Sfx.Wiping));
        it.Picture(Art.Shops.LiftLegs).Says(Sfx.Creak);
        it.Picture(Art.Shops.LiftTop, (0, Raised));
        var car = it.Child("Car", (0, Raised));
        var inside = Car(car, Art.Shops.Car3, Art.Shops.Car3Trim, Art.Shops.Wheel2, Palette.Coral);
        Socket front = inside.Seat("Front seat", (-0.16f, 0.86f), width: 1.1f);
        inside.Seat("Rear seat", (0.98f, 0.86f), width: 1.1f);
        car.Picture(Art.Shops.CarDirt1, mirror: true);
        car.Picture(Art.Shops.CarDirt2, mirror: true);
        var lamp = car.Child("Horn", (-1.5f, 0.7f));
        lamp.Tappable((0.6f, 0.5f)).WhenTapped(car.Squashes(0.03f), it.Plays(Sfx.Horn.Up(5)));
        return front;
    }

    /// <summary>What the car needs, so it thinks.</summary>
    public static SpriteRenderer IssueScreen(SceneObject it)
    {
        var screen = it.Picture(Art.Shops.IssueScreen);
        it.TakesTurns(
            (0, -1),
            (Icons.Soap, 0.78f, Sfx.Bubble),
            (Icons.Wheel, 0.78f, Sfx.Ratchet),
            (Icons.Fire, 0.78f, Sfx.Steam),
            (Icons.LowBattery, 0.78f, Sfx.Beep),
            (Icons.LightBulb, 0.78f, Sfx.Switch)
        );
        return screen;
    }

    public static SpriteRenderer Console(SceneObject it)
    {
        var console = it.Standing(Art.Shops.Console, shadow: 1.5f);
        (Sprite, Color, AudioClip)[] buttons =
        [
            (Icons.MagnifyingGlassTiltedLeft, Palette.Sky, Sfx.Beep),
            (Icons.Soap, Palette.Azure, Sfx.Bubble),
            (Icons.Sparkles, Palette.Violet, Sfx.Sparkle),
            (Icons.WindFace, Palette.Leaf, Sfx.Gas),
        ];
        for (int i = 0; i < buttons.Length; i++)
        {
            var (mark, colour, sound) = buttons[i];
            var button = it.Child($"Button {i + 1}", (-0.78f + i * 0.52f, 0.98f));
            button.Picture(Art.Shops.ConsoleButton, scale: 1.15f, tint: colour);
            button.Picture(mark, (0, -0.14f), 0.3f);
            button.Says(sound);
        }
        return console;
    }

    public static SpriteRenderer Lever(SceneObject it)
    {
        var lever = it.Picture(Art.Shops.Lever, (0, 0.6f), turn: 40);
        lever.Tappable().WhenTapped(lever.TurnsBriefly(-70, 0.5f), it.Plays(Sfx.Ratchet));
        return it.Standing(Art.Shops.LeverBase, shadow: 0.8f);
    }

    public static SpriteRenderer Charger(SceneObject it)
    {
        var charger = it.Picture(Art.Shops.Charger).Says(Sfx.Hello);
        it.Picture(Art.Shops.ChargerOn2);
        it.Picture(Art.Shops.ChargerPlug, (0.44f, 0.9f)).Says(Sfx.Switch);
        return charger;
    }

    public static SpriteRenderer AirPump(SceneObject it)
    {
        var pump = it.Picture(Art.Shops.AirPump);
        var needle = it.Picture(Art.Shops.AirNeedle, (0, 0.96f), turn: -40);
        pump.Tappable().WhenTapped(needle.Wobbles(60), pump.Squashes(0.06f), it.Plays(Sfx.Gas));
        return pump;
    }

    /// <summary>They have been lying here for so long.</summary>
    public static SpriteRenderer Tyres(SceneObject it)
    {
        var tyres = it.Picture(Art.Shops.Tyres);
        var face = it.Picture(Art.Shops.TyresFace);
        tyres.Tappable().WhenTapped(face.StretchesBriefly((-0.1f, 0.3f), 1), it.StretchesBriefly((-0.04f, 0.1f), 1), it.Plays(Sfx.Yawn));
        return tyres;
    }

    public static SpriteRenderer FuelPump(SceneObject it) => it.Picture(Icons.FuelPump, scale: 1.3f).Says(Sfx.Pour);

    public static SpriteRenderer PaintRack(SceneObject it)
    {
        var rack = it.Picture(Art.Shops.PaintRack);
        Color[] paints = [Palette.Red, Palette.Yellow, Palette.Lime, Palette.Azure];
        for (int i = 0; i < paints.Length; i++)
        {
            var gun = it.Child($"Paint gun {i + 1}", (-0.9f + i * 0.6f, -0.66f));
            gun.Picture(Art.Shops.PaintGun);
            gun.Picture(Art.Shops.PaintTank, tint: paints[i]);
            gun.Says(Sfx.Spray.Up(i));
        }
        return rack;
    }

    /// <summary>Rolled up: the street can be seen.</summary>
    public static RoomNavigator Gate(SceneObject it)
    {
        it.Picture(Art.Shops.StreetGate);
        it.Picture(Art.Town.GarageDoor, (0, 3.46f)).transform.localScale = new(1.26f, 0.16f, 1);
        return Doors.Gives(Doors.Leads(it, new RoomNavigator(), Sfx.Shutter));
    }

    /// <summary>Will send the car to the street.</summary>
    public static SpriteRenderer OkButton(SceneObject it)
    {
        var button = it.Picture(Art.Shops.OkButton, scale: 1.2f);
        it.Picture(Icons.Automobile, (0, -0.18f), 0.5f, mirror: true);
        it.Says(Sfx.Button);
        return button;
    }

    public static Draggable Trophy(SceneObject it) => it.Draggable(Icons.Trophy, 0.66f, Drop.Metal).Says(Sfx.TaDa);

    public static Draggable ChequeredFlag(SceneObject it) => it.Draggable(Icons.ChequeredFlag, 0.62f, Drop.Clothes).Says(Sfx.EngineStart);

    public static Draggable TrafficCone(SceneObject it) => it.Draggable(Art.Shops.TrafficCone, sound: Drop.Plastic).Says(Sfx.Horn.Up(9));

    /// <summary>Rolls off with whoever has a rest on it.</summary>
    public static Draggable Creeper(SceneObject it)
    {
        it.Child("Look").Picture(Art.Shops.Creeper);
        var board = it.Draggable(Drop.Wood).Says(Sfx.Roll);
        it.Seat("Rider", (0, 0.26f), width: 2.2f);
        board.Rolls(new Skateboard(), Sfx.Roll);
        return board;
    }
}
