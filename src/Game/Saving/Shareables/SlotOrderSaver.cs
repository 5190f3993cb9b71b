namespace Game;

/// <summary>
/// Keeps a shareable's place among the things in its slot. It comes back out of a file of its own, after them, and would otherwise stand in
/// front of all. Every saved template with a <see cref="Shareable"/> gets one.
/// </summary>
public sealed class SlotOrderSaver : SaveableBehaviour
{
    /// <summary>The things in its slot, back to front. No other shareables: those may be somewhere else when this one returns.</summary>
    IEnumerable<Transform> Others =>
        transform.parent != null && transform.parent.Get<SaveableParent>() is { } slot
            ? slot.transform.Children.Where(static child =>
                child.Get<SaveableObject>() is { IsLeaving: false, IsShareable: false } && !child.sceneObject.dontSave
            )
            : [];

    /// <summary>Writes how many of them stand behind it.</summary>
    public override void Save(USerializer serializer, SerializerOutput output) =>
        serializer.Serialize(output, Others.Count(other => other.siblingIndex < transform.siblingIndex));

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        int behind = 0;
        serializer.TryDeserialize(input, ref behind);
        if (Others.ElementAtOrDefault(behind) is { siblingIndex: var next } && next < transform.siblingIndex)
            transform.siblingIndex = next;
    }
}
