using Drawn = Town.Art.Playground;

namespace Town;

/// <summary>What stands in the playground, and what one needs there.</summary>
public static class PlaygroundThings
{
    public static SpriteRenderer Seesaw(SceneObject it)
    {
        it.Standing(Drawn.SeesawBase, shadow: 5);
        var crocodile = it.Picture(Drawn.SeesawBoard, (0, 0.64f), turn: -10);
        crocodile.Tappable().WhenTapped(crocodile.Wobbles(4), it.Plays(Sfx.Creak));
        return crocodile;
    }

    // ---- sand ----

    /// <summary>Three cakes of sand at its left end become a castle, which falls to pieces at a tap. The crab moves the flag to another tower.</summary>
    public static PlacementCollider Sandpit(SceneObject it)
    {
        const float Ground = 0.46f,
            CastleX = -1.1f;

        it.Standing(Drawn.Sandpit, shadow: 4.4f);
        var building = it.Child("Building", (CastleX, Ground));
        SceneObject castle = building.Child("Castle"),
            nothing = building.Child("Nothing"),
            one = building.Child("One cake"),
            two = building.Child("Two cakes");
        castle.Picture(Drawn.SandCastle);
        one.Picture(Drawn.SandCake);
        two.Picture(Drawn.SandCake, (-0.34f, 0));
        two.Picture(Drawn.SandCake, (0.34f, 0));
        var next = building.ShowsInTurn([castle, nothing, one, two]);
        castle.Tappable().WhenTapped(next, it.Put(Effects.DustCloud, (CastleX, Ground)).Bursts(), it.Plays(Sfx.Squish));
        it.Slot("Castle ground", (CastleX, Ground), [Tags.CastleGround], size: (1.8f, 1.2f))
            .Swallows()
            .Welcomes(Sfx.Dig)
            .handlerReceived.Calls(next.Execute);

        var sand = it.Surface((0.4f, Ground - 0.06f), width: 3, name: "Sand");
        it.Zone((3.6f, 1), (0, 0.6f)).sceneObject.Add(new DataHolderKeyTag { values = [Tags.Sand] });
        it.Picture(Drawn.SandpitFront).Says(Sfx.Knock);
        it.Child("Edge", (0.5f, 0.44f)).Seat("Seat", default);

        (float x, float y)[] towers = [(0, 0.98f), (0.45f, 0.6f), (-0.45f, 0.6f)];
        var flag = castle.ShowsInTurn([.. towers.Select(top => castle.Picture(Icons.TriangularFlag, top, 0.5f))]);
        var crab = it.Picture(Icons.Crab, (-0.3f, -0.84f), 0.54f);
        crab.Tappable().WhenTapped(flag, crab.Hops(0.2f), it.Plays(Sfx.Clatter));
        return sand;
    }

    /// <summary>Held over the sand it turns over, and a cake falls out.</summary>
    public static Draggable Bucket(SceneObject it)
    {
        var bucket = it.Draggable(Icons.Bucket, 0.6f, Drop.Plastic).Says(Sfx.Dig);
        var cakes = it.Spawns(new SimpleSpawner(), SandCake, (0, 0), Sfx.Plop, everySeconds: 1);
        bucket.TiltsOver(If.HeldKeyTag.Is(Tags.Sand), place: (0, 0.8f), degrees: 180).rotationEnded.Calls(cakes.SpawnItem);
        return bucket;
    }

    public static Draggable SandCake(SceneObject it) =>
        it.Draggable(Drawn.SandCake, sound: Drop.Food, tags: [Tags.CastleGround]).Says(Sfx.Squish);

    public static Draggable Spade(SceneObject it)
    {
        it.Child("Look").Picture(Drawn.SandSpade, turn: -70, tint: Palette.Red);
        return it.Draggable(Drop.Plastic).Says(Sfx.Dig);
    }

    // ---- the elephant ----

    /// <summary>Whoever stands on its back has the best view. Its trunk is never quite empty.</summary>
    public static PlacementCollider Elephant(SceneObject it)
    {
        it.Shadow(9);
        it.Picture(Drawn.ElephantLadder, (-4.3f, 0)).Says(Sfx.Ratchet);
        it.Picture(Drawn.ElephantBack);
        var back = it.Surface((-2, 3.08f), width: 4.6f, name: "Back");
        it.Picture(Drawn.ElephantRail, (-2, 3.1f));
        var body = it.Picture(Drawn.Elephant);
        it.Picture(Drawn.ElephantCloth, (-2.58f, 1.9f));
        it.Picture(Drawn.ClothPicture1, (-2.58f, 1.9f)).Says(Sfx.Leaves);
        it.Picture(Drawn.ElephantFront);
        it.SnowCap((-2.58f, 3.14f), width: 3.3f);
        var ear = it.Picture(Drawn.ElephantEar, (0.4f, 2.72f));
        it.Child("Head", (1.2f, 1.9f)).Tappable((3, 2)).WhenTapped(ear.Wobbles(16), body.Squashes(0.02f), it.Plays(Sfx.Elephant));
        it.Child("Trunk", (4.4f, 0.6f))
            .Tappable((2.2f, 1.2f))
            .WhenTapped(it.Put(Effects.Splash, (5.1f, 0.9f)).Bursts(), it.Plays(Sfx.Elephant.Up(4)));
        return back;
    }

    // ---- wheels and paint ----

    public static SpriteRenderer Ramp(SceneObject it)
    {
        it.Shadow(7.8f);
        it.Picture(Drawn.RampBack);
        it.Picture(Drawn.RampRail, (-3.68f, 2.3f));
        it.Picture(Drawn.RampRail, (3.68f, 2.3f), mirror: true);
        var ramp = it.Picture(Drawn.Ramp).Says(Sfx.Knock);
        it.Picture(Icons.AdhesiveBandage, (-2.7f, 0.4f), 0.5f, turn: -20).Says(Sfx.Ouch);
        return ramp;
    }

    /// <summary>Each can has a picture in it that comes out on this wall. The cat above takes the colour of the last one.</summary>
    public static PaintableArea SprayWall(SceneObject it)
    {
        it.Standing(Drawn.SprayWall, shadow: 4.4f);
        var area = it.Canvas((0, 1.58f), (4.5f, 2), "spray", Drawn.SprayPicture1, Drawn.SprayPicture2, Drawn.SprayPicture3);
        (area.brushRadius, area.compareOnExit, area.finishOnExit, area.defaultDivergencePercentage) = (32, true, true, 25);
        area.PaintingFinished.Calls(it.Put(Effects.Confetti, (0, 2.6f)).Bursts().Execute);
        area.PaintingFinished.Calls(it.Plays(Sfx.TaDa).Execute);
        area.PaintErased.Calls(it.Plays(Sfx.Sparkle).Execute);

        var cat = it.Picture(Icons.Cat, (1.2f, 2.76f), 1.1f).Says(Sfx.Meow);
        area.Get<Zone>().WhileHovered(area.sceneObject.Paint(cat).Takes());
        return area;
    }

    public static Draggable PinkSpray(SceneObject it) => Spray(it, Palette.Pink, picture: 0);

    public static Draggable LimeSpray(SceneObject it) => Spray(it, Palette.Lime, picture: 1);

    public static Draggable YellowSpray(SceneObject it) => Spray(it, Palette.Yellow, picture: 2);

    public static Draggable PurpleSpray(SceneObject it) => Spray(it, Palette.Purple, picture: 0);

    public static Draggable RoseSpray(SceneObject it) => Spray(it, Palette.Rose, picture: 1);

    public static Draggable CobaltSpray(SceneObject it) => Spray(it, Palette.Cobalt, picture: 2);

    static Draggable Spray(SceneObject it, Color colour, int picture)
    {
        var look = it.Child("Look");
        look.Picture(Drawn.SprayCan, tint: colour);
        look.Picture(Drawn.SprayCanTop);
        var can = it.Draggable(Drop.LightMetal).Says(Sfx.ShakeCan);
        it.Add(new DataHolderInt { values = [picture] });
        it.Add(new DataHolderColor { values = [colour] });
        it.Add(new DataHolderVector2 { values = [new(-0.4f, 0.56f)] });
        var cloud = look.EmitsSeldom(Effects.SprayCloud, (-0.2f, 0.56f));
        cloud.startColor = cloud.endColor = colour;
        return can.WhilePainting(Sfx.Spray, cloud);
    }

    /// <summary>Wipes the wall.</summary>
    public static Draggable SpraySponge(SceneObject it)
    {
        var sponge = it.Draggable(Icons.Sponge, 0.54f, Drop.Clothes).Says(Sfx.Squeak);
        it.Add(new DataHolderInt { values = [-1] });
        it.Add(new DataHolderVector2 { values = [new(0, 0.27f)] });
        return sponge.WhilePainting(Sfx.Wiping);
    }

    public static Draggable PaintRoller(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Drawn.PaintRollerRoll, tint: Palette.Lime);
        look.Picture(Drawn.PaintRoller);
        return it.Draggable(Drop.Plastic).Says(Sfx.Paint);
    }

    public static Draggable RosePaint(SceneObject it) => Paint(it, Palette.Rose);

    public static Draggable YellowPaint(SceneObject it) => Paint(it, Palette.Yellow);

    static Draggable Paint(SceneObject it, Color colour)
    {
        var look = it.Child("Look");
        look.Picture(Drawn.PaintPot);
        look.Picture(Drawn.PaintPotPaint, tint: colour);
        return it.Draggable(Drop.LightMetal).Says(Sfx.Squish);
    }

    // ---- up in the air ----

    /// <summary>Two pigeons watch from above who falls down next.</summary>
    public static SpriteRenderer Trampoline(SceneObject it)
    {
        it.Picture(Drawn.Pole, (-2.15f, 0.14f), 1.05f);
        it.Picture(Drawn.Pole, (2.15f, 0.14f), 1.05f);
        it.Picture(Art.Room.Bunting, (0, 5.78f), 0.68f);
        it.Picture(Icons.Bird, (-0.85f, 5.5f), 0.6f).Says(Sfx.Pigeon);
        it.Picture(Icons.Dove, (0.85f, 5.5f), 0.66f).Says(Sfx.Pigeon.Up(3));
        var mat = it.Standing(Drawn.TrampolineMat, shadow: 3.8f);
        it.Picture(Drawn.Trampoline).Tappable().WhenTapped(mat.StretchesBriefly((0, -0.1f)), it.Plays(Sfx.Boing));
        return mat;
    }

    /// <summary>A dinosaur lives there, with a cock on its roof that knows the time no better.</summary>
    public static PlacementCollider Playhouse(SceneObject it)
    {
        it.Standing(Drawn.PlayhouseBack, shadow: 4);
        var floor = it.Surface((-0.55f, 0.24f), width: 1.3f);
        it.Picture(Drawn.PlayhouseWall, tint: Palette.SkyLight);
        var roof = it.Picture(Drawn.PlayhouseRoof);
        it.SnowCap((0, 3.84f), width: 2.6f);
        roof.Tappable((4, 1.6f), (0, 3.1f)).WhenTapped(roof.Squashes(0.03f), it.Plays(Sfx.Knock));
        foreach (var (flower, x) in (ReadOnlySpan<(Sprite, float)>)[(Icons.Tulip, 0.55f), (Icons.Sunflower, 0.95f), (Icons.Tulip, 1.3f)])
            it.Picture(flower, (x, 0.94f), 0.5f).Says(Sfx.Leaves);
        it.Picture(Icons.Rooster, (1.1f, 3.84f), 0.8f).Swaps(it.Picture(Icons.Rooster, (1.1f, 3.84f), 0.8f, mirror: true), Sfx.Rooster);
        return floor;
    }

    // ---- ways that aren't open yet ----

    public static SpriteRenderer NurseryGate(SceneObject it)
    {
        var arch = it.Picture(Drawn.RainbowArch);
        it.Picture(Art.Outdoors.GardenGateClosed, scale: 1.2f).Says(Sfx.Giggle);
        it.Picture(Art.Outdoors.HangSign, (0, 2.86f), 0.9f);
        it.Picture(Icons.BabyBottle, (0, 2.62f), 0.46f);
        it.Put(Doors.Padlock, (0.5f, 0.86f));
        return arch;
    }

    public static SpriteRenderer YardGate(SceneObject it)
    {
        it.Picture(Drawn.MeshGateClosed).Says(Sfx.Clatter);
        var gate = it.Picture(Drawn.MeshGate);
        it.Picture(Art.Outdoors.HangSign, (0, 2.96f));
        it.Picture(Icons.Basketball, (0, 2.7f), 0.5f);
        it.Put(Doors.Padlock, (0, 1.6f));
        return gate;
    }
}
