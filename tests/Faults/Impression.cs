using Play;

/// <summary>What a child sees and hears of the open room: of each thing its place, its pictures and colours, what moves, hums and sparkles.</summary>
sealed class Impression
{
    /// <param name="Step">How much of a difference a child would just notice.</param>
    readonly record struct Value(string Text, Vector4 Numbers = default, float Step = 0)
    {
        public bool LooksLike(Value other) => Text == other.Text && Vector4.Distance(Numbers, other.Numbers) <= Step;

        public override string ToString() => Step == 0 ? Text : $"{Text} {Numbers:0.##}".Trim();
    }

    public readonly record struct Difference(string Thing, string What, string Here, string There)
    {
        public bool IsAbout(Difference other) => (Thing, What) == (other.Thing, other.What);

        public override string ToString() => $"{Thing} {What} {Here}; after the return: {There}";
    }

    const string Place = "is in",
        Room = "the room";

    static readonly Value nothing = new("nothing"),
        everChanging = new("something else all the time");

    readonly Dictionary<string, Dictionary<string, Value>> things = [];

    /// <summary>What was eaten or thrown away comes home at the next visit.</summary>
    readonly HashSet<string> usedUp = [];

    /// <summary>Looks for a moment, so that it knows what moves.</summary>
    public static Impression Of(Player player)
    {
        const float Moment = 0.35f;

        var first = new Impression();
        for (int i = 0; i < 3; i++, player.Run(Moment))
        {
            var now = i == 0 ? first : new();
            foreach (var scene in Scenes.Open.Where(static scene => scene.name is "Scenery" or "Saved"))
            foreach (var root in scene.Roots)
            foreach (var top in root.transform.Children)
                now.Add(top.sceneObject, "");
            foreach (var difference in first.Differences(now).ToArray())
                if (first.things.TryGetValue(difference.Thing, out var values))
                    values[difference.What] = everChanging;
        }
        return first;
    }

    /// <returns>Whether anything of it is seen.</returns>
    bool Add(SceneObject thing, string above)
    {
        // What was carried elsewhere is still the same.
        var name = Things.NameOf(thing);
        if (thing.Get<SaveableObject>() is not { } saved)
            name = $"{above}/{name}".TrimStart('/');
        else if (saved.InstanceId.IsValid)
            name += $"~{saved.InstanceId.ToString()[..4]}";
        for (int twin = 2; things.ContainsKey(name); twin++)
            name = $"{name.Split('*')[0]}*{twin}";
        if (thing.Get<Draggable>() is { IsRespawning: true })
            usedUp.Add(name);
        if (thing.IsLeaving || !thing.IsActive)
            return false;

        var values = things[name] = [];
        bool isSeen = false;
        foreach (var part in thing.Components)
            isSeen |= Add(part, values);
        foreach (var child in thing.transform.Children)
            if (!HasItsOwnMind(child.sceneObject))
                isSeen |= Add(child.sceneObject, name);
        if (!isSeen)
        {
            things.Remove(name);
            return false;
        }
        var at = thing.transform;
        var (sin, cos) = MathF.SinCos(at.localRotation * MathF.PI / 180);
        values[Place] = new(above == "" ? Room : above);
        values["is at"] = new("", new(at.localPosition.X, at.localPosition.Y, 0, 0), 0.1f);
        values["is turned"] = new("", new(cos, sin, 0, 0), 0.05f);
        values["is as large as"] = new("", new(at.localScale.X, at.localScale.Y, 0, 0), 0.05f);
        return true;
    }

    /// <summary>What is meant to begin anew at each visit.</summary>
    static bool HasItsOwnMind(SceneObject part) =>
        part.Has<Draggable>()
            ? false
            : part.name == "Features" // eyes look about
                || part.Above<PetBase>() != null // pets do what they like
                || part.name == "Round"; // a ball has no upper side

    static bool Add(Component part, Dictionary<string, Value> values)
    {
        switch (part)
        {
            case SpriteRenderer { enabled: true, ownColor.A: > 0.05f, sprite: { } sprite } picture:
                values["looks like"] = new(sprite.name + (picture.flipX ? " mirrored" : ""), new(picture.fill, 0, 0, 0), 0.05f);
                var color = picture.ownColor;
                values["is coloured"] = new("", new(color.R, color.G, color.B, color.A), 0.04f);
                return true;
            case AudioSource { loop: true, isPlaying: true } sound:
                values["sounds like"] = new(sound.clip.name);
                return true;
            case ParticleSystem { loop: true, isEmitting: true }:
                values["emits"] = new("particles");
                return true;
            default:
                return part is Renderer { enabled: true } and not (SpriteRenderer or ParticleSystem);
        }
    }

    /// <summary>Every value that is another one there. Of what is missing on one side, only that.</summary>
    public IEnumerable<Difference> Differences(Impression there) =>
        from name in things.Keys.Union(there.things.Keys)
        where !usedUp.Contains(name)
        let here = things.GetValueOrDefault(name)
        let other = there.things.GetValueOrDefault(name)
        from difference in here is null ? there.Missing(name, this, isHere: false)
        : other is null ? Missing(name, there, isHere: true)
        : from what in here.Keys.Union(other.Keys)
        let one = here.GetValueOrDefault(what, nothing)
        let two = other.GetValueOrDefault(what, nothing)
        where !one.LooksLike(two)
        select new Difference(name, what, one.ToString(), two.ToString())
        select difference;

    /// <summary>Unless all that it is in is missing there, too.</summary>
    IEnumerable<Difference> Missing(string name, Impression there, bool isHere)
    {
        var holder = things[name][Place].Text;
        if (holder == Room || there.things.ContainsKey(holder))
            yield return isHere ? new(name, Place, holder, nothing.Text) : new(name, Place, nothing.Text, holder);
    }
}
