namespace Game;

/// <summary>Takes in what a <see cref="DraggableTransferIn"/> sent here: it waits behind a door, and moves on to a trolley when the door has opened.</summary>
public sealed class DraggableTransferOut : Component
{
    /// <summary>The spawn points on and below this are watched.</summary>
    public GuidReference roomSpawnPointReference;

    [Needed]
    public Socket behindDoorSocket,
        trolleySocket;

    /// <summary>The door.</summary>
    public ActionSpriteAnimator actionSpriteAnimator;

    protected override void Created()
    {
        if (roomSpawnPointReference.gameObject != null)
            Watch(roomSpawnPointReference.gameObject);
        roomSpawnPointReference.OnGuidAdded += Watch; // the room's other scene may come later
        if (actionSpriteAnimator != null)
            actionSpriteAnimator.OnAnimationExecuteEnd += DoorOpened;
    }

    protected override void Destroyed()
    {
        roomSpawnPointReference.OnGuidAdded -= Watch;
        if (actionSpriteAnimator != null)
            actionSpriteAnimator.OnAnimationExecuteEnd -= DoorOpened;
    }

    void Watch(SceneObject points)
    {
        foreach (var point in points.AllBelow<RoomSpawnPoint>(inactive: true))
            point.OnItemSpawned += HandleItemSpawned;
    }

    public void HandleItemSpawned(Draggable item)
    {
        if (item != null && DraggableTransferIn.TakesOffMark(item))
            behindDoorSocket.TryToReceive(item.transform);
    }

    void DoorOpened(object door, int frame, int direction) => behindDoorSocket.EmptiesInto(trolleySocket);
}

/// <summary>For everything that is unloaded from one socket into another.</summary>
static class Trolleys
{
    /// <summary>Hands all that waits in one socket to a trolley, side by side.</summary>
    public static void EmptiesInto(this Socket from, Socket to)
    {
        var waiting = new SocketHandlerBase[from.Count];
        for (int i = 0; i < waiting.Length; i++)
            waiting[i] = from.ElementAt(i);
        from.TryToRemoveAll(drop: false);
        foreach (var item in waiting)
            item.Get<Draggable>().GlideInto(to);
    }
}
