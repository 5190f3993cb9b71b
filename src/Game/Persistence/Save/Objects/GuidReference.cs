namespace Game;

/// <summary>Makes its thing known to other scenes.</summary>
public class GuidComponent : Component
{
    public SGUID sguid;

    public SGUID GetGuid() => sguid;

    protected override void Created() => GuidManager.Add(this);

    protected override void Destroyed() => GuidManager.Remove(this);
}

/// <summary>Points to a thing in another scene, which may come and go.</summary>
public sealed class GuidReference
{
    public SGUID sguid;
    SceneObject cachedReference;
    bool isCacheSet;

    public event Action<SceneObject> OnGuidAdded;
    public event Action OnGuidRemoved;

    public GuidReference() { }

    public GuidReference(GuidComponent target) => sguid = target.sguid;

    /// <summary>Null while it isn't there.</summary>
    public SceneObject gameObject
    {
        get
        {
            if (!isCacheSet)
            {
                isCacheSet = true;
                cachedReference = GuidManager.ResolveGuid(sguid, GuidAdded, GuidRemoved);
            }
            return cachedReference;
        }
    }

    void GuidAdded(SceneObject thing)
    {
        cachedReference = thing;
        OnGuidAdded.Raise(thing);
    }

    void GuidRemoved()
    {
        cachedReference = null;
        isCacheSet = false;
        OnGuidRemoved.Raise();
    }
}

/// <summary>Who is known, and who waits for somebody.</summary>
public sealed class GuidManager
{
    sealed class Entry
    {
        public SceneObject thing;
        public Action<SceneObject> added;
        public Action removed;
    }

    readonly Dictionary<SGUID, Entry> entries = [];

    static Dictionary<SGUID, Entry> Entries => World.Own<GuidManager>().entries;

    static Entry Find(SGUID sguid) => Entries.TryGetValue(sguid, out var entry) ? entry : Entries[sguid] = new();

    /// <summary>False when another thing is known by the same identifier; it stays so.</summary>
    public static bool Add(GuidComponent component)
    {
        var entry = Find(component.sguid);
        if (entry.thing != null && entry.thing != component.sceneObject)
        {
            Debug.AssertFormat(false, "Two objects share one id: {0} and {1}.", entry.thing.name, component.name);
            return false;
        }
        entry.thing = component.sceneObject;
        entry.added.Raise(entry.thing);
        return true;
    }

    public static void Remove(GuidComponent component)
    {
        if (!Entries.TryGetValue(component.sguid, out var entry) || !ReferenceEquals(entry.thing, component.sceneObject))
            return;
        Entries.Remove(component.sguid);
        entry.removed.Raise();
    }

    /// <summary>Null while it isn't there; both are called until it has gone again.</summary>
    public static SceneObject ResolveGuid(SGUID sguid, Action<SceneObject> added = null, Action removed = null)
    {
        var entry = Find(sguid);
        entry.added += added;
        entry.removed += removed;
        return entry.thing;
    }
}
