using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>One value of a record.</summary>
/// <param name="Offset">How many bytes behind the start of its owner it lies.</param>
/// <param name="FormerHashes">Of the names it had in older saves.</param>
readonly record struct Member(DataSerializer Value, int Offset, int[] FormerHashes);

/// <summary>
/// What stands in a record: first the name, as a hash, and kind of each member, then their values. So old saves load into new types
/// and the other way round: what the type doesn't know is stepped over, what the save doesn't tell keeps its value.
/// </summary>
sealed class MemberSerializer
{
    readonly int[] hashes;
    readonly Member[] members;

    /// <summary>How many members, and name and kind of each, as they stand in files.</summary>
    readonly byte[] header;

    public MemberSerializer(SortedList<int, Member> byHash)
    {
        if (byHash.Count > byte.MaxValue)
            throw new InvalidOperationException("To many fields!");
        hashes = [.. byHash.Keys];
        members = [.. byHash.Values];
        header =
        [
            (byte)members.Length,
            .. byHash.SelectMany(member => (byte[])[.. BitConverter.GetBytes(member.Key), (byte)member.Value.Value.dataType]),
        ];
    }

    public void Write(ref byte owner, SerializerOutput output)
    {
        output.WriteBytes(header);
        foreach (ref readonly var member in members.AsSpan())
            member.Value.Write(ref Unsafe.Add(ref owner, member.Offset), output);
    }

    public void Read(ref byte owner, SerializerInput input)
    {
        if (input.Take(header))
        {
            foreach (ref readonly var member in members.AsSpan())
                member.Value.Read(ref Unsafe.Add(ref owner, member.Offset), input);
            return;
        }

        // Another version of the type wrote it.
        Span<short> places = stackalloc short[input.ReadByte()];
        foreach (ref short place in places)
            place = (short)PlaceOf(input.ReadInt(), (DataType)input.ReadByte());
        foreach (short place in places)
            if (place >= 0)
                members[place].Value.Read(ref Unsafe.Add(ref owner, members[place].Offset), input);
            else
                input.Skip((DataType)~place);
    }

    /// <summary>Which member takes a stored value; when none does, the complement of its kind.</summary>
    int PlaceOf(int hash, DataType type)
    {
        int place = Array.BinarySearch(hashes, hash);
        if (place >= 0 && members[place].Value.dataType == type)
            return place;
        for (place = 0; place < members.Length; place++)
            if (members[place].Value.dataType == type && members[place].FormerHashes.Contains(hash))
                return place;
        return ~(int)type;
    }

    /// <summary>The fields of a class or struct that go into saves, those of its base classes included.</summary>
    public static MemberSerializer OfFields(Type type, USerializer serializer)
    {
        var fields = new List<FieldInfo>();
        for (var at = type; at is not null; at = at.BaseType)
            fields.AddRange(
                at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                    .Where(EngineSerializationPolicy.ShouldSerialize)
            );

        var byHash = new SortedList<int, Member>();
        foreach (var (field, offset) in fields.Zip(MemoryLayout.OffsetsOf(type, fields)))
            if (
                serializer.TryGetDataSerializer(field.FieldType, out var value)
                && !byHash.TryAdd(field.Name.GetInt32Hash(), new(value, offset, EngineSerializationPolicy.FormerHashes(field)))
            )
                throw new InvalidOperationException($"Field hash collision! {type} can't save another field like {field}");
        return new(byHash);
    }
}
