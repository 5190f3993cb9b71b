/*
 * Stores the renderer's enabled flag as a bare bool; a Renderer must be on the same object.
 */
namespace Game;

/// <summary>Saves whether the picture beside it is seen.</summary>
public sealed class RendererSaver : SaveableBehaviour
{
    public override void Save(USerializer serializer, SerializerOutput output) => serializer.Serialize(output, Get<Renderer>().enabled);

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        // The present value is the fallback for a failed read.
        bool isSeen = Get<Renderer>().enabled;
        serializer.TryDeserialize(input, ref isSeen);
        Get<Renderer>().enabled = isSeen;
    }
}
