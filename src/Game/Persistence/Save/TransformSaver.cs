namespace Game;

/// <summary>Where its thing stands, how it is turned and how large it is.</summary>
public sealed class TransformSaver : SaveableBehaviour
{
    // Nine bare numbers: no names come with them, so their order can never change.
    public override void Save(USerializer serializer, SerializerOutput output)
    {
        // What hangs in no slot comes back at the top of the room.
        bool isLoose = sceneObject.Has<SaveableObject>() && transform.parent.OrNull()?.Get<SaveableParent>() is null;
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
