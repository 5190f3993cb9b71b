/*
 * Collects components found on a scene object, its children or its parents into a list rented from
 * ListPool. The list is rented by the first search or by GetInserter, so a default value is usable
 * and reads as empty. A search refills that list, while an Inserter adds to it. Once rented, the
 * list is shared by later copies of this struct, so just one of them should dispose it.
 */
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Holds the result of a search in a pooled list, to be read by index or with <c>foreach</c>. Whoever made it disposes it.</summary>
public struct ComponentsIterator<T> : IDisposable
    where T : class
{
    List<object> found;

    /// <summary>
    /// Unsafe.As checks nothing at run time, so this relies on the search for T having put only T
    /// objects in the list.
    /// </summary>
    public readonly T this[int index] => found is null ? throw new ArgumentOutOfRangeException(nameof(index)) : Unsafe.As<T>(found[index]);

    public readonly int GetCount() => found?.Count ?? 0;

    // Each search replaces the result of the one before.
    public void SearchOnGameObject(SceneObject gameObject, bool includeInactive = false) =>
        Search(gameObject, recursive: false, includeInactive, reverse: false);

    public void SearchInGameObjectChildren(SceneObject gameObject, bool includeInactive = false) =>
        Search(gameObject, recursive: true, includeInactive, reverse: false);

    public void SearchInGameObjectParent(SceneObject gameObject, bool includeInactive = false) =>
        Search(gameObject, recursive: true, includeInactive, reverse: true);

    void Search(SceneObject gameObject, bool recursive, bool includeInactive, bool reverse) =>
        InternalUtilities.GetComponentsInternal<T>(gameObject, recursive, includeInactive, reverse, found ??= ListPool.Rent());

    /// <summary>
    /// Keeps what an earlier search found; call Clear first to start from nothing.
    /// </summary>
    public Inserter GetInserter() => new(found ??= ListPool.Rent());

    public readonly Enumerator GetEnumerator() => new(found);

    public readonly void Clear() => found?.Clear();

    public void Dispose() => ListPool.Release(ref found);

    /// <summary>Appends the results of several searches to one iterator.</summary>
    public struct Inserter(List<object> results) : IDisposable
    {
        /// <summary>
        /// A search replaces the contents of the list it is given, so each one lands here first and
        /// is then appended to the results.
        /// </summary>
        List<object> buffer = ListPool.Rent();

        public readonly void Insert(SceneObject gameObject, bool recursive, bool includeInactive, bool reverse)
        {
            InternalUtilities.GetComponentsInternal<T>(gameObject, recursive, includeInactive, reverse, buffer);
            results.AddRange(buffer);
        }

        public readonly void Insert(Component component, bool recursive, bool includeInactive, bool reverse)
        {
            if (component == null)
                throw new ArgumentNullException(nameof(component));
            Insert(component.sceneObject, recursive, includeInactive, reverse);
        }

        public void Dispose() => ListPool.Release(ref buffer);
    }

    public struct Enumerator(List<object> results)
    {
        int index = -1;

        public readonly T Current => Unsafe.As<T>(results[index]);

        /// <summary>
        /// A null list, from an iterator that has not searched, ends the loop at once.
        /// </summary>
        public bool MoveNext() => results is not null && ++index < results.Count;
    }
}
