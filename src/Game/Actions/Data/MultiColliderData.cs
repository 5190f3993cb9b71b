namespace Game;

/// <summary>Names for the colliders of a thing.</summary>
public sealed class MultiColliderData : Component
{
    public sealed class Module
    {
        public string name;
        public Collider collider;
    }

    public Module[] colliders;

    public string GetNameByCollider(Collider collider) => Array.Find(colliders, one => one.collider == collider)?.name;

    /// <param name="strict">Off: the name may stand anywhere in the collider's, in capitals or not.</param>
    public Collider GetColliderByName(string name, bool strict) =>
        Array
            .Find(
                colliders,
                one => strict ? one.name == name : one.name is not null && one.name.Contains(name, StringComparison.OrdinalIgnoreCase)
            )
            ?.collider;
}
