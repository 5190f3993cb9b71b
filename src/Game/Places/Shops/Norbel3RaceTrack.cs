using System.Collections;

namespace Game;

/// <summary>A toy car that is put at its start drives one lap down all its ramps.</summary>
public sealed class Norbel3RaceTrack : Component
{
    /// <summary>Of each of the five ramps.</summary>
    public float sectionDuration = 1;

    /// <summary>Where the ramps end, seen from the start.</summary>
    [Needed]
    public Vector2[] positions;

    /// <summary>Where the second, third and fourth ramp begin.</summary>
    [Needed]
    public Vector2[] tpPositions;

    public ActionAudioControl carLoopAC,
        carPassFinalStage;

    /// <summary>The start.</summary>
    [Needed]
    public Socket socket_;

    [Needed]
    public ActionGameObjectAnimator lights;
    public RoomManager room;

    [NotStored]
    public Transform carEntered;

    Collider StartArea => socket_.zone.zoneCollider;

    protected override void Started()
    {
        room = room != null ? room : ManagerRunner.Find<RoomManager>();
        if (room != null)
            room.OnRoomBeforeSave += BeforeSave;
        socket_.onReceivedHandlerBase += Received;
        StartRoutine(BeginDark());
    }

    /// <summary>The lights show their first lamp when they start, which may be after this.</summary>
    IEnumerator BeginDark()
    {
        yield return Next.EndOfFrame;
        SwitchOffLights();
    }

    protected override void Destroyed()
    {
        if (room != null)
            room.OnRoomBeforeSave -= BeforeSave;
        if (socket_ != null)
            socket_.onReceivedHandlerBase -= Received;
    }

    void Received(SocketBase start, SocketHandlerBase car)
    {
        carEntered = car.transform;
        StartRoutine(Lap());
    }

    IEnumerator Lap()
    {
        carLoopAC.OrNull()?.Execute();
        SetTouchable(false);
        lights.Execute();
        yield return Drive(null, -1, -12.155f, positions[0]);
        yield return Drive(tpPositions[0], 1, 8.622f, positions[1]);
        yield return Drive(tpPositions[1], -1, -10.101f, positions[2]);
        carPassFinalStage.OrNull()?.Execute();
        yield return Drive(tpPositions[2], 1, 26.117f, positions[3]);
        carLoopAC.OrNull()?.Revert();
        SwitchOffLights();
        yield return Drive(null, 1, 0, positions[4], isLast: true);
        SetTouchable(true);
    }

    Wait Drive(Vector2? from, float looks, float turn, Vector2 to, bool isLast = false)
    {
        if (carEntered != null)
        {
            if (from is { } start)
                carEntered.localPosition = new(start, 0);
            carEntered.localScale = new(looks, 1, 1);
            carEntered.localRotation = turn;
            carEntered.MoveTo(to, sectionDuration, isLast ? Ease.OutSine : Ease.InSine);
        }
        return Wait.Seconds(sectionDuration);
    }

    void SwitchOffLights()
    {
        lights.Pause();
        foreach (var lamp in lights.gameObjects)
            lamp.SetActive(false);
    }

    void SetTouchable(bool isTouchable)
    {
        StartArea.enabled = isTouchable;
        if (carEntered != null)
            carEntered.Get<Draggable>().draggableCollider.enabled = isTouchable;
    }

    /// <summary>Who leaves during a lap finds the car before the track.</summary>
    void BeforeSave(Room left)
    {
        StopRoutines();
        carLoopAC.OrNull()?.Revert();
        SwitchOffLights();
        if (carEntered != null)
            carEntered.StopTweens();
        socket_.TryToRemoveAll(drop: true);
        SetTouchable(true);
    }
}
