namespace Engine;

/// <summary>
/// Copies object trees: stored fields are copied, references inside the tree are remapped to the copies, all others are kept.
/// </summary>
public static class Copying
{
    [ThreadStatic]
    static List<Component> sources;

    /// <summary>A copy that lives where the source lives, or below the given parent.</summary>
    public static SceneObject Copy(this SceneObject source, Transform parent = null, bool active = true)
    {
        var copy = source.CopyApart();
        copy.name += "(Clone)";
        if (!active || !source.ActiveSelf)
            copy.SetActive(false);
        if (parent is not null)
            copy.transform.SetParent(parent, keepPlace: false);
        else
            (source.scene ?? Scenes.Active).Add(copy);
        return copy;
    }

    /// <summary>A copy of a data asset; the assets that it points to are shared.</summary>
    public static T Copy<T>(this T source)
        where T : DataAsset
    {
        var kind = Kind.Of(source.GetType());
        var copy = (T)kind.make();
        kind.copy(source, copy);
        return copy;
    }

    /// <summary>
    /// A copy in no scene, so that none of its steps run; objects for which <paramref name="skip"/> is true are left out with all below
    /// them.
    /// </summary>
    public static SceneObject CopyApart(this SceneObject source, Func<SceneObject, bool> skip = null) =>
        source.CopyApart<Component>(null, skip).copy;

    /// <summary>The same, and the copy's counterpart of one component of the source.</summary>
    public static (SceneObject copy, T part) CopyApart<T>(this SceneObject source, T part, Func<SceneObject, bool> skip = null)
        where T : Component
    {
        var all = sources ??= [];
        sources = null; // copying may copy: the hook below is free to
        var copy = MakeTree(source, all, skip);
        foreach (var component in all)
        {
            component.kind.copy(component, component.twin);
            component.CopyHidden((Component)component.twin);
        }
        var counterpart = (T)part?.twin;
        foreach (var component in all)
        {
            component.sceneObject.twin = null;
            component.twin = null;
        }
        all.Clear();
        sources = all;
        return (copy, counterpart);
    }

    static SceneObject MakeTree(SceneObject source, List<Component> all, Func<SceneObject, bool> skip)
    {
        var copy = new SceneObject(source.name)
        {
            Layer = source.Layer,
            dontSave = source.dontSave,
            author = source.author,
        };
        copy.SetActive(source.ActiveSelf);
        source.twin = copy;
        source.transform.twin = copy.transform;
        all.Add(source.transform);

        copy.components.EnsureCapacity(source.components.Count);
        for (int i = 1; i < source.components.Count; i++)
        {
            var component = source.components[i];
            if (component.IsLeaving && !source.IsLeaving)
                continue;
            var made = (Component)component.kind.make();
            made.kind = component.kind;
            made.sceneObject = copy;
            made.name = component.name;
            copy.components.Add(made);
            component.twin = made;
            all.Add(component);
        }
        foreach (var child in source.transform.children)
            if (!child.sceneObject.isDestroyed && (skip is null || !skip(child.sceneObject)))
                MakeTree(child.sceneObject, all, skip).transform.SetParent(copy.transform, keepPlace: false);
        return copy;
    }

    // ---- used by the generated code, one for each shape of field ----

    public static T Ref<T>(T it)
        where T : EngineObject => it?.twin is { } copy ? (T)copy : it;

    /// <summary>Copies a nested record by its run-time type.</summary>
    public static T Record<T>(T it)
        where T : class
    {
        if (it is null)
            return null;
        var kind = Kind.Of(it.GetType());
        var copy = kind.make();
        kind.copy(it, copy);
        return (T)copy;
    }

    public static T[] Values<T>(T[] from) =>
        from is null ? null
        : from.Length == 0 ? from
        : [.. from];

    public static List<T> Values<T>(List<T> from) => from is null ? null : [.. from];

    public static T[] Refs<T>(T[] from)
        where T : EngineObject =>
        from is null ? null
        : from.Length == 0 ? from
        : Array.ConvertAll(from, Ref);

    public static List<T> Refs<T>(List<T> from)
        where T : EngineObject => from?.ConvertAll(Ref);

    public static T[] Records<T>(T[] from)
        where T : class =>
        from is null ? null
        : from.Length == 0 ? from
        : Array.ConvertAll(from, Record);

    public static List<T> Records<T>(List<T> from)
        where T : class => from?.ConvertAll(Record);
}
