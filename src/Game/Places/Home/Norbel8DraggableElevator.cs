namespace Game;

/// <summary>The lower end of a chute: what arrives waits behind a door, and rolls into the trolley when that has opened.</summary>
public sealed class Norbel8DraggableElevator : Component
{
    /// <summary>The spawn point where things arrive.</summary>
    public GuidReference roomSpawnPointReference;

    [Needed]
    public Socket behindDoorSocket,
        trolleySocket;

    /// <summary>The door.</summary>
    [Needed]
    public ActionSpriteAnimator actionSpriteAnimator;

    RoomSpawnPoint roomSpawnPoint;

    protected override void Created()
    {
        if (roomSpawnPointReference.gameObject != null)
            Watch(roomSpawnPointReference.gameObject);
        roomSpawnPointReference.OnGuidAdded += Watch; // the room's other scene may come later
        actionSpriteAnimator.OnAnimationExecuteEnd += DoorOpened;
    }

    protected override void Destroyed()
    {
        roomSpawnPointReference.OnGuidAdded -= Watch;
        roomSpawnPoint.OrNull()?.OnItemSpawned -= Arrived;
        if (actionSpriteAnimator != null)
            actionSpriteAnimator.OnAnimationExecuteEnd -= DoorOpened;
    }

    void Watch(SceneObject point)
    {
        roomSpawnPoint.OrNull()?.OnItemSpawned -= Arrived;
        roomSpawnPoint = point.Get<RoomSpawnPoint>();
        roomSpawnPoint.OrNull()?.OnItemSpawned += Arrived;
    }

    void Arrived(Draggable item)
    {
        if (item != null && !behindDoorSocket.TryToReceive(item.transform))
            item.BeginFall(); // else it would hang behind the door
    }

    void DoorOpened(object door, int frame, int direction) => behindDoorSocket.EmptiesInto(trolleySocket);
}
