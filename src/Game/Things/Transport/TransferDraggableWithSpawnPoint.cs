namespace Game;

/// <summary>Sends things to another room: they leave with the next save, and stand at that room's spawn point when it is opened.</summary>
public class TransferDraggableWithSpawnPoint : Component
{
    /// <summary>Those that go together at the next <see cref="TransferDraggablesInRoom"/>.</summary>
    public List<Draggable> draggables = [];

    [Needed]
    public Room goToRoom;

    protected ManagerRunner managerRunner;
    protected RoomManager roomManager;

    protected override void Created()
    {
        managerRunner = ManagerRunner.FindManagerRunner(scene);
        managerRunner.FillManager(ref roomManager);
    }

    public void TransferDraggablesInRoom()
    {
        foreach (var draggable in draggables.ToArray())
            TransferDraggableInRoom(draggable);
        draggables.Clear();
    }

    public void TransferDraggableInRoom(Draggable draggable)
    {
        if (draggable.Get<DraggableSocketHandler>() is { InSocket: true } handler)
            handler.DiscardFromCurrentSocket(drop: true);
        if (draggable.Get<SaveableObject>() is { } thing)
            roomManager.RoomSaver.AddRoomAppend(thing, goToRoom);
        else
            Debug.LogWarning($"Skipping {draggable} because it's not a saveableObject");
    }

    public void GoToRoom() => roomManager.SaveUnloadAndGoToRoom(goToRoom);
}
