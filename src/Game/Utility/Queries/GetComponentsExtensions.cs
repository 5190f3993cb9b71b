/*
 * Builds queries that differ only in the recursive and reverse flags; the parent search sets both.
 * The scene object is resolved when the query is made, but the search waits for foreach and runs
 * anew for each loop.
 */
namespace Game;

/// <summary>Short forms of <see cref="GetComponentQuery{T}"/>, on a scene object or any of its components.</summary>
public static class GetComponentsExtensions
{
    public static GetComponentQuery<T> GetComponentsQuery<T>(this IPlaced on, bool includeInactive = false)
        where T : class => new(on.transform.sceneObject, recursive: false, includeInactive, reverse: false);

    public static GetComponentQuery<T> ComponentsInChildrenQuery<T>(this IPlaced on, bool includeInactive = false)
        where T : class => new(on.transform.sceneObject, recursive: true, includeInactive, reverse: false);

    public static GetComponentQuery<T> ComponentsInParentQuery<T>(this IPlaced on, bool includeInactive = false)
        where T : class => new(on.transform.sceneObject, recursive: true, includeInactive, reverse: true);

    public static void SetComponentsInChildrenEnabledState<T>(this SceneObject gameObject, bool enabled, bool includeInactive = false)
        where T : Component
    {
        // The search has filled its list before the first component is switched, so the changes
        // made here don't alter which ones are visited.
        foreach (var component in gameObject.ComponentsInChildrenQuery<T>(includeInactive))
            component.enabled = enabled;
    }
}
