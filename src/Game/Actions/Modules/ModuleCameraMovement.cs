namespace Game;

/// <summary>Moves the game's camera to a point. Requests during a move are ignored.</summary>
public sealed class ModuleCameraMovement(RoomManager roomManager, MainCameraController camera, bool ignoreRoomLimits) : Module
{
    public event Action OnMoveStarted,
        OnMoveEnded;

    Tween tween;
    bool isJumping;

    /// <summary>Not any more when somebody else, such as a menu that opens, has stopped the camera.</summary>
    public bool IsMoving => isJumping || tween.Running;

    public void MoveCameraX(float worldPosX, float duration = 0) => MoveCameraXY(worldPosX, camera.Camera.transform.Place.Y, duration);

    public void MoveCameraY(float worldPosY, float duration = 0) => MoveCameraXY(camera.Camera.transform.Place.X, worldPosY, duration);

    public void MoveCameraXY(float worldPosX, float worldPosY, float duration = 0)
    {
        if (roomManager == null)
        {
            Debug.LogWarning(GetType().FullName + " no room manager found!");
            return;
        }
        if (IsMoving)
            return;
        OnMoveStarted.Raise();
        if (duration != 0)
        {
            tween = camera.FreeTweenCamera(worldPosX, worldPosY, duration).Do(() => OnMoveEnded.Raise());
            return;
        }
        isJumping = true;
        camera.MoveCamera(worldPosX, worldPosY, sendEvents: false, ignoreRoomLimits);
        OnMoveEnded.Raise();
        isJumping = false;
    }

    public void StopCameraTween()
    {
        camera.StopTweenCamera();
        tween.Stop();
    }
}
