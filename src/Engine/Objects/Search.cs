namespace Engine;

/// <summary>Searches by class or interface into the caller's list: nothing is allocated. What is being destroyed is not found.</summary>
public static class Search
{
    /// <summary>On the thing itself, in component order.</summary>
    public static void Find<T>(this SceneObject on, List<T> into) where T : class
    {
        foreach (var component in on.components)
            if (component is T found && !component.IsLeaving)
                into.Add(found);
    }

    /// <summary>On the thing and everything below it, parents first.</summary>
    public static void FindBelow<T>(this SceneObject from, List<T> into, bool inactive = true) where T : class
    {
        if (from.IsLeaving || !inactive && !from.IsActive)
            return;
        from.Find(into);
        var children = from.transform.children;
        for (int i = 0; i < children.Count; i++)
            children[i].sceneObject.FindBelow(into, inactive);
    }

    /// <summary>On the thing and everything above it, nearest first.</summary>
    public static void FindAbove<T>(this SceneObject from, List<T> into) where T : class
    {
        for (var at = from.transform; at is not null; at = at.parent)
            at.sceneObject.Find(into);
    }

    public static T Below<T>(this SceneObject from, bool inactive = true) where T : class
    {
        if (from.IsLeaving || !inactive && !from.IsActive)
            return null;
        if (from.Get<T>() is { } own)
            return own;
        foreach (var child in from.transform.children)
            if (child.sceneObject.Below<T>(inactive) is { } found)
                return found;
        return null;
    }

    public static T Above<T>(this SceneObject from) where T : class
    {
        for (var at = from.transform; at is not null; at = at.parent)
            if (at.sceneObject.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>It is the other, or stands somewhere in it.</summary>
    public static bool IsBelow(this Transform it, Transform other)
    {
        for (var at = it; at is not null; at = at.parent)
            if (ReferenceEquals(at, other))
                return true;
        return false;
    }

    /// <summary>The thing and everything below it, parents first. Allocates: for content and tools.</summary>
    public static IEnumerable<SceneObject> Tree(this SceneObject top)
    {
        yield return top;
        foreach (var child in top.transform.children)
            foreach (var below in child.sceneObject.Tree())
                yield return below;
    }
}
