namespace Town;

/// <summary>Discs for the film player.</summary>
public static class Films
{
    static Draggable Disc(SceneObject it, Color colour, Sprite hero)
    {
        var look = it.Child("Look");
        look.Picture(Art.Living.Disc, tint: colour);
        look.Picture(hero, (0, 0.14f), 0.3f);
        return it.Draggable(Drop.Plastic);
    }

    public static Draggable Sea(SceneObject it) => Disc(it, Palette.Sky, Icons.Whale).Says(Sfx.Whale);
    public static Draggable Meadow(SceneObject it) => Disc(it, Palette.LeafLight, Icons.CowFace).Says(Sfx.Moo);
}
