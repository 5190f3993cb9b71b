using System.Reflection;

namespace Game;

/// <summary>Saves structs and classes marked [Serializable], with the same fields that copies carry.</summary>
public sealed class EngineSerializationPolicy : ISerializationPolicy
{
    static readonly HashSet<Type> collections =
    [
        typeof(Dictionary<,>),
        typeof(HashSet<>),
        typeof(Stack<>),
        typeof(Queue<>),
        typeof(List<>),
    ];

    /// <summary>An extra veto on fields; null for none.</summary>
    public Func<FieldInfo, bool> ShouldSerializeField;

    public bool ShouldSerialize(Type type)
    {
        if (type.IsAbstract || type.ContainsGenericParameters)
            return false;
        if (type.IsValueType)
            return true;
        return type.IsClass
            && type.IsDefined(typeof(SerializableAttribute), inherit: false)
            && (!type.IsGenericType || ShouldTryToSerialize(type));
    }

    bool ShouldTryToSerialize(Type generic) =>
        generic.GetGenericArguments().All(ShouldSerialize) && !collections.Contains(generic.GetGenericTypeDefinition());

    public bool ShouldSerialize(FieldInfo field) =>
        (field.IsPrivate ? field.IsDefined(typeof(StoredAttribute)) : !field.IsDefined(typeof(NotStoredAttribute)))
        && (ShouldSerializeField is null || ShouldSerializeField(field));

    public string[] GetAlternateNames(FieldInfo field) =>
        field.IsDefined(typeof(FormerlyAttribute))
            ? [.. field.GetCustomAttributes<FormerlyAttribute>().Select(former => former.name)]
            : null;
}
