namespace Game;

/// <summary>Makes something new of something old. It knows old things by their pictures, and throws out all others.</summary>
public sealed class RecyclingMachine : Component
{
    public sealed class RecyclePack
    {
        /// <summary>A part of the picture's name, in small letters.</summary>
        public string recyclableName;
        public SceneObject result;
    }

    /// <summary>The first one that fits counts.</summary>
    public RecyclePack[] recyclePacks;

    [Needed]
    public Socket recyclableItemsSocket,
        socketToSpawn;

    /// <summary>A known thing lies in it; it is empty again; the new thing is there.</summary>
    public FrameworkEvent OnRecyclableItemReceived,
        OnRecyclableItemRemoved,
        OnItemRecycled;

    Draggable _currentItemDraggable;

    protected override void Started()
    {
        recyclableItemsSocket.sparesTheLiving = true;
        recyclableItemsSocket.onReceivedHandlerBase += Recycle;
        recyclableItemsSocket.onRemovedHandlerBase += TellRemoved;
        socketToSpawn.onReceivedHandlerBase += TellRecycled;
    }

    protected override void Destroyed()
    {
        if (recyclableItemsSocket != null)
        {
            recyclableItemsSocket.onReceivedHandlerBase -= Recycle;
            recyclableItemsSocket.onRemovedHandlerBase -= TellRemoved;
        }
        if (socketToSpawn != null)
            socketToSpawn.onReceivedHandlerBase -= TellRecycled;
    }

    void Recycle(SocketBase by, SocketHandlerBase item)
    {
        socketToSpawn.TryToRemoveAll(); // whatever nobody has taken yet
        if (item.sceneObject.Below<SpriteRenderer>() is not { } picture || picture.sprite == null)
            return;
        var name = picture.sprite.source.ToLowerInvariant();
        if (Array.Find(recyclePacks, pack => name.Contains(pack.recyclableName)) is not { } match)
        {
            recyclableItemsSocket.TryToRemoveAll();
            return;
        }
        // First, since whoever hears of the result may want the old thing gone.
        _currentItemDraggable = item.Get<Draggable>();
        OnRecyclableItemReceived.Invoke();
        var made = match.result.Copy(null);
        made.transform.localPosition = Vector3.Zero;
        made.Get<Draggable>().ForgetHome();
        socketToSpawn.TryToReceive(made.transform);
    }

    void TellRemoved(SocketBase by, SocketHandlerBase item) => OnRecyclableItemRemoved.Invoke();

    void TellRecycled(SocketBase by, SocketHandlerBase item) => OnItemRecycled.Invoke();

    /// <summary>Uses up the old thing, which comes home after a while.</summary>
    public void TyToDestroyRecycledItem()
    {
        if (_currentItemDraggable != null)
            _currentItemDraggable.DestroyMe(forever: false, scaleDown: true, deactivate: true);
        _currentItemDraggable = null;
    }
}
