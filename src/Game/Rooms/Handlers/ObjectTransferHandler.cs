namespace Game;

/// <summary>Puts what was carried into a room at the spawn point for the room it came from. Without one it drops inside the room's limits.</summary>
public sealed class ObjectTransferHandler : RoomHandlerBase
{
    protected override void HandleRoomLoaded(Room room)
    {
        foreach (var arrived in Find<UnlinkedObjectBehaviour>(room))
        {
            if (
                !arrived.sceneObject.ActiveSelf
                || arrived.CameFromRoom == ""
                || RoomSpawnPoint.TryToSpawn(arrived.transform, arrived.CameFromRoom)
            )
                continue;
            arrived.SetXPosition(Math.Clamp(arrived.GetXPosition(), room.LeftLimit, room.RightLimit));
            if (arrived.Get<Draggable>() is { } draggable)
                draggable.BeginFall();
        }
    }
}
