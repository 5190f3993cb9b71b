namespace Town;

/// <summary>What cooks, cools, stores and runs with water.</summary>
public static class KitchenThings
{
    /// <summary>A tap, and a chick that doesn't know the time calls three.</summary>
    public static SpriteRenderer CuckooClock(SceneObject it)
    {
        it.Picture(Art.Kitchen.Pendulum, turn: -10).KeepsSwaying(20, seconds: 0.5f);
        var clock = it.Picture(Art.Kitchen.CuckooClock);
        var hour = it.Picture(Art.Kitchen.ClockHand, (0, 0.42f), 0.7f, turn: 30);
        var minute = it.Picture(Art.Kitchen.ClockHand, (0, 0.42f), turn: -60);
        var open = it.Picture(Art.Kitchen.CuckooDoorsOpen);
        var chick = it.Picture(Icons.BabyChick, (0, 0.84f), 0.26f, mirror: true);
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

    /// <summary>The handle lets water run until the basin is full, and whatever swims in it rises.</summary>
    public static PlacementCollider Sink(SceneObject it)
    {
        const float Seconds = 4;

        it.Picture(Art.Kitchen.Sink);
        it.Surface((-1.3f, 1.28f), width: 0.4f, name: "Left edge");
        it.Surface((1.3f, 1.28f), width: 0.4f, name: "Right edge");
        it.Picture(Art.Kitchen.Tap, (0, 1.28f));
        var stream = it.Picture(Art.Kitchen.Stream, (0.44f, 1.72f), tint: Palette.Sky);
        stream.transform.localScale = new(1, 1.1f, 1);
        var handle = it.Picture(Art.Kitchen.TapHandle, (0, 1.54f));
        var basin = it.Surface((0, 0.66f), width: 1.9f, name: "Basin");
        var water = it.Picture(Art.Kitchen.SinkWater, (0, 0.62f), tint: Palette.Sky with { A = 0.6f });
        water.transform.localScale = new(1, 0.3f, 1);
        it.Picture(Art.Kitchen.SinkFront);

        handle
            .Tappable((0.9f, 0.7f), (0, 0.1f))
            .WhenTapped(it.Plays(Sfx.Squeak))
            .Switches(
                handle.StaysTurned(40, 0.2f),
                stream.Vanishes(isGone: true),
                it.Plays(Sfx.Water, loop: true),
                water.StaysStretched((1, 2.6f), Seconds, EaseType.Linear, EaseType.Linear),
                basin.StaysMoved((0, 0.28f), Seconds, EaseType.Linear, EaseType.Linear)
            );
        return basin;
    }

    /// <summary>The outer knobs are for the flames, the inner ones for the light in the oven and for its bell. Pots stand on the flames.</summary>
    public static PlacementCollider Cooker(SceneObject it)
    {
        it.Picture(Art.Kitchen.Cooker);
        var glow = it.Picture(Art.Kitchen.OvenGlow);
        var oven = it.Surface((0, 0.26f), width: 1.7f, name: "Oven");
        foreach (float x in (ReadOnlySpan<float>)[-0.46f, 0, 0.46f])
            oven.Holds(Food.Cupcake, x);
        it.Picture(Art.Kitchen.OvenDoorClosed).Opens(it.Picture(Art.Kitchen.OvenDoorOpen), Sfx.Door, oven);

        Knob(-0.78f, turn: -90, Sfx.Gas).Switches(it.Picture(Art.Kitchen.BurnerOn, (-0.54f, 1.28f)).Becomes(Art.Kitchen.BurnerOff));
        Knob(0.78f, turn: -90, Sfx.Gas).Switches(it.Picture(Art.Kitchen.BurnerOn, (0.56f, 1.28f)).Becomes(Art.Kitchen.BurnerOff));
        Knob(-0.46f, turn: -90, Sfx.Switch).Switches(glow.Vanishes());

        var bell = it.Add(new EventDelayer());
        bell.After(2.5f, it.Plays(Sfx.Ding).Execute, oven.Trembles(8).Execute);
        Knob(0.46f, turn: 0, Sfx.Ratchet).pointerDown.Calls(bell.StartDelay, 0);
        return it.Surface((0, 1.4f), width: 2, name: "Top");

        Clickable Knob(float x, float turn, AudioClip sound)
        {
            var knob = it.Picture(Art.Kitchen.CookerKnob, (x, 1.06f), turn: turn);
            var tap = knob.Tappable((0.32f, 0.5f)).WhenTapped(it.Plays(sound));
            return turn == 0 ? tap.WhenTapped(knob.TurnsBriefly(-200, 2.5f)) : tap.Switches(knob.StaysTurned(-turn, 0.2f));
        }
    }

    /// <summary>It hums, and what steams below goes up into it.</summary>
    public static SpriteRenderer Hood(SceneObject it)
    {
        var steam = it.Put(Effects.Steam, (0, -1.2f));
        steam.area = new(1.4f, 0.1f);
        var hood = it.Picture(Art.Kitchen.Hood);
        hood.Tappable((2.2f, 0.9f), (0, 0.5f)).WhenTapped(hood.Trembles(0.6f, 2), it.Plays(Sfx.Vacuum), steam.Bursts());
        return hood;
    }

    /// <summary>Whatever is in it goes down with the lever, and comes out again with a jump.</summary>
    public static SpriteRenderer Toaster(SceneObject it)
    {
        it.Picture(Art.Kitchen.ToasterBack);
        var slot = it.Child("Rack").Slot("Bread", (0, 0.3f), [KITCHEN_TOASTER], size: (0.8f, 0.8f));
        slot.Holds(Food.Toast);
        var toaster = it.Picture(Art.Kitchen.Toaster);
        Toasts(it, slot, it.Picture(Art.Kitchen.ToasterLever, (0.45f, 0.44f)), depth: 0.2f);
        return toaster;
    }

    /// <summary>The bread goes down with its rack and the lever, and comes out again with a jump.</summary>
    internal static void Toasts(SceneObject toaster, IPlaced bread, SpriteRenderer lever, float depth)
    {
        var sinks = bread.transform.parent.StaysMoved((0, -depth), 0.15f, easeBack: EaseType.BackOut);
        var down = lever.StaysMoved((0, -0.26f), 0.15f, easeBack: EaseType.BackOut);
        var jumps = bread.Hops(1.1f, 0.6f);

        var toast = toaster.Add(new EventDelayer());
        toast.After(2.5f, down.Revert, sinks.Revert, jumps.Execute, toaster.Plays(Sfx.Toast).Execute, toaster.Squashes(-0.12f).Execute);

        toaster
            .Tappable()
            .WhenTapped(down, sinks, toaster.Trembles(1.5f, 2.5f), toaster.Plays(Sfx.Lever))
            .pointerDown.Calls(toast.StartDelay, 0);
    }

    /// <summary>Every press gives three seconds more; then it pops.</summary>
    public static SpriteRenderer Microwave(SceneObject it)
    {
        var microwave = it.Picture(Art.Kitchen.Microwave);
        var light = it.Picture(Art.Kitchen.MicrowaveLight).Vanishes(isGone: true);
        var inside = it.Surface((-0.18f, 0.18f), width: 0.8f, name: "Inside");
        inside.Holds(Food.Popcorn);
        it.Picture(Art.Kitchen.MicrowaveDoorClosed).Opens(it.Picture(Art.Kitchen.MicrowaveDoorOpen), Sfx.Door, inside);

        var hums = it.Plays(Sfx.Hum, loop: true);
        var timer = it.Counts(DigitSets.Small, places: 2, ones: (0.56f, 0.56f), apart: 0.14f, Color.White, scale: 0.45f);
        timer.begins.Calls(light.Revert);
        timer.begins.Calls(hums.Execute);
        timer.ends.Calls(light.Execute);
        timer.ends.Calls(hums.Revert);
        timer.ends.Calls(it.Plays(Sfx.Ding).Execute);
        timer.ends.Calls(it.Squashes().Execute);
        timer.ends.Calls(it.Put(Effects.Poof, (-0.18f, 0.6f)).Bursts().Execute);
        var button = it.Picture(Art.Kitchen.MicrowaveButton, (0.54f, 0.28f));
        button.Tappable((0.4f, 0.5f)).WhenTapped(button.Squashes(0.3f, 0.3f), it.Plays(Sfx.Beep)).pointerDown.Calls(timer.Add, 3);
        return microwave;
    }

    public static SpriteRenderer JuiceMachine(SceneObject it)
    {
        var machine = it.Picture(Art.Kitchen.JuiceMachine);
        var enough = it.Add(new EventDelayer());
        foreach (var (i, x, juice) in new[] { (0, -0.56f, Palette.Rose), (1, 0, Palette.Orange), (2, 0.56f, Palette.Lime) })
        {
            var stream = it.Picture(Art.Kitchen.Stream, (x, 0.7f), 0.8f, tint: juice);
            stream.transform.localScale = new(0.8f, 0.5f, 1);
            var tank = it.Picture(Art.Kitchen.JuiceTank, (x, 0.96f), tint: juice);
            var supply = tank.sceneObject.Add(
                new Tank
                {
                    juice = new()
                    {
                        maximum = 4,
                        current = 4,
                        refillAmount = 1,
                        refillPeriod = 3,
                    },
                }
            );
            it.Picture(Art.Kitchen.JuiceTankGlass, (x, 0.96f));
            var isDry = stream.Vanishes(isGone: true);
            enough.After(1.4f, isDry.Execute);

            var button = it.Picture(Art.Kitchen.JuiceButton, (x, 0.86f), tint: juice).Tappable((0.5f, 0.5f));
            button.WhenTapped(it.Plays(Sfx.Pour.Up(i * 2)), machine.Trembles(0.8f, 1.4f));
            button.pointerDown.Calls(supply.Pour);
            button.pointerDown.Calls(isDry.Revert);
            button.pointerDown.Calls(enough.StartDelay, i);
        }
        var shelf = it.Surface((0, 0.1f), width: 1.8f);
        shelf.Holds(Dishes.Glass, -0.56f);
        shelf.Holds(Dishes.Glass, 0);
        return machine;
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

    public static SpriteRenderer HookRail(SceneObject it)
    {
        var rail = it.Picture(Art.Kitchen.HookRail);
        Func<SceneObject, Draggable>[] tools = [Dishes.Ladle, Dishes.Whisk, Dishes.OvenGlove, Dishes.Ladle];
        for (int i = 0; i < tools.Length; i++)
            it.Hook($"Hook {i + 1}", (-0.9f + i * 0.6f, -0.12f), [KITCHEN_HANGS], width: 0.6f).Holds(tools[i]);
        return rail;
    }

    /// <summary>A tap, and one of them jumps out.</summary>
    public static PlacementCollider VegetableCrate(SceneObject it)
    {
        it.Standing(Art.Kitchen.Crate, shadow: 1.7f);
        var crate = it.Surface((0, 0.34f), width: 1.4f);
        crate.Holds(Food.Potato, -0.44f);
        crate.Holds(Food.Carrot, 0.4f);
        crate.Holds(Food.Potato, 0);
        var front = it.Picture(Art.Kitchen.CrateFront);
        front.Tappable().WhenTapped(front.Hops(0.1f), crate.Kicks((0, 5), (0.5f, 8)), it.Plays(Sfx.DropWood));
        return crate;
    }

    /// <summary>Down there somebody washes, and not everything wants to be washed.</summary>
    public static SpriteRenderer CellarStairs(SceneObject it)
    {
        var stairs = it.Picture(Art.Kitchen.CellarStairs);
        var socks = it.Picture(Icons.Socks, (0, 0.96f), 0.1f);
        var tap = it.Tappable((1.7f, 3.6f), (0, 1.8f));
        tap.Switches(socks.StaysStretched((9, 9), 0.8f, EaseType.BackOut).StaysMoved((0.1f, -0.7f)));
        tap.WhenTapped(it.Plays(Sfx.Washer), socks.Wobbles(20, 1.2f));
        var rope = it.Picture(Art.Outdoors.Cord, (-0.86f, 1.9f), turn: 90, tint: Palette.Coral);
        rope.transform.localScale = new(2, 1.72f, 1);
        it.Put(Doors.Padlock, (0, 1.95f));
        return stairs;
    }

    /// <summary>It looks forward to everything, but only food is good for it.</summary>
    public static Socket HungryBin(SceneObject it)
    {
        var mouth = Bin(it, Palette.LeafLight, Palette.Leaf, out var lid);
        lid.Picture(Art.Kitchen.BinEyes, (0.4f, 0.34f), 0.9f);
        var lamp = it.Picture(Art.Kitchen.LampDot, (0, 0.4f), tint: Palette.Stone);
        var sound = If.Own((Draggable toy) => toy.dropSound);
        mouth.zone.WhileHovered(
            it.Chooses(
                (sound.Is(Drop.Food), [lamp.TintsUnsaved(Palette.Green)]),
                (sound.IsNot(Drop.Food), [lamp.TintsUnsaved(Palette.Red)])
            )
        );
        return mouth;
    }

    public static Socket PlainBin(SceneObject it) => Bin(it, Palette.Violet, Palette.VioletDark, out _);

    /// <summary>Opens for whatever is held over it, swallows it and burps.</summary>
    static Socket Bin(SceneObject it, Color colour, Color lidColour, out SceneObject lid)
    {
        it.Shadow(0.8f);
        var mouth = it.Slot("Mouth", (0, 0.6f), [SANITARY_TRASHCAN], size: (0.9f, 2)).Swallows().Welcomes(Sfx.Burp);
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
        TwoDoors(it, 0.14f, cupboard.inside);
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
        TwoDoors(it, 0.1f, cupboard.inside);
        return cupboard;
    }

    static void TwoDoors(SceneObject it, float up, PlacementCollider inside)
    {
        foreach (var (x, isRight) in new[] { (-0.98f, false), (0.98f, true) })
            it.Picture(Art.Kitchen.CupboardDoorClosed, (x, up), mirror: isRight)
                .Opens(it.Picture(Art.Kitchen.CupboardDoorOpen, (x, up), mirror: isRight), Sfx.Creak, inside);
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
        it.Picture(Art.Kitchen.FridgeDoorClosed).Opens(it.Picture(Art.Kitchen.FridgeDoorOpen), Sfx.Door, fridge.shelves);
        it.Picture(Art.Kitchen.FreezerDoorClosed).Opens(it.Picture(Art.Kitchen.FreezerDoorOpen), Sfx.Door, fridge.freezer);
        return fridge;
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
