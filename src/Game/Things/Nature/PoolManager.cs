namespace Game;

/// <summary>Gives whatever falls into the water fast enough a swim ring, which flies on with it.</summary>
public sealed class PoolManager : Component
{
    /// <summary>Most rings that it makes.</summary>
    public int maxAcceptedItems = 3;

    /// <summary>Units a second: only what falls faster is caught.</summary>
    public float fallDetectionSenzitivity = -0.5f;

    /// <summary>When all rings are taken, the last one is taken away from whoever has it.</summary>
    public bool discardIfFull;

    /// <summary>The ring.</summary>
    [Needed]
    public SceneObject socketHolder;

    /// <summary>All rings so far, in the order in which they were made.</summary>
    [NotStored]
    public List<PoolSocket> charactersHolders = [];

    Body currentRigidbody2D;
    DraggableSocketHandler currentDraggableHandler;

    /// <summary>The latest one floats in front.</summary>
    int currentSortingOrder;

    /// <summary>Those that were saved in the water are used again, or each visit would add more.</summary>
    protected override void Started() => charactersHolders.AddRange(sceneObject.AllBelow<PoolSocket>());

    protected override void TriggerEntered(Collider other)
    {
        currentDraggableHandler = other.Get<DraggableSocketHandler>();
        if (currentDraggableHandler.OrNull() is { InSocket: false })
        {
            currentRigidbody2D = currentDraggableHandler.Get<Body>();
            if (currentRigidbody2D.velocity.Y < fallDetectionSenzitivity)
                TryToAddDraggableToSocket(currentDraggableHandler);
        }
        currentDraggableHandler = null;
    }

    public void TryToAddDraggableToSocket(DraggableSocketHandler handler)
    {
        var velocity = currentRigidbody2D.velocity;
        if (GetSocket(handler) is not { } ring)
            return;
        ring.transform.Rotation = 0;
        ring.rigidbody2d.Stop();
        ring.transform.Position = handler.transform.Position;
        ring.rigidbody2d.velocity = velocity;
        ring.AddDraggable(handler, ++currentSortingOrder);
    }

    /// <summary>A free ring, or a new one; null when there is none.</summary>
    public PoolSocket GetSocket(DraggableSocketHandler handler)
    {
        if (charactersHolders.Find(static ring => ring.isEmpty) is { } free)
            return free;
        if (charactersHolders.Count < maxAcceptedItems)
            return CreateNewPoolHolder(handler);
        if (!discardIfFull || charactersHolders is not [.., var last])
            return null;
        last.socket.TryToRemoveAll();
        return last;
    }

    public PoolSocket CreateNewPoolHolder(DraggableSocketHandler handler)
    {
        var ring = socketHolder.Copy();
        ring.transform.Position = handler.transform.Position;
        ring.SetParent(this);
        var holder = ring.Get<PoolSocket>();
        charactersHolders.Add(holder);
        return holder;
    }
}
