namespace Game;

/// <summary>Searches whole scenes for components, root by root.</summary>
public static class SceneExtensions
{
    public static RootsIterator IterateRoots(this Scene scene) => new(scene);

    /// <summary>Within each root the last component found is called first.</summary>
    public static void DoForeachOfType<T>(this Scene scene, Action<T> onElement, bool includeInactive = false)
        where T : class
    {
        using var found = new ComponentsIterator<T>();
        foreach (var root in scene.IterateRoots())
        {
            if (root == null) // an earlier call destroyed it
                continue;
            found.SearchInGameObjectChildren(root, includeInactive);
            for (int i = found.GetCount() - 1; i >= 0; i--)
                onElement(found[i]);
        }
    }

    /// <summary>The first accepted component in any loaded scene, inactive objects included; null when there is none.</summary>
    public static T FindComponent<T>(Predicate<T> isOk)
        where T : class
    {
        ArgumentNullException.ThrowIfNull(isOk);
        using var found = FindComponentsIterator<T>(includeInactive: true);
        foreach (var component in found)
            if (isOk(component))
                return component;
        return null;
    }

    /// <summary>The first component in the scene, inactive objects included; null when there is none.</summary>
    public static T FindComponent<T>(this Scene scene)
        where T : class
    {
        foreach (var root in scene.IterateRoots())
            if (root.Below<T>(inactive: true) is { } found)
                return found;
        return null;
    }

    /// <summary>A new list of all such components in the scene, inactive objects included.</summary>
    public static List<T> FindComponents<T>(this Scene scene)
        where T : class
    {
        using var found = scene.FindComponentsIterator<T>(includeInactive: true);
        return [.. found];
    }

    /// <summary>All such components in all loaded scenes. The caller disposes the result.</summary>
    public static ComponentsIterator<T> FindComponentsIterator<T>(bool includeInactive = false)
        where T : class
    {
        var found = new ComponentsIterator<T>();
        for (int i = 0; i < Scenes.Open.Count; i++)
            Append(Scenes.Open[i], includeInactive, ref found);
        return found;
    }

    /// <summary>All such components in the scene. The caller disposes the result.</summary>
    public static ComponentsIterator<T> FindComponentsIterator<T>(this Scene scene, bool includeInactive = false)
        where T : class
    {
        var found = new ComponentsIterator<T>();
        Append(scene, includeInactive, ref found);
        return found;
    }

    static void Append<T>(Scene scene, bool includeInactive, ref ComponentsIterator<T> found)
        where T : class
    {
        using var inserter = found.GetInserter();
        foreach (var root in scene.IterateRoots())
            inserter.Insert(root, recursive: true, includeInactive, reverse: false);
    }
}
