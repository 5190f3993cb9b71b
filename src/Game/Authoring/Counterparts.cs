using System.Reflection;

namespace Game;

/// <summary>
/// Finds what an author has left alone: a slot that nothing fits into, a call to a thing that is nowhere, a rule for things that aren't called so.
/// </summary>
sealed class Counterparts
{
    /// <param name="IsWhole">It must be the whole name, not only a part of it.</param>
    readonly record struct Word(string Text, Named Of, string Rule, bool IsWhole = false)
    {
        public bool Fits(string name) => IsWhole ? name == Text : name.Contains(Text, StringComparison.OrdinalIgnoreCase);
    }

    readonly HashSet<string> fitting = [];
    readonly HashSet<SGUID> findable = [];
    readonly List<(string Where, string[] Tags)> slots = [];
    readonly List<(string Where, SGUID Wanted)> finders = [];
    readonly HashSet<(Named Of, string Name)> names = [];

    /// <summary>What rules look for in names, and the first place of each rule.</summary>
    readonly Dictionary<Word, string> words = [];

    /// <param name="where">How mistakes name it.</param>
    public void Note(SceneObject thing, Func<string> where)
    {
        names.Add((Named.Parts, thing.name));
        foreach (var part in thing.Components)
        {
            foreach (var word in WordsOf(part))
                if (!words.ContainsKey(word))
                    words.Add(word, where());
            foreach (var tag in Stored.All<KeyTag>(part))
                names.Add((Named.KeyTags, tag.name));
            if (part is SocketHandlerBase or ObjectDrag)
                names.Add((Named.Things, thing.name));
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

    static IEnumerable<Word> WordsOf(Component part)
    {
        const BindingFlags All = BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

        return (
            from field in part.GetType().GetFields(All)
            let mark = field.GetCustomAttribute<InNamesAttribute>()
            where mark is not null
            from word in field.GetValue(part) as IEnumerable<string> ?? [field.GetValue(part) as string]
            where !string.IsNullOrEmpty(word)
            select new Word(word, mark.of, $"{field.DeclaringType!.Name}.{field.Name}")
        ).Concat(
            from asked in Stored.All<RawConditions.Module>(part)
            from condition in asked.conditions
            let text = condition.Split(' ')
            where text is [_, "name", "is" or "has", ..]
            select new Word(text[3], Named.Things, "a condition", IsWhole: text[2] == "is")
        );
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
            .Concat(
                from pair in words
                let word = pair.Key
                where !names.Any(one => one.Of == word.Of && word.Fits(one.Name))
                select $"{pair.Value}: nothing has \"{word.Text}\" in its name, which {word.Rule} looks for"
            )
            .Distinct();

    /// <summary>The rule that no longer knows a thing since it was renamed; null when all do.</summary>
    public string Lost(string formerly, string name) =>
        (
            from word in words.Keys
            where word.Of == Named.Things && names.Contains((Named.Things, name)) && word.Fits(formerly) && !word.Fits(name)
            select $"{word.Rule} knew it by \"{word.Text}\" in its name {formerly}: keep that word"
        ).FirstOrDefault();
}
