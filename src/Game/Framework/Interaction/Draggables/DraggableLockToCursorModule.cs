namespace Game;

/// <summary>Keeps a thing under the finger by the point where it was grabbed; small ones rise beside it so that it doesn't hide them.</summary>
public sealed class DraggableLockToCursorModule(Draggable draggable)
{
    const float DotsPerInch = 96;

    Vector2 grip,
        lift;
    float lifted;

    /// <summary>When it is picked up.</summary>
    public void HandlePositionLockPointerDown(Vector2 worldPosition)
    {
        grip = draggable.transform.Place - worldPosition;
        (lift, lifted) = (default, 0);
        if (draggable.yOffsetInHand != 0)
            lift.Y = Math.Clamp(worldPosition.Y - draggable.GetPhysicsBounds(leftOut: 1 << Layers.ObjectWithSelf).Bottom, 0, 100);
        // Higher on small screens, where fingers hide more.
        lift += new Vector2(draggable.xOffsetInHand, draggable.yOffsetInHand) * 2 / (Screen.Height / DotsPerInch);
    }

    /// <summary>It has another shape now: who was lifted out of bed doesn't stand on the finger.</summary>
    public void GripMiddle() => grip = draggable.transform.Place - draggable.draggableCollider.Bounds.Middle;

    public void HandlePositionLockPointerHold(Vector2 worldPosition, int pointerIndex)
    {
        const float LiftSeconds = 0.1f;

        if (!draggable.WasDragged || !draggable.shouldFollowPointer.AllTrue(worldPosition, pointerIndex))
        {
            lifted = 0;
            return;
        }
        draggable.transform.Position = new(worldPosition + grip + lift * lifted, 0);
        lifted = MathF.Min(lifted + Time.Step / LiftSeconds, 1);
        StayInRoom();
    }

    /// <summary>A mouse leaves the window, and beside narrow rooms there are bars: what is let go there would be lost.</summary>
    void StayInRoom()
    {
        const float Seen = 0.4f;

        if (DraggableBase.RoomManager.OrNull()?.CurrentRoom.OrNull() is not { } room)
            return;
        var (middle, half) = (
            draggable.draggableCollider.Bounds.Middle,
            Vector2.Min(draggable.draggableCollider.Bounds.Size / 2, new(Seen))
        );
        var inside = Vector2.Clamp(
            middle,
            new Vector2(room.LeftLimit, room.LowerLimit) + half,
            new Vector2(room.RightLimit, room.UpperLimit) - half
        );
        draggable.transform.Position += new Vector3(inside - middle, 0);
    }
}
