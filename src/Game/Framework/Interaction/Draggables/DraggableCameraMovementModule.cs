namespace Game;

/// <summary>Slides the room when a thing is carried to the edge of the window.</summary>
public sealed class DraggableCameraMovementModule(Draggable draggable) : DraggableModuleBase(draggable)
{
    float halfWidth;

    /// <summary>At each press: what is held doesn't change its size.</summary>
    public void Measure() => halfWidth = draggable.GetPhysicsBounds().Width / 2;

    /// <summary>Called in every tick of a drag; true when the camera moved.</summary>
    public bool MoveCamera()
    {
        const float Step = DraggableBase.cameraSpeed * DraggableBase.cameraSpeed;

        if (DraggableBase.RoomManager is not { CurrentRoom: { } room, GameCameraController: { } controller } || controller.Camera == null)
            return false;
        if (room.useCurvesForCameraMovement && controller.isMenuCharacterOpen)
            return false;
        var seen = controller.Camera.Seen;
        var (eye, x) = (controller.Camera.transform.Place, draggable.transform.Place.X);
        float way = room.disableSlide ? 0 : x + halfWidth >= seen.Right ? Step : x - halfWidth <= seen.Left ? -Step : 0;
        if (way != 0)
        {
            controller.MoveCamera(eye.X + way);
            return true;
        }
        float rise = !room.enableVerticalSlide ? 0
            : draggable.GetHighestPoint + halfWidth >= seen.Top / 2 ? Step
            : draggable.GetLowestPoint <= seen.Bottom ? -Step
            : 0;
        if (rise == 0)
            return false;
        controller.MoveCamera(eye.X, eye.Y + rise);
        return true;
    }
}
