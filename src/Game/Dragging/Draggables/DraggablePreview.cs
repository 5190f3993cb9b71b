namespace Game;

/// <summary>Shows a copy of an item in the socket that it is held over, so that the player sees how it would sit there.</summary>
public sealed class DraggablePreview : DraggableEventSubscriber
{
    public enum PreviewType
    {
        Clone = 0,
        Custom = 1,
    }

    /// <summary>Where the copy is made, before the socket takes it.</summary>
    public enum SelectParent
    {
        SocketParent = 0,
        NthParent = 1,
        Unique = 2,
    }

    const float InstantSeconds = 0.01f;

    public PreviewType previewType;

    /// <summary>What a custom preview copies.</summary>
    public Transform customClone;
    public SelectParent selectParent;
    public int nth;

    /// <summary>The sockets that show previews; all, when empty.</summary>
    public SocketTag[] socketTags = [];

    /// <summary>No previews while the item sits in a socket.</summary>
    public bool dynamic = true;
    public bool instantSnap = true;

    /// <summary>What the socket holds is hidden meanwhile.</summary>
    public bool hideOthers = true;
    public bool active = true;

    [NotStored]
    public List<Transform> previewGOs = [];

    [NotStored]
    public Transform originParent;

    protected override void Created()
    {
        base.Created();
        Handler.OrNull()?.OneAtATime(ShowsPreviews, CameOver, Left);
    }

    protected override void Started() => active = !(dynamic && Handler != null && Handler.InSocket);

    void CameOver(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        if (active && Owner.WasDragged)
            CreatePreviews(socket, zone, by, null);
    }

    void Left(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        DestroyPreviews();
        active = true;
    }

    protected override void OnSocketReceived(Socket socket)
    {
        if (dynamic)
            active = false;
    }

    bool ShowsPreviews(SocketBase socket) => socketTags.Length == 0 || socket.HasTag(socketTags);

    /// <param name="handler">What to show in place of this item; may be null.</param>
    public void CreatePreviews(
        SocketBase socket,
        ZoneEventData zoneEventData,
        DraggableEventData draggableEventData,
        DraggableSocketHandler handler
    )
    {
        if (!enabled || previewGOs.Count > 0)
            return;
        bool isCustom = previewType == PreviewType.Custom && customClone != null;
        if (handler == null)
            handler = isCustom ? customClone.Get<DraggableSocketHandler>() : Handler;
        var preview =
            handler == null ? PlainPreview(socket) : ReceivedPreview(handler, socket as Socket, zoneEventData, draggableEventData);
        if (preview != null)
            previewGOs.Add(preview.transform);
    }

    SceneObject ReceivedPreview(DraggableSocketHandler shown, Socket socket, ZoneEventData zone, DraggableEventData by)
    {
        if (socket == null || shown.HasTag(socket.tags) is null || !socket.CanReceive(shown, zone, by))
            return null;
        originParent = selectParent switch
        {
            SelectParent.Unique => socket.transform,
            SelectParent.NthParent when nth > 1 => socket.transform.GetNthParent(nth),
            _ => socket.transform.parent,
        };
        var preview = Copy(shown.sceneObject, originParent);
        preview.transform.Position = shown.transform.Position;
        preview.SetActive(true);

        var handler = preview.Get<DraggableSocketHandler>();
        float snapDuration = socket.receiveData.snapDuration;
        if (instantSnap)
            socket.receiveData.snapDuration = InstantSeconds;
        socket.TryToReceive(handler, zone, by, ReceivingSetting.IgnoreMaxLimit);
        socket.receiveData.snapDuration = snapDuration;
        preview.transform.localScale = Vector3.One;
        if (hideOthers)
            socket.DeactivateAllElements(handler);
        return preview;
    }

    SceneObject PlainPreview(SocketBase socket)
    {
        var preview = Copy(customClone.sceneObject, socket.transform);
        preview.transform.localPosition = Vector3.Zero;
        preview.transform.localRotation = 0;
        preview.SetActive(true);
        return preview;
    }

    SceneObject Copy(SceneObject source, Transform parent)
    {
        var copy = source.Copy(parent, active: false);
        copy.name = copy.name.Replace("(Clone)", "(Preview)") + (hideOthers ? "(HideOthers)" : "");
        copy.dontSave = true;
        if (copy.Below<Body>(inactive: true) is { } body)
            body.simulated = false;
        return copy;
    }

    public void DestroyPreviews()
    {
        foreach (var preview in previewGOs)
        {
            if (preview == null)
                continue;
            if (preview.Get<DraggableSocketHandler>() is { } handler)
            {
                if (hideOthers && handler.InSocket)
                    handler.CurrentSocket.ActivateAllElements();
                handler.DiscardFromCurrentSocket(drop: false);
            }
            preview.sceneObject.Destroy();
        }
        previewGOs.Clear();
    }
}
