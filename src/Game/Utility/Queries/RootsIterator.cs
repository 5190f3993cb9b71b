namespace Game;

/// <summary>Enumerates the root objects that a scene has when the enumeration begins.</summary>
public readonly struct RootsIterator(Scene scene)
{
    public PooledEnumerator<SceneObject> GetEnumerator()
    {
        var roots = ListPool.Rent();
        InternalUtilities.GetRootGameObjectsInternal(scene, roots);
        return new(roots);
    }
}
