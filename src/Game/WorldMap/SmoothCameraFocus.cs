using System.Collections;

namespace Game;

/// <summary>Zooms its camera into a place of the map while the picture fades to white. Fingers are off meanwhile.</summary>
public sealed class SmoothCameraFocus : Component
{
    const float MAP_MAX_Y = 7.683f,
        MAP_MIN_Y = 0;

    [Needed]
    public Image fadeOutImage;
    public Curve zoomCurve;

    /// <summary>The part of the remaining way that the camera covers in each tick.</summary>
    public Curve moveCurve;
    public Curve fadeCurve;
    public float duration = 2;

    Camera cam;
    InputManager _inputManager;
    RoomManager _roomManager;
    bool isFocusing;
    float _initialCameraOrthographicSize;
    Color _initialFadeOutColor;

    // The camera wakes before the managers.
    protected override void Started()
    {
        (_inputManager, _roomManager) = (ManagerRunner.Find<InputManager>(), ManagerRunner.Find<RoomManager>());
        _roomManager.OnRoomBeforeSave += RoomBeforeSave;
        cam = Get<Camera>();
        (_initialCameraOrthographicSize, _initialFadeOutColor) = (cam.orthographicSize, fadeOutImage.color);
    }

    protected override void Destroyed()
    {
        if (_roomManager != null)
            _roomManager.OnRoomBeforeSave -= RoomBeforeSave;
    }

    void RoomBeforeSave(Room room) => CancelFocus();

    /// <summary>Ignored while another one runs.</summary>
    /// <param name="distance">Half the height that the camera shows at the end.</param>
    public void ExecuteFocus(Vector3 position, float distance, Action onComplete)
    {
        if (!isFocusing)
            StartRoutine(Focus(new(position.X, position.Y), distance, onComplete), nameof(Focus));
    }

    public void CancelFocus()
    {
        if (!isFocusing)
            return;
        StopRoutines(nameof(Focus));
        ResetCameraFocus();
        _inputManager.ToggleInputs(true);
    }

    /// <summary>Restores the camera's size and the fade; its place stays.</summary>
    public void ResetCameraFocus()
    {
        (cam.orthographicSize, fadeOutImage.color) = (_initialCameraOrthographicSize, _initialFadeOutColor);
        isFocusing = false;
    }

    IEnumerator Focus(Vector2 target, float distance, Action onComplete)
    {
        isFocusing = true;
        _inputManager.ToggleInputs(false);
        for (float time = 0; time < duration; )
        {
            time += Time.Step;
            float part = time / duration;
            cam.orthographicSize = float.Lerp(_initialCameraOrthographicSize, distance, Factor(zoomCurve, part));
            transform.Position = new(Clamp(Vector2.Lerp(transform.Place, target, Factor(moveCurve, part))), -10);
            fadeOutImage.color = Color.Lerp(_initialFadeOutColor, Color.White, Factor(fadeCurve, part));
            yield return Next.Tick;
        }
        ResetCameraFocus();
        _inputManager.ToggleInputs(true);
        onComplete.Raise();
    }

    static float Factor(Curve curve, float time) => Math.Clamp(curve.At(time), 0, 1);

    /// <summary>Keeps the picture inside the map.</summary>
    Vector2 Clamp(Vector2 place)
    {
        var (room, half) = (_roomManager.CurrentRoom, new Vector2(cam.aspect, 1) * cam.orthographicSize);
        return Vector2.Min(
            Vector2.Max(place, new Vector2(room.LeftLimit, MAP_MIN_Y) + half),
            new Vector2(room.RightLimit, MAP_MAX_Y) - half
        );
    }
}
