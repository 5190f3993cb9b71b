namespace Town;

public static class Plants
{
    public static Draggable Basil(SceneObject it) => it.Draggable(Art.Kitchen.HerbBasil, sound: Drop.Glass).Says(Sfx.Sneeze);

    public static Draggable Chives(SceneObject it) => it.Draggable(Art.Kitchen.HerbChives, sound: Drop.Glass).Says(Sfx.Rustle);

    public static Draggable Sunflower(SceneObject it) => it.Draggable(Icons.Sunflower, 1.2f, Drop.Paper).Says(Sfx.Giggle);

    public static Draggable Tulip(SceneObject it) => it.Draggable(Icons.Tulip, 0.8f, Drop.Paper);

    public static Draggable Lettuce(SceneObject it) => it.Edible(Icons.LeafyGreen, 0.6f).Says(Sfx.Leaves);

    public static Draggable Beans(SceneObject it) => it.Edible(Icons.Beans, 0.46f);

    public static SpriteRenderer HousePlant(SceneObject it)
    {
        var plant = it.Standing(Art.Room.Plant, shadow: 0.9f);
        plant.Tappable().WhenTapped(plant.Wobbles(5), it.Plays(Sfx.Leaves));
        return plant;
    }

    public static SpriteRenderer LargeTree(SceneObject it) => Tree(it, 1.25f);

    public static SpriteRenderer SmallTree(SceneObject it) => Tree(it, 1);

    /// <summary>Leaves fall when somebody shakes it.</summary>
    static SpriteRenderer Tree(SceneObject it, float scale)
    {
        var tree = it.Picture(Art.Street.Tree, scale: scale).UnderSnow(Art.Outdoors.TreeSnow);
        tree.Tappable((2, 3.6f), (0, 2))
            .WhenTapped(tree.Wobbles(3), it.Put(Effects.Leaves, (0, 2.8f * scale)).Bursts(), it.Plays(Sfx.Leaves));
        return tree;
    }

    /// <summary>Grows a little at every tap. Fully grown it begins anew.</summary>
    public static Draggable Pot(SceneObject it)
    {
        var look = it.Child("Look");
        var plant = look.Picture(Art.Outdoors.Sprout3, (0, 0.7f), 0.9f);
        look.Picture(Art.Outdoors.Pot, scale: 0.9f);
        it.Add(new DataHolderKeyTag { values = [Tags.Thirsty] });
        return it.Draggable(Drop.Glass)
            .Says(Sfx.Grow)
            .WhenTapped(plant.ShowsInTurn([Art.Outdoors.Sprout3, Art.Outdoors.Sprout4, Art.Outdoors.Sprout1, Art.Outdoors.Sprout2]));
    }

    /// <summary>Three strawberries to pick; they come back.</summary>
    public static Draggable StrawberryPot(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Art.Outdoors.Sprout5, (0, 0.7f), 0.9f);
        Socket[] twigs = [Twig(1, -0.42f, 1.3f), Twig(2, 0.08f, 1.74f), Twig(3, 0.45f, 1.32f)];
        look.Picture(Art.Outdoors.Pot, scale: 0.9f);
        it.Add(new DataHolderKeyTag { values = [Tags.Thirsty] });
        var pot = it.Draggable(Drop.Glass).Says(Sfx.Leaves);
        foreach (var twig in twigs)
            twig.Holds(Food.Strawberry);
        return pot;

        Socket Twig(int number, float x, float up) => look.Slot($"Twig {number}", (x, up), [Tags.Twig]);
    }

    /// <summary>Only special seeds grow in it.</summary>
    public static Draggable MagicPot(SceneObject it)
    {
        var pot = it.Draggable(Art.Outdoors.PotMagic, 0.9f, Drop.Glass);
        return pot.WhenTapped(it.Put(Effects.Sparkles, (0, 0.9f)).Bursts(), it.Squashes(), it.Plays(Sfx.Sparkle));
    }

    public static Draggable StrawberrySeeds(SceneObject it) => SeedBag(it, Palette.CoralLight, Icons.Strawberry);

    public static Draggable SunflowerSeeds(SceneObject it) => SeedBag(it, Palette.Sky, Icons.Sunflower);

    public static Draggable StarSeeds(SceneObject it) => SeedBag(it, Palette.Violet, Icons.Star);

    static Draggable SeedBag(SceneObject it, Color colour, Sprite inside)
    {
        var look = it.Child("Look");
        look.Picture(Art.Outdoors.SeedBagFull, scale: 0.9f, tint: colour);
        look.Picture(inside, (0, 0.08f), 0.34f);
        return it.Draggable(Drop.Paper);
    }
}
