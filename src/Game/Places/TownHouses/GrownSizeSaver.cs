namespace Game;

/// <summary>Saves the size that a ray has given to a part of a thing: half, normal or double. What is still growing is saved with the nearest of them.</summary>
public sealed class GrownSizeSaver : SaveableBehaviour
{
    public override void Save(USerializer serializer, SerializerOutput output)
    {
        transform.RestFromKnocks();
        output.WriteFloat(
            transform.localScale.X switch
            {
                < 0.75f => 0.5f,
                < 1.5f => 1,
                _ => 2,
            }
        );
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        float size = input.ReadFloat();
        if (size == 1)
            return;
        transform.localScale = new(size, size, 1);
        sceneObject.Above<Draggable>().CalculateColliders(draggable: true, support: true);
    }
}
