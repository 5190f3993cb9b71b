using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Game;

/// <summary>Looks through what the components of a thing store, as the content check, the packing of drawings and the room's two halves need it.</summary>
public static class Stored
{
    static readonly Dictionary<Type, FieldInfo[]> fields = [];

    /// <summary>Of each type, the stored fields through which an engine object may be reached.</summary>
    static readonly ConcurrentDictionary<Type, FieldInfo[]> linkFields = [];

    /// <summary>
    /// Every engine object that the components of a thing, and of all below it, point to: things, components and assets.
    /// Saved things are passed over: they point to nothing of the room, and a dressed person has hundreds of parts.
    /// </summary>
    public static IEnumerable<EngineObject> References(SceneObject top) =>
        top.Has<SaveableObject>()
            ? []
            : top.Components.SelectMany(By).Concat(top.transform.Children.SelectMany(static child => References(child.sceneObject)));

    /// <summary>What one component or asset points to.</summary>
    public static IEnumerable<EngineObject> By(EngineObject one) => Links(one).Select(static link => link.To);

    /// <param name="Owner">The component itself, or a record inside it.</param>
    public readonly record struct Link(object Owner, FieldInfo Field, EngineObject To);

    public static IEnumerable<Link> Links(EngineObject one)
    {
        List<Link> found = [];
        SearchFields(one, found);
        return found;
    }

    static void SearchFields(object owner, List<Link> found)
    {
        foreach (
            var field in linkFields.GetOrAdd(owner.GetType(), static type => Array.FindAll(Fields(type), field => MayLink(field.FieldType)))
        )
            Search(field.GetValue(owner), new(owner, field, null), found);
    }

    static void Search(object value, Link holder, List<Link> found)
    {
        switch (value)
        {
            case null or string or Type or Delegate:
                break;
            case EngineObject it:
                found.Add(holder with { To = it });
                break;
            case IEnumerable many:
                foreach (var item in many)
                    Search(item, holder, found);
                break;
            default:
                SearchFields(value, found);
                break;
        }
    }

    /// <summary>Every text, or other value of one class, that a component stores, also in its lists and records.</summary>
    public static IEnumerable<T> All<T>(object owner)
        where T : class
    {
        foreach (var field in Fields(owner.GetType()))
            if (!field.FieldType.IsPrimitive && !field.FieldType.IsEnum)
                foreach (var one in In(field.GetValue(owner)))
                    yield return one;

        static IEnumerable<T> In(object value) =>
            value switch
            {
                T one => [one],
                null or string or EngineObject or Type or Delegate or ValueType => [],
                IEnumerable many => many.Cast<object>().SelectMany(In),
                _ => All<T>(value),
            };
    }

    /// <summary>Most fields are numbers and texts; reading those too would cost a room's first visit tens of milliseconds.</summary>
    static bool MayLink(Type type) =>
        type.IsArray ? MayLink(type.GetElementType())
        : type.IsPrimitive || type.IsEnum || type == typeof(string) ? false
        : !type.IsValueType || Fields(type).Any(static field => !field.FieldType.IsValueType || MayLink(field.FieldType));

    public static FieldInfo[] Fields(Type type)
    {
        lock (fields)
            return fields.TryGetValue(type, out var known) ? known : fields[type] = [.. Kind.StoredFields(type)];
    }
}
