/*
 * Turns socket events into movement orders: a draggable entering over the socket starts
 * StartFollowTarget with its transform, and leaving stops the routines. FollowTarget works out one
 * goal and sends it to each fish, either once or from a loop. A single order isn't taken back on
 * leaving, as there is no routine to stop.
 */
using System.Collections;

namespace Game;

/// <summary>Calls a shoal to whatever is held over its socket.</summary>
public sealed class MovementFollowTargetReceiver : Component
{
    /// <summary>Calls again and again, first after one interval; otherwise once at once.</summary>
    public bool repeatFollowOrder;
    public float followOrderIntervall = 0.5f;
    public Vector3 followOffset;
    public FishMovement[] items;

    /// <summary>Calls them to one place in the world instead.</summary>
    public bool goToConstantOffset;
    public Vector2 goToConstantOffsetWorld;

    Socket socket;

    protected override void Started()
    {
        socket = sceneObject.Below<Socket>(inactive: true);
        socket.onEnteringOverSocket += Entered;
        socket.onExitingFromSocket += Left;
    }

    protected override void Destroyed()
    {
        // Null if Started never ran or the socket is already gone.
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

    /// <summary>They finish their way and wander on.</summary>
    public void StopFollowTarget() => StopRoutines();

    IEnumerator FollowTargetLoop(Transform target)
    {
        // Has no end of its own; StopRoutines ends it.
        while (true)
        {
            yield return Wait.Seconds(followOrderIntervall);
            FollowTarget(target);
        }
    }

    public void FollowTarget(Transform target)
    {
        // The target may be destroyed between two rounds of the loop; that round then gives no
        // order.
        if (target == null)
            return;
        // The fixed place ignores both followOffset and the target's position, though a target
        // must still exist. Otherwise a target at (2, 1, 0) with offset (0, 1, 0) sends them to
        // (2, 2, 0).
        var goal = goToConstantOffset ? new(goToConstantOffsetWorld, 0) : target.Position + followOffset;
        foreach (var item in items)
            if (item != null)
                item.MoveTo(goal, 0);
    }
}
