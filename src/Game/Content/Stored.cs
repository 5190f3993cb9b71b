using System.Collections;
using System.Reflection;

namespace Game;

/// <summary>Looks through what the components of a thing store, as the content check, the packing of drawings and the room's two halves need it.</summary>
public static class Stored
{
    static readonly Dictionary<Type, FieldInfo[]> fields = [];

    /// <summary>Every engine object that the components of a thing, and of all below it, point to: things, components and assets.</summary>
    public static IEnumerable<EngineObject> References(SceneObject top) =>
        from thing in top.Tree()
        from part in thing.Components
        from found in By(part)
        select found;

    /// <summary>What one component or asset points to.</summary>
    public static IEnumerable<EngineObject> By(EngineObject one) => Links(one).Select(static link => link.To);

    /// <param name="Owner">The component itself, or a record inside it.</param>
    public readonly record struct Link(object Owner, FieldInfo Field, EngineObject To);

    public static IEnumerable<Link> Links(EngineObject one) => In(one, default, isTop: true);

    static IEnumerable<Link> In(object value, Link holder, bool isTop = false)
    {
        switch (value)
        {
            case null or string or Type or Delegate:
                yield break;
            case EngineObject it when !isTop:
                yield return holder with
                {
                    To = it,
                };
                yield break;
            case IEnumerable many:
                foreach (var item in many)
                foreach (var found in In(item, holder))
                    yield return found;
                yield break;
        }
        if (value.GetType().IsPrimitive || value.GetType().IsEnum)
            yield break;
        foreach (var field in Fields(value.GetType()))
        foreach (var found in In(field.GetValue(value), new(value, field, null)))
            yield return found;
    }

    public static FieldInfo[] Fields(Type type)
    {
        lock (fields)
            return fields.TryGetValue(type, out var known) ? known : fields[type] = [.. Kind.StoredFields(type)];
    }
}
