namespace Game;

/// <summary>A component with an identifier that is unique within its owner: the saved object above it, or the room.</summary>
public abstract class SaveableIdentifier : Component
{
    public SGUID sguid;

    public SGUID LocalId => sguid;

    /// <summary>The saved thing on this transform, or the nearest above it.</summary>
    public static SaveableObject GetComponentInParent(Transform transform) =>
        transform == null ? null : transform.sceneObject.Above<SaveableObject>();

    public bool IsOwned(out SaveableObject owner) => (owner = GetComponentInParent(transform)) != null;
}
