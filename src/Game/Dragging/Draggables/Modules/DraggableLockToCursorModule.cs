namespace Game;

/// <summary>Keeps a draggable under the finger by the point where it was grabbed, with an optional lift so that the finger doesn't hide it.</summary>
public sealed class DraggableLockToCursorModule : DraggableLockToCursorModuleBase
{
    const float DotsPerInch = 96,
        LiftSeconds = 0.1f;

    public override void HandlePositionLockPointerDown(Vector2 worldPosition, int pointerIndex)
    {
        draggable.PointerDownOffset = draggable.transform.Place - worldPosition;
        var lift = Vector2.Zero;
        if (draggable.yOffsetInHand != 0)
            lift.Y = Math.Clamp(worldPosition.Y - draggable.GetPhysicsBounds(leftOut: 1 << Layers.ObjectWithSelf).Bottom, 0, 100);
        // Higher on small screens, where fingers hide more.
        draggable.PointerHoldOffset =
            lift + new Vector2(draggable.xOffsetInHand, draggable.yOffsetInHand) * 2 / (Screen.Height / DotsPerInch);
    }

    public override void HandlePositionLockPointerHold(Vector2 worldPosition, int pointerIndex)
    {
        if (!draggable.WasDragged || !draggable.shouldFollowPointer.AllTrue(worldPosition, pointerIndex))
        {
            draggable.OffsetAnimationProgress = 0;
            return;
        }
        var lift = draggable.PointerHoldOffset * draggable.OffsetAnimationProgress;
        draggable.transform.Position = new(worldPosition + draggable.PointerDownOffset + lift, 0);
        draggable.OffsetAnimationProgress = MathF.Min(draggable.OffsetAnimationProgress + Time.Step / LiftSeconds, 1);
        KeepInRoom();
    }

    public override void HandlePositionLocPointerkUp()
    {
        draggable.OffsetAnimationProgress = 0;
        draggable.PointerDownOffset = default;
    }

    /// <summary>A mouse can leave the window, and narrow rooms have bars beside them: what is let go there would be lost.</summary>
    public void KeepInRoom()
    {
        const float VisibleMargin = 0.4f;

        var room = CurrentRoom;
        if (room == null)
            return;
        var bounds = draggable.draggableCollider.Bounds;
        var margin = Vector2.Min(bounds.Size / 2, new(VisibleMargin));
        float low = MathF.Min(room.LowerLimit, Camera.Main.Seen.Bottom); // the people's drawer opens below the floor
        var inside = Vector2.Clamp(
            bounds.Middle,
            new Vector2(room.LeftLimit, low) + margin,
            new Vector2(room.RightLimit, room.UpperLimit) - margin
        );
        draggable.transform.Position += new Vector3(inside - bounds.Middle, 0);
    }
}
