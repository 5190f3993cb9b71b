namespace Game;

/// <summary>Who is over a zone or a socket, and what the finger does. One object for all events of an update; later updates use it again.</summary>
public sealed class DraggableEventData
{
    [NotStored] public Draggable draggable;
    [NotStored] public Vector2 worldPointerPosition, worldPointerDelta;

    public static DraggableEventData CreateDraggableEventData(Draggable draggable) => new() { draggable = draggable };
}
