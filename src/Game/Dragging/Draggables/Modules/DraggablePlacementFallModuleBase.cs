namespace Game;

/// <summary>Decides what becomes of a released draggable: it is placed, thrown or falls.</summary>
public abstract class DraggablePlacementFallModuleBase : DraggableModuleBase
{
    public abstract void TryToPlace(Vector2 worldPosition, int pointerID, int pointerIndex, bool isTap);

    /// <summary>The first trigger surface that the collider overlaps and that accepts it; null when there is none.</summary>
    public abstract PlacementCollider RaycastForPlacementCollider(Collider collider);

    /// <summary>Called at its first frame and after a respawn: a draggable without a parent begins to fall.</summary>
    public abstract void SetInitialPlacement();
}
