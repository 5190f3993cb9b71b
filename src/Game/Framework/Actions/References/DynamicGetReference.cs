namespace Game;

/// <summary>Gives a wired call a component of a thing in another scene, while that is there.</summary>
public sealed class DynamicGetReference : DynamicEventParameter
{
    public GuidReference crossSceneReference;
    public SerializableType serializableType;

    public override object GetObject() => crossSceneReference.gameObject.OrNull() is { } thing ? thing.Get(serializableType) : null;

    public override Type GetObjectType() => serializableType;
}
