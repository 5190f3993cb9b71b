namespace Town;

/// <summary>Tools for building, painting and gardening.</summary>
public static class Tools
{
    public static Draggable Brick(SceneObject it) => it.Draggable(Icons.Brick, 0.62f, Drop.Heavy);

    public static Draggable Ladder(SceneObject it) => it.Draggable(Icons.Ladder, 1.18f, Drop.Wood);

    public static Draggable Toolbox(SceneObject it) => it.Draggable(Icons.Toolbox, 0.66f, Drop.Metal);

    /// <summary>Its tip takes the colour of the pot that it touches, and paints with that.</summary>
    public static Draggable Paintbrush(SceneObject it)
    {
        const int Azure = 4;

        (float x, float y) end = (-0.26f, 0.1f);
        var look = it.Child("Look");
        look.Picture(Icons.Paintbrush, scale: 0.8f);
        var tip = look.Picture(Art.Kitchen.LampDot, end, tint: Painting.Colours[Azure]);
        var brush = it.Draggable(Drop.Wood);
        it.Add(new DraggableTransformCast { targetTransform = tip.transform });
        it.Add(new DataHolderVector2 { values = [new(end.x, end.y)] });
        brush.Fits(KITCHEN_HANGS).keyTag = Tags.Brush;
        return brush.WhileOver(it.Paint(tip).Takes(), it.Remembers(Azure).Takes()).WhilePainting(Sfx.Wiping);
    }

    public static Draggable Bucket(SceneObject it) => it.Draggable(Icons.Bucket, 0.62f, Drop.Metal).Says(Sfx.Splash);

    public static Draggable Saw(SceneObject it) =>
        it.Draggable(Icons.CarpentrySaw, 0.66f, Drop.Metal).Fits(KITCHEN_HANGS).Is(Tags.Saw).Says(Sfx.Saw);

    public static Draggable Gloves(SceneObject it) => it.Draggable(Icons.Gloves, 0.6f, Drop.Clothes);

    /// <summary>With a chisel, it carves stone.</summary>
    public static Draggable Hammer(SceneObject it)
    {
        it.Add(new DataHolderString { values = ["hammer"] });
        return it.Draggable(Icons.Hammer, 0.6f, Drop.Metal).Is(Tags.Hammer).Says(Sfx.Hammer);
    }

    public static Draggable HangingHammer(SceneObject it) =>
        it.Draggable(Icons.Hammer, 0.7f, Drop.Metal, [KITCHEN_HANGS]).Is(Tags.Hammer).Says(Sfx.Hammer);

    /// <summary>Held over a burst pipe, it mends it.</summary>
    public static Draggable Wrench(SceneObject it)
    {
        it.IsMarked(Tags.MendsPipes);
        return it.Draggable(Icons.Wrench, 0.7f, Drop.Metal, [KITCHEN_HANGS]).Says(Sfx.Ratchet);
    }

    public static Draggable Screwdriver(SceneObject it) =>
        it.Draggable(Icons.Screwdriver, 0.7f, Drop.Metal, [KITCHEN_HANGS]).Is(Tags.Screwdriver).Says(Sfx.Ratchet.Up(5));

    /// <summary>Of brass: a steel one can't be found on the garage's floor.</summary>
    public static Draggable Nut(SceneObject it) =>
        it.Draggable(
                Icons
                    .NutAndBolt.Recoloured("#CDC4D6", Palette.SunLight)
                    .Recoloured("#B4ACBC", Palette.Sun)
                    .Recoloured("#998EA4", Palette.SunDeep),
                0.56f,
                Drop.LightMetal
            )
            .Says(Sfx.Clink);

    /// <summary>Rings at a tap, as if it had an idea.</summary>
    public static Draggable LightBulb(SceneObject it) => it.Draggable(Icons.LightBulb, 0.58f, Drop.Glass).Says(Sfx.Ding);

    /// <summary>Tilts and waters while it is held over a pot.</summary>
    public static Draggable WateringCan(SceneObject it)
    {
        var can = it.Draggable(Art.Outdoors.WateringCan, 0.9f, Drop.LightMetal).Says(Sfx.Splash);
        var water = can.Look.Emits(Effects.Sprinkle, (0.54f, 0.5f));
        can.TiltsOver(If.HeldKeyTag.Is(Tags.Thirsty), place: (-0.8f, 1.2f), degrees: 40, water, Sfx.Shower);
        return can;
    }

    public static Draggable Scissors(SceneObject it) =>
        it.Draggable(Icons.Scissors, 0.54f, Drop.LightMetal).Says(Sfx.Snip).CutsHair(new(), Sfx.Snip);

    public static Draggable Razor(SceneObject it) =>
        it.Draggable(Icons.Razor, 0.5f, Drop.Plastic).Says(Sfx.Bee.Up(-5)).CutsHair(new() { shaves = true }, Sfx.Bee.Up(-5));

    /// <summary>Of whoever it is held to.</summary>
    internal static Draggable CutsHair(this Draggable tool, CutsHair cutting, AudioClip sound)
    {
        tool.HoversOver(CHARACTER_HAT).Get<DraggableSocketHandler>().allowSnapPreview = false;
        cutting.snips = tool.sceneObject.Put(Effects.Snips);
        tool.sceneObject.Add(cutting);
        cutting.cut.Calls(tool.Plays(sound).Execute);
        cutting.cut.Calls(tool.Wobbles(30).Execute);
        return tool;
    }

    public static Draggable Plunger(SceneObject it) => it.Draggable(Icons.Plunger, 0.66f, Drop.Wood).Says(Sfx.Plop);

    /// <summary>Sweeps fluff and crumpled paper away.</summary>
    public static Draggable Broom(SceneObject it)
    {
        var broom = it.Draggable(Icons.Broom, 1, Drop.Wood).Says(Sfx.Wipe);
        var bristles = it.Slot("Bristles", default, [Tags.Litter]).Swallows().Welcomes(Sfx.Wipe);
        bristles.handlerReceived.Calls(it.Put(Effects.DustCloud).Bursts().Execute);
        it.Add(new PicksUp { place = bristles });
        return broom;
    }
}
