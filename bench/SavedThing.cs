/*
 * Defines a saved thing and sends 1,000 of them through two formats, the game's serializer and
 * source-generated System.Text.Json. Things fills its array once from a fixed seed; ThroughBinary
 * and ThroughJson each write the whole array, read it back and drop what they read. Both reuse
 * their buffers from call to call and leave the written bytes in them, so that callers can compare
 * the sizes afterwards.
 */
using System.Buffers;
using System.Text.Json;
using System.Text.Json.Serialization;

/// <summary>A thing as rooms save it: who it is, where it is held, how it stands and looks.</summary>
[Serializable]
public class SavedThing : ICustomSerializationReceiver
{
    [Serializable]
    public struct Id
    {
        public ulong _low,
            _high;
    }

    [Serializable]
    public class Slot
    {
        public Id LocalId,
            InstanceId;
        public List<SavedThing> childrenDatas;
        public List<string> externalReferences;
    }

    public Id sguid,
        instanceId,
        parentInstanceId;
    public bool wasActive;
    public List<Slot> parentsDatas;
    public int SortingOrder,
        SortingLayerId;
    public bool IsEnabled;
    public Color color;

    /// <summary>
    /// The attribute covers all three vectors. In the binary form the two methods below carry them
    /// instead; JSON doesn't know the attribute and writes them as ordinary fields.
    /// </summary>
    [NotStored]
    public Vector3 position,
        rotation,
        scale;

    /// <summary>
    /// Writes nine bare floats with nothing to name them, so OnAfterDeserialize must read the same
    /// number in the same order.
    /// </summary>
    public void OnAfterSerialize(USerializer serializer, SerializerOutput output, object context)
    {
        foreach (var part in (ReadOnlySpan<Vector3>)[position, rotation, scale])
        {
            output.WriteFloat(part.X);
            output.WriteFloat(part.Y);
            output.WriteFloat(part.Z);
        }
    }

    public void OnAfterDeserialize(USerializer serializer, SerializerInput input, object context)
    {
        // C# evaluates arguments from left to right, so these reads arrive as X, Y, Z.
        position = new(input.ReadFloat(), input.ReadFloat(), input.ReadFloat());
        rotation = new(input.ReadFloat(), input.ReadFloat(), input.ReadFloat());
        scale = new(input.ReadFloat(), input.ReadFloat(), input.ReadFloat());
    }

    /// <summary>
    /// The values are drawn in the order of the initialisers, so an equal seed gives equal things.
    /// The one slot gets no children or external references; both lists stay null.
    /// </summary>
    public static SavedThing Any(Random random)
    {
        return new()
        {
            sguid = AnyId(),
            instanceId = AnyId(),
            parentInstanceId = AnyId(),
            wasActive = true,
            parentsDatas = [new() { LocalId = AnyId(), InstanceId = AnyId() }],
            SortingOrder = random.Next(31000),
            SortingLayerId = random.Next(4),
            IsEnabled = true,
            color = Color.White,
            position = new(random.NextSingle() * 14, random.NextSingle() * 7, 0),
            rotation = new(0, 0, random.Next(4) * 90),
            scale = Vector3.One,
        };

        // NextInt64 never returns a negative number, so the casts change nothing and the top bit
        // of each half stays 0.
        Id AnyId() => new() { _low = (ulong)random.NextInt64(), _high = (ulong)random.NextInt64() };
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SavedThing))]
partial class ThingJson : JsonSerializerContext;

/// <summary>A thousand things, each on its way into a save and out again: in the game's binary form, or as JSON.</summary>
sealed class Things
{
    public const int Count = 1000;
    public readonly SavedThing[] all = new SavedThing[Count];
    public readonly MemoryStream binary = new();
    public readonly ArrayBufferWriter<byte> json = new();
    readonly Utf8JsonWriter writer;
    /// <summary>
    /// Where each thing's JSON ends in the shared buffer. It begins where the one before it ended.
    /// </summary>
    readonly int[] jsonEnds = new int[Count];

    public Things()
    {
        writer = new(json);
        var random = new Random(1);
        // By reference, so that the assignment lands in the array and not in a copy.
        foreach (ref var thing in all.AsSpan())
            thing = SavedThing.Any(random);
    }

    public void ThroughBinary()
    {
        // Empties the stream but keeps its capacity, and brings the position back to 0 for
        // writing.
        binary.SetLength(0);
        foreach (var thing in all)
            SerializationUtils.Serialize(binary, thing);
        binary.Position = 0;
        foreach (var _ in all)
            SerializationUtils.Deserialize<SavedThing>(binary);
    }

    public void ThroughJson()
    {
        json.ResetWrittenCount();
        for (int i = 0; i < all.Length; i++)
        {
            // A writer accepts only one root value, so it is reset for each thing. The bytes
            // already in the buffer stay.
            writer.Reset();
            JsonSerializer.Serialize(writer, all[i], ThingJson.Default.SavedThing);
            jsonEnds[i] = json.WrittenCount;
        }
        int start = 0;
        // Ends of 700 and 1390, for example, give the slices 0..700 and 700..1390.
        foreach (int end in jsonEnds)
        {
            JsonSerializer.Deserialize(json.WrittenSpan[start..end], ThingJson.Default.SavedThing);
            start = end;
        }
    }
}
