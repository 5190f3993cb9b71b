using System.Reflection;

/// <summary>A picture that something of the town can show.</summary>
/// <param name="Scale">The largest at which it is shown.</param>
/// <param name="Author">Where that thing was written down.</param>
sealed record Use(Sprite Sprite, float Scale, Authored Author)
{
    public string Source => Sprite.source;

    /// <summary>A picture that can't be made is an error in the line that asks for it.</summary>
    public T Blame<T>(Func<string, T> work)
    {
        try
        {
            return work(Source);
        }
        catch (BrokenPicture broken)
        {
            throw new BrokenPicture($"{Author?.File ?? "Town"}({Author?.Line ?? 1}): error : \"{Source}\" {broken.Message}.");
        }
    }
}

/// <summary>Opens every room and thing of the town without a window and tells which pictures must be at hand where.</summary>
sealed class Census
{
    /// <summary>Scenery that so many rooms share is kept for all of them, if it is no larger than so many square units.</summary>
    const int ManyRooms = 4;
    const float LargeScenery = 6;

    /// <summary>Set by set what is needed, by source.</summary>
    public readonly Dictionary<string, Dictionary<string, Use>> sets = [];

    public Census(Assembly town)
    {
        var rooms = new Dictionary<string, Dictionary<string, Use>>();
        var scenery = new Dictionary<string, Use>();
        foreach (var room in Room.In(town))
        {
            LookAt(room.Plan.root, rooms[room.name] = []);
            LookAt(room.Plan.root, scenery);
        }

        // The player takes things along into any room, people change their clothes in all of them, and screens lie over each.
        var common = sets[Pages.Common] = [];
        foreach (var clothes in town.GetType("Town.Art+Character").GetProperties())
            Note(common, new((Sprite)clothes.GetValue(null), 1, null));
        foreach (var thing in AuthoredContent.Functions<Func<SceneObject, Component>>(town))
        {
            var template = Template.Of(thing).root;
            LookAt(template, template.Has<SaveableObject>() || template.Below<Graphic>(inactive: true) is not null ? common : scenery);
        }

        foreach (var (source, use) in scenery)
        {
            int users = rooms.Values.Count(room => room.ContainsKey(source));
            float scale = Math.Min(use.Scale, 1);
            if (users == 0 || users >= ManyRooms && use.Sprite.box.Width * use.Sprite.box.Height * scale * scale <= LargeScenery)
                Note(common, use with { Scale = scale });
        }
        foreach (var (name, room) in rooms)
            sets[name] = room.Where(use => !common.TryGetValue(use.Key, out var shared) || shared.Scale < use.Value.Scale).ToDictionary();
    }

    static void LookAt(SceneObject top, Dictionary<string, Use> into) => LookAt(top, into, []);

    static void LookAt(SceneObject top, Dictionary<string, Use> into, HashSet<EngineObject> seen)
    {
        if (!seen.Add(top))
            return;
        foreach (var thing in top.Tree())
        foreach (var part in thing.Components)
        foreach (var found in Stored.By(part))
            Follow(found, thing, part is SpriteRenderer or Image ? Scale(thing) : LargestBelow(thing));

        void Follow(EngineObject found, SceneObject holder, float scale)
        {
            switch (found)
            {
                case Sprite sprite:
                    Note(into, new(sprite, MathF.Ceiling(scale * 8) / 8, Author(holder))); // in steps, so that a thing made a little larger doesn't pack everything anew
                    break;
                case SceneObject other:
                    LookAt(Top(other), into, seen);
                    break;
                case Component other:
                    LookAt(Top(other.sceneObject), into, seen);
                    break;
                case DataAsset asset when seen.Add(asset):
                    foreach (var inner in Stored.By(asset))
                        Follow(inner, holder, scale);
                    break;
            }
        }
    }

    static void Note(Dictionary<string, Use> into, Use use)
    {
        if (!into.TryGetValue(use.Source, out var known) || known.Scale < use.Scale)
            into[use.Source] = use;
    }

    static SceneObject Top(SceneObject thing) => thing.transform.parent is { } above ? Top(above.sceneObject) : thing;

    static Authored Author(SceneObject thing) => thing.author ?? (thing.transform.parent is { } above ? Author(above.sceneObject) : null);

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

    /// <summary>Pictures that a component keeps for later appear somewhere below it.</summary>
    static float LargestBelow(SceneObject thing) =>
        thing.Tree().Where(it => it.Has<SpriteRenderer>() || it.Has<Image>()).Select(Scale).DefaultIfEmpty(Scale(thing)).Max();
}
