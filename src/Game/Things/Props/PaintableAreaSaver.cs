using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Game;

/// <summary>Saves what was painted on a wall, to the last pixel.</summary>
public sealed class PaintableAreaSaver : SaveableBehaviour
{
    [Serializable]
    public sealed class State
    {
        public byte[] painting = [];
    }

    [Needed]
    public PaintableArea area;
    readonly State state = new();

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        var packed = new MemoryStream();
        using (var packing = new DeflateStream(packed, CompressionLevel.Fastest))
            packing.Write(MemoryMarshal.AsBytes(area.pixels.AsSpan()));
        state.painting = packed.ToArray();
        serializer.Serialize(output, state);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        var loaded = state;
        if (!serializer.TryDeserialize(input, ref loaded))
            return;
        var bytes = new MemoryStream();
        using (var packing = new DeflateStream(new MemoryStream(loaded.painting ?? []), CompressionMode.Decompress))
            packing.CopyTo(bytes);
        area.pixels = MemoryMarshal.Cast<byte, Pixel>(bytes.ToArray()).ToArray();
    }
}
