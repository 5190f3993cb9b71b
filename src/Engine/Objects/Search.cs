using System.Collections;

namespace Engine;

/// <summary>
/// Finds components by class or interface: one with <c>Get</c>, <c>Below</c>, <c>Above</c>, all with <c>All</c>, <c>AllBelow</c>.
/// Downward searches skip inactive objects unless asked with <c>inactive: true</c>. What is being destroyed is never found.
/// </summary>
public static class Search
{
    /// <summary>On the thing itself, in component order.</summary>
    public static Found<T> All<T>(this SceneObject on)
        where T : class => new(on);

    /// <summary>On the thing and everything below it, parents first.</summary>
    public static Found<T> AllBelow<T>(this SceneObject from, bool inactive = false)
        where T : class => new(from, below: true, inactive);

    /// <summary>On everything in a scene, parents first.</summary>
    public static Found<T> All<T>(this Scene scene, bool inactive = false)
        where T : class => new(scene, inactive: inactive);

    public static T Below<T>(this SceneObject from, bool inactive = false)
        where T : class
    {
        if (!from.IsSearched(inactive))
            return null;
        if (from.Get<T>() is { } own)
            return own;
        foreach (var child in from.transform.children)
            if (child.sceneObject.Below<T>(inactive) is { } found)
                return found;
        return null;
    }

    /// <summary>A template lives in no scene and is never active: its own switch counts.</summary>
    public static bool IsSearched(this SceneObject thing, bool inactive) =>
        !thing.IsLeaving && (inactive || (thing.scene is null ? thing.ActiveSelf : thing.IsActive));

    public static T Above<T>(this SceneObject from)
        where T : class
    {
        for (var at = from.transform; at is not null; at = at.parent)
            if (at.sceneObject.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The ancestor so many levels up: 1 is the parent. Null when there are fewer.</summary>
    public static Transform GetNthParent(this Transform of, int nth)
    {
        var at = of.parent;
        for (; nth > 1 && at is not null; nth--)
            at = at.parent;
        return at;
    }

    /// <summary>Whether it is the other transform or one of its descendants.</summary>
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

/// <summary>
/// What a search finds, to walk through: <c>foreach (var seat in sofa.AllBelow&lt;Socket&gt;())</c>. All of it is found before the first step, so that
/// whatever comes next may be moved or destroyed. A walk allocates nothing.
/// </summary>
public readonly struct Found<T>(object within, bool below = false, bool inactive = false) : IEnumerable<T>
    where T : class
{
    [ThreadStatic]
    static Stack<List<T>> spare;

    public Walk GetEnumerator()
    {
        var all = spare is not null && spare.TryPop(out var list) ? list : [];
        if (within is Scene scene)
            foreach (var root in scene.roots)
                TakeBelow(root, all);
        else if (below)
            TakeBelow((SceneObject)within, all);
        else
            Take((SceneObject)within, all);
        return new(all);
    }

    static void Take(SceneObject thing, List<T> into)
    {
        foreach (var component in thing.components)
            if (component is T found && !component.IsLeaving)
                into.Add(found);
    }

    void TakeBelow(SceneObject thing, List<T> into)
    {
        if (!thing.IsSearched(inactive))
            return;
        Take(thing, into);
        foreach (var child in thing.transform.children)
            TakeBelow(child.sceneObject, into);
    }

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Walk(List<T> all) : IEnumerator<T>
    {
        int next;

        public T Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (next == all.Count)
                return false;
            Current = all[next++];
            return true;
        }

        public void Dispose()
        {
            if (all is null)
                return;
            all.Clear();
            (spare ??= []).Push(all);
            all = null;
        }

        void IEnumerator.Reset() => next = 0;
    }
}
