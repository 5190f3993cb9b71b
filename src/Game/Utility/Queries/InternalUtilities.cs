namespace Game;

/// <summary>The two searches behind all scene queries. Each replaces the content of the caller's list.</summary>
public static class InternalUtilities
{
    /// <param name="recursive">Also searches the descendants, parents first.</param>
    /// <param name="reverse">With <paramref name="recursive"/>: searches the ancestors instead, nearest first.</param>
    public static void GetComponentsInternal<T>(
        SceneObject gameObject,
        bool recursive,
        bool includeInactive,
        bool reverse,
        List<object> results
    )
        where T : class
    {
        if (gameObject == null)
            throw new ArgumentNullException(nameof(gameObject));
        results.Clear();
        if (!recursive)
            Append(gameObject.All<T>(), results);
        else if (!reverse)
            Append(gameObject.AllBelow<T>(includeInactive), results);
        else
            for (var at = gameObject.transform; at != null; at = at.parent)
                if (at.sceneObject.IsSearched(includeInactive))
                    Append(at.sceneObject.All<T>(), results);
    }

    public static void GetRootGameObjectsInternal(Scene scene, List<object> results)
    {
        if (scene is not { IsLoaded: true })
            throw new ArgumentException("scene is not valid!");
        results.Clear();
        results.EnsureCapacity(scene.Roots.Count);
        for (int i = 0; i < scene.Roots.Count; i++)
            results.Add(scene.Roots[i]);
    }

    static void Append<T>(Found<T> found, List<object> results)
        where T : class
    {
        foreach (var component in found)
            results.Add(component);
    }
}
