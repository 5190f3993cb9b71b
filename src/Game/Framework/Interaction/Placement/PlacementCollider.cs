namespace Game;

/// <summary>
/// A surface on which things stand. On a solid one they land, and stand in groups of their own; on a trigger they stay where they are put,
/// the lower ones in front.
/// </summary>
public sealed class PlacementCollider : Component, IHoldGameObject
{
    /// <summary>Refuses what must not stand here.</summary>
    [NotStored] public Interogation<Collider> canHoldCollider = new();

    Collider eventCollider;

    public Collider EventCollider => eventCollider != null ? eventCollider : eventCollider = sceneObject.Get<Collider>();

    public bool CanHold(SceneObject go) => go.Has<Draggable>();
    public bool IsHoldingMe(SceneObject go) => false;
    public void HoldMe(SceneObject go) { }
    public void HoldMe(SceneObject go, ReceivingSetting receivingSetting) => HoldMe(go);
    public bool CanHoldCollider(Collider collider) => canHoldCollider.AllTrue(collider);
    public void UpdateOrder(Draggable draggable) { }
    public void UpdateOrder() { }
}
