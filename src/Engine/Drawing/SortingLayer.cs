namespace Engine;

/// <summary>The coarse order of the picture: a higher number stands in front. Saves hold the numbers, so they never change.</summary>
public static class SortingLayer
{
    public const int Default = 0,
        Interactive = 10,
        Panels = 15,
        Draggable = 20,
        Overlay = 30;

    static readonly (int number, string name)[] all =
    [
        (Default, "Default"),
        (Interactive, "S_INTERACTIVE"),
        (Panels, "S_PANELS"),
        (Draggable, "S_DRAGGABLE"),
        (Overlay, "S_OVERLAY"),
    ];

    public static string Name(int number) => all.First(layer => layer.number == number).name;

    public static int Number(string name) => all.First(layer => layer.name == name).number;
}
