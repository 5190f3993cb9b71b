using System.Reflection;

namespace Game;

/// <summary>Collects the members of a record that is described by hand. One that can't be resolved is logged and left out.</summary>
public class MemberAdder<T>(USerializer serializer)
{
    readonly SortedList<int, MemberSerializerStruct> members = new(6);

    public USerializer Serializer { get; } = serializer ?? throw new ArgumentNullException(nameof(serializer));

    /// <summary>In the order of the header.</summary>
    public MemberSerializerStruct[] GetMembers() => [.. members.Values];

    public void Add(MemberSerializerStruct member)
    {
        if (members.Count == byte.MaxValue)
            throw new InvalidOperationException("To many fields!");
        if (!members.TryAdd(member.Hash, member))
            throw new InvalidOperationException("Hash already added!");
    }

    /// <summary>Adds an instance field, public or not.</summary>
    public bool AddField(int hash, string fieldName)
    {
        ArgumentNullException.ThrowIfNull(fieldName);
        return FindField(fieldName) is { } field ? AddField(hash, field) : Fail($"cannot get field {fieldName}");
    }

    /// <summary>Adds the hidden field of an automatic property.</summary>
    public bool AddBackingField(int hash, string propertyName)
    {
        ArgumentNullException.ThrowIfNull(propertyName);
        return FindField($"<{propertyName}>k__BackingField") is { } field
            ? AddField(hash, field)
            : Fail($"cannot get backing field for property {propertyName}");
    }

    static FieldInfo FindField(string name) =>
        typeof(T).GetField(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);

    bool AddField(int hash, FieldInfo field) =>
        TryAdd(
            hash,
            field.FieldType,
            value => typeof(T).IsValueType ? new StructFieldWriter(value, field) : new ClassFieldWriter(value, field, typeof(T))
        );

    /// <summary>Adds a sequence that is reached through accessors. A length of -1 stands for null.</summary>
    public bool AddArrayField<TElement>(
        int hash,
        GetDelegate<T, int> getLength,
        GetElementDelegate<T, TElement> getElement,
        SetDelegate<T, int> setLength,
        SetElementDelegate<T, TElement> setElement
    )
    {
        var code = Serializer.DataTypesDatabase.CodeOf<ArrayDataTypeLogic>();
        return TryAdd(
            hash,
            typeof(TElement),
            element => new FieldArrayWriter<T, TElement>(getLength, getElement, setLength, setElement, element, code),
            role: "element"
        );
    }

    /// <param name="wrap">Makes the member's writer from the serializer of its type.</param>
    private protected bool TryAdd(int hash, Type type, Func<DataSerializer, DataSerializer> wrap, string role = "field")
    {
        if (!Serializer.TryGetDataSerializer(type, out var value, initialize: false))
            return Fail($"cannot get serialization methods for {role} of type {type}");
        Add(new(hash, wrap(value)));
        return true;
    }

    private protected bool Fail(string reason)
    {
        Serializer.Logger.Error($"{typeof(T)} custom serializer, {reason}");
        return false;
    }
}

public sealed class StructMemberAdder<T>(USerializer serializer) : MemberAdder<T>(serializer)
    where T : struct
{
    /// <summary>Adds a value that is reached through accessors.</summary>
    public bool AddField<TMember>(int hash, SetDelegate<T, TMember> set, GetDelegate<T, TMember> get)
    {
        ArgumentNullException.ThrowIfNull(set);
        ArgumentNullException.ThrowIfNull(get);
        return TryAdd(hash, typeof(TMember), value => new ByRefFieldWriter<T, TMember>(set, get, value));
    }
}
