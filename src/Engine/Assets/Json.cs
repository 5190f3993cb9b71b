using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>A record that prepares itself before it is stored, and works things out after it was read.</summary>
public interface IStored
{
    void OnBeforeSerialize();
    void OnAfterDeserialize();
}

/// <summary>
/// Records, and lists of them, as text: the fields that copies carry too, in the order they stand in the source, but no references to things and assets;
/// enums and bytes as numbers, a missing text as "", a missing list as []. What a text doesn't mention, or holds in a form that
/// doesn't fit, keeps its value; reading never yields a new null. May be used on any thread.
/// </summary>
public static class Json
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> fields = [];

    public static string Write(object record, bool indented = false)
    {
        var bytes = new MemoryStream();
        using (var to = new Utf8JsonWriter(bytes, new() { Indented = indented, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
            WriteValue(to, record, record.GetType());
        return Encoding.UTF8.GetString(bytes.GetBuffer(), 0, (int)bytes.Length);
    }

    public static T Read<T>(string text)
        where T : new()
    {
        object record = new T();
        Read(text, record);
        return (T)record;
    }

    /// <summary>Reads into a record or a list that is there already.</summary>
    public static void Read(string text, object into)
    {
        using var parsed = JsonDocument.Parse(text);
        bool isList = ElementOf(into.GetType()) is not null;
        if (parsed.RootElement.ValueKind != (isList ? JsonValueKind.Array : JsonValueKind.Object))
            throw new JsonException($"A {into.GetType().Name} must be written as {(isList ? "[ … ]" : "{ … }")}");
        ReadValue(parsed.RootElement, into.GetType(), into);
    }

    static FieldInfo[] FieldsOf(Type type) =>
        fields.GetOrAdd(
            type,
            static type => [.. Kind.StoredFields(type).Where(field => !typeof(EngineObject).IsAssignableFrom(field.FieldType))]
        );

    // ---- writing ----

    static void WriteRecord(Utf8JsonWriter to, object record)
    {
        (record as IStored)?.OnBeforeSerialize();
        to.WriteStartObject();
        foreach (var field in FieldsOf(record.GetType()))
        {
            to.WritePropertyName(field.Name);
            WriteValue(to, field.GetValue(record), field.FieldType);
        }
        to.WriteEndObject();
    }

    static void WriteValue(Utf8JsonWriter to, object value, Type type)
    {
        if (type.IsEnum)
            value = Convert.ChangeType(value, type.GetEnumUnderlyingType());
        switch (value)
        {
            case null when type == typeof(string):
                to.WriteStringValue("");
                break;
            case null when ElementOf(type) is not null:
                to.WriteStartArray();
                to.WriteEndArray();
                break;
            case null:
                to.WriteNullValue();
                break;
            case string it:
                to.WriteStringValue(it);
                break;
            case bool it:
                to.WriteBooleanValue(it);
                break;
            case float it:
                to.WriteNumberValue(float.IsFinite(it) ? it : 0);
                break;
            case double it:
                to.WriteNumberValue(double.IsFinite(it) ? it : 0);
                break;
            case ulong it:
                to.WriteNumberValue(it);
                break;
            case long or int or uint or short or ushort or byte or sbyte:
                to.WriteNumberValue(Convert.ToInt64(value));
                break;
            case IList list when ElementOf(type) is { } element:
                to.WriteStartArray();
                foreach (var one in list)
                    WriteValue(to, one ?? Blank(element), element);
                to.WriteEndArray();
                break;
            default:
                WriteRecord(to, value);
                break;
        }
    }

    static Type ElementOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GenericTypeArguments[0]
        : null;

    // ---- reading ----

    static void ReadRecord(JsonElement from, object into)
    {
        foreach (var field in FieldsOf(into.GetType()))
            if (from.TryGetProperty(field.Name, out var value))
                field.SetValue(into, ReadValue(value, field.FieldType, field.GetValue(into)));
        (into as IStored)?.OnAfterDeserialize();
    }

    static object ReadValue(JsonElement from, Type type, object now)
    {
        if (type.IsEnum)
            return Enum.ToObject(
                type,
                ReadValue(from, type.GetEnumUnderlyingType(), Convert.ChangeType(now, type.GetEnumUnderlyingType()))
            );
        if (type == typeof(string))
            return from.ValueKind switch
            {
                JsonValueKind.String => from.GetString(),
                JsonValueKind.Null => "",
                _ => now,
            };
        if (type == typeof(bool))
            return from.ValueKind is JsonValueKind.True or JsonValueKind.False ? from.GetBoolean() : now;
        if (type.IsPrimitive)
            return from.ValueKind == JsonValueKind.Number ? ReadNumber(from, Type.GetTypeCode(type)) ?? now : now;

        if (ElementOf(type) is { } element)
        {
            if (from.ValueKind != JsonValueKind.Array)
                return now;
            if (element.IsClass && element != typeof(string) && ElementOf(element) is null && from.EnumerateArray().Any(IsNoRecord))
                throw new JsonException($"A list holds something that is no {element.Name}");
            var list = type.IsArray ? Array.CreateInstance(element, from.GetArrayLength()) : now as IList ?? (IList)New(type);
            if (!type.IsArray)
                list.Clear();
            int i = 0;
            foreach (var one in from.EnumerateArray())
            {
                var read = ReadValue(one, element, Blank(element));
                if (type.IsArray)
                    list[i++] = read;
                else
                    list.Add(read);
            }
            return list;
        }

        if (from.ValueKind != JsonValueKind.Object)
            return now;
        var record = now ?? New(type);
        ReadRecord(from, record);
        return record;
    }

    static object ReadNumber(JsonElement from, TypeCode type) =>
        type switch
        {
            TypeCode.Single => from.TryGetSingle(out var it) && float.IsFinite(it) ? it : null,
            TypeCode.Double => from.TryGetDouble(out var it) && double.IsFinite(it) ? it : null,
            TypeCode.Int32 => from.TryGetInt32(out var it) ? it : null,
            TypeCode.UInt32 => from.TryGetUInt32(out var it) ? it : null,
            TypeCode.Int64 => from.TryGetInt64(out var it) ? it : null,
            TypeCode.UInt64 => from.TryGetUInt64(out var it) ? it : null,
            TypeCode.Int16 => from.TryGetInt16(out var it) ? it : null,
            TypeCode.UInt16 => from.TryGetUInt16(out var it) ? it : null,
            TypeCode.Byte => from.TryGetByte(out var it) ? it : null,
            TypeCode.SByte => from.TryGetSByte(out var it) ? it : null,
            _ => null,
        };

    static bool IsNoRecord(JsonElement value) => value.ValueKind != JsonValueKind.Object;

    /// <summary>What stands in a list in place of null, which its readers don't expect.</summary>
    static object Blank(Type type) =>
        type == typeof(string) ? ""
        : type.IsArray ? Array.CreateInstance(type.GetElementType()!, 0)
        : New(type);

    // Records that are only ever made with arguments have no constructor for us; their fields are all read anyway.
    static object New(Type type) =>
        type.IsValueType || type.GetConstructor([]) is not null
            ? Activator.CreateInstance(type)
            : RuntimeHelpers.GetUninitializedObject(type);
}
