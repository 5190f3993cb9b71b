namespace Game;

/// <summary>Saves its object's position, rotation and scale.</summary>
public sealed class TransformSaver : SaveableBehaviour
{
    // Nine bare numbers: no names come with them, so their order can never change.
    public override void Save(USerializer serializer, SerializerOutput output)
    {
        // An object in no slot is restored at the top of the scene, so its world values are saved.
        bool isLoose = sceneObject.Has<SaveableObject>() && transform.parent.OrNull()?.Get<SaveableParent>() is null;

        // What wobbles now must not come back crooked.
        for (var at = transform; at is not null; at = isLoose ? at.parent : null)
            at.RestFromKnocks();
        Write(isLoose ? transform.Position : transform.localPosition);
        Write(new(0, 0, isLoose ? transform.Rotation : transform.localRotation));
        Write(isLoose ? transform.Scale : transform.localScale);

        void Write(Vector3 value)
        {
            output.WriteFloat(value.X);
            output.WriteFloat(value.Y);
            output.WriteFloat(value.Z);
        }
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        transform.localPosition = Read();
        transform.localRotation = Read().Z;
        transform.localScale = Read();

        Vector3 Read() => new(input.ReadFloat(), input.ReadFloat(), input.ReadFloat());
    }
}
