/*
 * Turns hovering over a socket into move orders for a set of creatures. Entering leads to
 * StartFollowTarget, which gives one order or starts a loop that repeats it; leaving stops the
 * loop. Orders go through FollowTarget, which asks GoalAt for a single goal and sends all items
 * there, so a subclass changes the destination by overriding GoalAt.
 */
using System.Collections;

namespace Game;

/// <summary>Calls creatures to whatever is held over its socket.</summary>
public abstract class FollowTargetReceiver<T> : Component
    where T : WanderingMovement
{
    /// <summary>Calls again and again, first after one interval; otherwise once at once.</summary>
    public bool repeatFollowOrder;
    public float followOrderIntervall = 0.5f;
    public Vector3 followOffset;
    public T[] items;

    Socket socket;

    protected override void Started()
    {
        // An inactive socket is found as well, so it may be switched on later.
        socket = sceneObject.Below<Socket>(inactive: true);
        socket.onEnteringOverSocket += Entered;
        socket.onExitingFromSocket += Left;
    }

    protected override void Destroyed()
    {
        if (socket == null)
            return;
        socket.onEnteringOverSocket -= Entered;
        socket.onExitingFromSocket -= Left;
    }

    void Entered(SocketBase over, SocketHandlerBase handler, ZoneEventData zone, DraggableEventData by) =>
        StartFollowTarget(by.draggable.transform);

    void Left(SocketBase over, SocketHandlerBase handler, ZoneEventData zone, DraggableEventData by) => StopFollowTarget();

    public void StartFollowTarget(Transform target)
    {
        if (repeatFollowOrder)
            StartRoutine(FollowTargetLoop(target));
        else
            FollowTarget(target);
    }

    /// <summary>They finish their way and go about as before.</summary>
    public void StopFollowTarget() => StopRoutines();

    IEnumerator FollowTargetLoop(Transform target)
    {
        // The loop has no exit of its own; StopFollowTarget ends it. The target's position is read
        // anew each round.
        while (true)
        {
            yield return Wait.Seconds(followOrderIntervall);
            FollowTarget(target);
        }
    }

    protected virtual Vector3 GoalAt(Transform target) => target.Position + followOffset;

    public void FollowTarget(Transform target)
    {
        // The target may vanish while the loop still runs.
        if (target == null)
            return;
        var goal = GoalAt(target);
        foreach (var item in items)
            if (item != null)
                item.MoveTo(goal, 0);
    }
}
