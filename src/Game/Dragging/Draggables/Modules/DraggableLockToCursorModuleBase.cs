namespace Game;

/// <summary>Keeps a carried draggable under the finger.</summary>
public abstract class DraggableLockToCursorModuleBase : DraggableModuleBase
{
    public abstract void HandlePositionLockPointerHold(Vector2 worldPosition, int pointerIndex);

    /// <summary>Called at the pick-up, not at the press.</summary>
    public abstract void HandlePositionLockPointerDown(Vector2 worldPosition, int pointerIndex);

    public abstract void HandlePositionLocPointerkUp();
}
