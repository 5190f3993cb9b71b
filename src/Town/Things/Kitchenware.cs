namespace Town;

public static class Dishes
{
    static SocketTag[] hangs => [SocketTagValues.KITCHEN_HANGS];

    public static Draggable Teapot(SceneObject it) => it.Draggable(Icons.Teapot, 0.62f, Drop.Glass).WhenTapped(it.Wobbles(), it.Sounds(Sfx.Pour));
    public static Draggable Plate(SceneObject it) => Plate(it, Art.Kitchen.Plate, 0.07f);
    public static Draggable BluePlate(SceneObject it) => Plate(it, Art.Kids.Plate, 0.08f);
    public static Draggable Jar(SceneObject it) => it.Draggable(Icons.Jar, 0.6f, Drop.Glass);
    public static Draggable Pot(SceneObject it) => Of(it, Drop.Metal, (Art.Kitchen.Pot, 0), (Art.Kitchen.PotLid, 0.5f));
    public static Draggable Cup(SceneObject it) => Of(it, Drop.Glass, (Art.Kitchen.CupBack, 0), (Art.Kitchen.CupFront, 0));
    public static Draggable Jug(SceneObject it) => Of(it, Drop.Glass, (Art.Kitchen.JugBack, 0), (Art.Kitchen.JugFront, 0));
    public static Draggable Glass(SceneObject it) => Of(it, Drop.Glass, (Art.Kitchen.GlassBack, 0), (Art.Kitchen.GlassFront, 0));
    public static Draggable Kettle(SceneObject it) => it.Draggable(Art.Kitchen.Kettle, sound: Drop.LightMetal);
    public static Draggable Pan(SceneObject it) => Of(it, Drop.Metal, (Art.Kitchen.Pan, 0), (Art.Kitchen.FriedEgg, 0.18f), (Art.Kitchen.PanFront, 0));
    public static Draggable Ladle(SceneObject it) => it.Draggable(Art.Kitchen.Ladle, sound: Drop.LightMetal, tags: hangs);
    public static Draggable Whisk(SceneObject it) => it.Draggable(Art.Kitchen.Whisk, sound: Drop.LightMetal, tags: hangs);
    public static Draggable OvenGlove(SceneObject it) => it.Draggable(Art.Kitchen.OvenGlove, sound: Drop.Clothes, tags: hangs);
    public static Draggable Basket(SceneObject it) => it.Draggable(Icons.Basket, 1, Drop.Wood);
    public static Draggable Sponge(SceneObject it) => it.Draggable(Icons.Sponge, 0.44f, Drop.Clothes);
    public static Draggable Soap(SceneObject it) => it.Draggable(Icons.Soap, 0.48f, Drop.Food);

    public static Draggable WhitePlate(SceneObject it) => Standing(it, Color.White);
    public static Draggable YellowPlate(SceneObject it) => Standing(it, Palette.Sun);
    public static Draggable CoralPlate(SceneObject it) => Standing(it, Palette.CoralLight);
    public static Draggable GreenPlate(SceneObject it) => Standing(it, Palette.LeafLight);

    /// <summary>Whatever lies on it comes along.</summary>
    static Draggable Plate(SceneObject it, Sprite picture, float up)
    {
        var look = it.Child("Look");
        look.Picture(picture);
        look.Slot("Food", (0, up), [SocketTagValues.KITCHEN_PLATE], size: (0.9f, 0.5f));
        return it.Draggable(Drop.Glass);
    }

    static Draggable Standing(SceneObject it, Color colour)
    {
        it.Picture(Art.Kitchen.PlateStanding, tint: colour, name: "Look");
        return it.Draggable(Drop.Glass);
    }

    static Draggable Of(SceneObject it, Drop sound, params ReadOnlySpan<(Sprite picture, float up)> layers)
    {
        var look = it.Child("Look");
        foreach (var (picture, up) in layers)
            look.Picture(picture, (0, up));
        return it.Draggable(sound);
    }
}
