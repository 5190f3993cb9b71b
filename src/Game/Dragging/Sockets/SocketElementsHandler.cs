using System.Collections;

namespace Game;

/// <summary>What is done to those sockets of an item that have one of its tags.</summary>
public sealed class SocketElementsHandlerModule
{
    public enum EffectType
    {
        Discard = 0,
        Hide = 1,
    }

    public SocketTag[] tags = [];
    public EffectType effectType;
    public bool disableSocket = true;

    public bool HasValidTags(Socket socket) => socket.HasTag(tags);

    public void Execute(Socket socket)
    {
        if (effectType == EffectType.Discard)
            socket.TryToRemoveAll(drop: true);
        else
            socket.DeactivateAllElements();
        DisableSocket(socket);
    }

    /// <summary>What was discarded stays out.</summary>
    public void Revert(Socket socket)
    {
        if (effectType == EffectType.Hide)
            socket.ActivateAllElements();
        EnableSocket(socket);
    }

    public void DisableSocket(Socket socket)
    {
        if (disableSocket)
            socket.enabled = false;
    }

    public void EnableSocket(Socket socket)
    {
        if (disableSocket)
            socket.enabled = true;
    }
}

/// <summary>Hides or throws out what an item carries in its own sockets, while that item is at the socket beside this component.</summary>
public sealed class SocketElementsHandler : Component
{
    /// <summary>When the modules are applied: while the item hovers, from the start of its snap, or from its end.</summary>
    public enum ContextType
    {
        OnEnter = 0,
        OnReceiving = 1,
        OnReceived = 2,
    }

    public sealed class AffectedModules : SerializableDictionary<Socket, SocketElementsHandlerModule>;

    public ContextType context;

    /// <summary>Only items with one of these tags are acted on.</summary>
    public SocketTag[] activatingTags = [];

    /// <summary>Each inner socket gets the first that has one of its tags.</summary>
    public SocketElementsHandlerModule[] modules = [];

    readonly AffectedModules affectedModules = [];
    RoomManager roomManager;
    Socket socket;
    bool isOpen;

    protected override void Created()
    {
        socket = Get<Socket>();
        if (socket == null)
        {
            Debug.LogErrorFormat(sceneObject, "{0} needs to be put next to a Socket to function: {1}!", GetType().Name, sceneObject.name);
            enabled = false;
            return;
        }
        socket.onEnteringOverSocket += Entering;
        socket.onExitingFromSocket += Exiting;
        socket.onReceivingHandlerBase += Receiving;
        socket.onReceivedHandlerBase += Received;
        socket.onRemovedHandlerBase += Removed;
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave += RevertForSave;
        roomManager.OnSimpleUnfocusFocus += ApplyToHeld;
    }

    // A restored room fills its sockets from outside in: only at the end of this tick do the item's own hold their elements.
    protected override void Started() => StartRoutine(Opening());

    IEnumerator Opening()
    {
        yield return Next.EndOfFrame;
        isOpen = true;
        ApplyToHeld();
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
        {
            roomManager.OnRoomBeforeSave -= RevertForSave;
            roomManager.OnSimpleUnfocusFocus -= ApplyToHeld;
        }
        if (socket == null)
            return;
        socket.onEnteringOverSocket -= Entering;
        socket.onExitingFromSocket -= Exiting;
        socket.onReceivingHandlerBase -= Receiving;
        socket.onReceivedHandlerBase -= Received;
        socket.onRemovedHandlerBase -= Removed;
    }

    void Entering(SocketBase own, SocketHandlerBase item, ZoneEventData zone, DraggableEventData by)
    {
        if (context == ContextType.OnEnter)
            Apply(item, inactive: false);
    }

    void Exiting(SocketBase own, SocketHandlerBase item, ZoneEventData zone, DraggableEventData by)
    {
        if (context == ContextType.OnEnter)
            Revert(item, isLeaving: true);
    }

    void Receiving(SocketBase own, SocketHandlerBase item, ReceiveData data)
    {
        if (context == ContextType.OnReceiving)
            Apply(item, inactive: false);
    }

    void Received(SocketBase own, SocketHandlerBase item)
    {
        if (context == ContextType.OnReceived)
            Apply(item, inactive: false);
    }

    // Whatever the context: an item that was here when the room opened has had the modules applied too.
    void Removed(SocketBase own, SocketHandlerBase item) => Revert(item, isLeaving: true);

    void ApplyToHeld() => Apply(sceneObject.Below<DraggableSocketHandler>(), inactive: true);

    /// <summary>A save holds visible elements and enabled sockets.</summary>
    void RevertForSave(Room room) => Revert(sceneObject.Below<DraggableSocketHandler>(), isLeaving: false);

    bool ActsOn(SocketHandlerBase item) => isOpen && enabled && item != null && item.HasTag(activatingTags) is not null;

    void Apply(SocketHandlerBase item, bool inactive)
    {
        if (!ActsOn(item))
            return;
        foreach (var inner in item.sceneObject.AllBelow<Socket>(inactive))
            if ((inactive || inner != socket) && Array.Find(modules, module => module.HasValidTags(inner)) is { } module)
            {
                module.Execute(inner);
                affectedModules[inner] = module;
            }
    }

    void Revert(SocketHandlerBase item, bool isLeaving)
    {
        if (!ActsOn(item))
            return;
        // Inactive ones too: a socket on a hidden element was reached before that was hidden.
        foreach (var inner in item.sceneObject.AllBelow<Socket>(inactive: true))
        {
            if (!affectedModules.TryGetValue(inner, out var module))
                continue;
            module.Revert(inner);
            if (isLeaving)
                affectedModules.Remove(inner);
        }
    }
}
