namespace Game;

/// <summary>
/// Shows copies of an item in related sockets while it sits in one: a shoe on one foot is on both. The copies are never saved; lifting one
/// hands the original to the finger. An item with "Preview" in its name fills full sockets too, one with "HideOthers" hides what they hold.
/// </summary>
public class DraggableTwins : Component
{
    /// <summary>Sockets with one of these tags get a copy.</summary>
    public SocketTag[] cloneSockets;

    /// <summary>Only sockets with one of these tags start it; all do when there are none.</summary>
    public SocketTag[] originalSocketTags;

    /// <summary>How many steps above the receiving socket the search for the others begins; at least one.</summary>
    public int nthSocketParent;
    public SocketHandlerBase socketHandlerBase;
    public List<DraggableTwins> clones = [];

    /// <summary>Set on a copy.</summary>
    public DraggableTwins original;

    bool IsPreview => sceneObject.name.Contains("Preview");
    bool HidesOthers => sceneObject.name.Contains("HideOthers");

    protected override void Created()
    {
        if (socketHandlerBase == null && (socketHandlerBase = Get<SocketHandlerBase>()) == null)
        {
            Debug.LogError($"{sceneObject.name} missing SocketHandlerBase component!", this);
            return;
        }
        socketHandlerBase.onReceivedBySocket += Draggable_ReceivedBySocket;
        socketHandlerBase.onRemovedFromSocket += Draggable_RemovedFromSocket;
    }

    protected override void Destroyed()
    {
        if (socketHandlerBase == null)
            return;
        socketHandlerBase.onReceivedBySocket -= Draggable_ReceivedBySocket;
        socketHandlerBase.onRemovedFromSocket -= Draggable_RemovedFromSocket;
    }

    protected virtual void Draggable_ReceivedBySocket(Socket socket)
    {
        if (!enabled)
            return;
        if (original != null)
        {
            if (HidesOthers)
                socket.DeactivateAllElements(socketHandlerBase);
        }
        else if (originalSocketTags.Length == 0 || socket.HasTag(originalSocketTags))
            FindSocketAndInstantiate(socket);
    }

    protected virtual void FindSocketAndInstantiate(Socket socket)
    {
        if (BeginSearch(socket) is { } root)
            FillTwinSockets(root, socket, static _ => true);
    }

    /// <summary>Clears the earlier copies away and gives the part below which the new ones go; null when there is none.</summary>
    protected Transform BeginSearch(Socket socket)
    {
        if (socket.transform.GetNthParent(nthSocketParent) is not { } root)
        {
            Debug.LogError($"{sceneObject.name} socket has no parent", this);
            return null;
        }
        DestroyClones(silent: true);
        return root;
    }

    protected void FillTwinSockets(Transform root, Socket own, Predicate<Socket> isWanted)
    {
        foreach (var found in root.sceneObject.AllBelow<Socket>(inactive: true))
            if (found != own && found.HasTag(cloneSockets) && isWanted(found) && !InstantiateTwinInSocket(found))
                Debug.LogWarning($"{this} unable to add clone to {own.sceneObject.name}", this);
    }

    protected bool InstantiateTwinInSocket(Socket foundSocket)
    {
        var (copy, twin) = sceneObject.CopyApart(this, skip: static part => part.Has<AudioController>());
        copy.name += "(Clone)";
        copy.dontSave = true;
        copy.transform.localScale = Vector3.One;
        (twin.original, twin.clones) = (this, []);
        copy.transform.SetParent(foundSocket.transform, keepPlace: false);
        socketHandlerBase.onReceivedBySocket -= Draggable_ReceivedBySocket;

        var setting = ReceivingSetting.DisableTweens;
        setting.ignoreMaxLimit = IsPreview;
        if (!foundSocket.TryToReceive(twin.socketHandlerBase, receivingSetting: setting))
        {
            copy.Destroy();
            return false;
        }
        clones.Add(twin);
        return true;
    }

    /// <param name="silent">Their sockets tell nobody.</param>
    protected void DestroyClones(bool silent)
    {
        foreach (var clone in clones.ToArray())
        {
            if (clone == null)
                continue;
            var handler = clone.socketHandlerBase;
            if (clone.HidesOthers && handler.InSocket)
                handler.CurrentSocket.ActivateAllElements();
            clone.enabled = false; // or it would take this for a finger that lifts it, and pull the original over
            if (silent && handler.InSocket)
                handler.CurrentSocket.ForceRemoveFromElements(handler);
            else
                handler.DiscardFromCurrentSocket(true);
            clone.sceneObject.Destroy();
        }
        clones.Clear();
    }

    protected virtual void Draggable_RemovedFromSocket(Socket socket)
    {
        if (!enabled || socket.IsLeaving)
            return;
        if (original != null)
        {
            HandOverToOriginal();
            return;
        }
        DestroyClones(silent: false);
        socketHandlerBase.onReceivedBySocket -= Draggable_ReceivedBySocket;
        socketHandlerBase.onReceivedBySocket += Draggable_ReceivedBySocket;
    }

    void HandOverToOriginal()
    {
        original.transform.Position = transform.Position;
        if (!IsPreview && ManagerRunner.Find<InputManager>() is { InputsCount: > 0 } input)
            input.SwitchInput(Get<Draggable>(), original.Get<Draggable>(), transform.Position);
        original.socketHandlerBase.DiscardFromCurrentSocket(true);
    }
}
