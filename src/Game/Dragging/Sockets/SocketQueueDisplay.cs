namespace Game;

/// <summary>A socket that shows only one of its items at a time; when that is taken, the next appears after a delay.</summary>
public sealed class SocketQueueDisplay : Socket
{
    public enum QueueType
    {
        LIFO = 0,
        FIFO = 1,
        Random = 2,
    }

    /// <summary>Seconds.</summary>
    public float nextItemDelay = 10;
    public QueueType type;

    /// <summary>Off: others call <see cref="ShowNextInQueue()"/> and <see cref="HideQueueItems"/>.</summary>
    public bool autoShowHide = true;
    public event Action<Draggable> onQueueItemBecameVisible;
    public event Action onQueueEmpty;
    public FrameworkEvent queueItemBecameVisible,
        queueEmpty;

    /// <summary>A delayed show is pending.</summary>
    [Stored]
    bool _showInvokeCalled;

    [Stored]
    Draggable _lastEnabledItem;

    public Draggable LastEnabledItem => _lastEnabledItem;

    protected override void Created()
    {
        base.Created();
        onReceivedHandlerBase += Received;
        onRemovedHandlerBase += Removed;
        if (_showInvokeCalled)
            StartShowProcess();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        onReceivedHandlerBase -= Received;
        onRemovedHandlerBase -= Removed;
    }

    void Received(SocketBase self, SocketHandlerBase item)
    {
        if (!autoShowHide)
            return;
        HideQueueItems();
        ShowNextInQueue();
        CancelCalls(nameof(ShowNextInQueue));
    }

    void Removed(SocketBase self, SocketHandlerBase item)
    {
        // One that leaves unseen, as when the queue is emptied by code, must not stay invisible for ever.
        if (item.transform.localScale == Vector3.Zero)
            Show(item, Vector3.One, isSimulated: true);
        if (autoShowHide)
            StartShowProcess();
        if (Count == 0)
            onQueueEmpty.RaiseThen(queueEmpty);
    }

    public void StartShowProcess()
    {
        HideQueueItems();
        CallLater(nameof(ShowNextInQueue), nextItemDelay);
        _showInvokeCalled = true;
    }

    public void HideQueueItems()
    {
        for (int i = 0; i < Count; i++)
            Show(ElementAt(i), Vector3.Zero, isSimulated: false);
    }

    public Draggable ShowNextInQueue() => ShowNextInQueue(enableColliders: true);

    /// <summary>Returns the item that became visible; null when the queue is empty.</summary>
    public Draggable ShowNextInQueue(bool enableColliders)
    {
        if (Count == 0)
            return null;
        var next = ElementAt(
            type switch
            {
                QueueType.LIFO => Count - 1,
                QueueType.FIFO => 0,
                _ => World.Random.Next(Count),
            }
        );
        _showInvokeCalled = false;
        Show(next, Vector3.One, enableColliders);
        _lastEnabledItem = next.Get<Draggable>();
        onQueueItemBecameVisible.Raise(_lastEnabledItem);
        queueItemBecameVisible.Invoke();
        return _lastEnabledItem;
    }

    static void Show(SocketHandlerBase item, Vector3 scale, bool isSimulated)
    {
        item.transform.localScale = scale;
        if (item.Get<Body>() is { } body)
            body.simulated = isSimulated;
    }
}
