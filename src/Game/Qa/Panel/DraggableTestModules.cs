namespace Game;

/// <summary>Sends the loose things of the open room to another one, and goes there.</summary>
public sealed class TransferDraggablesTestModule : TestModuleBase
{
    /// <summary>What a thing is known by when it lies in another room.</summary>
    public sealed class DraggableIdentifier
    {
        public string name;
        public int id;

        public DraggableIdentifier() { }

        public DraggableIdentifier(SaveableObject thing) => (name, id) = (thing.sceneObject.name, IdOf(thing));

        /// <summary>Things placed by a room keep theirs wherever they go. What was made in play has only its kind.</summary>
        public static int IdOf(SaveableObject thing) => (thing.InstanceId.IsValid ? thing.InstanceId : thing.Sguid).GetHashCode();
    }

    /// <summary>What the last transfer sent.</summary>
    public List<DraggableIdentifier> draggableIdentifiers = [];
    public List<Draggable> draggables = [];
    RoomManager roomManager;

    public TransferDraggablesTestModule(ManagerRunner runner) => HandleStart(runner);

    public override void HandleStart(ManagerRunner runner) => roomManager = runner.GetManager<RoomManager>();

    public void TransferEveryDraggableAndGoToRoom(Room room)
    {
        draggables = GetEveryLegitDraggableFromScene();
        draggableIdentifiers = [];
        foreach (var draggable in draggables)
        {
            if (draggable == null)
                continue;
            if (draggable.Get<SaveableObject>() is not { } thing)
            {
                Debug.LogWarning($"Skipping {draggable} because it's not a saveableObject");
                continue;
            }
            if (thing.ParentRoom != roomManager.CurrentRoom.RoomIdentifier || !BelongsInTrashcan(draggable))
                continue;
            draggable.Get<DraggableSocketHandler>().DiscardFromCurrentSocket(true);
            roomManager.RoomSaver.AddRoomAppend(thing, room);
            draggableIdentifiers.Add(new(thing));
        }
        roomManager.SaveUnloadAndGoToRoom(room);
    }
}

/// <summary>Destroys loose things as a bin does: they come back.</summary>
public sealed class DestroyDraggablesTestModule : TestModuleBase
{
    public DestroyDraggablesTestModule(ManagerRunner runner) => HandleStart(runner);

    public override void HandleStart(ManagerRunner runner) { }

    public void DestroyDraggables() => DestroyDraggables(GetEveryLegitDraggableFromScene());

    public void DestroyDraggables(List<Draggable> draggables)
    {
        foreach (var draggable in draggables)
            if (draggable != null && !CarriesSomebody(draggable) && IsSupported(draggable) && BelongsInTrashcan(draggable))
                draggable.DestroyMe(forever: false, scaleDown: true, deactivate: true);
    }
}

/// <summary>Knows what is on its way back from a bin, and hurries it.</summary>
public sealed class RespawnDraggablesTestModule : TestModuleBase
{
    public RespawnDraggablesTestModule(ManagerRunner runner) => HandleStart(runner);

    public override void HandleStart(ManagerRunner runner) { }

    public List<Draggable> GetRespawningDraggables() =>
        GetEveryLegitDraggableFromScene().FindAll(static draggable => draggable.IsRespawning);

    public void ForceRespawnDraggables() => ForceRespawnDraggables(GetRespawningDraggables());

    public void ForceRespawnDraggables(List<Draggable> draggables)
    {
        foreach (var draggable in draggables)
            draggable.TryToRespawn(force: true);
    }
}

/// <summary>Brings the next daily gift at once.</summary>
public sealed class DailyGiftTestModule : TestModuleBase
{
    DailyGiftManager dailyGiftManager;

    public DailyGiftTestModule(ManagerRunner runner) => HandleStart(runner);

    public override void HandleStart(ManagerRunner runner) => dailyGiftManager = runner.GetManager<DailyGiftManager>();

    public void ShowNextDailyGIft()
    {
        if (dailyGiftManager != null)
            dailyGiftManager.TryToCollectGift();
    }
}
