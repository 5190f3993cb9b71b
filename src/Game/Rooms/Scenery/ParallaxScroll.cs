namespace Game;

/// <summary>Moves scenery along with a part of the camera's sideways movement, so that it looks far away.</summary>
public sealed class ParallaxScroll : Component
{
    public sealed class ParallaxObject
    {
        /// <summary>The part of the camera's movement that it follows.</summary>
        public float Distance;

        /// <summary>The least and the most world x.</summary>
        public Vector2 MoveLimit;
        public SceneObject Object;

        public Vector3 Position
        {
            get => Object.transform.Position;
            set => Object.transform.Position = value;
        }

        public Vector3 LocalPosition
        {
            get => Object.transform.localPosition;
            set => Object.transform.localPosition = value;
        }
    }

    /// <summary>Of a camera that jumps, only so much counts.</summary>
    const float LongestStep = 1.5f;

    public ParallaxObject[] Objects;

    RoomManager roomManager;
    Camera mainCamera;
    Vector3 _previousCameraPosition;
    bool _enabled;

    protected override void Created()
    {
        (roomManager, mainCamera) = (ManagerRunner.Find<RoomManager>(), Camera.Main);
        roomManager.OnRoomLoaded += RoomLoaded;
        _previousCameraPosition = mainCamera.transform.Position;
    }

    protected override void Destroyed() => roomManager.OnRoomLoaded -= RoomLoaded;

    void RoomLoaded(Room room) => _enabled = true;

    // Late, so that it doesn't trail a tick behind a camera that a tween moves.
    protected override void LateUpdate()
    {
        if (!_enabled)
            return;
        float step = Math.Clamp(mainCamera.transform.Position.X - _previousCameraPosition.X, -LongestStep, LongestStep);
        _previousCameraPosition = mainCamera.transform.Position;
        foreach (var layer in Objects)
        {
            var from = layer.Position;
            var to = new Vector3(Math.Clamp(from.X + step * layer.Distance, layer.MoveLimit.X, layer.MoveLimit.Y), from.Y, 0);
            if (to != from)
                layer.Position = to;
        }
    }
}
