namespace Town;

public static class Plants
{
    public static Draggable Basil(SceneObject it) => it.Draggable(Art.Kitchen.HerbBasil, sound: Drop.Glass).Says(Sfx.Sneeze);

    public static Draggable Chives(SceneObject it) => it.Draggable(Art.Kitchen.HerbChives, sound: Drop.Glass).Says(Sfx.Rustle);

    public static Draggable Sunflower(SceneObject it) => Flower(it, Icons.Sunflower, 1.2f, isLarge: true).Says(Sfx.Giggle);

    public static Draggable Tulip(SceneObject it) => Flower(it, Icons.Tulip, 0.8f, isLarge: true);

    public static Draggable Rose(SceneObject it) => Flower(it, Icons.Rose, 0.76f, isLarge: true);

    public static Draggable Hyacinth(SceneObject it) => Flower(it, Icons.Hyacinth, 0.7f);

    public static Draggable Hibiscus(SceneObject it) => Flower(it, Icons.Hibiscus, 0.56f);

    public static Draggable Blossom(SceneObject it) => Flower(it, Icons.Blossom, 0.5f);

    /// <param name="isLarge">It stands in the middle of a bouquet.</param>
    static Draggable Flower(SceneObject it, Sprite picture, float size, bool isLarge = false)
    {
        it.Add(new DataHolderBool { values = [isLarge] });
        return it.Draggable(picture, size, Drop.Paper).Fits(Tags.Flower);
    }

    public static Draggable Lettuce(SceneObject it) => it.Edible(Icons.LeafyGreen, 0.6f).Says(Sfx.Leaves);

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

    // ---- what grows in pots ----

    /// <summary>Everything that can be planted.</summary>
    internal static Func<SceneObject, Component>[] Seeds => [StrawberrySeeds, SunflowerSeeds, StarSeeds, Beans, CarrotSeeds];

    /// <summary>A flower pot in which beans have begun to grow.</summary>
    public static SeedPlant Pot(SceneObject it) => it.PlantPot(Art.Outdoors.Pot, planted: Beans, state: 1);

    public static SeedPlant StrawberryPot(SceneObject it) => it.PlantPot(Art.Outdoors.Pot, planted: StrawberrySeeds, state: 4);

    /// <summary>Only star seeds grow in it.</summary>
    public static SeedPlant MagicPot(SceneObject it) => it.PlantPot(Art.Outdoors.PotMagic, Tags.Magic);

    public static SeedBag StrawberrySeeds(SceneObject it) =>
        it.SeedBag(Palette.CoralLight, Icons.Strawberry)
            .Grows(
                [Art.Outdoors.Sprout1, Art.Outdoors.Sprout2, Art.Outdoors.Sprout3, Art.Outdoors.Sprout4, Art.Outdoors.Sprout5],
                Food.Strawberry,
                (-0.36f, 0.5f),
                (0.08f, 0.86f),
                (0.38f, 0.52f)
            );

    public static SeedBag SunflowerSeeds(SceneObject it) =>
        it.SeedBag(Palette.Sky, Icons.Sunflower)
            .Grows([Art.Outdoors.Sprout1, Art.Outdoors.Sprout2, Art.Outdoors.Sprout3], Sunflower, (0, 0.08f));

    public static SeedBag CarrotSeeds(SceneObject it) =>
        it.SeedBag(Palette.Teal, Icons.Carrot)
            .Grows([Art.Outdoors.Sprout1, Art.Outdoors.Sprout2, Art.Outdoors.Sprout4], Food.Carrot, (0, 0.08f));

    public static SeedBag StarSeeds(SceneObject it) =>
        it.SeedBag(Palette.Violet, Icons.Star, Tags.Magic)
            .Grows(
                [
                    Art.Outdoors.Sprout1,
                    Magic(Art.Outdoors.Sprout2),
                    Magic(Art.Outdoors.Sprout3),
                    Magic(Art.Outdoors.Sprout4),
                    Magic(Art.Outdoors.Sprout5),
                ],
                Toys.Star,
                (-0.36f, 0.5f),
                (0.08f, 0.86f),
                (0.38f, 0.52f)
            );

    static Sprite Magic(Sprite plant) => plant.Recoloured("#6CBF56", Palette.Violet).Recoloured("#46963C", Palette.VioletDark);

    /// <summary>Beans, to eat or to plant one by one.</summary>
    public static Draggable Beans(SceneObject it)
    {
        it.Add(new Seed()).GrowsBeans();
        return it.Edible(Icons.Beans, 0.46f).Fits(MISC_SEED).Says(Sfx.Toot);
    }

    internal static T GrowsBeans<T>(this T seed)
        where T : SeedBase =>
        seed.Grows(
            [Art.Outdoors.Sprout1, Art.Outdoors.Sprout2, Art.Outdoors.Sprout3, Art.Outdoors.Sprout4],
            Beans,
            (-0.3f, 0.4f),
            (0.12f, 0.66f)
        );
}
