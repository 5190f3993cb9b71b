using Drawn = Town.Art.Character;

namespace Town;

/// <summary>What feet wear: one lies about, and on a foot it becomes a pair. Boots go over the trousers.</summary>
public static class Shoes
{
    const int Own = Layer.Own;

    static SocketTag[] Feet => [CHARACTER_SHOE_RIGHT, CHARACTER_SHOE_LEFT];

    public static Draggable Shoe(SceneObject it) => Pair(it, Front.Shoe, [Palette.Cocoa], Drawn.Shoe);

    /// <summary>It smells like cheese: mice come out for it.</summary>
    public static Draggable Sneaker(SceneObject it)
    {
        it.IsMarked(Tags.Cheese);
        return Pair(it, Front.Shoe, [Palette.Red], Drawn.Sneaker, (Drawn.SneakerTrim, Own));
    }

    public static Draggable StrapShoe(SceneObject it) => Pair(it, Front.Shoe, [Palette.Pink], Drawn.ShoeStrap);

    public static Draggable Sandal(SceneObject it) => Pair(it, Front.Shoe, [Palette.Sun], Drawn.Sandal);

    public static Draggable Slipper(SceneObject it) => Pair(it, Front.Shoe, [Palette.CreamLight], Drawn.Slipper, (Drawn.SlipperTrim, Own));

    public static Draggable Flipper(SceneObject it) => Pair(it, Front.Shoe, [Palette.Sun], Drawn.Flipper);

    public static Draggable RainBoot(SceneObject it) => Pair(it, Front.Boot, [Palette.Green], Drawn.BootRain);

    public static Draggable SnowBoot(SceneObject it) => Pair(it, Front.Boot, [Palette.Violet], Drawn.BootSnow, (Drawn.BootSnowFur, Own));

    /// <summary>Whoever wears them rolls away when they are put down.</summary>
    public static Draggable RollerSkate(SceneObject it)
    {
        return Pair(it, Front.Boot, [Palette.Coral, Palette.Sun], Drawn.Skate, (Drawn.SkateTrim, Own), Wheel(-0.05f), Wheel(0.2f))
            .SlidesAway(Sfx.Roll);

        static Layer Wheel(float x) => new(Drawn.SkateWheel, Drawn.SkateWheel, 1) { At = new(x, -0.54f) };
    }

    /// <summary>On both feet it is as fast as roller skates, and needs no snow.</summary>
    [Formerly("SnowThings.Skis")]
    public static Draggable Ski(SceneObject it) =>
        Pair(it, Front.Boot, [Palette.Azure, Palette.Coral], Drawn.BootSnow, (Drawn.BootSnowFur, Own), (Drawn.Ski, 1)).SlidesAway(Sfx.Wind);

    [Formerly("SnowThings.IceSkate")]
    public static Draggable IceSkate(SceneObject it) =>
        Pair(it, Front.Boot, [Palette.Sky], Drawn.Skate, (Drawn.SkateTrim, Own), (Drawn.SkateBlade, Own)).SlidesAway(Sfx.Wind);

    static Draggable SlidesAway(this Draggable shoe, AudioClip sound)
    {
        var it = shoe.sceneObject;
        it.Add(
            new CharacterSliderWearable
            {
                characterSocketTags = Feet,
                wheels = [.. from part in it.Tree() where part.name.StartsWith(Authoring.NameOf(Drawn.SkateWheel)) select part.transform],
                slidingSound = sound,
                jumpingSound = Sfx.Jump,
                initialAnimationSound = Sfx.Whee,
            }
        );
        return shoe;
    }

    static Draggable Pair(SceneObject it, int front, Color[] colors, params Layer[] layers) =>
        it.Wearable(Feet, colors, layers.At(front)).InPairs<DraggableTwins>(Feet);
}
