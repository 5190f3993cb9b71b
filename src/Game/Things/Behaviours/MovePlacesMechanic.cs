namespace Game;

/// <summary>One of the places that a <see cref="MovePlacesMechanic"/> goes to.</summary>
public sealed class Place
{
    public enum Usability
    {
        Always = 0,

        /// <summary>It is <see cref="Never"/> from then on.</summary>
        Once = 1,
        Never = 2,
    }

    public Transform position;
    public Vector2 offset;

    /// <summary>Seconds until it goes on, and for the way here.</summary>
    public float stayDuration = 1,
        moveToThisPointDuration = 2;

    /// <summary>The eases of the way here, sideways and up.</summary>
    public Curve moveCurveX,
        moveCurveY;

    /// <summary>What moves becomes a part of this place.</summary>
    public bool setParent;

    /// <summary>It stays until it is sent on.</summary>
    public bool isStay = true;
    public Usability usability;
    public FrameworkEvent onArrivedAtPoint = new(),
        onLeftPoint = new();

    public Vector2 PositionOffset() => position.Place + offset;
}

/// <summary>Moves a thing from place to place, in their order or to any of them: a cat on its tree, a frog on lily pads.</summary>
public sealed class MovePlacesMechanic : Component
{
    public Place[] places;

    /// <summary>Where it is, or is going.</summary>
    public int currentPositionIndex;

    [Needed]
    public Transform target;

    /// <summary>It always goes on by itself.</summary>
    public bool autoMove;

    /// <summary>It goes on to any place, not to the next one.</summary>
    public bool nextPositionIsRandom = true;

    /// <summary>When its author sets it, it sets out at once.</summary>
    public bool isMoving;
    public FrameworkEvent onMovementStart,
        onMovementFinish;

    int usablePlacesCount;

    public int CurrentIndex => currentPositionIndex;

    protected override void Started()
    {
        for (int i = 0; i < places.Length; i++)
            if (places[i].position == target.parent)
                currentPositionIndex = i;
        if (!isMoving)
            return;
        isMoving = false;
        MoveToRandomPosition();
    }

    public void SetIndex(int index) => currentPositionIndex = index;

    public void SetUsability(int index, Place.Usability usability) => places[index].usability = usability;

    public void MoveToRandomPosition()
    {
        int next;
        do
        {
            if (!CanMove())
                return;
            do next = World.Random.Next(places.Length);
            while (next == currentPositionIndex);
        } while (!Use(next));
        GoOn(next);
    }

    public void MoveToNextPosition()
    {
        int next = (currentPositionIndex + 1) % places.Length;
        if (CanMove() && Use(next))
            GoOn(next);
    }

    void GoOn(int next)
    {
        Leave(next);
        var place = places[next];
        target.SetParent(place.setParent ? place.position : transform);
        StartMove();
    }

    public void MoveToPosition(int index)
    {
        if (!CanMove() || !Use(index) || index == currentPositionIndex)
            return;
        Leave(index);
        StartMove();
    }

    public void ForceMoveToPosition(int index)
    {
        target.StopTweens();
        Leave(index);
        StartMove();
    }

    bool CanMove()
    {
        usablePlacesCount = places.Count(static place => place.usability != Place.Usability.Never);
        return !isMoving && usablePlacesCount > 1;
    }

    bool Use(int index)
    {
        var place = places[index];
        if (place.usability == Place.Usability.Never)
            return false;
        if (place.usability == Place.Usability.Once)
            place.usability = Place.Usability.Never;
        return true;
    }

    void Leave(int next)
    {
        places[currentPositionIndex].onLeftPoint.Invoke();
        currentPositionIndex = next;
    }

    void StartMove()
    {
        var place = places[currentPositionIndex];
        var goal = place.PositionOffset();
        // What would have ended the last stay would cut the next one short.
        CancelCalls(nameof(MoveToRandomPosition));
        CancelCalls(nameof(MoveToNextPosition));
        isMoving = true;
        onMovementStart.Invoke();
        target.MoveToWorldX(goal.X, place.moveToThisPointDuration, place.moveCurveX);
        target.MoveToWorldY(goal.Y, place.moveToThisPointDuration, place.moveCurveY).Do(EndMove);
        target.localScale = new(target.Place.X < place.position.Place.X ? -1 : 1, 1, 1);
    }

    void EndMove()
    {
        var place = places[currentPositionIndex];
        onMovementFinish.Invoke();
        place.onArrivedAtPoint.Invoke();
        if (autoMove || !place.isStay)
            CallLater(nextPositionIsRandom ? nameof(MoveToRandomPosition) : nameof(MoveToNextPosition), place.stayDuration);
        isMoving = false;
    }
}
