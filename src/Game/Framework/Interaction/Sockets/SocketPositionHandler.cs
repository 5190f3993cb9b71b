/*
 * Turns the spot where a thing was let go into its seat in a socket, and finds the colliders
 * through which a socket is touched. CalculateDraggablePositionInSocket measures the thing, lets
 * ReceiveData choose a rule for each axis, adds the offset and finally lets an override change the
 * result. GetReceivingCollider yields a collider that can serve as the frame for the rules that
 * need one. Nothing is stored or moved here: callers get a value or a filled list.
 */
using static Game.ReceiveData.SnapAxisMode;

namespace Game;

/// <summary>Works out where in a socket a thing belongs. Each axis goes its own way, and nobody looks at what sits there already.</summary>
public static class SocketPositionHandler
{
    /// <summary>The place of its pivot, seen from the snap point.</summary>
    public static Vector2 CalculateDraggablePositionInSocket(
        Draggable draggable,
        ReceiveData data,
        DraggableSocketHandler.OverrideSnappingOffset overrideSnappingOffset = null,
        Collider receivingCollider = null,
        SocketBase socketForOverridingSnappingOffset = null
    )
    {
        var pivot = draggable.transform.Place;
        var dropped = pivot - data.snapTransform.Place;
        var seat = dropped;
        // Zone and ObjectWithSelf colliders would make the thing look larger than it is. An
        // inactive thing is measured with its inactive colliders.
        var box = draggable.GetPhysicsBounds(
            leftOut: 1 << Layers.ObjectWithSelf | 1 << Layers.Zone,
            includeInactives: !draggable.sceneObject.IsActive
        );
        // Adding fromMiddle to a wanted place for the middle of the box gives the place of the
        // pivot, which is what this method answers.
        var (half, fromMiddle) = (box.Size / 2, pivot - box.Middle);
        // A support 1 high whose middle lies 0.5 below the pivot gives 0.5 + 0.5 = 1: the pivot
        // belongs 1 above the foot.
        var fromFoot = draggable.supportCollider.Bounds.Size / 2 - draggable.supportCollider.offset; // from its lower left corner

        // X is written before y is worked out, and the circle rules read both parts of seat, so
        // the order of these two lines matters.
        seat.X = Along(0, data.snapAxisX, data.percentX, data.snapAxisOptionX);
        seat.Y = Along(1, data.snapAxisY, data.percentY, data.snapAxisOptionY);
        // An axis without snapping stays exactly where it was dropped, so it gets no offset
        // either.
        seat += new Vector2(data.snapAxisX == None ? 0 : data.snapOffset.X, data.snapAxisY == None ? 0 : data.snapOffset.Y);
        return overrideSnappingOffset is null || socketForOverridingSnappingOffset == null
            ? seat
            : overrideSnappingOffset(socketForOverridingSnappingOffset, seat);

        float Along(int axis, ReceiveData.SnapAxisMode mode, float percent, bool option)
        {
            switch (mode)
            {
                case PivotToSocket:
                    return 0;
                case BaseToSocket:
                    return fromFoot[axis];
                case AlignToSocket:
                    // Percent picks the part of the box that lies on the snap point: 0 its lower
                    // or left edge, 0.5 its middle, 1 its upper or right edge.
                    return fromMiddle[axis] - half[axis] * (2 * percent - 1);
                // The condition holds for all three modes and must stand before the cases below,
                // which read the collider.
                case AlignToCollider or InsideCollider or BaseInsideCollider when receivingCollider == null:
                    Debug.LogWarning("You are trying to snap a draggable to a null receiving collider!", draggable);
                    return mode == AlignToCollider ? 0 : seat[axis];
                case AlignToCollider:
                    // Half the room left over. A thing 2 wide in a collider 4 wide has 1: percent
                    // 0 moves its middle by +1, percent 1 by -1. It is negative for a thing that
                    // is too large; then the option lines up one edge instead, on x the left one
                    // below 0.5 and otherwise the right one, on y the top.
                    float play = receivingCollider.Bounds.Size[axis] / 2 - half[axis];
                    return fromMiddle[axis]
                        + play
                            * (
                                !option || play > 0 || percent == 0.5f ? 1 - 2 * percent
                                : axis == 0 && percent < 0.5f ? -1
                                : 1
                            );
                case InsideCollider when receivingCollider is CircleCollider circle:
                    return dropped.Length() < circle.radius
                        ? seat[axis]
                        : fromMiddle[axis] + half[axis] * (seat.X < 0 ? 1 : -1) - Vector2.Normalize(seat)[axis] * circle.radius;
                case InsideCollider:
                    // The whole box stays inside: its middle may move by half the collider less
                    // half the box.
                    return Keep(fromMiddle[axis], receivingCollider.Bounds.Size[axis] / 2 - half[axis]);
                case BaseInsideCollider when receivingCollider is CircleCollider circle:
                    return (dropped - fromFoot).Length() < circle.radius
                        ? seat[axis]
                        : fromFoot[axis] * (seat.Y < 0 ? 1 : -1) - Vector2.Normalize(seat)[axis] * circle.radius;
                case BaseInsideCollider:
                    // Just the lower left corner of the support has to stay inside, so the thing's
                    // own size isn't taken off.
                    return Keep(fromFoot[axis], receivingCollider.Bounds.Size[axis] / 2);
                default:
                    return seat[axis];
            }

            float Keep(float middle, float way)
            {
                middle += receivingCollider.offset[axis];
                return seat[axis] > middle + way ? middle + way
                    : seat[axis] < middle - way ? middle - way
                    : seat[axis];
            }
        }
    }

    /// <summary>The first of the socket's colliders that the thing touches; its zone's own when it touches none.</summary>
    public static Collider GetReceivingCollider(SocketBase socket, ZoneEventData zoneEventData)
    {
        // When several are touched, their order in the socket's array decides.
        foreach (var collider in socket.colliders)
            if (zoneEventData.OverlapingColliders.Contains(collider))
                return collider;
        return zoneEventData.Zone.zoneCollider;
    }

    /// <summary>Those through which the socket is reached now.</summary>
    public static void GetEligibleColliders(SocketBase socket, List<Collider> overlappingColliders, List<Collider> into)
    {
        // Must not be the same list as overlappingColliders, which this would empty. The zone's
        // collider counts only if the socket lists none of its own; otherwise touching the zone
        // alone leaves the result empty.
        into.Clear();
        if (socket.colliders.Length == 0 && socket.zone != null && overlappingColliders.Contains(socket.zone.zoneCollider))
            into.Add(socket.zone.zoneCollider);
        foreach (var collider in socket.colliders)
            if (overlappingColliders.Contains(collider))
                into.Add(collider);
    }
}
