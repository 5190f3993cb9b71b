namespace Town;

/// <summary>What cooks, cools and runs with water.</summary>
public static class KitchenMachines
{
    /// <summary>A tap and the bird calls; another and it hides.</summary>
    public static SpriteRenderer CuckooClock(SceneObject it)
    {
        var clock = it.Picture(Art.Kitchen.CuckooClock);
        it.Picture(Art.Kitchen.ClockHand, (0, 0.42f), turn: -60);
        it.Picture(Art.Kitchen.ClockHand, (0, 0.42f), 0.7f, turn: 30);
        it.Picture(Art.Kitchen.Pendulum);
        var home = it.Child("Home");
        var asleep = home.Picture(Art.Kitchen.CuckooDoorsClosed);
        var awake = home.Child("Awake");
        awake.Picture(Art.Kitchen.CuckooDoorsOpen);
        awake.Picture(Icons.BabyChick, (0, 0.86f), 0.4f, mirror: true);
        awake.SetActive(false);
        home.Add(new ChildActivenessSaver());

        var call = asleep.sceneObject.Tappable();
        call.clickSound = Sfx.Cuckoo;
        call.pointerTap.Calls(awake.SetActive, true);
        call.pointerTap.Calls(asleep.sceneObject.SetActive, false);
        var hush = awake.Tappable();
        hush.clickSound = Sfx.DoorShut;
        hush.pointerTap.Calls(asleep.sceneObject.SetActive, true);
        hush.pointerTap.Calls(awake.SetActive, false);
        return clock;
    }

    /// <summary>The handle lets water run; things stand in the basin and beside it.</summary>
    public static PlacementCollider Sink(SceneObject it)
    {
        it.Picture(Art.Kitchen.Sink);
        it.Surface((-1.3f, 1.28f), width: 0.4f, name: "Left edge");
        it.Surface((1.3f, 1.28f), width: 0.4f, name: "Right edge");
        it.Picture(Art.Kitchen.Tap, (0, 1.28f));
        var stream = it.Picture(Art.Kitchen.Stream, (0.44f, 1.72f), tint: Palette.Sky).sceneObject;
        stream.transform.localScale = new(1, 1.1f, 1);
        stream.SetActive(false);
        var handle = it.Child("Handle", (0, 1.54f));
        var shut = handle.Picture(Art.Kitchen.TapHandle);
        var open = handle.Picture(Art.Kitchen.TapHandle, turn: 20);
        shut.Swaps(open, Sfx.Water);
        shut.sceneObject.Get<Clickable>().pointerTap.Calls(stream.SetActive, true);
        open.sceneObject.Get<Clickable>().pointerTap.Calls(stream.SetActive, false);

        var basin = it.Surface((0, 0.66f), width: 1.9f, name: "Basin");
        it.Picture(Art.Kitchen.SinkWater, (0, 0.62f), tint: Palette.Sky with { A = 0.6f }).sceneObject.transform.localScale = new(1, 0.5f, 1);
        it.Picture(Art.Kitchen.SinkFront);
        return basin;
    }

    /// <summary>Three cupcakes are in the oven; pots stand on the flames.</summary>
    public static PlacementCollider Cooker(SceneObject it)
    {
        it.Picture(Art.Kitchen.Cooker);
        it.Picture(Art.Kitchen.OvenGlow);
        var oven = it.Surface((0, 0.26f), width: 1.7f, name: "Oven");
        foreach (float x in (ReadOnlySpan<float>)[-0.46f, 0, 0.46f])
            oven.Holds(Food.Cupcake, x);
        it.Picture(Art.Kitchen.OvenDoorClosed).Opens(it.Picture(Art.Kitchen.OvenDoorOpen), Sfx.Door, oven);
        foreach (float x in (ReadOnlySpan<float>)[-0.78f, -0.46f, 0.46f, 0.78f])
            it.Picture(Art.Kitchen.CookerKnob, (x, 1.06f)).Swaps(it.Picture(Art.Kitchen.CookerKnob, (x, 1.06f), turn: 90), Sfx.Switch);
        foreach (float x in (ReadOnlySpan<float>)[-0.54f, 0.56f])
            it.Picture(Art.Kitchen.BurnerOn, (x, 1.28f)).Swaps(it.Picture(Art.Kitchen.BurnerOff, (x, 1.28f)), Sfx.Gas);
        return it.Surface((0, 1.4f), width: 2, name: "Top");
    }

    public static SpriteRenderer Toaster(SceneObject it)
    {
        it.Picture(Art.Kitchen.ToasterBack);
        var slot = it.Slot("Bread", (0, 0.3f), [SocketTagValues.KITCHEN_TOASTER], size: (0.8f, 0.8f));
        slot.Holds(Food.Toast);
        var toaster = it.Picture(Art.Kitchen.Toaster);
        it.Picture(Art.Kitchen.ToasterLever, (0.45f, 0.44f)).Swaps(it.Picture(Art.Kitchen.ToasterLever, (0.45f, 0.2f)), Sfx.Lever);
        return toaster;
    }

    public static SpriteRenderer Microwave(SceneObject it)
    {
        var microwave = it.Picture(Art.Kitchen.Microwave);
        it.Picture(Art.Kitchen.MicrowaveLight);
        var inside = it.Surface((-0.18f, 0.18f), width: 0.8f, name: "Inside");
        inside.Holds(Food.Popcorn);
        it.Picture(Art.Kitchen.MicrowaveDoorClosed).Opens(it.Picture(Art.Kitchen.MicrowaveDoorOpen), Sfx.Door, inside);
        it.Picture(Art.Kitchen.Digit3, (0.48f, 0.61f), 0.42f);
        it.Picture(Art.Kitchen.MicrowaveButton, (0.54f, 0.28f)).sceneObject.Tappable().clickSound = Sfx.Ding;
        return microwave;
    }

    public static SpriteRenderer JuiceMachine(SceneObject it)
    {
        var machine = it.Picture(Art.Kitchen.JuiceMachine);
        foreach (var (x, juice) in new[] { (-0.56f, Palette.Rose), (0, Palette.Orange), (0.56f, Palette.Lime) })
        {
            it.Picture(Art.Kitchen.JuiceTank, (x, 0.96f), tint: juice);
            it.Picture(Art.Kitchen.JuiceTankGlass, (x, 0.96f));
            it.Picture(Art.Kitchen.JuiceButton, (x, 0.86f), tint: juice).sceneObject.Tappable((0.5f, 0.5f), (0, 0)).clickSound = Sfx.Pour;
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
            it.Hook($"Hook {i + 1}", (-0.9f + i * 0.6f, -0.12f), [SocketTagValues.KITCHEN_HANGS], width: 0.6f).Holds(tools[i]);
        return rail;
    }

    public static PlacementCollider VegetableCrate(SceneObject it)
    {
        it.Standing(Art.Kitchen.Crate, shadow: 1.7f);
        var crate = it.Surface((0, 0.34f), width: 1.4f);
        crate.Holds(Food.Potato, -0.44f);
        crate.Holds(Food.Carrot, 0.4f);
        crate.Holds(Food.Potato, 0);
        it.Picture(Art.Kitchen.CrateFront);
        return crate;
    }

    /// <summary>It looks at whoever opens it.</summary>
    public static SpriteRenderer HungryBin(SceneObject it)
    {
        var bin = Bin(it, Palette.LeafLight, Palette.Leaf, isOpen: true);
        it.Picture(Art.Kitchen.BinEyes, (0.06f, 1.22f), 0.9f, turn: 20);
        it.Picture(Art.Kitchen.LampDot, (0, 0.4f), tint: Palette.Green);
        return bin;
    }

    public static SpriteRenderer PlainBin(SceneObject it) => Bin(it, Palette.Violet, Palette.VioletDark, isOpen: false);

    static SpriteRenderer Bin(SceneObject it, Color colour, Color lid, bool isOpen)
    {
        it.Shadow(0.8f);
        var bin = it.Picture(Art.Kitchen.Bin, tint: colour);
        it.Picture(Art.Kitchen.BinLid, (-0.34f, 0.78f), turn: isOpen ? 20 : 0, tint: lid)
            .Swaps(it.Picture(Art.Kitchen.BinLid, (-0.34f, 0.78f), turn: isOpen ? 0 : 20, tint: lid), Sfx.Burp);
        return bin;
    }
}
