namespace Town;

/// <summary>The kitchen's furniture, and its smaller machines.</summary>
public static class KitchenThings
{
    /// <summary>A tap, and a chick that doesn't know the time calls three.</summary>
    public static SpriteRenderer CuckooClock(SceneObject it) => CuckooClock(it, Icons.BabyChick, 0.26f);

    /// <param name="bird">Who lives in it, and how large.</param>
    internal static SpriteRenderer CuckooClock(SceneObject it, Sprite bird, float size)
    {
        it.Picture(Art.Kitchen.Pendulum, turn: -10).KeepsSwaying(20, seconds: 0.5f);
        var clock = it.Picture(Art.Kitchen.CuckooClock);
        var hour = it.Picture(Art.Kitchen.ClockHand, (0, 0.42f), 0.7f, turn: 30);
        var minute = it.Picture(Art.Kitchen.ClockHand, (0, 0.42f), turn: -60);
        var open = it.Picture(Art.Kitchen.CuckooDoorsOpen);
        var chick = it.Picture(bird, (0, 0.84f), size, mirror: true);
        var shut = it.Picture(Art.Kitchen.CuckooDoorsClosed);
        Cuckoo(it, chick, shut.GivesWayTo(open), hour.Whirls(0.4f), minute.Whirls(2));
        return clock;
    }

    /// <summary>A tap, and a bird comes out of its house to call three times.</summary>
    /// <param name="meanwhile">Done while it is out.</param>
    internal static void Cuckoo(SceneObject clock, SpriteRenderer bird, params ReadOnlySpan<ActionBase> meanwhile)
    {
        var comes = bird.StaysStretched((2, 2), 0.4f, EaseType.BackOut);
        var bows = bird.Squashes(0.25f, 0.5f);
        var sings = clock.Plays(Sfx.Cuckoo);

        var call = clock.Sequencer();
        var begins = call.After(0, comes.Execute);
        for (int i = 0; i < 3; i++)
            call.After(0.8f, sings.Execute, bows.Execute);
        var ends = call.After(1, comes.Revert);
        foreach (var one in meanwhile)
        {
            begins.Calls(one.Execute);
            ends.Calls(one.Revert);
        }

        clock.Tappable().WhenTapped(clock.Wobbles(3), clock.Plays(Sfx.Creak)).pointerDown.Calls(call.Play, true);
    }

    public static ExhaustHood Hood(SceneObject it) => CafeKitchenThings.Hood(it, Art.Kitchen.Hood, reach: 0.8f, up: 0.18f);

    /// <summary>Toasts the bread in it, and burns it the second time.</summary>
    public static SpriteRenderer Toaster(SceneObject it)
    {
        it.Picture(Art.Kitchen.ToasterBack);
        var slot = it.Child("Rack").Slot("Bread", (0, 0.3f), [KITCHEN_TOASTER], size: (0.8f, 0.8f)).TakesWhatFalls();
        slot.Holds(Food.Toast);
        var toaster = it.Picture(Art.Kitchen.Toaster);
        var heat = it.Add(new Oven { ovenSocket = slot });
        var lever = it.Picture(Art.Kitchen.ToasterLever, (0.45f, 0.44f));
        Toasts(it, slot, lever, depth: 0.2f, seconds: FoodItem.cookingTime + 0.1f).Calls(heat.StopCooking);
        it.Get<Clickable>().pointerTap.Calls(heat.StartCooking);
        slot.handlerRemoved.Calls(heat.StopCooking);
        return toaster;
    }

    /// <summary>The bread goes down with its rack and the lever, and comes out again with a jump, which raises the returned event.</summary>
    internal static FrameworkEvent Toasts(SceneObject toaster, IPlaced bread, SpriteRenderer lever, float depth, float seconds = 2.5f)
    {
        var sinks = bread.transform.parent.StaysMoved((0, -depth), 0.15f, easeBack: EaseType.BackOut);
        var down = lever.StaysMoved((0, -0.26f), 0.15f, easeBack: EaseType.BackOut);
        var jumps = bread.Hops(1.1f, 0.6f);

        var toast = toaster.Add(new EventDelayer());
        var done = toast.After(
            seconds,
            down.Revert,
            sinks.Revert,
            jumps.Execute,
            toaster.Plays(Sfx.Toast).Execute,
            toaster.Squashes(-0.12f).Execute
        );

        toaster.Pressable(Sfx.Lever).WhenTapped(down, sinks, toaster.Trembles(1.5f, seconds)).pointerTap.Calls(toast.StartDelay, 0);
        return done;
    }

    /// <summary>Four plates on edge.</summary>
    public static SpriteRenderer PlateRack(SceneObject it)
    {
        var rack = it.Picture(Art.Kitchen.PlateRack);
        var board = it.Surface((0, 0.14f), width: 2.2f);
        board.Holds(Dishes.WhitePlate, -0.72f);
        board.Holds(Dishes.YellowPlate, -0.24f);
        board.Holds(Dishes.CoralPlate, 0.24f);
        board.Holds(Dishes.GreenPlate, 0.72f);
        it.Picture(Art.Kitchen.PlateRackFront);
        return rack;
    }

    /// <summary>One hook is free for the pan, and whatever is still in that falls out.</summary>
    public static SpriteRenderer HookRail(SceneObject it)
    {
        var rail = it.Picture(Art.Kitchen.HookRail);
        Func<SceneObject, Draggable>[] tools = [Dishes.Ladle, Dishes.Whisk, Dishes.OvenGlove];
        for (int i = 0; i < 4; i++)
        {
            var hook = it.Hook($"Hook {i + 1}", (-0.9f + i * 0.6f, -0.12f), [KITCHEN_HANGS], width: 0.6f).Empties(KITCHEN_OVEN);
            if (i < tools.Length)
                hook.Holds(tools[i]);
        }
        return rail;
    }

    /// <summary>A high chair, for babies only. Food lies on its tray.</summary>
    public static PlacementCollider HighChair(SceneObject it)
    {
        (float, float) Mouth = (0, 1.44f);

        it.Standing(Art.Kitchen.HighChair, shadow: 1.3f).Says(Sfx.Knock);
        var seat = it.Seat("Seat", (0, 0.84f), width: 1.2f, below: 0.84f).TakesOnly(CharacterAge.Baby);
        it.Picture(Art.Kitchen.HighChairTray);
        ParticleSystemEntity crumbs = it.Emits(Effects.Crumbs, Mouth, loop: true),
            drops = it.Emits(Effects.Splash, Mouth, loop: true);
        (crumbs.duration, drops.size) = (0.4f, new(0.06f, 0.12f));
        seat.sceneObject.Add(new Norbel6BabyChairEating { foodPsControl = crumbs.Bursts(), liquidPsControl = drops.Bursts() });
        return it.Surface((0, 1.12f), width: 1.1f, name: "Tray");
    }

    /// <summary>A step on which small people reach the worktop.</summary>
    public static Socket StepStool(SceneObject it)
    {
        it.StandsAmongToys();
        it.Shadow(1);
        it.Picture(Art.Kitchen.StepStool);
        return it.Stand("Step", (0, 0.4f), width: 1);
    }

    /// <summary>A chopping board.</summary>
    public static PlacementCollider Board(SceneObject it)
    {
        it.Picture(Art.Kitchen.Board).Says(Sfx.Chop);
        return it.Surface((0, 0.1f), width: 1.7f);
    }

    /// <summary>A bowl in which there is always another cookie.</summary>
    public static SpriteRenderer CookieBowl(SceneObject it)
    {
        it.AlwaysHas(Food.Cookie, at: (0, 0.22f), Sfx.Plop, everySeconds: 4);
        var bowl = it.Picture(Art.Kitchen.Bowl);
        bowl.Tappable().WhenTapped(it.Wobbles(), it.Plays(Sfx.Clink));
        return bowl;
    }

    public static PlacementCollider VegetableCrate(SceneObject it) => Crate(it, Food.Potato, Food.Carrot, Food.Potato);

    /// <summary>A tap, and one of them jumps out.</summary>
    internal static PlacementCollider Crate(
        SceneObject it,
        Func<SceneObject, Draggable> left,
        Func<SceneObject, Draggable> right,
        Func<SceneObject, Draggable> middle
    )
    {
        it.Standing(Art.Kitchen.Crate, shadow: 1.7f);
        var crate = it.Surface((0, 0.46f), width: 1.4f);
        crate.Holds(left, -0.44f);
        crate.Holds(right, 0.4f);
        crate.Holds(middle, 0);
        var front = it.Picture(Art.Kitchen.CrateFront);
        front.Tappable().WhenTapped(front.Hops(0.1f), crate.Kicks((0, 5), (0.5f, 8)), it.Plays(Sfx.DropWood)).LetsFingersIn();
        return crate;
    }

    /// <summary>A bin whose lamp turns green for food, and red for everything else.</summary>
    public static Socket HungryBin(SceneObject it)
    {
        var mouth = Bin(it, Palette.LeafLight, Palette.Leaf, out var lid);
        lid.Picture(Art.Kitchen.BinEyes, (0.4f, 0.34f), 0.9f);
        var lamp = it.Picture(Art.Kitchen.LampDot, (0, 0.4f), tint: Palette.Stone);
        mouth.zone.WhileHovered(it.Chooses((If.Food, [lamp.TintsUnsaved(Palette.Green)]), (!If.Food, [lamp.TintsUnsaved(Palette.Red)])));
        return mouth;
    }

    public static Socket PlainBin(SceneObject it) => Bin(it, Palette.Violet, Palette.VioletDark, out _);

    /// <summary>Opens for whatever is held over it, swallows it and burps.</summary>
    static Socket Bin(SceneObject it, Color colour, Color lidColour, out SceneObject lid)
    {
        it.Shadow(0.8f);
        var mouth = it.Slot("Mouth", (0, 0.6f), [SANITARY_TRASHCAN], size: (0.9f, 2)).TakesWhatFalls().Swallows().Welcomes(Sfx.Burp);
        var bin = it.Picture(Art.Kitchen.Bin, tint: colour);
        lid = it.Child("Lid", (-0.34f, 0.78f));
        lid.Picture(Art.Kitchen.BinLid, tint: lidColour);

        mouth.zone.WhileHovered(lid.StaysTurned(70, 0.2f, EaseType.BackOut, EaseType.BounceOut));
        mouth.handlerReceived.Calls(bin.Squashes(0.2f).Execute);
        bin.Tappable().WhenTapped(lid.TurnsBriefly(40, 0.4f), bin.Squashes(), it.Plays(Sfx.Burp.Up(5)));
        return mouth;
    }

    // ---- cupboards: they stand side by side without a joint ----

    public static Cupboard Counter(SceneObject it)
    {
        it.Picture(Art.Kitchen.Counter);
        var cupboard = it.Add(
            new Cupboard
            {
                inside = it.Surface((0, 0.2f), width: 1.8f, name: "Inside"),
                top = it.Surface((0, 1.28f), width: 2, name: "Top"),
            }
        );
        Furniture.TwoDoors(it, 0.14f, cupboard.inside);
        return cupboard;
    }

    public static Cupboard WallCupboard(SceneObject it)
    {
        it.Picture(Art.Kitchen.WallCupboard);
        var cupboard = it.Add(
            new Cupboard
            {
                inside = it.Surface((0, 0.1f), width: 1.8f, name: "Inside"),
                top = it.Surface((0, 1.16f), width: 1.9f, name: "Top"),
            }
        );
        Furniture.TwoDoors(it, 0.1f, cupboard.inside);
        return cupboard;
    }

    /// <summary>Chillies: what squeaks and is held to them sneezes a moment later.</summary>
    public static SpriteRenderer Chillies(SceneObject it)
    {
        it.Picture(Art.Kitchen.ChilliString);
        SpriteRenderer[] pods =
        [
            it.Picture(Icons.HotPepper, (-0.2f, -0.6f), 0.5f, turn: 24),
            it.Picture(Icons.HotPepper, (0.22f, -0.7f), 0.5f, turn: -20, mirror: true),
            it.Picture(Icons.HotPepper, (0, -0.9f), 0.5f),
        ];
        var wobbles = it.Wobbles(16, 1);
        it.Tappable().WhenTapped(wobbles, it.Plays(Sfx.Rustle));
        var tickle = it.Add(new EventDelayer());
        tickle.After((0.6f, 1.2f), wobbles.Execute, it.Plays(Sfx.Sneeze).Execute);
        tickle.modules[0].destroyOnTrigger = true;
        var sneezes = it.Add(
            new EventDelayerCopier
            {
                delayer = tickle,
                searchComponent = typeof(ActionTransformPunch),
                components = [typeof(ActionTransformPunch)],
            }
        );
        var smells = it.Chooses((new(), []));
        smells.modules[0].executeEvents.Passes(sneezes.CopyDelay);
        it.Zone((1.2f, 1.4f), (0, -0.6f)).WhileHovered(smells);
        return pods[0];
    }

    /// <summary>Two drawers; what lies in them peeps out when they are pulled.</summary>
    public static Cupboard Drawers(SceneObject it)
    {
        it.Picture(Art.Kitchen.CounterDrawers);
        var cupboard = it.Add(new Cupboard { top = it.Surface((0, 1.28f), width: 2, name: "Top") });
        foreach (float up in (ReadOnlySpan<float>)[0.64f, 0.14f])
        {
            var drawer = it.Child(up > 0.5f ? "Upper drawer" : "Lower drawer", (0, up));
            var open = drawer.Child("Open");
            open.Picture(Art.Kitchen.DrawerOpen);
            var inside = open.Surface((0, 0.24f), width: 1.7f, name: "Inside");
            (up > 0.5f ? ref cupboard.inside : ref cupboard.lower) = inside;
            var front = open.Picture(Art.Kitchen.DrawerOpenFront);
            var closed = drawer.Picture(Art.Kitchen.DrawerClosed);
            var pull = closed.GivesWayTo(open);
            closed.Tappable().Switches(pull).WhenTapped(drawer.Plays(Sfx.Drawer));
            front.Tappable().Switches(pull).WhenTapped(drawer.Plays(Sfx.Drawer.Up(-3)));
        }
        return cupboard;
    }

    /// <summary>Milk, cheese and cake above, ice below; the doors open one by one.</summary>
    public static Fridge Fridge(SceneObject it)
    {
        it.Standing(Art.Kitchen.Fridge, shadow: 2.2f);
        var fridge = it.Add(
            new Fridge
            {
                freezer = it.Surface((0, 0.24f), width: 1.8f, name: "Freezer"),
                shelves =
                [
                    it.Surface((0, 1.26f), 1.8f, name: "Shelf 1"),
                    it.Surface((0, 2.06f), 1.8f, name: "Shelf 2"),
                    it.Surface((0, 2.86f), 1.8f, name: "Shelf 3"),
                ],
                top = it.Surface((0, 3.78f), width: 1.8f, name: "Top"),
            }
        );
        var door = it.Picture(Art.Kitchen.FridgeDoorClosed);
        door.Opens(it.Picture(Art.Kitchen.FridgeDoorOpen), Sfx.Door, fridge.shelves);
        MagnetsOn(door.sceneObject);
        var freezer = it.Picture(Art.Kitchen.FreezerDoorClosed);
        freezer.Opens(it.Picture(Art.Kitchen.FreezerDoorOpen), Sfx.Door, fridge.freezer);
        it.HasLooks([door, freezer], SkinScreens.Pin, (-0.6f, 1.9f), Looks.FridgePlain, Looks.FridgeBerry);
        return fridge;
    }

    /// <summary>Little things that a finger pushes about on the door.</summary>
    static void MagnetsOn(SceneObject door)
    {
        Transform lowerLeft = door.Child("Lower left", (-0.78f, 1.5f)).transform,
            upperRight = door.Child("Upper right", (0.5f, 3.5f)).transform;
        foreach (
            var (look, x, y) in (ReadOnlySpan<(Sprite, float, float)>)
                [(Icons.Strawberry, -0.5f, 3.3f), (Icons.LadyBeetle, 0.3f, 3), (Icons.RedHeart, -0.6f, 2.2f), (Icons.Star, 0.1f, 1.9f)]
        )
        {
            var magnet = door.Child(Authoring.NameOf(look), (x, y));
            magnet.Picture(look, (0, -0.2f), 0.4f);
            magnet.Tappable((0.5f, 0.5f)).clickSound = Sfx.ClickIn;
            magnet.Add(new Magnets { min = lowerLeft, max = upperRight });
            magnet.Add(new TransformSaver());
        }
    }
}

public sealed class Cupboard : Component
{
    /// <summary>Behind the doors, or in the upper drawer.</summary>
    public PlacementCollider inside;
    public PlacementCollider lower,
        top;
}

public sealed class Fridge : Component
{
    public PlacementCollider freezer,
        top;

    /// <summary>The lowest first.</summary>
    public PlacementCollider[] shelves;
}
