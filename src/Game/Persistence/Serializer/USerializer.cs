using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// The game's binary form: values without names or versions of their own, records whose members are named. It serves numbers, texts, times,
/// enumerations, structs, classes marked [Serializable], and arrays and lists of all these. A field of any other type is left out.
/// Any number of threads may use it, each with an output or input of its own.
/// </summary>
public sealed class USerializer
{
    readonly ConcurrentDictionary<Type, DataSerializer> serializers = new()
    {
        [typeof(byte)] = new ValueSerializer<byte>(DataType.Byte),
        [typeof(sbyte)] = new ValueSerializer<sbyte>(DataType.SByte),
        [typeof(char)] = new ValueSerializer<char>(DataType.Char),
        [typeof(bool)] = new BoolSerializer(),
        [typeof(short)] = new ValueSerializer<short>(DataType.Int16),
        [typeof(int)] = new ValueSerializer<int>(DataType.Int32),
        [typeof(long)] = new ValueSerializer<long>(DataType.Int64),
        [typeof(ushort)] = new ValueSerializer<ushort>(DataType.UInt16),
        [typeof(uint)] = new ValueSerializer<uint>(DataType.UInt32),
        [typeof(ulong)] = new ValueSerializer<ulong>(DataType.UInt64),
        [typeof(float)] = new ValueSerializer<float>(DataType.Single),
        [typeof(double)] = new ValueSerializer<double>(DataType.Double),
        [typeof(string)] = new StringSerializer(),
        [typeof(DateTime)] = new DateTimeSerializer(),
        [typeof(Vector2)] = Floats("xy"),
        [typeof(Vector3)] = Floats("xyz"),
        [typeof(Vector4)] = Floats("xyzw"),
        [typeof(Quaternion)] = Floats("xyzw"),
        [typeof(Color)] = Floats("rgba"),
    };

    /// <summary>From now on this class is saved as described, not by its fields.</summary>
    public void Describe<T>(Action<ClassMemberAdder<T>> describe)
        where T : class
    {
        serializers[typeof(T)] = new ClassDataSerializer(
            typeof(T),
            this,
            () =>
            {
                var adder = new ClassMemberAdder<T>(this);
                describe(adder);
                return new(adder.members);
            },
            isDescribed: true
        );
    }

    /// <summary>False, with an error in the log and nothing written, when no save can hold such a value.</summary>
    public bool Serialize<T>(SerializerOutput output, T value)
    {
        ArgumentNullException.ThrowIfNull(output);
        ArgumentNullException.ThrowIfNull(value);
        if (!TryGetDataSerializer(TypeOf(value), out var serializer))
        {
            Debug.LogError($"Failed to serialize {value}, returning default!");
            return false;
        }
        serializer.Write(ref AddressOf(ref value), output);
        return true;
    }

    /// <summary>
    /// Reads into the variable; an object that is there already is filled, if only in part when the save turns out to be damaged and this throws.
    /// False, with an error in the log and nothing read, when no save can hold such a value.
    /// </summary>
    public bool TryDeserialize<T>(SerializerInput input, ref T variable)
    {
        ArgumentNullException.ThrowIfNull(input);
        if (!TryGetDataSerializer(TypeOf(variable), out var serializer))
        {
            Debug.LogError($"Failed to deserialize {typeof(T)}, returning default!");
            return false;
        }
        serializer.Read(ref AddressOf(ref variable), input);
        return true;
    }

    public bool TryGetDataSerializer(Type type, out DataSerializer serializer)
    {
        if (!serializers.TryGetValue(type, out serializer))
            serializer = serializers.GetOrAdd(type, Make(type));
        return serializer is not null;
    }

    DataSerializer Make(Type type)
    {
        if (type.IsEnum)
            return Of(type.GetEnumUnderlyingType());
        if (type.IsSZArray)
            return Collection(typeof(ArraySerializer<>), type.GetElementType());
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return Collection(typeof(ListSerializer<>), type.GetGenericArguments()[0]);
        if (type.IsPrimitive || !EngineSerializationPolicy.ShouldSerialize(type))
            return null;
        Func<MemberSerializer> findMembers = () => MemberSerializer.OfFields(type, this);
        return type.IsValueType ? new StructDataSerializer(findMembers) : new ClassDataSerializer(type, this, findMembers);
    }

    /// <summary>A record of numbers that in files are named by these letters, whatever their fields are called.</summary>
    static StructDataSerializer Floats(string letters)
    {
        var number = new ValueSerializer<float>(DataType.Single);
        var members = new SortedList<int, Member>();
        for (int i = 0; i < letters.Length; i++)
            members.Add(letters[i..(i + 1)].GetInt32Hash(), new(number, i * sizeof(float), []));
        return new(() => new(members));
    }

    DataSerializer Of(Type type) => TryGetDataSerializer(type, out var serializer) ? serializer : null;

    DataSerializer Collection(Type kind, Type element) =>
        Of(element) is { } inner ? (DataSerializer)Activator.CreateInstance(kind.MakeGenericType(element), inner) : null;

    static Type TypeOf<T>(T value) => typeof(T).IsValueType || value is null ? typeof(T) : value.GetType();

    /// <summary>Of the value itself, which may lie in a box.</summary>
    static ref byte AddressOf<T>(ref T variable)
    {
        if (!typeof(T).IsValueType && variable is ValueType)
            return ref MemoryLayout.DataOf(variable);
        return ref Unsafe.As<T, byte>(ref variable);
    }
}
