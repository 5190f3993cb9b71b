/*
 * Hides the items of a socket and hands them out one at a time, on a press or through Spawn.
 * Started takes stock with ReceiveChildren before it subscribes to the socket, and a room load
 * repeats that while no stock has been found. HandOut gets its item from GenerateSocketItem, which
 * spends availableItemsCount, and the socket's removal callback moves the animator. For a
 * returning item, ShouldReceive records how it came and Socket_Received then keeps it or takes it
 * out again.
 */
using System.Collections;

namespace Game;

/// <summary>
/// Makes a socket a dispenser: its items are hidden, a frame animator on this object shows how full it is, and a press on this object's
/// clickable hands one out.
/// </summary>
public class SocketCustomDisplay : Component
{
    /// <summary>Which returning items it keeps.</summary>
    public enum ShouldReceiveOptions
    {
        ByDrop = 0,
        ByRespawn = 1,
        None = 2,
        All = 3,
    }

    [Needed]
    public Socket socket;

    /// <summary>If true the component will update only when all items have been destroyed.</summary>
    public bool refillWhenAllDestroyed = true;
    /// <summary>
    /// ByDrop keeps what a drop brought, ByRespawn what came back by code, All keeps both and None
    /// neither. A refused item is taken out again right after it was received.
    /// </summary>
    public ShouldReceiveOptions shouldReceive;

    /// <summary>Where an item goes: to the finger or to a parent. With both set it goes to neither.</summary>
    public bool generateAtPointer = true;
    public Transform generateAtTransform;
    public bool beginFallAfter;

    /// <summary>Any item, instead of the last one.</summary>
    public bool spawnRandom;
    public FrameworkEvent socketEmpty,
        socketFull,
        itemGenerated,
        itemReceived;
    public event Action OnSocketEmpty,
        OnSocketFull,
        OnItemGenerated,
        OnItemReceived;

    /// <summary>
    /// Both are -1 until the first stock is taken, and only that pass sets the first, which is the
    /// level that counts as full. The second is how many may still be handed out, which can be
    /// lower than what the socket holds.
    /// </summary>
    [NotStored]
    public int initialItemsCount = -1,
        availableItemsCount = -1;

    Clickable clickable;
    ActionBaseAnimator animator;
    RoomManager roomManager;

    /// <summary>The socket was last asked by a drop or a hover, not by code.</summary>
    bool _itemWasDropped;
    /// <summary>
    /// The first is set just before a refused item is thrown out and cleared by the removal that
    /// follows, so that removal neither moves the animator nor raises the generated events.
    /// </summary>
    bool shouldSkipNextRemovedEvent,
        draggablesAreReceived,
        hasStarted,
        isTakingStock;

    /// <summary>
    /// Looks at what the socket holds, not at availableItemsCount, so it can be true while
    /// GenerateSocketItem still returns null.
    /// </summary>
    public bool CanSpawn => socket != null && socket.Count > 0;

    protected override void Created()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomLoaded += RoomLoaded;
    }

    protected override void Started()
    {
        if (socket == null)
        {
            Debug.LogWarning($"{GetType().Name} missing Socket on {sceneObject.name} object.", this);
            return;
        }
        clickable = Get<Clickable>();
        animator = (ActionBaseAnimator)Get<ActionSpriteAnimator>() ?? Get<ActionGameObjectAnimator>();
        animator.OrNull()?.Display(-1, 0);
        ReceiveChildren();
        socket.onReceivedHandlerBase += Socket_Received;
        socket.onRemovedHandlerBase += Socket_Removed;
        socket.shouldReceiveSocketHandler += ShouldReceive;
        if (clickable != null)
            clickable.onPointerDown += Clickable_OnPointerDown;
        hasStarted = true;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= RoomLoaded;
        if (clickable != null)
            clickable.onPointerDown -= Clickable_OnPointerDown;
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= Socket_Received;
        socket.onRemovedHandlerBase -= Socket_Removed;
        socket.shouldReceiveSocketHandler -= ShouldReceive;
    }

    void RoomLoaded(Room room)
    {
        // Stays false when the socket is missing, so a room load then does not reach
        // ReceiveChildren, which reads the socket unchecked.
        if (hasStarted)
            ReceiveChildren();
    }

    /// <summary>Takes stock. What it starts with is no returning item, so the receive rule must not throw it out.</summary>
    void ReceiveChildren()
    {
        // Once a pass has found items, later room loads change nothing; a pass that found none
        // leaves the way open for the next.
        if (draggablesAreReceived)
            return;
        isTakingStock = true;
        foreach (var child in socket.transform.Children.Where(static child => child.sceneObject.Has<Draggable>()).ToArray())
        {
            if (child.Get<DraggableSocketHandler>() is { } handler && !socket.HasElement(handler))
                socket.TryToSilentReceive(handler, includeIfInactive: true);
            child.sceneObject.SetActive(false);
        }
        isTakingStock = false;
        if (initialItemsCount == -1)
            initialItemsCount = availableItemsCount = socket.Count;
        draggablesAreReceived = socket.Count > 0;
    }

    bool ShouldReceive(SocketHandlerBase item, ZoneEventData zone, DraggableEventData by)
    {
        // Records how the item came and refuses nothing. The keep rule is applied in
        // Socket_Received, which relies on this answer being up to date.
        _itemWasDropped = zone is not null || by is not null;
        return true;
    }

    // ---- handing out ----

    /// <summary>Takes an item out, still hidden; null when none is available.</summary>
    public SocketHandlerBase GenerateSocketItem()
    {
        if (availableItemsCount < 1)
            return null;
        availableItemsCount--;
        return socket.TryToRemove(spawnRandom ? SocketBase.RemoveItemOptions.Random : SocketBase.RemoveItemOptions.Last, drop: true);
    }

    public Draggable GenerateDraggable() => GenerateSocketItem()?.Get<Draggable>();

    /// <summary>Hands out an item without a finger; null when none came.</summary>
    public SocketHandlerBase Spawn() => enabled ? HandOut(toFinger: false) : null;

    protected virtual void Clickable_OnPointerDown(DownInputData inputData)
    {
        if (enabled)
            HandOut(toFinger: generateAtPointer && generateAtTransform == null);
    }

    SocketHandlerBase HandOut(bool toFinger)
    {
        var item = GenerateSocketItem();
        if (item != null)
        {
            item.sceneObject.SetActive(true);
            var draggable = item.Get<Draggable>();
            if (toFinger && clickable != null)
                clickable.HandFingerTo(draggable, this);
            if (generateAtTransform != null && !generateAtPointer)
                item.transform.SetParent(generateAtTransform);
            if (beginFallAfter)
                draggable.BeginFall();
        }
        // Checked even when no item came, so a press on an empty socket raises it again.
        if (socket.Count == 0)
            OnSocketEmpty.RaiseThen(socketEmpty);
        return item;
    }

    protected virtual void Socket_Removed(SocketBase from, SocketHandlerBase item)
    {
        if (shouldSkipNextRemovedEvent)
            shouldSkipNextRemovedEvent = false;
        else if (enabled)
        {
            animator.OrNull()?.Execute();
            OnItemGenerated.RaiseThen(itemGenerated);
        }
    }

    // ---- taking back ----

    protected virtual void Socket_Received(SocketBase by, SocketHandlerBase item)
    {
        if (!enabled || isTakingStock)
            return;
        bool keeps =
            shouldReceive == ShouldReceiveOptions.All
            || shouldReceive == (_itemWasDropped ? ShouldReceiveOptions.ByDrop : ShouldReceiveOptions.ByRespawn);
        if (!keeps)
        {
            shouldSkipNextRemovedEvent = true;
            socket.TryToRemove(item.sceneObject, drop: true);
            return;
        }

        // With refillWhenAllDestroyed off, a kept item can be handed out again at once. With it
        // on, returns wait: after 3 of 3 were handed out, the first two back leave the counter at
        // 0, and the third brings Count to 3, which sets the counter to 3 and raises the full
        // events.
        if (!refillWhenAllDestroyed)
            availableItemsCount++;
        StartRoutine(HideNextTick(item));
        bool isFullAgain = socket.Count == initialItemsCount && availableItemsCount < 1;
        if (animator != null)
            ShowReturn(isFullAgain);
        OnItemReceived.RaiseThen(itemReceived);
        if (!isFullAgain)
            return;
        availableItemsCount = socket.Count;
        OnSocketFull.RaiseThen(socketFull);
    }

    void ShowReturn(bool isFullAgain)
    {
        // A drop undoes one step. A respawn goes back one index when items are released singly,
        // and otherwise leaves the display alone until the set is complete.
        if (_itemWasDropped)
            animator.Revert();
        else if (!refillWhenAllDestroyed)
            animator.Display(animator.currentIndex - 1, 0);
        else if (isFullAgain)
            animator.Display(0, 1);
    }

    IEnumerator HideNextTick(SocketHandlerBase item)
    {
        yield return null;
        // During the tick in between, the item may have been handed out or destroyed; without this
        // check it could vanish from the finger that holds it.
        if (item != null && socket.HasElement(item))
            item.sceneObject.SetActive(false);
    }
}
