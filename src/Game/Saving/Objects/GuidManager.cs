namespace Game;

/// <summary>The registry of objects that are found by identifier, and of the references that wait for them.</summary>
public sealed class GuidManager
{
    sealed class GuidInfo
    {
        /// <summary>Null while references wait for it.</summary>
        public SceneObject go;
        public Action<SceneObject> OnAdd;
        public Action OnRemove;
    }

    readonly Dictionary<SGUID, GuidInfo> guidToObjectMap = [];

    static Dictionary<SGUID, GuidInfo> Entries => World.Own<GuidManager>().guidToObjectMap;

    static GuidInfo EntryOf(SGUID sguid) => Entries.TryGetValue(sguid, out var entry) ? entry : Entries[sguid] = new();

    static bool IsInScene(SceneObject thing) => thing != null && thing.scene is { IsLoaded: true };

    /// <summary>False on a collision. Of two objects with one identifier the first in a loaded scene is kept.</summary>
    public static bool Add(GuidComponent component)
    {
        var (entry, thing) = (EntryOf(component.sguid), component.sceneObject);
        if (entry.go == null || entry.go == thing || !IsInScene(entry.go) && IsInScene(thing))
        {
            entry.go = thing;
            entry.OnAdd.Raise(thing);
            return true;
        }
        if (thing == null || IsInScene(thing))
            return false;

        // The newcomer is in no scene: a template never displaces a living object.
        if (IsInScene(entry.go))
            return true;
        Remove(component.sguid);
        return false;
    }

    public static void Remove(SGUID sguid)
    {
        if (Entries.Remove(sguid, out var entry))
            entry.OnRemove.Raise();
    }

    /// <summary>Only if it is the registered one: the loser of a collision must not unregister the winner.</summary>
    public static void Remove(GuidComponent component)
    {
        if (Entries.TryGetValue(component.sguid, out var entry) && ReferenceEquals(entry.go, component.sceneObject))
            Remove(component.sguid);
    }

    /// <summary>Null while the object isn't there. The handlers stay registered until it is removed.</summary>
    public static SceneObject ResolveGuid(SGUID sguid, Action<SceneObject> onAdd, Action onRemove)
    {
        var entry = EntryOf(sguid);
        entry.OnAdd += onAdd;
        entry.OnRemove += onRemove;
        return entry.go;
    }

    public static SceneObject ResolveGuid(SGUID sguid, Action onRemove = null) => ResolveGuid(sguid, null, onRemove);
}
