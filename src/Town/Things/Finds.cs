namespace Town;

/// <summary>Small things and animals from outdoors, which can be carried home.</summary>
public static class Finds
{
    [Formerly("SupermarketThings.Crab")]
    public static Draggable Crab(SceneObject it) => it.Draggable(Icons.Crab, 0.7f, Drop.Plastic).Alive().Says(Sfx.Snip);

    public static Draggable Snail(SceneObject it) => it.Draggable(Icons.Snail, 0.6f, Drop.Wood).Alive().Says(Sfx.Squish);

    public static Draggable CoralSnail(SceneObject it) => Tagged(it, 0.62f, Palette.CoralLight);

    public static Draggable BlueSnail(SceneObject it) => Tagged(it, 0.5f, Palette.Sky);

    /// <summary>A snail with a name tag: one of those that Tilda collects.</summary>
    static Draggable Tagged(SceneObject it, float size, Color tag)
    {
        var look = it.Child("Look");
        look.Picture(Icons.Snail, scale: size);
        look.Picture(Art.Outdoors.NameTag, (size * 0.19f, size * 0.58f), size * 1.3f, tint: tag);
        return it.Draggable(Drop.Wood).Alive().Says(Sfx.Squish);
    }

    public static Draggable Duck(SceneObject it) => it.Draggable(Icons.Duck, 0.88f, Drop.Clothes).Says(Sfx.Duck).Eats((-0.33f, 0.6f));

    public static Draggable Duckling(SceneObject it) =>
        it.Draggable(Icons.BabyChick, 0.48f, Drop.Clothes).Fits(Tags.HamsterWheel).Says(Sfx.Chick).Eats((-0.15f, 0.3f));

    /// <summary>Blacker than its icon, which has the colour of the arcade's floor.</summary>
    public static Draggable BlackCat(SceneObject it) =>
        it.Draggable(Icons.BlackCat.Recoloured("#635994", Palette.Ink).Recoloured("#212121", Palette.Yellow), 0.84f, Drop.Clothes)
            .Says(Sfx.Meow)
            .Eats((-0.3f, 0.4f))
            .WearsHats((-0.23f, 0.3f), 0.36f);

    public static Draggable Dove(SceneObject it) => it.Draggable(Icons.Dove, 0.64f, Drop.Clothes).Says(Sfx.Pigeon).Eats((-0.2f, 0.35f));

    public static Draggable Mouse(SceneObject it) =>
        it.Draggable(Icons.Mouse, 0.66f, Drop.Clothes).Fits(Tags.HamsterWheel).Says(Sfx.Mouse).Eats((-0.25f, 0.25f));

    public static Draggable Hedgehog(SceneObject it) =>
        it.Draggable(Icons.Hedgehog, 0.7f, Drop.Clothes).Fits(Tags.HamsterWheel).Says(Sfx.Chitter).Eats((-0.28f, 0.14f));

    public static Draggable Mushroom(SceneObject it) => it.Draggable(Icons.Mushroom, 0.6f, Drop.Food);

    public static Draggable BrownMushroom(SceneObject it) => it.Edible(Icons.BrownMushroom, 0.5f).Tops(2);

    public static Draggable Compass(SceneObject it) => it.Draggable(Icons.Compass, 0.56f, Drop.LightMetal);

    public static Draggable OldKey(SceneObject it) => it.Draggable(Icons.OldKey, 0.56f, Drop.Metal);

    public static Draggable Telescope(SceneObject it) => it.Draggable(Icons.Telescope, 1.1f, Drop.Metal).Says(Sfx.Whee);

    public static Draggable Backpack(SceneObject it) => it.Draggable(Icons.Backpack, 0.8f, Drop.Clothes).Fits(KITCHEN_HANGS);

    public static Draggable Die(SceneObject it) => it.Draggable(Icons.GameDie, 0.46f, Drop.Plastic).Says(Sfx.Dice);

    public static Draggable Chipmunk(SceneObject it) =>
        it.Draggable(Icons.Chipmunk, 0.7f, Drop.Clothes).Fits(Tags.HamsterWheel).Says(Sfx.Chitter).Eats((-0.2f, 0.35f));

    public static Draggable Frog(SceneObject it) =>
        it.Draggable(Icons.Frog, 0.5f, Drop.Clothes).Alive().Fits(Tags.HamsterWheel).Says(Sfx.Frog);

    /// <summary>On a pond it looks where it is taken.</summary>
    public static Draggable Drake(SceneObject it)
    {
        it.Child("Look").Picture(Icons.Duck, scale: 0.76f, mirror: true);
        it.IsMarked(Tags.Swimmer);
        return it.Draggable(Drop.Clothes).Says(Sfx.Duck).Eats((0.28f, 0.52f));
    }

    public static Draggable Rock(SceneObject it) => it.Draggable(Icons.Rock, 0.6f, Drop.Heavy);

    /// <summary>A flamingo, which people can carry.</summary>
    public static Draggable Flamingo(SceneObject it) =>
        it.Draggable(Icons.Flamingo, 1.16f, Drop.Clothes).Says(Sfx.Goose.Up(5)).Eats((-0.35f, 0.85f)).WearsHats((-0.17f, 0.78f), 0.29f);

    public static Draggable Poodle(SceneObject it) =>
        it.Draggable(Icons.Poodle, 1.04f, Drop.Clothes).Says(Sfx.Bark).Eats((-0.4f, 0.55f)).WearsHats((-0.25f, 0.42f), 0.5f);

    public static Draggable Dog(SceneObject it) =>
        it.Draggable(Icons.Dog, 1.1f, Drop.Clothes).Says(Sfx.Bark).Eats((-0.4f, 0.6f)).WearsHats((-0.25f, 0.5f), 0.5f);

    public static Draggable Pig(SceneObject it) =>
        it.Draggable(Icons.Pig, 1.1f, Drop.Clothes).Says(Sfx.Pig).Eats((-0.3f, 0.4f)).WearsHats((-0.3f, 0.3f), 0.5f);

    public static Draggable Rabbit(SceneObject it) =>
        it.Draggable(Icons.Rabbit, 0.82f).Fits(Tags.HamsterWheel).Says(Sfx.Rabbit).Eats((-0.3f, 0.4f));

    public static Draggable Turtle(SceneObject it) => it.Draggable(Icons.Turtle, 0.84f, Drop.Wood).Says(Sfx.Yawn).Eats((-0.3f, 0.2f));

    public static Draggable Lizard(SceneObject it) =>
        it.Draggable(Icons.Lizard, 0.78f).Fits(Tags.HamsterWheel).Says(Sfx.Slither).Eats((0, 0.5f));
}
