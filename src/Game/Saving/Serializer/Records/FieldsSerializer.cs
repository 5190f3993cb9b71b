using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Writes the inside of a record: a header with each field's name hash and code, then the values. Saves of other versions of a type load
/// too: a stored field that the type lacks is skipped, and a field that the save lacks keeps its value.
/// </summary>
public readonly struct FieldsSerializer(FieldMetaData[] metas, FieldSerializationData[] fields, DataTypesDatabase database)
{
    readonly byte[] header = CreateHeaderData(metas);

    public static FieldsSerializer Of(Type type, USerializer serializer)
    {
        var (metas, fields) = FieldSerializationData.GetFields(type, serializer);
        return new(metas, fields, serializer.DataTypesDatabase);
    }

    public static byte[] CreateHeaderData(FieldMetaData[] metas)
    {
        if (metas.Length > byte.MaxValue)
            throw new InvalidOperationException("To many fields!");
        if (Array.Exists(metas, static meta => meta.DataType == DataType.None))
            throw new InvalidOperationException("Data type is none!");
        return
        [
            (byte)metas.Length,
            .. metas.SelectMany(static meta => (byte[])[.. BitConverter.GetBytes(meta.FieldNameHash), (byte)meta.DataType]),
        ];
    }

    public void Write(ref byte owner, SerializerOutput output, object context)
    {
        output.WriteBytes(header);
        foreach (ref readonly var field in fields.AsSpan())
            field.DataSerializer.Write(ref Unsafe.Add(ref owner, field.Offset), output, context);
    }

    public void Read(ref byte owner, SerializerInput input, object context)
    {
        if (input.SkipIfNext(header))
        {
            foreach (ref readonly var field in fields.AsSpan())
                field.DataSerializer.Read(ref Unsafe.Add(ref owner, field.Offset), input, context);
            return;
        }

        // Another version of the type wrote it.
        Span<short> matches = stackalloc short[input.ReadByte()];
        foreach (ref short match in matches)
            match = (short)Match(input.ReadInt(), (DataType)input.ReadByte());
        foreach (short match in matches)
            if (match >= 0)
                fields[match].DataSerializer.Read(ref Unsafe.Add(ref owner, fields[match].Offset), input, context);
            else
                database.SkipData((DataType)~match, input);
    }

    /// <summary>The index of the field that takes a stored value; when none does, the complement of the value's code.</summary>
    int Match(int hash, DataType type)
    {
        for (int i = 0; i < metas.Length; i++)
            if (metas[i].FieldNameHash == hash && metas[i].DataType == type)
                return i;
        return FieldSerializationData.GetAlternate(metas, type, hash, out int index) ? index : ~(int)type;
    }
}
