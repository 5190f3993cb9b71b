namespace Town;

/// <summary>All of them are Tilda's, and on their way somewhere.</summary>
public static class Snails
{
    public static Draggable Coral(SceneObject it) => Tagged(it, 0.62f, Palette.CoralLight);
    public static Draggable Blue(SceneObject it) => Tagged(it, 0.5f, Palette.Sky);

    static Draggable Tagged(SceneObject it, float size, Color tag)
    {
        var look = it.Child("Look");
        look.Picture(Icons.Snail, scale: size);
        look.Picture(Art.Outdoors.NameTag, (size * 0.19f, size * 0.58f), size * 1.3f, tint: tag);
        return it.Draggable(Drop.Wood).Says(Sfx.Squish);
    }
}
