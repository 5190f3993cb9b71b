namespace Play;

/// <summary>Finds things by the names that people use for them.</summary>
public static class Things
{
    /// <summary>All there are, in the order in which they stand in their scenes.</summary>
    public static IEnumerable<SceneObject> All =>
        from scene in Scenes.Open.ToArray()
        from root in scene.Roots.ToArray()
        from thing in root.Tree()
        where !thing.IsLeaving
        select thing;

    /// <summary>
    /// By name, or by a path that may leave out what stands between: "Shelf/Radio". Case only matters where it tells two apart.
    /// Of several with the same name the first that is active counts.
    /// </summary>
    public static SceneObject Find(string path)
    {
        var names = path.Split('/');
        SceneObject otherCase = null,
            inactive = null;
        foreach (var thing in All)
        {
            if (!Matches(thing.transform, names))
                continue;
            if (thing.IsActive && NameOf(thing) == names[^1])
                return thing;
            if (thing.IsActive)
            {
                otherCase ??= thing;
                continue;
            }
            if (inactive == null || (inactive.Above<Canvas>() != null && thing.Above<Canvas>() == null))
                inactive = thing; // rather one in the room than a button of a closed menu
        }
        return otherCase
            ?? inactive
            ?? throw new UnknownNameException("thing", path, All.Select(thing => names.Length > 1 ? PathOf(thing) : NameOf(thing)));
    }

    /// <summary>Finds the thing and gives its component of this kind.</summary>
    public static T Find<T>(string path)
        where T : class => Find(path).Get<T>();

    /// <summary>The first component of this kind, wherever it is and also when it is inactive; null when there is none.</summary>
    public static T Find<T>()
        where T : class => SceneExtensions.FindComponent<T>(static _ => true);

    static bool Matches(Transform at, string[] names)
    {
        int left = names.Length - 1;
        if (!IsCalled(at, names[left]))
            return false;
        while (left > 0 && (at = at.parent) is not null)
            if (IsCalled(at, names[left - 1]))
                left--;
        return left == 0;
    }

    static bool IsCalled(Transform it, string name) => NameOf(it.sceneObject).Equals(name, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// What stands in a room keeps the name that its author gave it there ("Cup 2"), although every save makes it anew from its template.
    /// Copies carry a mark that nobody should have to write.
    /// </summary>
    public static string NameOf(SceneObject thing) =>
        thing.Get<SaveableObject>() is { instanceId: { IsValid: true } id } && Placed(id.GetRoomIdentifier()).TryGetValue(id, out var name)
            ? name
            : thing.name.Replace("(Clone)", "");

    /// <summary>The names in each room's plan, by instance.</summary>
    sealed class Plans
    {
        public readonly Dictionary<RoomIdentifier, Dictionary<SGUID, string>> placed = [];
    }

    static Dictionary<SGUID, string> Placed(RoomIdentifier home)
    {
        var placed = World.Own<Plans>().placed;
        if (!placed.TryGetValue(home, out var names))
            placed[home] = names =
                Player
                    .Rooms.OrNull()
                    ?.Rooms.FirstOrDefault(room => room.RoomIdentifier == home)
                    ?.Plan.root.Tree()
                    .Where(thing => thing.Has<SaveableObject>())
                    .ToDictionary(thing => thing.Get<SaveableObject>().instanceId, thing => thing.name)
                ?? [];
        return names;
    }

    public static string PathOf(SceneObject thing) =>
        thing.transform.parent.OrNull() is { } above ? $"{PathOf(above.sceneObject)}/{NameOf(thing)}" : NameOf(thing);
}

/// <summary>A name that nothing has, with the nearest ones that exist.</summary>
public sealed class UnknownNameException(string kind, string name, IEnumerable<string> known) : Exception(Say(kind, name, known))
{
    static string Say(string kind, string name, IEnumerable<string> known)
    {
        var near = known.Distinct().OrderBy(other => Distance(name.ToLowerInvariant(), other.ToLowerInvariant())).Take(3).ToArray();
        return $"there is no {kind} \"{name}\"" + (near.Length == 0 ? "" : $"; the nearest are {string.Join(", ", near)}");
    }

    /// <summary>How many letters must be put in, left out or changed; a name inside the other is near.</summary>
    static double Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (int i = 1; i <= a.Length; i++)
        {
            int corner = row[0];
            row[0] = i;
            for (int j = 1; j <= b.Length; j++)
                (corner, row[j]) = (row[j], Math.Min(Math.Min(row[j], row[j - 1]) + 1, corner + (a[i - 1] == b[j - 1] ? 0 : 1)));
        }
        return a.Length > 0 && (b.Contains(a) || a.Contains(b)) ? row[^1] / 4.0 : row[^1];
    }
}
