namespace Game;

/// <summary>Receives what is dropped on its zone, if the tags match and nobody minds.</summary>
public class Socket : SocketBase
{
    public virtual bool CanReceive(SocketHandlerBase socketHandlerBase, ZoneEventData zoneEventData = null, DraggableEventData draggableEventData = null,
        ReceivingSetting receivingSetting = null, bool includeIfInactive = false) => false;
    public virtual bool CanRemove(SocketHandlerBase socketHandlerBase) => false;

    public virtual bool TryToReceive(SocketHandlerBase socketHandlerBase, ZoneEventData zoneEventData = null, DraggableEventData draggableEventData = null,
        ReceivingSetting receivingSetting = null, bool ignoreFrameworkEvents = false, bool includeIfInactive = false) => false;
    public virtual bool TryToSilentReceive(SocketHandlerBase socketHandlerBase) => false;
    public virtual bool TryToReceive(SceneObject gameObject, ZoneEventData zoneEventData = null, DraggableEventData draggableEventData = null, ReceivingSetting receivingSetting = null) => false;

    public virtual bool TryToRemove(SocketHandlerBase socketHandlerBase, bool drop = true, bool supressWarnings = false) => false;
    public virtual bool TryToRemove(SceneObject gameObject, bool drop = true, bool supressWarnings = false) => false;
    public virtual bool TryToRemove(Draggable draggable, bool drop = true, bool supressWarnings = false) => false;
    public virtual SocketHandlerBase TryToRemove(RemoveItemOptions options, bool drop = true, bool supressErrors = false, bool skipChecks = false) => null;
    public virtual bool TryToRemoveAll(bool drop = true, bool supressErrors = false) => false;
    public virtual void ForceRemoveFromElements(SocketHandlerBase socketHandlerBase) => elements.Remove(socketHandlerBase);

    public void DispatchReceivedEvent(SocketHandlerBase handler = null) { }
    public void DispatchRemovedEvent(SocketHandlerBase handler = null) { }

    public bool HasTag(SocketTag socketTag) => socketTag != null && Array.Exists(tags, tag => tag == socketTag);

    public override void OnDraggableDrop(ZoneEventData zone, DraggableEventData by) { }
    public override bool CanHold(SceneObject go) => false;
    public override bool IsHoldingMe(SceneObject go) => false;
    public override void HoldMe(SceneObject go) { }
    public override void HoldMe(SceneObject go, ReceivingSetting receivingSetting) { }
}
