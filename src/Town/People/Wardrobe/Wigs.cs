using Drawn = Town.Art.Character;

namespace Town;

/// <summary>Hair to put on. It hides the wearer's own, but not a beard.</summary>
public static class Wigs
{
    public static Draggable ClownWig(SceneObject it) => Wig(it, Palette.Red, Drawn.HairAfroFront, Drawn.HairAfroBack);

    public static Draggable PlaitedWig(SceneObject it) => Wig(it, Palette.Hair.Blond, Drawn.HairPlaitsFront, Drawn.HairPlaitsBack);

    public static Draggable PigtailWig(SceneObject it) => Wig(it, Palette.Pink, Drawn.HairPigtailsFront, Drawn.HairPigtailsBack);

    public static Draggable BobWig(SceneObject it) => Wig(it, Palette.Pink, Drawn.HairBobFront, Drawn.HairBobBack);

    public static Draggable QuiffWig(SceneObject it) => Wig(it, Palette.Pink, Drawn.HairQuiffFront);

    public static Draggable BunWig(SceneObject it) => Wig(it, Palette.Azure, Drawn.HairBunFront, Drawn.HairBunBack);

    public static Draggable CurlsWig(SceneObject it) => Wig(it, Palette.Yellow, Drawn.HairCurlsFront);

    static Draggable Wig(SceneObject it, Color color, Sprite front, Sprite back = null)
    {
        List<(Layer, int)> layers = [(front, Front.Hair)];
        if (back is not null)
            layers.Insert(0, (back.Shaded(), Front.BackHair));
        var wig = it.Wearable([CHARACTER_WIG], [color], layers, touchedAbove: Hats.Forehead);
        HidingGroupMember.Apply(it, HidingGroupMember.SelectParent.NthParent, hideTypes: [], hideNames: ["Locks"]).byName = "Hair";
        return wig;
    }
}

/// <summary>Lets hair be drawn before and behind the head that wears it.</summary>
public sealed class WigStand : Component
{
    [Needed]
    public Socket head;

    protected override void Created()
    {
        head.Get<SortingGroup>().enabled = false;
        head.onReceivedHandlerBase += static (_, worn) => worn.Get<SortingGroup>().enabled = false;
        head.onRemovedHandlerBase += static (_, worn) => worn.Get<SortingGroup>().enabled = true;
    }
}
