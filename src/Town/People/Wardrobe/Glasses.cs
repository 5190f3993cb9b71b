/*
 * Makes glasses and masks that fit the face socket. Each function gives Face a colour and its
 * drawings, and Face makes them wearable at the depth of glasses; some then add a second fit or an
 * effect on the wearer.
 */
using static Game.DraggableCharacterEffects;
using Drawn = Town.Art.Character;
using Effect = Game.SocketHandlerReceiveEffectModule.Type;

namespace Town;

/// <summary>What faces wear; it moves with their gaze.</summary>
public static class Glasses
{
    const int Own = Layer.Own;

    /// <summary>Let go above the forehead, they are pushed up on the hair, where nobody finds them.</summary>
    public static Draggable RoundGlasses(SceneObject it)
    {
        var glasses = Face(it, Palette.Ink, (Drawn.GlassesLens, Own), Drawn.Glasses);
        var up = SocketFit
            .To(CHARACTER_HAT, at: new(0.02f, 0.63f))
            .With(Effect.DetectionRadius, new(0.02f))
            .With(Effect.DetectionOffset, new(0, -1));
        var handler = it.Get<DraggableSocketHandler>();
        // Appended, so that the fit for the face made by Wearable stays in front of the one for
        // the hair.
        handler.tagData = [.. handler.tagData, up];
        return glasses;
    }

    public static Draggable StarGlasses(SceneObject it) => Face(it, Palette.Sun, Drawn.GlassesStar);

    /// <summary>
    /// The colour is left at default because an icon keeps its own colours.
    /// </summary>
    public static Draggable Sunglasses(SceneObject it) => Face(it, default, Layer.Icon(Icons.Sunglasses, 0.26f, 0.86f));

    public static Draggable SleepMask(SceneObject it) =>
        Face(it, Palette.VioletDark, Drawn.SleepMask, (Drawn.SleepMaskTrim, Own)).Affects(CHARACTER_FACE, EffectType.CloseEyes);

    public static Draggable HeroMask(SceneObject it) => Face(it, Palette.Red, Drawn.HeroMask);

    internal static Draggable Face(SceneObject it, Color color, params Layer[] layers) =>
        it.Wearable([CHARACTER_FACE], [color], layers.At(Front.Glasses));
}
