/*
 * Follows loose things from one room to another and back. A transfer button sends them off and
 * notes their identifiers under the room they left; when the next room has loaded,
 * ReportDraggables tells how many were sent and readies the button that destroys them there. These
 * are noted under the room they left too, so that a later visit to it can count what came back.
 */
using DraggableIdentifier = Game.TransferDraggablesTestModule.DraggableIdentifier;

namespace Game;

/// <summary>The tools for loose things: where they were sent, what was destroyed there, and what came back.</summary>
partial class ManualTest
{
    void TransferModuleClicked()
    {
        SwitchToPanel(transferModulePanel);
        // The buttons of the last opening go first, or each opening would add the doors again.
        foreach (var button in transferModuleButtonsParent.sceneObject.AllBelow<Button>())
            button.sceneObject.Destroy();
        using var doors = SceneExtensions.FindComponentsIterator<RoomNavigator>(includeInactive: true);
        foreach (var door in doors)
            if (door.goToRoom.OrNull() is { } target)
            {
                AddRoomButton(target, transferModuleButtonsParent).tapped += () =>
                {
                    // Read before the transfer, which leaves this room. The identifiers are noted
                    // after it, because it fills a new list, but must be there before OnRoomLoaded
                    // reports them.
                    var left = roomManager.CurrentRoom;
                    transferModule.TransferEveryDraggableAndGoToRoom(target);
                    GetTransferedDraggablesIds(left);
                };
            }
    }

    void GetTransferedDraggablesIds(Room left)
    {
        previousRoom = left;
        transferredDraggables[previousRoom] = [.. transferModule.draggableIdentifiers];
    }

    void ReportDraggables(Room room)
    {
        destroyTransferedButton.interactable = previousRoom != null;
        if (previousRoom != null)
        {
            var (left, sent) = (previousRoom, transferredDraggables[previousRoom]);
            WriteLog($"{sent.Count} Draggables transferred", Black);
            // Assigned, not added, so that the handler of an earlier report is dropped. It uses
            // the local variables because previousRoom is cleared after the report.
            destroyTransferedButton.tapped = () => DestroyTransferedDraggables(sent, left);
        }

        List<DraggableIdentifier> missing = [];
        // A room with no entry gives 0 and leaves the missing list empty.
        int back = destroyedDraggables.TryGetValue(room, out var destroyed) ? GetDraggablesFromIds(destroyed, missing).Count : 0;
        WriteLog($"{back} Came back to respawn", Green);
        foreach (var one in missing)
            WriteLog($"{one.name} was destroyed, but it's not in the scene", Red);
    }

    void DestroyTransferedDraggables(List<DraggableIdentifier> identifiers, Room room)
    {
        // Filed under the room they came from, not the open one.
        destroyedDraggables[room] = identifiers;
        WriteLog($"{identifiers.Count} Draggables destroyed", Black);
        destroyModule.DestroyDraggables(GetDraggablesFromIds(identifiers));
    }

    /// <param name="missing">Gets those that are not in the open room.</param>
    static List<Draggable> GetDraggablesFromIds(List<DraggableIdentifier> identifiers, List<DraggableIdentifier> missing = null)
    {
        var here = TestModuleBase.GetEveryLegitDraggableFromScene();
        List<Draggable> found = [];
        foreach (var one in identifiers)
        {
            // Only the id is compared. With two identifiers of id 7 and one such thing here, the
            // first takes it and the second goes to missing.
            int index = here.FindIndex(draggable =>
                draggable.Get<SaveableObject>() is { } thing && DraggableIdentifier.IdOf(thing) == one.id
            );
            if (index < 0)
            {
                missing?.Add(one);
                continue;
            }
            found.Add(here[index]);
            here.RemoveAt(index); // a second one of its kind is another thing
        }
        return found;
    }

    void DebugRespawnClicked()
    {
        var coming = respawnModule.GetRespawningDraggables();
        WriteLog($"{coming.Count} Draggables are respawning", Blue);
        foreach (var draggable in coming)
            WriteLog($"{draggable} is respawning", Magenta);
    }

    void ForceRespawnCLicked() => respawnModule.ForceRespawnDraggables();
}
