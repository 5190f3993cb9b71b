namespace Game;

/// <summary>The draggable's side of a zone or socket event. The draggable reuses the object in later updates: copy what you keep.</summary>
public sealed class DraggableEventData
{
    [NotStored]
    public Draggable draggable;

    [NotStored]
    public Vector2 worldPointerPosition,
        worldPointerDelta;

    public static DraggableEventData CreateDraggableEventData(Draggable draggable) => new() { draggable = draggable };
}
