namespace Game;

/// <summary>The places on the map where the camera can stand. While there is one, the map slides less readily than a room.</summary>
public sealed class CameraSnap : Component
{
    const float MapRise = 20,
        MapSlow = 5;

    public List<SnapPoint> SnapPoints;

    RoomManager roomManager;
    SlideManager slideManager;

    MainCameraController Camera => roomManager.GameCameraController;

    protected override void Created()
    {
        (roomManager, slideManager) = (ManagerRunner.Find<RoomManager>(), ManagerRunner.Find<SlideManager>());
        if (SnapPoints.Count < 2)
            Debug.LogWarning("CameraSnap disabled. Minimum 2 snap points required");
    }

    protected override void Started() => (slideManager.VelocityRise, slideManager.VelocitySlow) = (MapRise, MapSlow);

    protected override void Destroyed()
    {
        (slideManager.VelocityRise, slideManager.VelocitySlow) = (SlideManager.UsualRise, SlideManager.UsualSlow);
        StopCamera();
    }

    public void StopCamera() => Camera.StopTweenCamera(sendEvents: false);

    /// <summary>Puts the camera down there, or where it stands when nobody says where.</summary>
    public void ResetCamera(float positionX = -1)
    {
        StopCamera();
        Camera.MoveCamera(positionX == -1 ? Camera.Camera.transform.Place.X : positionX, sendEvents: false);
        Camera.MoveCameraVertical(Camera.Camera.orthographicSize);
    }

    /// <summary>Of two that are equally near, the later one.</summary>
    public SnapPoint GetClosestSnapPointTo(Vector3 position)
    {
        var best = SnapPoints[0];
        foreach (var point in SnapPoints)
            if (Vector3.Distance(point.Position, position) <= Vector3.Distance(best.Position, position))
                best = point;
        return best;
    }
}

public sealed class SnapPoint : Component
{
    public Vector3 Position => transform.Position;
}
