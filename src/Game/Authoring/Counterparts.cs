namespace Game;

/// <summary>Finds what an author has left alone: a slot that nothing fits into, a call to a thing that is nowhere.</summary>
sealed class Counterparts
{
    readonly HashSet<string> fitting = [];
    readonly HashSet<SGUID> findable = [];
    readonly List<(string Where, string[] Tags)> slots = [];
    readonly List<(string Where, SGUID Wanted)> finders = [];

    /// <param name="where">How mistakes name it.</param>
    public void Note(SceneObject thing, Func<string> where)
    {
        foreach (var part in thing.Components)
        {
            if (part is SocketHandlerBase handler)
                fitting.UnionWith(handler.tagData.Select(static data => data.tag.name));
            else if (part is Socket { tags.Length: > 0 } slot)
                slots.Add((where(), Array.ConvertAll(slot.tags, static tag => tag.name)));
            else if (part is GuidComponent known)
                findable.Add(known.sguid);
            foreach (var finder in Stored.All<GuidReference>(part))
                if (finder.sguid.IsValid)
                    finders.Add((where(), finder.sguid));
        }
    }

    public IEnumerable<string> Missing() =>
        (
            from slot in slots
            where !fitting.Overlaps(slot.Tags)
            select $"{slot.Where}: nothing in the town has one of its tags: {string.Join(", ", slot.Tags)}"
        )
            .Concat(
                from finder in finders
                where !findable.Contains(finder.Wanted)
                select $"{finder.Where}: it looks for {Template.Find(finder.Wanted)?.name ?? "a thing"}, which doesn't say {nameof(Occasions.HearsFromAfar)}"
            )
            .Distinct();
}
