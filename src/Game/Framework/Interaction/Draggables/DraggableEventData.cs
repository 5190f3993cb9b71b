namespace Game;

/// <summary>Who is over a zone or a socket, and where its finger is. One object for all events of an update; later updates use it again.</summary>
public sealed class DraggableEventData
{
    [NotStored]
    public Draggable draggable;

    [NotStored]
    public Vector2 worldPointerPosition;

    public static DraggableEventData CreateDraggableEventData(Draggable draggable) => new() { draggable = draggable };
}
