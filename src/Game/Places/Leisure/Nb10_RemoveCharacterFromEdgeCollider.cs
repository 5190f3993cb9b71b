namespace Game;

/// <summary>Lets everything that stands on a ledge fall; reverted, the ledge holds again.</summary>
public sealed class Nb10_RemoveCharacterFromEdgeCollider : ActionBase
{
    [Needed]
    public EdgeCollider colliderToRemoveCharacterFrom;

    public override void Execute()
    {
        base.Execute();
        colliderToRemoveCharacterFrom.isTrigger = true;
        foreach (var draggable in colliderToRemoveCharacterFrom.sceneObject.AllBelow<Draggable>().ToArray())
            if (StandsOnIt(draggable.transform.parent))
                draggable.BeginFall();
    }

    /// <summary>What a surface holds is in its groups. What somebody there holds stays in their hands.</summary>
    bool StandsOnIt(Transform parent) =>
        ReferenceEquals(parent, colliderToRemoveCharacterFrom.transform)
        || parent.sceneObject.Has<SubPlacementCollider>() && ReferenceEquals(parent.parent, colliderToRemoveCharacterFrom.transform);

    public override void Revert()
    {
        base.Revert();
        colliderToRemoveCharacterFrom.isTrigger = false;
    }
}
