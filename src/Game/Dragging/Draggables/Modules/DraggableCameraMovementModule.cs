namespace Game;

/// <summary>Slides the room when a draggable is carried to the edge of the view.</summary>
public sealed class DraggableCameraMovementModule : DraggableCameraMovementModuleBase
{
    const float Step = DraggableBase.cameraSpeed * DraggableBase.cameraSpeed;

    public override bool MoveCamera()
    {
        if (roomManager == null)
            return false;
        var (room, controller) = (roomManager.CurrentRoom, roomManager.GameCameraController);
        if (room == null || controller == null || controller.Camera == null)
            return false;
        if (room.useCurvesForCameraMovement && controller.isMenuCharacterOpen)
            return false;

        var (view, camera) = (controller.Camera.Seen, controller.Camera.transform.Place);
        float x = draggable.transform.Place.X,
            reach = draggable.CameraMovementTriggerOffset;
        float sideways =
            room.disableSlide ? 0
            : x + reach >= view.Right ? Step
            : x - reach <= view.Left ? -Step
            : 0;
        if (sideways != 0)
        {
            controller.MoveCamera(camera.X + sideways);
            return true;
        }
        float upwards =
            !room.enableVerticalSlide ? 0
            : draggable.GetHighestPoint + reach >= view.Top / 2 ? Step
            : draggable.GetLowestPoint <= view.Bottom ? -Step
            : 0;
        if (upwards != 0)
            controller.MoveCamera(camera.X, camera.Y + upwards);
        return upwards != 0;
    }
}
