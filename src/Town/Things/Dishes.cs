namespace Town;

public static class Dishes
{
    static SocketTag[] hangs => [KITCHEN_HANGS];

    public static Draggable Teapot(SceneObject it) =>
        it.Draggable(Icons.Teapot, 0.62f, Drop.Glass).WhenTapped(it.Wobbles(), it.Plays(Sfx.Pour));

    public static Draggable Plate(SceneObject it) => Plate(it, Art.Kitchen.Plate, 0.07f);

    public static Draggable BluePlate(SceneObject it) => Plate(it, Art.Kids.Plate, 0.08f);

    public static Draggable Jar(SceneObject it) => it.Draggable(Icons.Jar, 0.6f, Drop.Glass).Says(Sfx.Squeak);

    public static Draggable Cup(SceneObject it) => Of(it, Drop.Glass, (Art.Kitchen.CupBack, 0), (Art.Kitchen.CupFront, 0)).Says(Sfx.Slurp);

    public static Draggable Jug(SceneObject it) => Of(it, Drop.Glass, (Art.Kitchen.JugBack, 0), (Art.Kitchen.JugFront, 0)).Says(Sfx.Splash);

    public static Draggable Glass(SceneObject it) =>
        Of(it, Drop.Glass, (Art.Kitchen.GlassBack, 0), (Art.Kitchen.GlassFront, 0)).Says(Sfx.Clink);

    public static Draggable Ladle(SceneObject it) => it.Draggable(Art.Kitchen.Ladle, sound: Drop.LightMetal, tags: hangs).Says(Sfx.Gong);

    public static Draggable Whisk(SceneObject it) =>
        it.Draggable(Art.Kitchen.Whisk, sound: Drop.LightMetal, tags: hangs).Says(Sfx.DrumRoll);

    public static Draggable OvenGlove(SceneObject it) =>
        it.Draggable(Art.Kitchen.OvenGlove, sound: Drop.Clothes, tags: hangs).Says(Sfx.Kiss);

    public static Draggable Spoon(SceneObject it) => it.Draggable(Icons.Spoon, 0.56f, Drop.LightMetal).Says(Sfx.Slurp.Up(5));

    public static Draggable Cutlery(SceneObject it) => it.Draggable(Icons.ForkAndKnife, 0.54f, Drop.LightMetal).Says(Sfx.Clatter.Up(5));

    public static Draggable Sponge(SceneObject it) => Foams(it, Icons.Sponge, 0.44f, Sfx.Squeak);

    public static Draggable Soap(SceneObject it) => Foams(it, Icons.Soap, 0.48f, Sfx.Bubble);

    // Side by side they are an instrument.
    public static Draggable WhitePlate(SceneObject it) => Standing(it, Color.White, note: 0);

    public static Draggable YellowPlate(SceneObject it) => Standing(it, Palette.Sun, note: 4);

    public static Draggable CoralPlate(SceneObject it) => Standing(it, Palette.CoralLight, note: 7);

    public static Draggable GreenPlate(SceneObject it) => Standing(it, Palette.LeafLight, note: 12);

    /// <summary>For a picnic. Somebody has been sleeping in it.</summary>
    public static Draggable Basket(SceneObject it)
    {
        var look = it.Child("Look");
        look.Box("Inside", (0, 0.46f), width: 1.1f, height: 0.6f, capacity: 3);
        look.Picture(Icons.Basket);
        return it.Draggable(Drop.Wood).Says(Sfx.Meow);
    }

    /// <summary>It can't keep its lid on.</summary>
    public static Draggable Pot(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Kitchen.Pot);
        var lid = look.Picture(Art.Kitchen.PotLid, (0, 0.5f));
        return it.Draggable(Drop.Metal).WhenTapped(lid.Hops(0.7f), lid.Wobbles(20), lid.Plays(Sfx.Clatter));
    }

    /// <summary>Steams and whistles.</summary>
    public static Draggable Kettle(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Kitchen.Kettle);
        var steam = look.Put(Effects.Steam, (0.46f, 0.44f));
        return it.Draggable(Drop.LightMetal).WhenTapped(look.Trembles(3, 2), look.Plays(Sfx.Kettle), steam.Bursts());
    }

    /// <summary>The egg turns over in the air.</summary>
    public static Draggable Pan(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Kitchen.Pan);
        var egg = look.Picture(Art.Kitchen.FriedEgg, (0, 0.18f));
        look.Picture(Art.Kitchen.PanFront);
        return it.Draggable(Drop.Metal)
            .WhenTapped(look.Wobbles(12), egg.Hops(1.6f, 0.8f), egg.TurnsBriefly(360, 0.8f), egg.Plays(Sfx.Sizzle));
    }

    public static Draggable CakePlate(SceneObject it)
    {
        var plate = Plate(it);
        it.Below<Socket>().Holds(Food.BirthdayCake);
        return plate;
    }

    /// <summary>A finger near its rim takes it with all that lies on it.</summary>
    static Draggable Plate(SceneObject it, Sprite picture, float up)
    {
        const float Rim = 0.2f;

        var look = it.Child("Look");
        look.Picture(picture);
        var food = look.Slot("Food", (0, up), [KITCHEN_PLATE], size: (0.9f, 0.5f));
        var rim = look.Child("Rim", (0, Rim / 2));
        rim.Layer = Layers.Zone;
        rim.Add(
            new ClickIgnorer
            {
                sockets = [food],
                colliders = [rim.Add(new BoxCollider { isTrigger = true, size = new(picture.box.Width, Rim) })],
            }
        );
        return it.Draggable(Drop.Glass).Says(Sfx.Clink);
    }

    static Draggable Standing(SceneObject it, Color colour, int note)
    {
        it.Picture(Art.Kitchen.PlateStanding, tint: colour, name: "Look");
        return it.Draggable(Drop.Glass).Says(Sfx.Clink.Up(note));
    }

    static Draggable Foams(SceneObject it, Sprite picture, float scale, AudioClip sound)
    {
        var thing = it.Draggable(picture, scale, Drop.Clothes).Says(sound);
        return thing.WhenTapped(it.Put(Effects.Bubbles, (0, 0.3f)).Bursts());
    }

    static Draggable Of(SceneObject it, Drop sound, params ReadOnlySpan<(Sprite picture, float up)> layers)
    {
        var look = it.Child("Look");
        foreach (var (picture, up) in layers)
            look.Picture(picture, (0, up));
        return it.Draggable(sound);
    }
}
