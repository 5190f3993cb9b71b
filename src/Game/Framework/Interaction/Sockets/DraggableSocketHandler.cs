namespace Game;

/// <summary>Lets sockets take a draggable.</summary>
public sealed class DraggableSocketHandler : SocketHandlerBase
{
    /// <summary>A part of the thing that leans towards the socket before it is let go.</summary>
    public sealed class SnapModule
    {
        public Transform transform;
        public float rate = 1;
    }

    /// <summary>Where in the socket it goes, in place of what the socket worked out.</summary>
    public delegate Vector2 OverrideSnappingOffset(SocketBase socket, Vector2 offset);

    public Draggable draggable;
    public bool allowSnapPreview = true;
    public SnapModule[] snapModules;
    public event Action<Transform> onSnappedToSocket, onUnsnappedFromSocket;
    public FrameworkEvent snappedToSocket, unsnappedFromSocket;
    public bool originalColliderIsCircle;
    [NotStored] public OverrideSnappingOffset overrideSnappingOffset;

    public override bool DiscardFromCurrentSocket(bool drop = true) => true;
    public override void DropInFront(Zone zone) { }

    internal void Snapped(Transform anchor) { snappedToSocket.Invoke(); onSnappedToSocket.Raise(anchor); }
    internal void Unsnapped(Transform anchor) { unsnappedFromSocket.Invoke(); onUnsnappedFromSocket.Raise(anchor); }
}
