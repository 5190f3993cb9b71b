namespace Game;

/// <summary>Gives a wired call a component of a thing in another scene, while that is there.</summary>
public sealed class DynamicGetReference : DynamicEventParameter
{
    public GuidReference crossSceneReference;
    public SerializableType serializableType;

    public override object GetObject() =>
        GetObjectType() is { } type && crossSceneReference.gameObject.OrNull() is { } thing ? thing.Get(type) : null;

    public override Type GetObjectType() => serializableType;
}
