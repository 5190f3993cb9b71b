using System.Reflection;

namespace Game;

/// <summary>What becomes a record in a save, and which of its fields: the same that copies carry, but only of classes marked [Serializable].</summary>
static class EngineSerializationPolicy
{
    static readonly HashSet<Type> neverRecords =
    [
        typeof(Dictionary<,>),
        typeof(HashSet<>),
        typeof(Stack<>),
        typeof(Queue<>),
        typeof(List<>),
    ];

    public static bool ShouldSerialize(Type type)
    {
        if (type.IsAbstract || type.ContainsGenericParameters)
            return false;
        if (type.IsValueType)
            return true;
        return type.IsClass
            && type.IsDefined(typeof(SerializableAttribute), inherit: false)
            && (
                !type.IsGenericType
                || !neverRecords.Contains(type.GetGenericTypeDefinition()) && type.GetGenericArguments().All(ShouldSerialize)
            );
    }

    public static bool ShouldSerialize(FieldInfo field) =>
        field.IsPrivate ? field.IsDefined(typeof(StoredAttribute)) : !field.IsDefined(typeof(NotStoredAttribute));

    public static int[] FormerHashes(FieldInfo field) =>
        [.. field.GetCustomAttributes<FormerlyAttribute>().Select(former => former.name.GetInt32Hash())];
}
