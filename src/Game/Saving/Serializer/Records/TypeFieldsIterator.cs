using System.Reflection;

namespace Game;

/// <summary>Walks the instance fields of a type and of all its base types, each once.</summary>
struct TypeFieldsIterator(Type type) : IDisposable
{
    const BindingFlags AnyInstanceField = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    NonZeroIntPtrSet listed = new(32);
    FieldInfo[] fields = [];
    int index = -1;
    Type nextType = type;

    public readonly FieldInfo Current => fields[index];

    public readonly TypeFieldsIterator GetEnumerator() => this;

    public bool MoveNext()
    {
        while (true)
        {
            while (++index < fields.Length)
                if (listed.Insert(fields[index].FieldHandle.Value))
                    return true;
            if (nextType is null || nextType == typeof(object) || nextType.IsInterface)
                return false;
            (fields, index, nextType) = (nextType.GetFields(AnyInstanceField), -1, nextType.BaseType);
        }
    }

    public void Dispose() => listed.Dispose();
}
