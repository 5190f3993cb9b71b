namespace Game;

/// <summary>
/// Carries the things in its socket from point to point, on and on. Each point says what becomes of them there: they travel on, stop, fall
/// off or go to another socket.
/// </summary>
public sealed class ConveyorBelt : Component
{
    public enum ConveyorEndBehaviour
    {
        CONTINUE = 0,
        STOP = 1,
        DROP = 2,
        RECEIVE = 3,
    }

    public sealed class MovementPoint
    {
        [Needed]
        public Transform transform;

        /// <summary>The sorting order of things on their way here.</summary>
        public int sortingIndex;
        public Ease movementEase = Ease.Linear;
        public ConveyorEndBehaviour conveyorEndBehaviour;

        /// <summary>Raised with each thing that arrives.</summary>
        public FrameworkEventTransform onDraggableReachPoint = new();
    }

    /// <summary>A thing on the belt. It lies between two neighbouring points.</summary>
    public sealed class ConveyorElement
    {
        public bool isMoving;
        public Draggable draggable;
        public int nextIndex = -1,
            previousIndex = -1;
        public Vector2 initialPosition;
        public SortingGroup sortingGroup;

        public ConveyorElement(Draggable draggable) =>
            (this.draggable, initialPosition, sortingGroup) = (draggable, draggable.transform.Place, draggable.sortingGroup);

        public ConveyorElement(Draggable draggable, int previousIndex, int nextIndex)
            : this(draggable) => (this.previousIndex, this.nextIndex) = (previousIndex, nextIndex);

        public ConveyorElement(Draggable draggable, int previousIndex, int nextIndex, int order)
            : this(draggable, previousIndex, nextIndex) => sortingGroup.order = order;

        public void ResetPosition() => draggable.transform.Position = new(initialPosition, 0);
    }

    const float FarthestPoint = 100;

    /// <summary>After the last comes the first.</summary>
    public MovementPoint[] movementPoints;

    /// <summary>Units a second.</summary>
    public float speed = 1;

    [Needed]
    public Socket itemsSocket;

    /// <summary>Takes what arrives at points that hand over.</summary>
    public Socket exitSocket;

    /// <summary>It runs towards the lower point numbers.</summary>
    public bool isReversed;
    public bool isOn;

    /// <summary>Raised only by <see cref="ToggleConveyour"/>.</summary>
    public FrameworkEvent onConveyorOn,
        onConveyorOff;

    /// <summary>What comes now has been there from the start.</summary>
    bool isFirstStart = true;

    readonly List<ConveyorElement> conveyorElements = [],
        startConveyorElements = [];

    protected override void Started()
    {
        // Its socket receives what lies there in this same tick, but later.
        for (int i = 0; i < itemsSocket.Count; i++)
            TakeUp(itemsSocket.ElementAt(i).Get<Draggable>());
        CallLater(nameof(EndFirstStart), 0);
        itemsSocket.onRemovedHandlerBase += ItemRemoved;
        itemsSocket.onReceivedHandlerBase += ItemReceived;
        itemsSocket.shouldReceiveSocketHandler += DraggableStackable.IsLoose;
        if (isOn)
            Restart();
    }

    void EndFirstStart() => isFirstStart = false;

    protected override void Destroyed()
    {
        if (itemsSocket == null)
            return;
        itemsSocket.onRemovedHandlerBase -= ItemRemoved;
        itemsSocket.onReceivedHandlerBase -= ItemReceived;
        itemsSocket.shouldReceiveSocketHandler -= DraggableStackable.IsLoose;
    }

    // ---- its levers and buttons ----

    public void ToggleConveyour()
    {
        isOn = !isOn;
        if (isOn)
        {
            StartConveyorMovement();
            onConveyorOn.Invoke();
        }
        else
        {
            onConveyorOff.Invoke();
            StopConveyorMovement();
        }
    }

    public void StartConveyorMovement()
    {
        isOn = true;
        for (int i = conveyorElements.Count - 1; i >= 0; i--)
            Move(conveyorElements[i]);
    }

    public void StopConveyorMovement()
    {
        isOn = false;
        foreach (var element in conveyorElements)
        {
            element.draggable.transform.StopTweens();
            element.isMoving = false;
        }
    }

    void Restart()
    {
        StopConveyorMovement();
        StartConveyorMovement();
    }

    public void ToggleDirection()
    {
        isReversed = !isReversed;
        if (isOn)
            Restart();
    }

    /// <summary>Towards the higher point numbers.</summary>
    public void ConveyorMoveLeft()
    {
        if (isReversed)
            ToggleDirection();
    }

    /// <summary>Towards the lower point numbers.</summary>
    public void ConveyorMoveRight()
    {
        if (!isReversed)
            ToggleDirection();
    }

    /// <summary>Stops, and puts what lay on it at first back to where it was.</summary>
    public void ResetConveyourElements()
    {
        StopConveyorMovement();
        foreach (var element in conveyorElements)
        {
            if (startConveyorElements.Find(one => one.draggable != null && one.draggable == element.draggable) is not { } start)
                continue;
            element.draggable.transform.Position = new(start.initialPosition, 0);
            PlaceOnPath(element);
        }
    }

    // ---- what comes and goes ----

    void ItemReceived(SocketBase belt, SocketHandlerBase item)
    {
        var draggable = item.Get<Draggable>();
        if (draggable.IsRespawning)
            draggable.onRespawned += ItemRespawned;
        else
            TakeUp(draggable);
        foreach (var element in conveyorElements)
            if ((isReversed ? element.previousIndex : element.nextIndex) is >= 0 and var goal)
                element.sortingGroup.order = movementPoints[goal].sortingIndex;
    }

    void ItemRespawned(DraggableBase item)
    {
        item.onRespawned -= ItemRespawned;
        if (this != null && itemsSocket.HasElement(item.Get<SocketHandlerBase>()))
            TakeUp((Draggable)item);
    }

    void TakeUp(Draggable item)
    {
        var element = new ConveyorElement(item);
        PlaceOnPath(element);
        conveyorElements.Add(element);
        if (isFirstStart)
            startConveyorElements.Add(element);
        if (isOn)
            Move(element);
    }

    void ItemRemoved(SocketBase belt, SocketHandlerBase item)
    {
        item.transform.StopTweens();
        int index = conveyorElements.FindIndex(one => one.draggable.transform == item.transform);
        if (index >= 0)
            conveyorElements.RemoveAt(index);
    }

    // ---- the path ----

    int Next(int point) => (point + 1) % movementPoints.Length;

    int Previous(int point) => (point + movementPoints.Length - 1) % movementPoints.Length;

    Vector2 Place(int point) => movementPoints[point].transform.Place;

    /// <summary>Lets its lower edge ride on the path.</summary>
    static Vector2 BaseOffset(Draggable item) => new(0, MathF.Abs(item.transform.Place.Y - item.draggableCollider.Bounds.Bottom));

    public Vector2 FindNearestPointOnLine(Vector2 origin, Vector2 end, Vector2 point)
    {
        var way = end - origin;
        float length = way.Length();
        if (length == 0)
            return origin;
        way /= length;
        return origin + way * Math.Clamp(Vector2.Dot(point - origin, way), 0, length);
    }

    void PlaceOnPath(ConveyorElement element)
    {
        var item = element.draggable;
        var place = item.transform.Place;
        int nearest = -1;
        float least = FarthestPoint;
        for (int i = 0; i < movementPoints.Length; i++)
            if (Vector2.Distance(Place(i), place) is var distance && distance < least)
                (nearest, least) = (i, distance);
        if (nearest < 0)
            return;

        Vector2 ahead = FindNearestPointOnLine(Place(nearest), Place(Next(nearest)), place),
            behind = FindNearestPointOnLine(Place(nearest), Place(Previous(nearest)), place);
        bool isAhead = Vector2.Distance(place, ahead) < Vector2.Distance(place, behind);
        item.transform.Position = new((isAhead ? ahead : behind) + BaseOffset(item), 0);
        (element.previousIndex, element.nextIndex) = isAhead ? (nearest, Next(nearest)) : (Previous(nearest), nearest);
        element.sortingGroup.order = movementPoints[isAhead ? element.nextIndex : element.previousIndex].sortingIndex;
    }

    void Move(ConveyorElement element)
    {
        bool wasReversed = isReversed;
        int goal = wasReversed ? element.previousIndex : element.nextIndex;
        if (element.isMoving || goal < 0)
            return;
        element.isMoving = true;
        element
            .draggable.transform.MoveToWorld(
                new Vector3(Place(goal) + BaseOffset(element.draggable), 0),
                1,
                movementPoints[goal].movementEase
            )
            .AtSpeed(speed)
            .Do(() => Arrive(element, wasReversed ? element.previousIndex : element.nextIndex));
    }

    void Arrive(ConveyorElement element, int index)
    {
        var point = movementPoints[index];
        (element.previousIndex, element.nextIndex) = isReversed
            ? (Previous(element.previousIndex), Previous(element.nextIndex))
            : (Next(element.previousIndex), Next(element.nextIndex));
        element.isMoving = false;
        element.sortingGroup.order = point.sortingIndex;
        var item = element.draggable;
        switch (point.conveyorEndBehaviour)
        {
            case ConveyorEndBehaviour.CONTINUE:
                Move(element);
                break;
            case ConveyorEndBehaviour.DROP:
                Release(item);
                item.BeginFall();
                break;
            case ConveyorEndBehaviour.RECEIVE:
                Release(item);
                if (exitSocket == null || !exitSocket.TryToReceive(item.Get<SocketHandlerBase>()))
                    item.BeginFall();
                break;
        }
        point.onDraggableReachPoint.Invoke(item.transform);
    }

    void Release(Draggable item)
    {
        itemsSocket.TryToRemove(item.Get<SocketHandlerBase>(), drop: false);
        item.transform.SetParent(null);
    }
}
