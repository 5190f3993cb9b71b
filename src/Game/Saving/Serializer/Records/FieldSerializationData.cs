using System.Reflection;

namespace Game;

/// <summary>How a field is named in a record's header.</summary>
/// <param name="AlternateHashes">Of the names that it had in older saves; null when there are none.</param>
public readonly record struct FieldMetaData(DataType DataType, int FieldNameHash, int[] AlternateHashes = null, FieldInfo Field = null);

/// <summary>Where a field lies in its owner, and who writes it.</summary>
/// <param name="Offset">In bytes from the start of the owner's data.</param>
public readonly record struct FieldSerializationData(ushort Offset, DataSerializer DataSerializer)
{
    /// <summary>The fields of a type that the policy accepts and a provider serves, in the order of the header.</summary>
    public static (FieldMetaData[] metas, FieldSerializationData[] fields) GetFields(
        Type type,
        USerializer serializer,
        bool initialize = true
    )
    {
        var policy = serializer.SerializationPolicy;
        var accepted = new List<FieldInfo>();
        foreach (var field in new TypeFieldsIterator(type))
            if (policy.ShouldSerialize(field))
                accepted.Add(field);

        var all = new List<(FieldMetaData Meta, FieldSerializationData Data)>();
        foreach (var (field, offset) in accepted.Zip(MemoryLayout.OffsetsOf(type, accepted)))
        {
            if (!serializer.TryGetDataSerializer(field.FieldType, out var value, initialize))
                continue;
            if (offset > short.MaxValue)
                throw new InvalidOperationException("Field offset way to big!");
            var formerHashes = policy.GetAlternateNames(field)?.Select(static name => name.GetInt32Hash()).ToArray();
            all.Add(
                (new(value.CheckInitialized().GetDataType(), field.Name.GetInt32Hash(), formerHashes, field), new((ushort)offset, value))
            );
        }
        OrderFields(all);
        return ([.. all.Select(static one => one.Meta)], [.. all.Select(static one => one.Data)]);
    }

    /// <summary>Sorts by the hashes of the names. Throws when two are equal.</summary>
    public static void OrderFields(List<(FieldMetaData Meta, FieldSerializationData Data)> fields)
    {
        fields.Sort(static (a, b) => a.Meta.FieldNameHash.CompareTo(b.Meta.FieldNameHash));
        for (int i = 1; i < fields.Count; i++)
            if ((fields[i - 1].Meta, fields[i].Meta) is var (a, b) && a.FieldNameHash == b.FieldNameHash)
                throw new InvalidOperationException(
                    $"Field hash collision! {a.Field.DeclaringType}-{a.Field} and {b.Field.DeclaringType}- {b.Field}"
                );
    }

    /// <summary>Finds the first field of this kind that once had a name with this hash.</summary>
    public static bool GetAlternate(FieldMetaData[] metas, DataType type, int hash, out int index)
    {
        for (index = 0; index < metas.Length; index++)
            if (metas[index].DataType == type && metas[index].AlternateHashes.AsSpan().Contains(hash))
                return true;
        return false;
    }
}
