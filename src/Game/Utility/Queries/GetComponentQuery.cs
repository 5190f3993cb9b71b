namespace Game;

/// <summary>A search for components that runs when it is enumerated.</summary>
public readonly struct GetComponentQuery<T>(SceneObject gameObject, bool recursive, bool includeInactive, bool reverse)
    where T : class
{
    public PooledEnumerator<T> GetEnumerator()
    {
        var found = ListPool.Rent();
        InternalUtilities.GetComponentsInternal<T>(gameObject, recursive, includeInactive, reverse, found);
        return new(found);
    }
}
