/*
 * Looks the component up afresh on each GetObject call, so the answer follows changes in the
 * hierarchy. The search starts at target, walks the explorer rules to another transform, and then
 * looks there, above or below for the type. Runner skips all that and asks the manager runner
 * instead. A missing type or transform gives null.
 */
namespace Game;

/// <summary>Gives a wired call a component that is found when the call is made: near a thing, or among the managers of the whole game.</summary>
public sealed class DynamicGetComponent : DynamicEventParameter
{
    public enum GetComponentInType
    {
        Self,
        Parent,
        Children,
        Runner,
    }

    /// <summary>Where the search starts; its own transform when empty.</summary>
    public Transform target;
    public ModuleHierarchyExplorer[] hierarchyExplorers = [];
    public GetComponentInType getComponentIn;
    public SerializableType serializableType;

    protected override void Started()
    {
        if (target == null)
            target = transform;
    }

    public void SetTarget(Transform target) => this.target = target;

    public override Type GetObjectType() => serializableType;

    public override object GetObject()
    {
        Type type = serializableType;
        if (type is null)
            return null;
        if (getComponentIn == GetComponentInType.Runner)
            return ManagerRunner.FindManagerRunner()?.GetManager(type);
        // Without rules this is target itself.
        var at = ModuleHierarchyExplorer.GetTransform(hierarchyExplorers, target);
        return at == null
            ? null
            : getComponentIn switch
            {
                GetComponentInType.Parent => Above(at, type),
                GetComponentInType.Children => Below(at, type),
                _ => at.sceneObject.Get(type),
            };
    }

    static Component Above(Transform at, Type type)
    {
        // Begins with the transform itself; an inactive one is passed over, but the walk goes on
        // to its parents.
        for (; at is not null; at = at.parent)
            if (at.sceneObject.IsActive && at.sceneObject.Get(type) is { } found)
                return found;
        return null;
    }

    static Component Below(Transform at, Type type)
    {
        // An inactive thing hides its whole branch, unlike in Above.
        if (!at.sceneObject.IsActive)
            return null;
        if (at.sceneObject.Get(type) is { } own)
            return own;
        // The first child's descendants are searched before the second child.
        foreach (var child in at.Children)
            if (Below(child, type) is { } found)
                return found;
        return null;
    }
}
