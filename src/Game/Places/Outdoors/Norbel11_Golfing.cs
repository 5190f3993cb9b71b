using System.Collections;

namespace Game;

/// <summary>A tee: the direction of a swipe over the ball decides which hole it rolls into, or which way it misses.</summary>
public sealed class Norbel11_Golfing : Component
{
    [Needed]
    public Clickable clickable;

    /// <summary>Seen while the ball is away.</summary>
    [Needed]
    public SceneObject spriteMask;

    /// <summary>Notices what is dragged across the tee, such as a club.</summary>
    [Needed]
    public Socket socket;

    /// <summary>Seconds until the ball is gone, and from then on until it is back.</summary>
    public float hideBallAfter = 0.2f,
        cooldown = 3;

    /// <summary>From bound to bound, in degrees: 0 is a swipe up, 90 to the left, 270 to the right.</summary>
    public Vector2[] correctAngles = [],
        incorrectAngles = [];

    /// <summary>The way of the ball for each of these.</summary>
    public ActionTransformCurves[] correctGolfPaths = [],
        incorrectGolfPaths = [];
    public FrameworkEvent ShotShot,
        ShotSuccessful,
        ShotUnsuccessful;

    readonly Dictionary<int, Vector2> clickableStartPositions = [];
    readonly Dictionary<Transform, Vector2> draggableStartPositions = [];

    protected override void Started()
    {
        clickable.onPointerDown += PointerDown;
        clickable.onPointerUp += PointerUp;
        socket.onEnteringOverSocket += DraggableCame;
        socket.onExitingFromSocket += DraggableLeft;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
        {
            clickable.onPointerDown -= PointerDown;
            clickable.onPointerUp -= PointerUp;
        }
        if (socket != null)
        {
            socket.onEnteringOverSocket -= DraggableCame;
            socket.onExitingFromSocket -= DraggableLeft;
        }
    }

    // ---- swipes ----

    void PointerDown(DownInputData touch) => clickableStartPositions[touch.pointerIndex] = touch.worldPosition;

    void PointerUp(UpInputData touch)
    {
        if (!clickableStartPositions.TryGetValue(touch.pointerIndex, out var start) || start == touch.worldPosition)
            return;
        clickableStartPositions.Remove(touch.pointerIndex);
        Shoot(start - touch.worldPosition);
    }

    void DraggableCame(SocketBase tee, SocketHandlerBase club, ZoneEventData zone, DraggableEventData by)
    {
        Debug.LogInfo("Socket enter", this);
        draggableStartPositions[by.draggable.transform] = by.worldPointerPosition;
    }

    void DraggableLeft(SocketBase tee, SocketHandlerBase club, ZoneEventData zone, DraggableEventData by)
    {
        if (draggableStartPositions.Remove(by.draggable.transform, out var start))
            Shoot(start - by.worldPointerPosition);
    }

    /// <param name="back">From the end of the swipe to its start.</param>
    void Shoot(Vector2 back)
    {
        float angle = float.RadiansToDegrees(MathF.Atan2(MathF.Abs(back.X), -back.Y));
        CalculateSwipe(back.X < 0 ? 360 - angle : angle);
        StartRoutine(CoolDown());
    }

    // ---- the ball ----

    void CalculateSwipe(float angle)
    {
        ShotShot?.Invoke();
        if (Find(correctAngles, angle) is >= 0 and var hole)
            GoodShot(hole);
        else if (Find(incorrectAngles, angle) is >= 0 and var miss)
            BadShot(miss);
    }

    static int Find(Vector2[] ranges, float angle) =>
        Array.FindIndex(ranges, range => angle > MathF.Min(range.X, range.Y) && angle < MathF.Max(range.X, range.Y));

    void GoodShot(int index)
    {
        ShotSuccessful?.Invoke();
        correctGolfPaths[index].Execute();
    }

    void BadShot(int index)
    {
        ShotUnsuccessful?.Invoke();
        incorrectGolfPaths[index].Execute();
    }

    IEnumerator CoolDown()
    {
        yield return Wait.Seconds(hideBallAfter);
        spriteMask.SetActive(true);
        var own = Get<Collider>();
        own.enabled = false;
        yield return Wait.Seconds(cooldown);
        own.enabled = true;
        spriteMask.SetActive(false);
    }
}
