using System.Collections;

namespace Game;

/// <summary>Brings it home after it was eaten or used up: to its own slot in the room, or to another where it may go; it waits until there is room.</summary>
public sealed class DraggableRespawnModule(Draggable draggable)
{
    /// <summary>The first one is its own. Null until they are needed.</summary>
    List<SaveableParent> saveableParents;
    Routine waiting;

    /// <param name="force">At once.</param>
    public void StartRespawnProcess(bool force = false)
    {
        if (force)
            TryToRespawn();
        else
            waiting = ManagerRunner.FindManagerRunner().StartRoutine(RespawnLater());
    }

    IEnumerator RespawnLater()
    {
        yield return Wait.Seconds(draggable.respawnInterval);
        waiting = null;
        TryToRespawn();
    }

    public void StopRespawnProcess()
    {
        waiting?.Stop();
        waiting = null;
        ListenToSockets(false);
        saveableParents = null;
    }

    void TryToRespawn()
    {
        if (draggable == null || draggable.IsLeaving)
            return;
        draggable.Get<SocketHandlerBase>()?.DiscardFromCurrentSocket(drop: false);
        saveableParents ??= [.. GetSaveableParents()];
        var thing = draggable.sceneObject;
        bool isHeld = Holders.Any(holder => holder.IsHoldingMe(thing));
        if (!isHeld && Holders.FirstOrDefault(holder => holder.CanHold(thing)) is { } free)
        {
            free.HoldMe(thing, ReceivingSetting.DisableTweens);
            isHeld = true;
        }
        if (isHeld)
            draggable.EndRespawnProcess();
        else
            ListenToSockets(true);
    }

    // ---- where it may go ----

    IEnumerable<SGUID> GetValidParents() =>
        [draggable.Get<SaveableObject>().ParentInstanceId, .. draggable.Get<DraggableAlternateParents>()?.AlternateParents ?? []];

    /// <summary>Those of them that are in the open room.</summary>
    public IEnumerable<SaveableParent> GetSaveableParents()
    {
        if (DraggableBase.RoomManager.OrNull()?.CurrentRoom.OrNull()?.SaveScene is not { } scene)
            return [];
        SaveableParent[] all = [.. scene.All<SaveableParent>(inactive: true)];
        return from id in GetValidParents()
            where id.IsValid
            let parent = Array.Find(all, parent => parent.InstanceId == id)
            where parent != null
            select parent;
    }

    /// <summary>Groups of things on a surface are held by that.</summary>
    IEnumerable<IHoldGameObject> Holders =>
        from parent in saveableParents
        where parent != null
        let holder = parent.Get<IHoldGameObject>() ?? parent.transform.parent.OrNull()?.Get<PlacementCollider>()
        where holder.Exists()
        select holder;

    // ---- when all is full ----

    void ListenToSockets(bool listens)
    {
        foreach (var socket in saveableParents?.OfType<Socket>() ?? [])
        {
            socket.onRemovedHandlerBase -= TryAgain;
            socket.OnEnabled -= TryAgain;
            if (!listens)
                continue;
            socket.onRemovedHandlerBase += TryAgain;
            socket.OnEnabled += TryAgain;
        }
    }

    void TryAgain(SocketBase socket, SocketHandlerBase left) => TryAgain(socket);

    void TryAgain(SocketBase socket)
    {
        if (!Holders.Any(holder => holder.CanHold(draggable.sceneObject)))
            return;
        ListenToSockets(false);
        TryToRespawn();
    }
}
