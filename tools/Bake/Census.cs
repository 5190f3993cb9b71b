using System.Reflection;
using System.Reflection.Emit;

/// <summary>Looks through rooms and things, without waking them, for the drawings that they can show.</summary>
sealed class Census
{
    /// <summary>What one tree of objects stores itself, and the other trees (templates, mostly) that it points to.</summary>
    sealed record Findings(List<Use> Uses, HashSet<(SceneObject Top, bool IsLoose)> Others);

    readonly Dictionary<SceneObject, Findings> known = [];

    /// <summary>All that it can show, also through the things that it can make. A drawing may come several times.</summary>
    public List<Use> Of(SceneObject root)
    {
        List<Use> uses = [];
        HashSet<(SceneObject, bool)> seen = [];
        Visit(root, isLoose: false);
        return uses;

        void Visit(SceneObject top, bool isLoose)
        {
            if (!seen.Add((top, isLoose)))
                return;
            if (!known.TryGetValue(top, out var found))
                found = known[top] = Search(top);
            uses.AddRange(isLoose ? found.Uses.Select(use => use with { IsLoose = true }) : found.Uses);
            foreach (var other in found.Others)
                Visit(other.Top, isLoose || other.IsLoose);
        }
    }

    /// <summary>What it shows as soon as it is there.</summary>
    public static IEnumerable<Use> ShownBy(SceneObject root) =>
        from thing in root.Tree()
        where AndAbove(thing).All(it => it.ActiveSelf)
        from part in thing.Components
        where part is SpriteRenderer or Graphic
        from sprite in Stored.By(part).OfType<Sprite>()
        select new Use(sprite, InSteps(Scale(thing)), Author(thing));

    /// <summary>Every drawing that the town's code names, also where no room or thing stores it.</summary>
    public static IEnumerable<Sprite> NamedIn(Assembly town)
    {
        const BindingFlags Declared =
            BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;
        var drawings = town.GetExportedTypes()
            .SelectMany(type => type.GetProperties(BindingFlags.Public | BindingFlags.Static))
            .Where(property => property.PropertyType == typeof(Sprite))
            .ToDictionary(property => property.GetMethod.MetadataToken);

        // The bytes are not parsed: an operand that happens to look like such a call only packs one drawing too many.
        foreach (var method in town.GetTypes().SelectMany(type => type.GetMembers(Declared)).OfType<MethodBase>())
        {
            byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
            for (int at = 0; at + sizeof(int) < code.Length; at++)
                if (code[at] == OpCodes.Call.Value && drawings.Remove(BitConverter.ToInt32(code, at + 1), out var drawing))
                    yield return (Sprite)drawing.GetValue(null);
        }
    }

    static Findings Search(SceneObject top)
    {
        var found = new Findings([], []);
        HashSet<(DataAsset, bool)> seen = [];
        foreach (var thing in top.Tree())
        {
            var author = Author(thing);
            var place = new Use(null, 1, author)
            {
                IsLoose = AndAbove(thing).Any(it => it.Has<Draggable>() || it.Has<Shareable>() || it.Has<Graphic>()),
                Family = Path.GetFileNameWithoutExtension(author?.File) ?? "Other",
            };
            foreach (var part in thing.Components)
                Follow(part, place, new(() => InSteps(part is SpriteRenderer or Image ? Scale(thing) : LargestBelow(thing))));
        }
        return found;

        void Follow(EngineObject holder, Use place, Lazy<float> scale)
        {
            foreach (var link in Stored.Links(holder))
                switch (link.To)
                {
                    case Sprite sprite:
                        var use = place with { Sprite = sprite, Scale = scale.Value };
                        found.Uses.Add(link.Owner is AssetReference<Sprite> ? use with { IsLoose = true, IsByAddress = true } : use);
                        break;
                    case IPlaced other when Top(other.transform.sceneObject) is var otherTop && otherTop != top:
                        found.Others.Add((otherTop, place.IsLoose));
                        break;
                    case DataAsset asset when seen.Add((asset, place.IsLoose)):
                        Follow(asset, place with { Family = asset.GetType().Name }, scale);
                        break;
                }
        }
    }

    /// <summary>In steps, so that a thing made a little larger doesn't pack everything anew.</summary>
    static float InSteps(float scale) => MathF.Ceiling(scale * 8) / 8;

    static IEnumerable<SceneObject> AndAbove(SceneObject thing)
    {
        for (var at = thing.transform; at != null; at = at.parent)
            yield return at.sceneObject;
    }

    static SceneObject Top(SceneObject thing) => AndAbove(thing).Last();

    static Authored Author(SceneObject thing) => AndAbove(thing).Select(it => it.author).FirstOrDefault(author => author is not null);

    static float Scale(SceneObject thing) => Largest(thing.transform.Scale) * Growth(thing) * (thing.Get<Image>()?.Magnification ?? 1);

    static float Largest(Vector3 size) => Math.Max(Math.Abs(size.X), Math.Abs(size.Y));

    /// <summary>How many times as large its actions can make it.</summary>
    static float Growth(SceneObject thing)
    {
        float own = 1;
        foreach (var action in thing.Components.OfType<ActionTransform>())
            if (action.m_transform.doScale)
                own = Math.Max(own, Largest(action.m_transform.scale.scale) / Largest(thing.transform.localScale));
        return thing.transform.parent is { } above ? own * Growth(above.sceneObject) : own;
    }

    /// <summary>Pictures that a component keeps for later appear somewhere below it, but never as its shadow, which may be stretched far.</summary>
    static float LargestBelow(SceneObject thing) =>
        thing
            .Tree()
            .Where(it => it.Get<SpriteRenderer>() is { } picture ? picture.sprite != Town.Art.Room.Shadow : it.Has<Image>())
            .Select(Scale)
            .DefaultIfEmpty(Scale(thing))
            .Max();
}
