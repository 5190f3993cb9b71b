/*
 * Created enters the component under its GUID in a dictionary kept by World.Own, Find looks it up
 * there, and Destroyed takes the entry out again by the same GUID, which therefore has to stay
 * unchanged in between.
 */
namespace Game;

/// <summary>Makes its object findable from anywhere by a fixed GUID, from its creation until its destruction.</summary>
public sealed class StaticReference : Component
{
    sealed class Registry
    {
        public readonly Dictionary<Guid, StaticReference> references = [];
    }

    public Guid guid;

    static Dictionary<Guid, StaticReference> References => World.Own<Registry>().references;

    public static bool Find(Guid guid, out StaticReference reference) => References.TryGetValue(guid, out reference);

    protected override void Created()
    {
        if (References.ContainsKey(guid))
            Debug.LogError(
                $"StaticReference already contains a reference with the key of <b>{sceneObject.name}</b>. It will be overvritten!"
            );
        // Assigning through the indexer replaces an entry with the same GUID, where Add would
        // throw.
        References[guid] = this;
    }

    protected override void Destroyed()
    {
        if (!References.Remove(guid))
            Debug.LogError(
                $"StaticReference doesn't contain a reference with the key of <b>{sceneObject.name}</b>. Still someone tries to unassign it!"
            );
    }
}
