using System.Collections;

namespace Game;

/// <summary>Respawns the things that were saved while respawning, and those that another room sent home.</summary>
public sealed class RoomRespawnHandlerBase : RoomHandlerBase
{
    protected override void HandleRoomLoaded(Room room)
    {
        foreach (var draggable in Find<Draggable>(room))
            if (draggable.IsRespawning)
                draggable.TryToRespawn(force: true);
        StartRoutine(LateCheck(room));
    }

    static IEnumerator LateCheck(Room room)
    {
        yield return Next.Tick;
        foreach (var arrived in Find<UnlinkedObjectBehaviour>(room))
            if (arrived.CameFromRoom == "" && arrived.Get<Draggable>() is { } draggable)
            {
                draggable.sceneObject.SetActive(false);
                draggable.TryToRespawn(force: true);
            }
    }
}
