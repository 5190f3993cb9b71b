namespace Game;

/// <summary>Moves the map's camera sideways on request; at most one request starts in a tick.</summary>
public sealed class WorldCameraTweener : Component
{
    /// <summary>A place that is nearer than this needs no move.</summary>
    const float Near = 1.5f;

    /// <summary>The camera's speed, in world units a second.</summary>
    public float TweenDuration = 2;

    readonly Queue<(float X, bool SendEvents, Action OnComplete)> _queue = [];
    MainCameraController _cameraController;

    public void Initialize(MainCameraController cameraController) => _cameraController = cameraController;

    public void TweenCamera(float positionX, bool sendEvents, Action onComplete) => _queue.Enqueue((positionX, sendEvents, onComplete));

    protected override void Update()
    {
        if (_cameraController is null || !_queue.TryDequeue(out var move))
            return;
        if (MathF.Abs(_cameraController.Camera.transform.Place.X - move.X) < Near)
            move.OnComplete.Raise();
        else
            Move(move.X, move.SendEvents, move.OnComplete);
    }

    void Move(float x, bool sendEvents, Action onComplete)
    {
        var tween = _cameraController.TweenCamera(x, sendEvents).AtSpeed(TweenDuration);
        if (sendEvents)
            _cameraController.OnCameraTweenEnded += Ended;
        else
            tween.Do(() => onComplete.Raise());

        void Ended()
        {
            _cameraController.OnCameraTweenEnded -= Ended;
            onComplete.Raise();
        }
    }
}
