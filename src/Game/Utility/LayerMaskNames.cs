/*
 * Gives code that builds layer masks or looks up layer numbers one shared spelling of each layer
 * name.
 */
namespace Game;

/// <summary>The names of the physics layers, for <see cref="Layers.Mask"/> and <see cref="Layers.Number"/>.</summary>
public static class LayerMaskNames
{
    /// <summary>
    /// The text is what gets looked up, and it can differ from the constant's name:
    /// L_BIGOBJECT_INTERACTIVE holds "L_BIG_OBJECT_INTERACTIVE".
    /// </summary>
    public const string DEFAULT = "Default",
        TRANSPARENTFX = "Transparent_Fx",
        IGNORE_RAYCAST = "Ignore Raycast",
        WATER = "Water",
        UI = "UI",
        L_FLOOR = "L_FLOOR",
        L_FLOOR_CHARACTER = "L_FLOOR_CHARACTER",
        L_NON_FLOOR = "L_NON_FLOOR",
        L_IGNOREBOUNDS = "L_IGNOREBOUNDS",
        L_ZONE = "L_ZONE",
        L_CHARACTER_INTERACTIVE = "L_CHARACTER_INTERACTIVE",
        L_OBJECT_INTERACTIVE = "L_OBJECT_INTERACTIVE",
        L_BIGOBJECT_INTERACTIVE = "L_BIG_OBJECT_INTERACTIVE",
        L_OBJECT_WITH_SELF = "L_OBJECT_WITH_SELF";
}
