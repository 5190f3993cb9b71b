namespace Game;

/// <summary>Moves the camera along with a carried draggable.</summary>
public abstract class DraggableCameraMovementModuleBase : DraggableModuleBase
{
    protected RoomManager roomManager;

    public void Initialize(Draggable draggable, RoomManager roomManager)
    {
        Initialize(draggable);
        this.roomManager = roomManager;
    }

    /// <summary>Called in every tick of a drag. Answers whether it asked the camera to move.</summary>
    public abstract bool MoveCamera();
}
