/*
 * Takes an item that arrives in a socket, together with the draggables it carries, and destroys
 * them at once or one by one. Socket_ReceivingHandler notes the item's collider,
 * Socket_ReceivedHandler then fills the draggables list, and both ways of working end in
 * DestroyOne. A list that is still filled when the component starts is taken up again, so it has
 * to be emptied once the work is done.
 */
using System.Collections;

namespace Game;

/// <summary>Destroys whatever a socket receives, with all that it carries: a bin.</summary>
public class SocketDestroyOnReceive : Component
{
    /// <summary>The first one on this object or below it, when not set.</summary>
    public Socket socket;

    /// <summary>Off: the items come home after a while.</summary>
    public bool destroyForever;

    /// <summary>Not consulted: each draggable's own <see cref="DraggableBase.destroyOnlyIfActive"/> decides.</summary>
    public bool destroyInactiveChilds;

    /// <summary>Off: one item after the other, at the interval.</summary>
    public bool destroyInstant = true;
    public float childrenDestroyInterval = 0.5f;

    /// <summary>Where the items are moved before they go.</summary>
    public Transform destroyedParent;

    /// <summary>Raised for each item just before it is destroyed.</summary>
    public event Action<Draggable> OnItemBeforeDestroyed;
    public FrameworkEventTransform ItemBeforeDestroyed;

    /// <summary>Those that wait for their turn.</summary>
    [Stored]
    Draggable[] draggables = [];
    /// <summary>
    /// Set when an item begins to arrive. A list resumed in Started has had no such moment, and
    /// each draggable's own collider is enabled instead.
    /// </summary>
    Collider draggableCollider;

    protected override void Started()
    {
        if (socket == null)
            socket = sceneObject.Below<Socket>(inactive: true);
        if (socket == null)
        {
            Debug.LogError($"{GetType().Name} missing socket component on {sceneObject.name}", this);
            return;
        }
        socket.sparesTheLiving = true;
        socket.onReceivingHandlerBase += Socket_ReceivingHandler;
        socket.onReceivedHandlerBase += Socket_ReceivedHandler;
        if (draggables.Length > 0)
            StartRoutine(IE_DestroyChildren());
    }

    protected override void Destroyed()
    {
        if (socket == null)
            return;
        socket.onReceivingHandlerBase -= Socket_ReceivingHandler;
        socket.onReceivedHandlerBase -= Socket_ReceivedHandler;
    }

    protected virtual void Socket_ReceivingHandler(SocketBase by, SocketHandlerBase item, ReceiveData data) =>
        draggableCollider = item.Get<Draggable>()?.draggableCollider;

    protected virtual void Socket_ReceivedHandler(SocketBase by, SocketHandlerBase item)
    {
        // Gathered before anything is destroyed, hidden ones included, because DestroyOne moves
        // each draggable to another parent.
        draggables = [.. item.sceneObject.AllBelow<Draggable>(inactive: true)];
        if (draggables.Length == 0)
            return;
        if (!destroyInstant)
        {
            StartRoutine(IE_DestroyChildren());
            return;
        }
        foreach (var draggable in draggables)
            DestroyOne(draggable);
        draggables = [];
    }

    protected virtual IEnumerator IE_DestroyChildren()
    {
        for (int i = 0; i < draggables.Length; i++)
        {
            var next = draggables[i];
            // The wait comes before each item, the first included: three items at 0.5 go after
            // about 0.5, 1 and 1.5 seconds. An item may be gone by then, hence the null check.
            yield return Wait.Seconds(childrenDestroyInterval);
            if (next != null)
                DestroyOne(next);
        }
        draggables = [];
    }

    void DestroyOne(Draggable draggable)
    {
        // Such a hidden draggable is passed over entirely: it is not taken out of the socket and
        // no event is raised for it.
        if (draggable.destroyOnlyIfActive && !draggable.sceneObject.IsActive)
            return;
        socket.TryToRemove(draggable, drop: false, supressWarnings: true);
        draggable.transform.SetParent(destroyedParent);
        draggable.transform.localPosition = Vector3.Zero;
        // Listeners are called after the move and before DestroyMe, so they find the draggable
        // already under destroyedParent.
        DispatchDestroyEvents(draggable);
        foreach (var action in draggable.sceneObject.AllBelow<ActionBase>(inactive: true))
        {
            // Only actions that aim at this socket lose their target, and conditions their result
            // too; those aimed elsewhere keep theirs.
            if (action.target != socket.transform)
                continue;
            action.target = null;
            if (action is ActionConditions conditions)
                conditions.result = null;
        }
        (draggableCollider != null ? draggableCollider : draggable.draggableCollider).enabled = true;
        draggable.DestroyMe(destroyForever, scaleDown: true, deactivate: true);
    }

    protected virtual void DispatchDestroyEvents(Draggable draggable)
    {
        OnItemBeforeDestroyed.Raise(draggable);
        ItemBeforeDestroyed.Invoke(draggable.transform);
    }
}
