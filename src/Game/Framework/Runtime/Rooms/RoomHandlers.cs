using System.Collections;

namespace Game;

/// <summary>Puts things in order whenever a room has opened. Stands beside the managers and stays while rooms come and go.</summary>
public abstract class RoomHandlerBase : Component
{
    protected RoomManager roomManager;

    protected override void Created()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        roomManager.OnRoomLoaded += HandleRoomLoaded;
    }

    protected override void Destroyed() => roomManager.OnRoomLoaded -= HandleRoomLoaded;

    protected abstract void HandleRoomLoaded(Room room);

    protected static List<T> Find<T>(Room room)
        where T : class => room.IsLoaded ? [.. room.SaveScene.All<T>(inactive: true)] : [];
}

/// <summary>What was on its way home when it was saved or sent here comes home now.</summary>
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

/// <summary>An update may take away the slot that something stood in: what can be carried goes home then, the rest goes.</summary>
public sealed class MissingParentsHandler : RoomHandlerBase
{
    protected override void HandleRoomLoaded(Room room) => Find<MissingSaveableParentBehaviour>(room).ForEach(HandleObject);

    static void HandleObject(MissingSaveableParentBehaviour lost)
    {
        if (lost.Get<Draggable>() is { } draggable)
        {
            draggable.sceneObject.SetActive(true);
            draggable.DestroyMe(forever: false, scaleDown: false, deactivate: true);
            return;
        }
        lost.sceneObject.Destroy();
        Debug.LogError($"{lost} was missing parent after load so it was destroyed! (object was not shareable)");
    }
}
