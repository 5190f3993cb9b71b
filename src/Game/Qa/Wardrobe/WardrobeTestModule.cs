namespace Game;

/// <summary>What the catalogues of the wardrobe viewer have in common: they step through lists and hand out copies. Nothing in a room is worn or moved.</summary>
public abstract class WardrobeTestModule : TestModuleBase
{
    protected RoomManager roomManager;

    public override void HandleStart(ManagerRunner runner)
    {
        roomManager = runner.GetManager<RoomManager>();
        roomManager.OnRoomLoaded += RoomManager_OnRoomLoaded;
        roomManager.OnRoomBeforeSave += RoomManager_OnRoomBeforeSave;
    }

    protected abstract void RoomManager_OnRoomLoaded(Room room);
    protected abstract void RoomManager_OnRoomBeforeSave(Room room);

    protected static SceneObject Next(List<Draggable> list, ref int index) => Step(list, ref index, 1);

    protected static SceneObject Previous(List<Draggable> list, ref int index) => Step(list, ref index, -1);

    /// <summary>A copy of the next one, round at the ends; null when there is none. Lists become shorter when the room changes.</summary>
    static SceneObject Step(List<Draggable> list, ref int index, int by)
    {
        list.RemoveAll(static draggable => draggable == null);
        if (list.Count == 0)
            return null;
        index += by;
        if (index < 0 || index >= list.Count)
            index = by > 0 ? 0 : list.Count - 1;
        return CloneDraggable(list[index]);
    }

    static SceneObject CloneDraggable(Draggable draggable)
    {
        var copy = draggable.sceneObject.CopyApart();
        copy.name += "(Clone)";
        copy.dontSave = true;
        copy.Get<DraggableTwins>()?.clones.Clear();
        // What is worn has its pictures on its wearer: they are not the copy's to take off.
        if (copy.Get<Outfit>() is { } outfit)
        {
            outfit.character = null;
            outfit.torsoClone = outfit.armRightClone = outfit.armLeftClone = outfit.legRightClone = outfit.legLeftClone = [];
        }
        Scenes.Active.Add(copy);
        return copy;
    }

    protected static void Destroy(ref SceneObject piece)
    {
        if (piece != null)
            piece.Destroy();
        piece = null;
    }
}
