namespace Game;

/// <summary>Slides the room when a thing is carried to the edge of the window.</summary>
public sealed class DraggableCameraMovementModule(Draggable draggable)
{
    float halfWidth;

    /// <summary>At each press: what is held doesn't change its size.</summary>
    public void Measure() => halfWidth = draggable.GetPhysicsBounds().Width / 2;

    /// <summary>In every tick of a drag.</summary>
    public void MoveCamera()
    {
        const float Step = DraggableBase.cameraSpeed * DraggableBase.cameraSpeed;

        if (
            DraggableBase.RoomManager.OrNull() is not { CurrentRoom: var room, GameCameraController: { } controller }
            || room == null
            || controller.Camera == null
        )
            return;
        if (room.useCurvesForCameraMovement && controller.isMenuCharacterOpen)
            return;
        var seen = controller.Camera.Seen;
        var (eye, x) = (controller.Camera.transform.Place, draggable.transform.Place.X);
        float way =
            room.disableSlide ? 0
            : x + halfWidth >= seen.Right ? Step
            : x - halfWidth <= seen.Left ? -Step
            : 0;
        if (way != 0)
        {
            controller.MoveCamera(eye.X + way);
            return;
        }
        float rise =
            !room.enableVerticalSlide ? 0
            : draggable.GetHighestPoint + halfWidth >= seen.Top / 2 ? Step
            : draggable.GetLowestPoint <= seen.Bottom ? -Step
            : 0;
        if (rise != 0)
            controller.MoveCamera(eye.X, eye.Y + rise);
    }
}
