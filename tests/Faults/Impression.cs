using Play;

/// <summary>
/// What a child sees and hears of the open room: of each thing its place, its pictures and colours, what moves, hums and sparkles, and what
/// stands in front of it. Without what is the same at every visit.
/// </summary>
sealed class Impression
{
    /// <param name="Step">How much of a difference a child would just notice.</param>
    readonly record struct Value(string Text, Vector4 Numbers = default, float Step = 0)
    {
        public bool LooksLike(Value other) => Text == other.Text && Vector4.Distance(Numbers, other.Numbers) <= Step;

        public override string ToString() => Step == 0 ? Text : $"{Text} {Numbers:0.##}".Trim();
    }

    /// <summary>A value that is another one in another impression.</summary>
    public readonly record struct Difference(string Thing, string What, string Here, string There)
    {
        public bool IsAbout(Difference other) => (Thing, What) == (other.Thing, other.What);

        public override string ToString() => $"{Thing} {What} {Here}, but then {There}";
    }

    const string Place = "is at";

    static readonly Value nothing = new("nothing"),
        nowhere = new("nowhere"),
        everChanging = new("something else all the time");

    readonly Dictionary<string, Dictionary<string, Value>> things = [];

    /// <summary>What each is part of.</summary>
    readonly Dictionary<string, string> wholes = [];

    /// <summary>What lies where it belongs. What was eaten or thrown away is there again at the next visit.</summary>
    readonly HashSet<string> atHome = [];

    /// <summary>What lies or stands about, and isn't worn or held by anybody.</summary>
    readonly List<(string Name, Draggable Thing)> loose = [];

    /// <summary>Looks for a moment, so that it knows what moves.</summary>
    public static Impression Of(Player player)
    {
        const float Moment = 0.35f;

        var first = new Impression();
        first.AddRoom();
        for (int i = 0; i < 2; i++)
        {
            player.Run(Moment);
            var now = new Impression();
            now.AddRoom();
            foreach (var (thing, what, _, _) in first.Differences(now).ToArray())
                if (first.things.TryGetValue(thing, out var values))
                    values[what] = everChanging;
        }
        return first;
    }

    void AddRoom()
    {
        foreach (var root in Visit.Manager.CurrentRoom.SaveScene.Roots)
        foreach (var top in root.transform.Children)
            Add(top.sceneObject, "", isRemembered: IsRemembered(top.sceneObject));
        foreach (var (name, thing) in loose)
        {
            var inFront = loose.Where(other => IsInFront(other.Thing, thing)).Select(static other => other.Name).Order().ToArray();
            if (inFront.Length > 0)
                things[name]["is behind"] = new(string.Join(" and ", inFront));
        }
    }

    /// <summary>Furniture without a saver begins anew at each visit, all of it.</summary>
    static bool IsRemembered(SceneObject furniture) =>
        furniture.Tree().Any(static part => part.Has<SaveableBehaviour>() && part.Above<SaveableObject>() is null);

    /// <summary>What is meant to begin anew although something beside it is remembered.</summary>
    static bool BeginsAnew(SceneObject part) =>
        part.name == "Features" // eyes look about
        || part.name == "Round" // a ball has no upper side
        || part.Above<PetBase>() is not null; // pets do what they like

    void Add(SceneObject thing, string whole, bool isRemembered)
    {
        if (thing.IsLeaving || !thing.IsActive || thing.dontSave || thing.Has<SavedWhileHeld>())
            return;
        var at = thing.transform;
        var (name, place) = ($"{whole}/{Things.NameOf(thing)}".TrimStart('/'), at.localPosition);
        if (thing.Get<SaveableObject>() is { } saved)
        {
            // What was carried elsewhere is still the same.
            (name, place, whole, isRemembered) = ($"{Things.NameOf(thing)}~{saved.InstanceId.ToString()[..4]}", at.Position, "", true);
            if (saved.ParentInstanceId == (saved.IsOwned(out var slot) ? slot.InstanceId : SaveableObject.NoParent))
                atHome.Add(name);
        }
        else if (whole != "" && BeginsAnew(thing))
            isRemembered = false;
        var plain = name;
        for (int twin = 2; !wholes.TryAdd(name, whole); twin++)
            name = $"{plain}*{twin}";

        var values = new Dictionary<string, Value>();
        foreach (var part in isRemembered ? thing.Components : [])
            Add(part, values);
        foreach (var child in at.Children)
            Add(child.sceneObject, name, isRemembered);
        if (!isRemembered || values.Count == 0 && !things.Keys.Any(part => wholes[part] == name))
            return;
        things[name] = values;
        var (sin, cos) = MathF.SinCos(at.localRotation * MathF.PI / 180);
        values[Place] = new("", new(place.X, place.Y, 0, 0), 0.1f);
        values["is turned"] = new("", new(cos, sin, 0, 0), 0.05f);
        values["is as large as"] = new("", new(at.localScale.X, at.localScale.Y, 0, 0), 0.05f);
        if (thing.Get<Draggable>() is { } draggable && at.parent.OrNull()?.sceneObject.Above<Draggable>() is null)
            loose.Add((name, draggable));
    }

    static void Add(Component part, Dictionary<string, Value> values)
    {
        switch (part)
        {
            case SpriteRenderer { enabled: true, ownColor.A: > 0.05f, sprite: { } sprite } picture:
                values["looks like"] = new(sprite.name + (picture.flipX ? " mirrored" : ""), new(picture.fill, 0, 0, 0), 0.05f);
                var color = picture.ownColor;
                values["is coloured"] = new("", new(color.R, color.G, color.B, color.A), 0.04f);
                break;
            case AudioSource { loop: true, isPlaying: true } sound:
                values["sounds like"] = new(sound.clip.name);
                break;
            case ParticleSystem { loop: true, isEmitting: true }:
                values["emits"] = new("particles");
                break;
        }
    }

    static bool IsInFront(Draggable one, Draggable other)
    {
        const float Touching = 0.1f;

        var shared = one.draggableCollider.Bounds.Shared(other.draggableCollider.Bounds);
        return one != other && shared.Width > Touching && shared.Height > Touching && Depth(one).CompareTo(Depth(other)) > 0;
    }

    /// <summary>Where its outermost group stands in the drawing order.</summary>
    static (int, int, float, int) Depth(Draggable thing)
    {
        SortingGroup outermost = null;
        for (var at = thing.transform; at is not null; at = at.parent)
            if (at.sceneObject.Get<SortingGroup>() is { enabled: true } group)
                outermost = group;
        return outermost == null ? default : (outermost.sortingLayer, outermost.order, -outermost.transform.Position.Z, outermost.identity);
    }

    /// <summary>Every value that is another one there. Of what is missing on one side, only that.</summary>
    public IEnumerable<Difference> Differences(Impression there)
    {
        foreach (var name in things.Keys.Union(there.things.Keys))
        {
            var here = things.GetValueOrDefault(name);
            var other = there.things.GetValueOrDefault(name);
            if (here is null || other is null)
            {
                bool isPartOfThat = (here is null ? there : this).wholes[name] is var whole && things.ContainsKey(whole) != there.things.ContainsKey(whole);
                if (!isPartOfThat && !(here is null && there.atHome.Contains(name)))
                    yield return new(name, Place, $"{here?[Place] ?? nowhere}", $"{other?[Place] ?? nowhere}");
                continue;
            }
            foreach (var what in here.Keys.Union(other.Keys))
                if (here.GetValueOrDefault(what, nothing) is var one && other.GetValueOrDefault(what, nothing) is var two && !one.LooksLike(two))
                    yield return new(name, what, $"{one}", $"{two}");
        }
    }
}
