namespace Game;

public sealed class RemoteToyDirections
{
    public enum Directions
    {
        Left = 0,
        Right = 1,
        Up = 2,
        Down = 3,
    }
}

/// <summary>What a remote can drive.</summary>
public interface IRemoteControlledToy
{
    void StartMoving();
    void StopMoving();
    Transform GetTransform();
    void SetDirection(RemoteToyDirections.Directions direction);
    void EnableDraggableComponent();
    void DisableDraggableComponent();
}

/// <summary>A toy whose remote is hidden in it. At a tap the remote appears before the camera, and the toy is driven until that is put away.</summary>
public class RemoteControlledToy : Component, IRemoteControlledToy
{
    const int InFrontOfAll = 32000;

    /// <summary>Of the way to a point this far ahead, it goes this part in each tick.</summary>
    public float speed = 0.25f;

    /// <summary>Kept to the ends of the room.</summary>
    public float roomLimitOffset = 1;

    /// <summary>Its tilt while it drives to the left, in degrees; to the right it tilts the other way.</summary>
    public float zRotationOnMove;
    public float maxY = 7.5f;
    public AudioClip audioClip;
    public bool loopAudio = true;

    IRemoteControl remoteControl;
    RemoteToyDirections.Directions currentDirection;
    Draggable draggable;
    RoomManager roomManager;

    public bool ShouldMove { get; private set; }

    /// <summary>The motor's sound.</summary>
    public AudioController AudioController { get; private set; }

    protected override void Started()
    {
        draggable = Get<Draggable>();
        if (draggable != null)
            draggable.onPointerTap += OnPointerTap;
        remoteControl = sceneObject.Below<IRemoteControl>(inactive: true);
        if (!remoteControl.Exists())
        {
            Debug.LogWarning(GetType().Name + " has no accessible remote. It will act as a simple draggable.", this);
            return;
        }
        remoteControl.Initialize();
        AudioController = this.AllocateHere(audioClip, loopAudio);
        roomManager = ManagerRunner.Find<RoomManager>();
    }

    protected override void Destroyed()
    {
        if (draggable != null)
            draggable.onPointerTap -= OnPointerTap;
        Listen(false);
        // In a room that is reset without having been saved, it may still hang before the camera.
        if (remoteControl.Exists() && !remoteControl.GetTransform().IsBelow(transform))
            remoteControl.GetTransform().sceneObject.Destroy();
    }

    protected virtual void OnPointerTap(UpInputData tap)
    {
        if (!enabled || !remoteControl.Exists() || !draggable.enabled)
            return;
        remoteControl.Toggle(true);
        Get<DraggableSocketHandler>()?.DiscardFromCurrentSocket(drop: false); // or whoever held it would still believe so
        draggable.sortingGroup.order = InFrontOfAll;
        transform.SetParent(null);
        DisableDraggableComponent();
    }

    protected override void Update()
    {
        if (ShouldMove)
            Drive();
    }

    void Drive()
    {
        float step = speed * MathF.Min(speed, 1);
        var (at, look) = (transform.Place, transform.Child(0));
        bool isInside = true;
        switch (currentDirection)
        {
            case RemoteToyDirections.Directions.Left:
                (look.localScale, transform.localRotation) = (Vector3.One, zRotationOnMove);
                at.X -= step;
                isInside = roomManager == null || at.X > roomManager.CurrentRoom.LeftLimit + roomLimitOffset;
                break;
            case RemoteToyDirections.Directions.Right:
                (look.localScale, transform.localRotation) = (new(-1, 1, 0), -zRotationOnMove);
                at.X += step;
                isInside = roomManager == null || at.X < roomManager.CurrentRoom.RightLimit - roomLimitOffset;
                break;
            case RemoteToyDirections.Directions.Up:
                at.Y += step;
                isInside = roomManager == null || at.Y < maxY - roomLimitOffset;
                break;
            case RemoteToyDirections.Directions.Down:
                at.Y -= step;
                isInside = roomManager == null || at.Y > roomLimitOffset;
                break;
        }
        if (!isInside)
            return;
        transform.Position = new(at, 0);
        roomManager.OrNull()?.GameCameraController.MoveCamera(at.X);
    }

    // ---- for the remote ----

    public Transform GetTransform() => transform;

    public void SetDirection(RemoteToyDirections.Directions direction) => currentDirection = direction;

    public virtual void StartMoving()
    {
        if (!enabled)
            return;
        Listen(true);
        ShouldMove = true;
        PlayAudioClip();
    }

    public virtual void StopMoving()
    {
        ShouldMove = false;
        Listen(false);
        transform.localRotation = 0;
        StopAudioClip();
    }

    void Listen(bool isDriving)
    {
        if (roomManager == null)
            return;
        roomManager.OnRoomBeforeSave -= PutRemoteAway;
        roomManager.OnRoomLoaded -= PutRemoteAway;
        if (!isDriving)
            return;
        roomManager.OnRoomBeforeSave += PutRemoteAway;
        roomManager.OnRoomLoaded += PutRemoteAway;
    }

    void PutRemoteAway(Room room)
    {
        StopMoving();
        remoteControl.Toggle(false);
    }

    /// <summary>Takes it out of the game of dragging and falling.</summary>
    public virtual void DisableDraggableComponent()
    {
        if (draggable == null)
            return;
        draggable.draggableRigidbody2D.simulated = false;
        draggable.enabled = false;
    }

    /// <summary>Lets it fall to the floor, and be picked up again.</summary>
    public virtual void EnableDraggableComponent()
    {
        if (draggable == null)
            return;
        draggable.draggableRigidbody2D.simulated = true;
        draggable.enabled = true;
        draggable.BeginFall();
    }

    public void PlayAudioClip()
    {
        if (enabled && AudioController.OrNull() is { IsPlaying: false } player)
            player.Play();
    }

    public void StopAudioClip()
    {
        if (AudioController.OrNull() is { IsPlaying: true } player)
            player.Stop();
    }
}
