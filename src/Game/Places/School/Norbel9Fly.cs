namespace Game;

/// <summary>
/// A tapped fly buzzes from place to place, and after a while home again, unless it sits down in the mouth of a plant.
/// </summary>
public sealed class Norbel9Fly : Component
{
    const float FlightSeconds = 3,
        RestSeconds = 1.5f,
        TripSeconds = 15;

    /// <summary>At least two. The first and the last are the mouth of the plant.</summary>
    public Transform[] targets = [];

    /// <summary>Has the action that snaps shut.</summary>
    public SceneObject plantTrap;
    public ActionAudioControl flyingSound;

    int lastRandomValue = 100;
    Vector2 defaultPosition;
    Clickable clickable;
    ActionSpriteAnimator wings;
    ActionModuleTransform jaw;
    Tween tween;

    protected override void Started()
    {
        defaultPosition = transform.Place;
        (wings, clickable) = (Get<ActionSpriteAnimator>(), Get<Clickable>());
        clickable.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        clickable.OrNull()?.onPointerTap -= Tapped;
        StopWatchingJaw();
    }

    void Tapped(UpInputData tap)
    {
        clickable.enabled = false;
        SetupFlying();
        CallLater(nameof(GoBackToInitialPos), TripSeconds);
    }

    void SetupFlying()
    {
        if (targets.Length < 2)
            return;
        int next = World.Random.Next(targets.Length - (lastRandomValue < targets.Length ? 1 : 0));
        lastRandomValue = next >= lastRandomValue ? next + 1 : next;
        var target = targets[lastRandomValue];
        LookAt(target.Place);
        wings.Execute();
        flyingSound.OrNull()?.Execute();
        tween = this.MoveToWorld(target.Place, FlightSeconds).Do(TweenCompleted);
    }

    /// <summary>It is drawn looking to the left.</summary>
    void LookAt(Vector2 place)
    {
        var way = place - transform.Place;
        transform.localRotation = way.Angle() - 180;
        transform.localScale = new(1, way.X > 0 ? -1 : 1, 0);
    }

    void TweenCompleted()
    {
        bool isInMouth = lastRandomValue == 0 || lastRandomValue == targets.Length - 1;
        if (isInMouth && plantTrap.OrNull() is { IsActive: true } && plantTrap.Get<ActionTransform>() is { } snaps)
            IsCaught(snaps);
        else
            CallLater(nameof(SetupFlying), RestSeconds);
    }

    // ---- the plant ----

    void IsCaught(ActionTransform snaps)
    {
        CancelCalls(); // it doesn't come home any more
        jaw = snaps.m_transform;
        jaw.OnExecuteEnd += JawShut;
        snaps.Execute();
    }

    void JawShut()
    {
        jaw.OnExecuteEnd -= JawShut;
        jaw.OnRevertEnd += Swallowed;
        transform.SetParent(targets[lastRandomValue]);
        plantTrap.Get<ActionTransform>().Revert();
    }

    void Swallowed()
    {
        wings.Pause();
        flyingSound.OrNull()?.Revert();
        sceneObject.Destroy();
    }

    void StopWatchingJaw()
    {
        if (jaw is null)
            return;
        jaw.OnExecuteEnd -= JawShut;
        jaw.OnRevertEnd -= Swallowed;
    }

    // ---- the way home ----

    void GoBackToInitialPos()
    {
        CancelCalls(nameof(SetupFlying));
        tween.Stop();
        LookAt(defaultPosition);
        tween = this.MoveToWorld(defaultPosition, FlightSeconds).Do(IsHome);
    }

    void IsHome()
    {
        clickable.enabled = true;
        wings.Pause();
        (transform.localRotation, transform.localScale) = (0, new(1, 1, 0));
        flyingSound.OrNull()?.Revert();
    }
}
