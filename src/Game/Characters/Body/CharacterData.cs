namespace Game;

/// <summary>What all characters of one kind share: gender and age, where their parts are in each pose, and their voice.</summary>
public sealed class CharacterData : DataAsset, ISavedForm
{
    const string PositionPrefix = "P ",
        ColliderPrefix = "C ";

    /// <summary>The parts that a pose only moves.</summary>
    public static readonly IReadOnlyList<string> PositionNames = ["Head", "Neck Socket"];

    /// <summary>The parts that a pose moves and turns, and whose colliders it shapes.</summary>
    public static readonly IReadOnlyList<string> ColliderNames =
    [
        "Torso Socket",
        "Arm Right Upper",
        "Arm Right Lower",
        "Arm Left Upper",
        "Arm Left Lower",
        "Leg Right Upper",
        "Leg Right Lower",
        "Leg Left Upper",
        "Leg Left Lower",
        "Hand Right Socket",
        "Hand Left Socket",
        "Glove Right Socket",
        "Glove Left Socket",
        "Arm Right",
        "Arm Left",
        "Leg Right",
        "Leg Left",
        "Shoe Right Socket",
        "Shoe Left Socket",
    ];

    public sealed class ValuePosition
    {
        public Vector2 position;

        public ValuePosition() { }

        /// <summary>Captures a part of a posed character.</summary>
        public ValuePosition(Transform transform) => position = Rounded(transform.localPosition.AsVector2());

        public void Apply(Transform transform) => transform.localPosition = new(position, 0);
    }

    public sealed class ValueCollider
    {
        public Vector2 position;
        public float rotation;

        /// <summary>A circle has its radius in size.X.</summary>
        public Vector2 center,
            size;

        public ValueCollider() { }

        /// <summary>Captures a part of a posed character.</summary>
        public ValueCollider(Transform transform)
        {
            position = Rounded(transform.localPosition.AsVector2());
            rotation = MathF.Round(transform.localRotation, 2);
            if (transform.Get<BoxCollider>() is { } box)
                (center, size) = (Rounded(box.offset), Rounded(box.size));
            else if (transform.Get<CircleCollider>() is { } circle)
                (center, size) = (Rounded(circle.offset), Rounded(new(circle.radius, 0)));
        }

        public void Apply(Transform transform)
        {
            if (transform == null)
                return;
            transform.localPosition = new(position, 0);
            transform.localRotation = rotation;
            if (transform.Get<BoxCollider>() is { } box)
                (box.offset, box.size) = (center, size);
            else if (transform.Get<CircleCollider>() is { } circle)
                (circle.offset, circle.radius) = (center, size.X);
        }
    }

    public sealed class StateSprites
    {
        public Sprite state1,
            state2;

        public void Apply(SpriteRenderer armRenderer, SpriteRenderer legRenderer)
        {
            if (armRenderer != null)
                armRenderer.sprite = state1;
            if (legRenderer != null)
                legRenderer.sprite = state2;
        }
    }

    public CharacterGender gender;
    public CharacterAge age;

    // The pose tables, by the name of the part. The arms of the sitting tables are those that hold something.
    [NotStored]
    public Dictionary<string, ValuePosition> standingPositions = [],
        sittingPositions = [];

    [NotStored]
    public Dictionary<string, ValueCollider> standingColliders = [],
        sittingColliders = [];

    /// <summary>By <see cref="CharacterEmotionType"/>.</summary>
    public AudioClip[] emotionsAudio = new AudioClip[6];

    /// <summary>The arm and the leg.</summary>
    public StateSprites standingSprites = new(),
        sittingSprites = new();

    /// <summary>On a standing leg and on a sitting one.</summary>
    public StateSprites underwearSprites = new();

    // The stored form of the tables.
    public string[] standingPositionsKeys,
        sittingPositionsKeys,
        standingCollidersKeys,
        sittingCollidersKeys;
    public ValuePosition[] standingPositionsValues,
        sittingPositionsValues;
    public ValueCollider[] standingCollidersValues,
        sittingCollidersValues;

    static Vector2 Rounded(Vector2 value) => new(MathF.Round(value.X, 2), MathF.Round(value.Y, 2));

    /// <summary>Its page of the drawer: men, women, teen boys, teen girls, boys, girls, babies.</summary>
    public int GetMenuCategory()
    {
        const int Babies = 6;

        if (gender is CharacterGender.Male or CharacterGender.Female)
            return age == CharacterAge.Baby ? Babies : (int)age * 2 + (int)gender;
        Debug.LogWarning($"{GetType().Name} can not set category for character!", this);
        return -1;
    }

    // ---- finding the parts ----

    /// <summary>The first part of each name, but none of what the sockets hold. Names that are found are taken out of their lists.</summary>
    public static Dictionary<string, Transform> LoadStateTargets(
        Transform root,
        List<string> positions,
        List<string> colliders,
        Socket[] excludeIfChildOfSockets
    )
    {
        if (root.childCount == 0)
            return null;
        var targets = new Dictionary<string, Transform>();
        foreach (var part in root.sceneObject.AllBelow<Transform>(inactive: true))
        {
            string name = part.sceneObject.name;
            var (prefix, names) = positions.Contains(name) ? (PositionPrefix, positions) : (ColliderPrefix, colliders);
            if (!names.Contains(name) || IsExcluded(part, excludeIfChildOfSockets))
                continue;
            targets.Add(prefix + name, part);
            names.Remove(name);
        }
        return targets;
    }

    /// <summary>Every socket above it counts: the arm of a doll in a pram in a hand is no arm of the character.</summary>
    static bool IsExcluded(Transform part, Socket[] sockets)
    {
        for (var above = part.parent; above is not null && sockets is not null; above = above.parent)
            if (above.Get<Socket>() is { } socket && sockets.Contains(socket))
                return true;
        return false;
    }

    // ---- posing them ----

    public void Load(Dictionary<string, Transform> targets, CharacterState state) => Load(targets, state, null, null);

    public void LoadWithBlacklist(Dictionary<string, Transform> targets, CharacterState state, IReadOnlyList<string> blacklist) =>
        Load(targets, state, blacklist, null);

    public void LoadWithWhitelist(Dictionary<string, Transform> targets, CharacterState state, IReadOnlyList<string> whitelist) =>
        Load(targets, state, null, whitelist);

    void Load(Dictionary<string, Transform> targets, CharacterState state, IReadOnlyList<string> blacklist, IReadOnlyList<string> whitelist)
    {
        if (targets is null || state is CharacterState.Sleeping or CharacterState.LayingDown)
            return;
        bool stands = state == CharacterState.Standing;
        var (positions, colliders) = stands ? (standingPositions, standingColliders) : (sittingPositions, sittingColliders);
        foreach (var (key, part) in targets)
        {
            string name = key[PositionPrefix.Length..];
            if (whitelist is not null && !whitelist.Contains(name) || blacklist is not null && blacklist.Contains(name))
                continue;
            if (positions?.GetValueOrDefault(name) is { } position)
                position.Apply(part);
            else if (colliders?.GetValueOrDefault(name) is { } collider)
                collider.Apply(part);
        }
    }

    public void LoadSprites(SpriteRenderer armRenderer, SpriteRenderer legRenderer, CharacterState state)
    {
        if (state == CharacterState.Standing)
            standingSprites.Apply(armRenderer, legRenderer);
        else if (state is CharacterState.Sitting or CharacterState.SittingOnToilet)
            sittingSprites.Apply(armRenderer, legRenderer);
    }

    // ---- the stored form ----

    void ISavedForm.BeforeSave()
    {
        (standingPositionsKeys, standingPositionsValues) = ToArrays(standingPositions);
        (sittingPositionsKeys, sittingPositionsValues) = ToArrays(sittingPositions);
        (standingCollidersKeys, standingCollidersValues) = ToArrays(standingColliders);
        (sittingCollidersKeys, sittingCollidersValues) = ToArrays(sittingColliders);
    }

    void ISavedForm.AfterLoad()
    {
        standingPositions = ToTable(standingPositionsKeys, standingPositionsValues);
        sittingPositions = ToTable(sittingPositionsKeys, sittingPositionsValues);
        standingColliders = ToTable(standingCollidersKeys, standingCollidersValues);
        sittingColliders = ToTable(sittingCollidersKeys, sittingCollidersValues);
    }

    /// <summary>Entries without a name leave empty slots at the end.</summary>
    static (string[], T[]) ToArrays<T>(Dictionary<string, T> table)
    {
        if (table is null)
            return default;
        var (keys, values, next) = (new string[table.Count], new T[table.Count], 0);
        foreach (var (key, value) in table)
            if (key != "")
                (keys[next], values[next++]) = (key, value);
        return (keys, values);
    }

    static Dictionary<string, T> ToTable<T>(string[] keys, T[] values) =>
        keys is null || values is null ? null : keys.Zip(values).Where(static entry => !string.IsNullOrEmpty(entry.First)).ToDictionary();
}
