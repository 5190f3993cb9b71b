namespace Game;

/// <summary>Steers a fall: picks the surface to land on, and seats the draggable when it lands.</summary>
public abstract class DraggableFallCollidersModuleBase : DraggableModuleBase
{
    /// <summary>Hands the draggable to the surface it will land on. False when there is none, neither below nor above.</summary>
    public abstract bool DetermineFallCollider(IEnumerable<Collider> collidersToIgnore);

    /// <summary>Moves the draggable straight up or down until it rests on that surface.</summary>
    public abstract void PlaceOnTopOfCollider(PlacementCollider placementCollider, float boxCastSize = 0.5f);

    /// <summary>Parents the draggable to what it touched, and seats it on top of that.</summary>
    public abstract void SetYPositionOnCollider(Contact collision);
}
