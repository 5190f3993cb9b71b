namespace Game;

/// <summary>One concern of a draggable, which makes its modules itself when it first needs them.</summary>
public abstract class DraggableModuleBase
{
    [NotStored] public Draggable draggable;
    [NotStored] public ManagerRunner managerRunner;

    public virtual void Initialize(Draggable draggable)
    {
        this.draggable = draggable;
        managerRunner = ManagerRunner.FindManagerRunner();
    }
}

/// <summary>What becomes of it when it is let go: placed, thrown or dropped.</summary>
public sealed class DraggablePlacementFallModule : DraggableModuleBase
{
    public void TryToPlace(Vector2 worldPosition, int pointerID, int pointerIndex, bool isTap) { }
    public PlacementCollider RaycastForPlacementCollider(Collider collider) => null;
    public void SetInitialPlacement() { }
}

/// <summary>Steers a fall to the surface where it ends.</summary>
public sealed class DraggableFallCollidersModule : DraggableModuleBase
{
    public void DetermineFallCollider(List<Collider> collidersToIgnore) { }
    public void PlaceOnTopOfCollider(PlacementCollider placementCollider, float boxCastSize = 0.5f) { }
    public void SetYPositionOnCollider(Contact collision) { }
}

/// <summary>Keeps it under the finger.</summary>
public sealed class DraggableLockToCursorModule : DraggableModuleBase
{
    public void HandlePositionLockPointerDown(Vector2 worldPosition, int pointerIndex) { }
    public void HandlePositionLockPointerHold(Vector2 worldPosition, int pointerIndex) { }
    public void HandlePositionLocPointerkUp() { }
}

/// <summary>Slides the room when it is carried to the edge of the window.</summary>
public sealed class DraggableCameraMovementModule : DraggableModuleBase
{
    public bool MoveCamera() => false;
}

/// <summary>Brings it home after it was eaten or used up.</summary>
public sealed class DraggableRespawnModule : DraggableModuleBase
{
    /// <summary>Whether it was still in its place.</summary>
    public event Action<bool> OnRespawn;

    public void StartRespawnProcess(bool force = false) => OnRespawn.Raise(force);
    public void StopRespawnProcess() { }
    public IEnumerable<SaveableParent> GetSaveableParents() => [];
}
