using Drawn = Town.Art.Shops;

namespace Town;

/// <summary>The pen of the dogs, and what they leave there.</summary>
public static partial class PetShopThings
{
    /// <summary>A dog made of leaves: a flower grows wherever it is touched.</summary>
    public static Norbel1FlowerBush FlowerBush(SceneObject it)
    {
        it.Standing(Drawn.FlowerBush, shadow: 2.6f);
        it.Add(new SaveableParent());
        it.Tappable((2.4f, 2), (0, 1.2f)).TapsAtLast(Sfx.Leaves);
        return it.Add(new Norbel1FlowerBush { flowerToGenerate = Template.Of(Flower).root, sound = Sfx.Grow });
    }

    /// <summary>It can be picked.</summary>
    public static Draggable Flower(SceneObject it)
    {
        const float Size = 0.5f;

        var flower = it.Draggable(Icons.Blossom, Size, Drop.Paper).Says(Sfx.Pop);
        it.Add(
            new CircleCollider
            {
                isTrigger = true,
                radius = Size / 2,
                offset = new(0, Size / 2),
            }
        );
        it.transform.localScale = new(0.1f, 0.1f, 1);
        return flower;
    }

    public static Draggable Dropping(SceneObject it) => it.Draggable(Icons.PileOfPoo, 0.48f, Drop.Food).Fits(Tags.PooScoop).Says(Sfx.Toot);

    /// <summary>The dogs' lawn: at every visit there is a dropping on one of its four spots.</summary>
    public static PoopGenerator Lawn(SceneObject it)
    {
        it.Picture(Drawn.PenGrass);
        return it.Add(
            new PoopGenerator
            {
                gameObjectToSpawn = [Template.Of(Dropping).root],
                transformToSpawnArray = it.Spots((-2.6f, 0.76f), (-1.2f, 0.56f), (0.1f, 0.76f), (1.4f, 0.46f)),
            }
        );
    }

    /// <summary>The cat's litter tray: once a day there is a dropping in it.</summary>
    public static Norbel8PoopGenerator LitterTray(SceneObject it)
    {
        it.StandsAmongToys();
        it.Shadow(1.4f);
        it.Picture(Drawn.LitterTray);
        var spots = it.Spots((0, 0.2f));
        it.Picture(Drawn.LitterTrayFront).Says(Sfx.Rustle);
        it.Add(new Norbel8PoopGeneratorSaver());
        return it.Add(new Norbel8PoopGenerator { gameObjectToSpawn = [Template.Of(Dropping).root], transformToSpawnArray = spots });
    }

    static Transform[] Spots(this SceneObject on, params (float x, float y)[] places) =>
        [.. places.Select((place, i) => on.Child($"Spot {i + 1}", place).Add(new SaveableParent()).transform)];

    /// <summary>A scoop on which a dropping can be carried away. It takes the first one that it touches.</summary>
    public static Draggable Scoop(SceneObject it)
    {
        var look = it.Child("Look");
        var blade = look.Slot("Blade", (0, 0.28f), [Tags.PooScoop], size: (0.7f, 0.6f)).Welcomes(Sfx.Squish);
        it.Add(new PicksUp { place = blade });
        look.Picture(Drawn.PooScoop, (0, 1.04f));
        return it.Draggable(Drop.Plastic).Says(Sfx.Dig);
    }

    /// <summary>White boards before the lawn.</summary>
    public static SpriteRenderer Fence(SceneObject it)
    {
        it.StandsAmongToys();
        for (int i = 0; i < 5; i++)
        {
            var boards = it.Picture(Drawn.PenFence, (i * 1.4f, 0), 0.7f);
            boards.Tappable((2, 0.3f), (1, 0.9f)).WhenTapped(boards.Squashes(), it.Plays(Sfx.Knock.Up(i * 2))); // toys lie behind the rest
        }
        return it.Below<SpriteRenderer>();
    }

    /// <summary>The lamp on its post lights up and rings when a pet comes in.</summary>
    public static Norbel8FenceDoor Gate(SceneObject it)
    {
        it.StandsAmongToys();
        it.Picture(Drawn.PenPost, (-0.1f, 0), 0.8f);
        it.Picture(Drawn.PenGateOpen, scale: 0.8f).Swaps(it.Picture(Drawn.PenGateClosed, scale: 0.8f), Sfx.Creak);
        it.Picture(Drawn.PenPost, (1.08f, 0), 0.8f);
        var lamp = it.Picture(Drawn.PenLampOn, (1.08f, 0), 0.8f, tint: Color.Clear).Glows(Color.White, 0.1f, stays: 1);

        var way = it.Child("Way in", (0.5f, 0.6f));
        way.Add(new BoxCollider { isTrigger = true, size = new(0.6f, 1.2f) });
        var bell = way.Add(new Norbel8PetEnterDetector { petSitTag = AREA_PET_SITTING });
        bell.DogEntered.Calls(lamp.Execute);
        bell.DogEntered.Calls(it.Plays(Sfx.Ding).Execute);
        return it.Add(new Norbel8FenceDoor { fenceDoorZone = it.Zone((1, 1.6f), (0.5f, 0.8f)) });
    }
}
