namespace Game;

/// <summary>Swims about on its pond, and flees from whatever is dragged or lies near it.</summary>
public sealed class Norbel2Swan : Component
{
    const float Calm = 0.7f,
        Fleeing = 1.3f,
        FirstLook = 0.1f,
        LooksEvery = 0.5f;

    /// <summary>The corners of its water, in the world.</summary>
    public Vector2 leftBottomLimit,
        rightTopLimit;
    public float raycastRadius = 0.3f;

    /// <summary>What it sees.</summary>
    public int layerMask = Layers.Usual;
    public FrameworkEvent someoneTriggeredMe;

    bool triggered;
    SortingGroup sortingGroup;
    SpriteRenderer sr;
    Action arrived;

    protected override void Started()
    {
        sortingGroup = Get<SortingGroup>();
        sr = sceneObject.Below<SpriteRenderer>();
        arrived = HandleOnComplete;
        MoveBetweenLimits();
        CallEvery(nameof(CheckTrigger), FirstLook, LooksEvery);
    }

    void MoveBetweenLimits() =>
        SwimTo(new(((Between)(leftBottomLimit.X, rightTopLimit.X)).Any(), ((Between)(leftBottomLimit.Y, rightTopLimit.Y)).Any()), Calm);

    void SwimTo(Vector2 place, float speed)
    {
        transform.StopTweens();
        transform.localScale = new(place.X < transform.Place.X ? -1 : 1, 1, 1);
        transform.MoveToWorld(new Vector3(place, 0), ease: Ease.Linear).AtSpeed(speed).Do(arrived);
    }

    void HandleOnComplete()
    {
        triggered = false;
        MoveBetweenLimits();
    }

    void CheckTrigger()
    {
        sortingGroup.order = SortingGroupExtensions.GetOrderByY(sr.Bounds.Bottom);
        if (triggered)
            return;
        var hits = new Hits();
        foreach (var hit in Physics.InCircle(transform.Place, raycastRadius, hits, layerMask))
        {
            var intruder = hit.Collider.sceneObject;
            if (!intruder.Has<Draggable>() && !intruder.Has<Clickable>() || intruder.Above<Norbel2Swan>() is not null)
                continue;
            triggered = true;
            someoneTriggeredMe.Invoke();
            RunOutFromScene(toLeft: intruder.transform.Place.X >= transform.Place.X);
        }
    }

    /// <summary>From the bank it flees past the intruder, for there is no other way.</summary>
    void RunOutFromScene(bool toLeft)
    {
        var place = transform.Place;
        float bank = toLeft ? leftBottomLimit.X : rightTopLimit.X;
        if (MathF.Abs(place.X - bank) < raycastRadius)
            bank = toLeft ? rightTopLimit.X : leftBottomLimit.X;
        SwimTo(new(bank, place.Y), Fleeing);
    }
}
