namespace Engine;

/// <summary>The physics layers. Saves hold the numbers: none of them ever changes. A layer mask has one bit for each.</summary>
public static class Layers
{
    public const int Default = 0,
        TransparentFx = 1,
        IgnoreRaycast = 2,
        Water = 4,
        UI = 5,
        Floor = 8,
        FloorCharacter = 9,
        NonFloor = 10,
        IgnoreBounds = 11,
        Zone = 12,
        CharacterInteractive = 13,
        ObjectInteractive = 14,
        BigObjectInteractive = 15,
        ObjectWithSelf = 16,
        Traffic = 17;

    public const int All = -1;

    /// <summary>The mask of queries that name none.</summary>
    public const int Usual = ~(1 << IgnoreRaycast);

    static readonly string[] names =
    [
        "Default",
        "Transparent_Fx",
        "Ignore Raycast",
        null,
        "Water",
        "UI",
        null,
        null,
        "L_FLOOR",
        "L_FLOOR_CHARACTER",
        "L_NON_FLOOR",
        "L_IGNOREBOUNDS",
        "L_ZONE",
        "L_CHARACTER_INTERACTIVE",
        "L_OBJECT_INTERACTIVE",
        "L_BIG_OBJECT_INTERACTIVE",
        "L_OBJECT_WITH_SELF",
        "L_TRAFFIC",
    ];

    static readonly int[] meeting = Meetings();

    /// <summary>Its number, or -1.</summary>
    public static int Number(string name) => name is null ? -1 : Array.IndexOf(names, name);

    /// <summary>Empty when the number has no name.</summary>
    public static string Name(int layer) => (uint)layer < names.Length ? names[layer] ?? "" : "";

    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (var name in names)
            if (Number(name) is >= 0 and var layer)
                mask |= 1 << layer;
        return mask;
    }

    /// <summary>The mask of layers that collide with this one.</summary>
    public static int Meeting(int layer) => meeting[layer];

    public static bool Meet(int a, int b) => (meeting[a] >> b & 1) != 0;

    // Everything meets everything, except:
    static int[] Meetings()
    {
        var rows = new int[32];
        Array.Fill(rows, All);
        Part(CharacterInteractive, CharacterInteractive, ObjectInteractive, BigObjectInteractive, ObjectWithSelf); // toys and people stand
        Part(ObjectInteractive, ObjectInteractive, BigObjectInteractive, ObjectWithSelf); // in front of each other,
        Part(BigObjectInteractive, BigObjectInteractive, ObjectWithSelf); // never on top
        Part(FloorCharacter, ObjectInteractive, BigObjectInteractive, ObjectWithSelf); // carries only people
        Part(Traffic, [.. Enumerable.Range(0, rows.Length).Where(static layer => layer != Traffic)]); // cars see only each other
        return rows;

        void Part(int layer, params ReadOnlySpan<int> others)
        {
            foreach (int other in others)
            {
                rows[layer] &= ~(1 << other);
                rows[other] &= ~(1 << layer);
            }
        }
    }
}
