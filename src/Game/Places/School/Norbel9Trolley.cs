using System.Collections;

namespace Game;

/// <summary>
/// A trolley that rolls along the floor when its handle is tapped, to and fro by turns. Through the open door at the end it rolls into the other
/// room, with all that stands in it, and the view follows.
/// </summary>
public sealed class Norbel9Trolley : TransferDraggableWithSpawnPoint
{
    const float HandleSeconds = 0.5f,
        HandleForward = -118,
        HandleResting = -57.6f;

    /// <summary>What it has to know about one of its two rooms.</summary>
    public sealed class RoomTransfers
    {
        [Needed]
        public Room room;

        /// <summary>The door to the other one is at this room's left end.</summary>
        public bool transferOnLeftSide;

        /// <summary>How high it stands there.</summary>
        public float yOffsetForTrolley = 1.15f;
    }

    public RoomTransfers[] roomTransfers = [];

    /// <summary>The handle, which tilts, and the sensor at the front, which has a box collider.</summary>
    [Needed]
    public Transform handleTransform,
        detectionTransform;

    /// <summary>It rolls.</summary>
    public ActionAudioControl audioControl;

    /// <summary>Units a second.</summary>
    public float speed = 2;

    /// <summary>Where the sensor is on either way.</summary>
    public float detectionLeftXPosition,
        detectionRightXPosition;

    /// <summary>1 while it rolls.</summary>
    [NotStored]
    public int tapCount;

    /// <summary>To the right.</summary>
    [NotStored]
    public bool forward;

    [NotStored]
    public int _roomTransferIndex;

    Clickable _clickableHandle;
    Room _room;
    Draggable _draggable;
    bool _hasToMove;
    Norbel9TrolleyRoomSettings _trolleyDetection;
    Tween _handleTween;

    protected override void Started()
    {
        roomManager.OnRoomLoaded += OnRoomLoad;
        _trolleyDetection = Scenes.Open.SelectMany(static open => open.All<Norbel9TrolleyRoomSettings>()).FirstOrDefault();
        _clickableHandle = sceneObject.Below<Clickable>();
        _clickableHandle.onPointerTap += HandleTap;
        _draggable = Get<Draggable>();
        _draggable.onPointerMoved += PickedUp;
        _room = roomManager.CurrentRoom;
    }

    protected override void Destroyed()
    {
        roomManager.OnRoomLoaded -= OnRoomLoad;
        _clickableHandle.OrNull()?.onPointerTap -= HandleTap;
        _draggable.OrNull()?.onPointerMoved -= PickedUp;
    }

    void OnRoomLoad(Room room)
    {
        int index = Array.FindIndex(roomTransfers, one => one.room.name == room.name);
        if (index >= 0)
            _roomTransferIndex = index;
        tapCount = 0;
        HandleAnimation();
        forward = !roomTransfers[_roomTransferIndex].transferOnLeftSide;
        goToRoom = roomTransfers[_roomTransferIndex == 0 ? 1 : 0].room;
    }

    void HandleTap(UpInputData tap)
    {
        TapController();
        HandleAnimation();
        SetDetectionXLocalPosition();
        if (tapCount == 1)
            StartRoutine(StartMove());
    }

    /// <summary>What a tap changes, without moving anything.</summary>
    public void TapController()
    {
        tapCount = 1 - tapCount;
        if (tapCount == 1)
            forward = !forward;
    }

    void HandleAnimation()
    {
        if (tapCount == 0)
            Halt();
        _handleTween.Stop();
        _handleTween = handleTransform.TurnTo(
            tapCount == 0 ? HandleResting
                : forward ? HandleForward
                : 0,
            HandleSeconds
        );
    }

    void SetDetectionXLocalPosition()
    {
        var sensor = detectionTransform.Get<Collider>();
        float half = sensor.Bounds.Width / 2;
        sensor.offset = sensor.offset with { X = forward ? -half : half };
        detectionTransform.MoveX(forward ? detectionRightXPosition : detectionLeftXPosition);
    }

    IEnumerator StartMove()
    {
        _hasToMove = true;
        audioControl.OrNull()?.Execute();
        while (_hasToMove)
        {
            CheckIfStop();
            if (!_hasToMove)
                yield break;
            transform.Place += new Vector2(forward ? speed : -speed, 0) * Time.Step;
            yield return Next.Tick;
        }
    }

    void Halt()
    {
        _hasToMove = false;
        audioControl.OrNull()?.Revert();
    }

    void CheckIfStop()
    {
        float front = detectionTransform.Place.X;
        if (front > _room.RightLimit || front < _room.LeftLimit)
        {
            Arrive();
            if (forward != roomTransfers[_roomTransferIndex].transferOnLeftSide && _trolleyDetection.OrNull() is { IsDoorOpen: true } room)
            {
                TransferDraggableInRoom(_draggable);
                room.ChangeRoom();
            }
            return;
        }
        if (_trolleyDetection == null)
            return;
        var sensor = detectionTransform.Get<Collider>();
        foreach (var stop in _trolleyDetection.transformDetections)
            if (sensor.Contains(stop.Place))
            {
                Arrive();
                return;
            }
    }

    void PickedUp(DragInputData finger) => Arrive();

    /// <summary>It has stopped by itself: the next tap starts it.</summary>
    void Arrive()
    {
        tapCount = 0;
        HandleAnimation();
    }
}
