/// <summary>
/// Decides which drawings are packed together. Besides the common set, each room has one for its scenery. What can be shown in any room
/// lies in small sets: with the other loose things of the one room that has it, or else with its <see cref="Use.Family"/>.
/// So what is in memory depends on what is shown, not on the size of the town.
/// </summary>
sealed class SetPlan
{
    /// <summary>One apple that was taken along keeps no more pixels than these in memory.</summary>
    const float SmallSetPixels = 1024 * 768;

    public readonly Dictionary<string, List<Use>> sets = new(StringComparer.OrdinalIgnoreCase);
    public readonly PageIndex index = new();

    /// <summary>Where each drawing is found from every room.</summary>
    readonly Dictionary<string, (string Set, float Scale)> homes = [];

    /// <param name="things">By address.</param>
    /// <param name="others">What belongs to no room and no thing: the managers' screens and data.</param>
    /// <param name="spare">Packed only where nothing else has them.</param>
    public SetPlan(
        IEnumerable<Use> common,
        Dictionary<string, List<Use>> rooms,
        Dictionary<string, List<Use>> things,
        IEnumerable<Use> others,
        IEnumerable<Use> spare
    )
    {
        var roomsWith = rooms
            .SelectMany(room => room.Value, (room, use) => (use.Source, Room: room.Key))
            .Distinct()
            .ToLookup(found => found.Source, found => found.Room);
        var everywhere = others.ToArray();
        var isEverywhere = everywhere.Select(use => use.Source).ToHashSet();
        Use[] loose =
        [
            .. everywhere,
            .. things.Values.SelectMany(uses => uses).Where(use => use.IsLoose || !roomsWith.Contains(use.Source)),
            .. rooms.Values.SelectMany(uses => uses).Where(use => use.IsLoose),
        ];

        var isCommon = common.Select(use => use.Source).ToHashSet();
        sets[Pages.Common] = [];
        foreach (var use in Largest(common.Concat(loose.Where(use => isCommon.Contains(use.Source)))))
            Settle(use, Pages.Common);

        SettleInSmallSets(
            Largest(loose),
            use => !isEverywhere.Contains(use.Source) && roomsWith[use.Source].ToArray() is [var room] ? room + "-things" : use.Family
        );
        SettleInSmallSets(Largest(spare.Where(use => !roomsWith.Contains(use.Source))), use => use.Family + "-spare");

        foreach (var (name, uses) in rooms)
        {
            sets[name] = [.. Largest(uses.Where(use => !use.IsLoose)).Select(CopyForRoom).OfType<Use>()];
            index.needs[name] = [name, .. HomesOf(uses.Where(use => use.IsLoose))];
        }
        foreach (var (address, uses) in things)
            if (HomesOf(uses.Where(use => use.IsLoose)) is [_, ..] needed)
                index.needs[address] = needed;

        // A drawing that is only scenery is at home in the room with the sharpest copy.
        foreach (var copies in sets.SelectMany(set => set.Value, (set, use) => (Set: set.Key, Use: use)).GroupBy(copy => copy.Use.Source))
            index.drawings[copies.Key] =
            [
                .. copies.OrderBy(copy => rooms.ContainsKey(copy.Set)).ThenByDescending(copy => copy.Use.Scale).Select(copy => copy.Set),
            ];
    }

    /// <summary>Null where the common one will do. While the room is open its copy stands in for the loose one, so it is no less sharp.</summary>
    Use CopyForRoom(Use use) =>
        !homes.TryGetValue(use.Source, out var home) || home.Scale < use.Scale ? use
        : home.Set == Pages.Common ? null
        : use with { Scale = home.Scale };

    string[] HomesOf(IEnumerable<Use> uses) =>
        [.. uses.Where(use => !use.IsByAddress).Select(use => homes[use.Source].Set).Distinct().Where(set => set != Pages.Common)];

    void SettleInSmallSets(IEnumerable<Use> uses, Func<Use, string> groupOf)
    {
        foreach (var group in uses.Where(use => !homes.ContainsKey(use.Source)).GroupBy(groupOf, StringComparer.OrdinalIgnoreCase))
        {
            int number = 1;
            float filled = 0;
            foreach (var use in group)
            {
                float pixels = use.Sprite.box.Width * use.Sprite.box.Height * MathF.Pow(use.Scale * Sheet.PixelsPerUnit, 2);
                if (filled > 0 && filled + pixels > SmallSetPixels)
                    (number, filled) = (number + 1, 0);
                filled += pixels;
                Settle(use, $"{group.Key}-{number}");
            }
        }
    }

    void Settle(Use use, string set)
    {
        homes[use.Source] = (set, use.Scale);
        sets.TryAdd(set, []);
        sets[set].Add(use);
    }

    /// <summary>Each drawing once, as large as it is ever shown, in the order in which they first come.</summary>
    static IEnumerable<Use> Largest(IEnumerable<Use> uses) =>
        uses.GroupBy(use => use.Source, (_, same) => same.First() with { Scale = same.Max(use => use.Scale) });
}
