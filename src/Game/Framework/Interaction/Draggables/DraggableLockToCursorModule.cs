namespace Game;

/// <summary>Keeps a thing under the finger by the point where it was grabbed; small ones rise beside it so that it doesn't hide them.</summary>
public sealed class DraggableLockToCursorModule(Draggable draggable) : DraggableModuleBase(draggable)
{
    const float DotsPerInch = 96;

    Vector2 grip, lift;
    float lifted;

    /// <summary>When it is picked up.</summary>
    public void HandlePositionLockPointerDown(Vector2 worldPosition, int pointerIndex)
    {
        grip = draggable.transform.Place - worldPosition;
        lift = default;
        if (draggable.yOffsetInHand != 0)
            lift.Y = Math.Clamp(worldPosition.Y - draggable.GetPhysicsBounds(leftOut: 1 << Layers.ObjectWithSelf).Bottom, 0, 100);
        // Higher on small screens, where fingers hide more.
        lift += new Vector2(draggable.xOffsetInHand, draggable.yOffsetInHand) * 2 / (Screen.Height / DotsPerInch);
    }

    public void HandlePositionLockPointerHold(Vector2 worldPosition, int pointerIndex)
    {
        const float LiftSeconds = 0.1f;

        if (!draggable.WasDragged || !draggable.shouldFollowPointer.AllTrue(worldPosition, pointerIndex))
        {
            lifted = 0;
            return;
        }
        bool isLifted = draggable.xOffsetInHand != 0 || draggable.yOffsetInHand != 0;
        draggable.transform.Position = new(worldPosition + grip + (isLifted ? lift * lifted : default), 0);
        lifted = MathF.Min(lifted + Time.Step / LiftSeconds, 1);
        StayInRoom();
    }

    /// <summary>A mouse leaves the window, and beside narrow rooms there are bars: what is let go there would be lost.</summary>
    void StayInRoom()
    {
        if (DraggableBase.RoomManager is not { CurrentRoom: { } room } || room == null)
            return;
        var middle = draggable.draggableCollider.Bounds.Middle;
        var inside = Vector2.Clamp(middle, new(room.LeftLimit, room.LowerLimit), new(room.RightLimit, room.UpperLimit));
        draggable.transform.Position += new Vector3(inside - middle, 0);
    }

    public void HandlePositionLocPointerkUp()
    {
        lifted = 0;
        grip = default;
    }
}
