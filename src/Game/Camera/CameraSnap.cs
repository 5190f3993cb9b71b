namespace Game;

/// <summary>Holds the world map's camera stops, and gives the slide the map's own inertia while it exists.</summary>
public sealed class CameraSnap : Component
{
    const float MapRise = 20,
        MapSlow = 5;

    /// <summary>For the day when a snap can be heard and begins with a drag of this length. No input starts one at present.</summary>
    public AudioClip SnapAudioClip;

    /// <inheritdoc cref="SnapAudioClip"/>
    public float MinimumDragAmount = 1;

    public List<SnapPoint> SnapPoints;

#pragma warning disable CS0067
    /// <summary>Never raised at present: no input starts a snap.</summary>
    public event Action OnSnap;
#pragma warning restore CS0067

    /// <summary>Where the camera stood at the last <see cref="ToggleStatus"/>.</summary>
    public Vector2 LastCameraPosition { get; private set; }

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
        (slideManager.VelocityRise, slideManager.VelocitySlow) = (SlideManager.RoomRise, SlideManager.RoomSlow);
        StopCamera();
    }

    /// <summary>Notes the camera's position, whether snapping is switched on or off.</summary>
    public void ToggleStatus(bool value) => LastCameraPosition = Camera.Camera.transform.Place;

    public void StopCamera() => Camera.StopTweenCamera(sendEvents: false);

    /// <summary>Moves the camera to this x, or keeps its x for -1, with the bottom of the view at y 0.</summary>
    public void ResetCamera(float positionX = -1)
    {
        StopCamera();
        Camera.MoveCamera(positionX == -1 ? Camera.Camera.transform.Place.X : positionX, sendEvents: false);
        Camera.MoveCameraVertical(Camera.Camera.orthographicSize);
    }

    /// <summary>Of two that are equally near, the later one.</summary>
    /// <param name="ignoreCurrentSnapPoint">Changes nothing: the camera is never held at a stop.</param>
    public SnapPoint GetClosestSnapPointTo(Vector3 position, bool ignoreCurrentSnapPoint = false)
    {
        var best = SnapPoints[0];
        foreach (var point in SnapPoints)
            if (Vector3.Distance(point.Position, position) <= Vector3.Distance(best.Position, position))
                best = point;
        return best;
    }
}

/// <summary>One stop of the camera on the world map: where it stands and how much it shows.</summary>
public sealed class SnapPoint : Component
{
    /// <summary>The breadth and height of what is to be seen from here.</summary>
    public Vector3 Scale;

    public Vector3 Position => transform.Position;
}
