using Drawn = Town.Art.Character;

namespace Town;

/// <summary>Hair to put on. It hides the wearer's own, but not a beard.</summary>
public static class Wigs
{
    public static Draggable ClownWig(SceneObject it) => Wig(it, Palette.Red, Drawn.HairAfroFront, Drawn.HairAfroBack);

    public static Draggable PlaitedWig(SceneObject it) => Wig(it, Palette.Hair.Blond, Drawn.HairPlaitsFront, Drawn.HairPlaitsBack);

    public static Draggable PigtailWig(SceneObject it) => Wig(it, Palette.Pink, Drawn.HairPigtailsFront, Drawn.HairPigtailsBack);

    public static Draggable BobWig(SceneObject it) => Wig(it, Palette.Pink, Drawn.HairBobFront, Drawn.HairBobBack);

    static Draggable Wig(SceneObject it, Color color, Sprite front, Sprite back)
    {
        (Layer, int)[] layers = [(back.Shaded(), Front.BackHair), (front, Front.Hair)];
        var wig = it.Wearable([CHARACTER_WIG], [color], layers, touchedAbove: Hats.Forehead);
        HidingGroupMember.Apply(it, HidingGroupMember.SelectParent.NthParent, hideTypes: [], hideNames: ["Locks"]).byName = "Hair";
        return wig;
    }
}
