using Drawn = Town.Art.Bedroom;

namespace Town;

/// <summary>What stands, hangs and lives between the washing machines.</summary>
public static class LaundryThings
{
    /// <summary>A boiler with a face. A tap makes it blow soap bubbles.</summary>
    public static SpriteRenderer Boiler(SceneObject it)
    {
        var boiler = it.Standing(Drawn.Boiler, shadow: 2.1f);
        var needle = it.Picture(Drawn.BoilerNeedle, (0, 2.8f), turn: -30);
        var face = it.Picture(Drawn.BoilerFaceHum, (0, 1.96f));
        var puffs = face.Becomes(Drawn.BoilerFacePuff);
        it.Picture(Drawn.BoilerFire, (0, 0.58f)).Shines().KeepsSwaying(2, seconds: 0.4f);
        var breath = it.Add(new EventDelayer());
        breath.After(1.6f, puffs.Revert);
        var tap = boiler
            .Tappable()
            .WhenTapped(puffs, needle.TurnsBriefly(70, 1.2f), it.Put(Effects.Bubbles, (0, 4)).Bursts(), it.Plays(Sfx.Bubbling));
        tap.pointerDown.Calls(breath.StartDelay, 0);
        return boiler;
    }

    /// <summary>Four pegs take clothes. The sock between them hums at a tap.</summary>
    public static ClothesLine ClothesLine(SceneObject it)
    {
        var line = it.LineWithPegs((-2.2f, -0.04f), (0, -0.24f), (1.1f, -0.2f), (2.2f, -0.04f));
        SpriteRenderer asleep = it.Picture(Drawn.SockAsleep, (-1.1f, -0.2f)),
            awake = it.Picture(Drawn.SockAwake, (-1.1f, -0.2f));
        asleep.Swaps(awake, Sfx.Hum);
        it.Picture(Drawn.Peg, (-1.1f, -0.2f), tint: Palette.Sun);
        return line;
    }

    /// <summary>For clothes, and an <see cref="Iron"/>, which steams while it is carried over it.</summary>
    public static PlacementCollider IroningBoard(SceneObject it)
    {
        it.StandsAmongToys(); // whoever irons stands behind it
        it.Standing(Drawn.IroningBoard, shadow: 3);
        it.Zone(size: (3, 0.9f), middle: (0, 1.5f));
        return it.Surface((0, 1.08f), width: 2.8f);
    }

    /// <summary>A hot iron: it steams over its board, over people's clothes, and when it is tapped.</summary>
    public static Draggable Iron(SceneObject it)
    {
        var iron = it.Draggable(Drawn.Iron, sound: Drop.Metal);
        (float, float) tip = (0.44f, 0.04f);
        // Each has its own: a tap on its board would end with the finger.
        return iron.WhenTapped(it.Emits(Effects.Steam, tip).Bursts(), it.Plays(Sfx.Steam))
            .WhileOver(it.Emits(Effects.Steam, tip).Bursts(), it.Plays(Sfx.Steam));
    }

    /// <summary>A mouse hole. A knock makes the mouse in it dance.</summary>
    public static MouseHole MouseHole(SceneObject it)
    {
        var wall = it.Picture(Drawn.MouseHole);
        var stage = it.Child("Stage", (0.2f, -0.1f));
        var home = stage.Slot("Home", default, [Tags.MouseHole], size: (1.2f, 1));
        home.Holds(Mouse);
        var hole = it.Add(new MouseHole { mouseSocket = home, jumpingAudioClip = Sfx.Mouse });

        var mouse = it.Animator();
        mouse.State("Default", 1);
        mouse
            .State("Dance", 3)
            .Moves(
                stage,
                (0, 0, 0),
                (0.1f, 0.2f, 0.4f),
                (0.2f, 0.3f, 0),
                (0.35f, -0.2f, 0.4f),
                (0.5f, -0.5f, 0),
                (0.7f, 0, 0.6f),
                (0.85f, 0, 0),
                (1, 0, 0)
            )
            .Turns(stage, (0, 0), (0.1f, -14), (0.2f, 0), (0.35f, 14), (0.5f, 0), (0.7f, 360), (0.85f, 360), (1, 360))
            .Calls(0.01f, hole.PlayJumpSound)
            .Calls(0.02f, hole.SetMouseXScaleToNegative)
            .Calls(0.21f, hole.SetMouseXScaleToPositive)
            .Calls(0.51f, hole.PlayJumpSound)
            .Then("Default");
        mouse
            .State("GoBack", 0.8f)
            .Moves(stage, (0, -0.8f, -0.3f), (0.5f, -0.3f, 0.2f), (1, 0, 0))
            .Scales(stage, (0, 1, 1), (0.8f, 1.1f, 0.9f), (1, 1, 1))
            .Calls(0.01f, hole.PlayJumpSound)
            .Then("Default");
        wall.Tappable().TapsAtOnce(Sfx.Knock);
        hole.clickable = wall.Get<Clickable>();
        return hole;
    }

    public static Draggable Mouse(SceneObject it) => Finds.Mouse(it).Fits(Tags.MouseHole);

    /// <summary>Tilts while it is held over an open tray, and powder trickles out.</summary>
    public static Draggable SoapBox(SceneObject it)
    {
        var box = it.Draggable(Drawn.SoapBox, sound: Drop.Paper).Says(Sfx.Rustle);
        var powder = box.Look.Emits(Effects.Flakes, (0, 0.8f));
        powder.ChangeColor(Color.White);
        box.TiltsOver(If.HeldKeyTag.Is(Tags.SoapTray), place: (-0.9f, 0.75f), degrees: 110, powder, Sfx.ShakeCan);
        return box;
    }
}
