using System.Collections;

namespace Game;

/// <summary>
/// A helipad with its controls. The helicopter lifts off, flies one way over the sky after the other, and lands when the progress display
/// is played backwards. It has nothing to do with physics.
/// </summary>
public sealed class HelipadPanel : Component
{
    /// <summary>Where the helicopter stands, seen from its parent.</summary>
    public static readonly Vector2 RestingPlace = new(2.23f, 3.52f);

    const float BeforeLanding = 0.1f,
        LandingSeconds = 2;

    /// <summary>Forwards while it flies; backwards calls it back.</summary>
    [Needed]
    public ActionSpriteAnimator helicopterFlyingProgressDisplay;

    /// <summary>It may lift off.</summary>
    public ActionSpriteSwap greenLight;
    public ActionSpriteAnimator helipadAnimation;
    public ActionTransform flyAwayLever,
        leverLightMask;

    /// <summary>The touch areas of its controls; all but the first may be missing.</summary>
    [Needed]
    public Collider startHelicopterLever;
    public Collider changeToGolfLever,
        bladesButton;
    public Collider[] customizationButtons = [];

    /// <summary>A model that is gone while the helicopter flies.</summary>
    [Needed]
    public SceneObject smallHelicopter;

    [Needed]
    public Transform bigHelicopter;

    /// <summary>Seconds from the beginning of one flight to that of the next.</summary>
    public float waitBetweenAnimations = 5;
    public ActionTransform[] flyingAnimations = [];

    // For each of them: what it flies in front of, and where it begins, how large.
    public int[] flyingAnimationSorting = [];
    public Vector2[] flyingAnimationStartPositions = [],
        flyingAnimationStartScale = [];

    [Needed]
    public ActionTransform liftOffAnimation,
        landingAnimation;
    public Vector2 landingStartPosition;

    [NotStored]
    public bool isOnGround = true;

    [NotStored]
    public bool hasToLand;

    RoomManager roomManager;
    Routine flyingCoroutine,
        landingCoroutine;
    SortingGroup bigHelicopterSorting;
    int defaultBigHelicopterSorting;
    bool firstStart = true;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomLoaded += ResetHelicopter;
        bigHelicopterSorting = bigHelicopter.Get<SortingGroup>();
        if (firstStart)
            defaultBigHelicopterSorting = bigHelicopterSorting.order;
        firstStart = false;
        helicopterFlyingProgressDisplay.OnAnimationRevert += LandWhenFinished;
        liftOffAnimation.m_transform.OnExecuteEnd += FinishedLiftoff;
        landingAnimation.m_transform.OnExecuteEnd += FinishedLanding;
        foreach (var flight in flyingAnimations)
            flight.m_transform.OnExecuteEnd += FlyingAnimationEnd;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= ResetHelicopter;
        helicopterFlyingProgressDisplay.OnAnimationRevert -= LandWhenFinished;
        liftOffAnimation.m_transform.OnExecuteEnd -= FinishedLiftoff;
        landingAnimation.m_transform.OnExecuteEnd -= FinishedLanding;
        foreach (var flight in flyingAnimations)
            flight.m_transform.OnExecuteEnd -= FlyingAnimationEnd;
    }

    // ---- up ----

    public void EnableLiftOff()
    {
        greenLight.OrNull()?.Execute();
        startHelicopterLever.enabled = true;
    }

    public void DisableLiftOff()
    {
        greenLight.OrNull()?.Revert();
        startHelicopterLever.enabled = false;
    }

    public void LiftOff()
    {
        if (!isOnGround)
            return;
        bladesButton.OrNull()?.Get<Clickable>()?.SimulateTap();
        DisableCustomizations();
        hasToLand = false;
        liftOffAnimation.Execute();
        Switch(bladesButton, false);
        smallHelicopter.SetActive(false);
        helicopterFlyingProgressDisplay.sceneObject.SetActive(true);
        helicopterFlyingProgressDisplay.Execute();
        startHelicopterLever.enabled = false;
    }

    public void FinishedLiftoff()
    {
        isOnGround = false;
        startHelicopterLever.enabled = true;
        Switch(changeToGolfLever, true);
        StartFlying();
    }

    static void Switch(Collider control, bool on)
    {
        if (control != null)
            control.enabled = on;
    }

    // ---- about ----

    public void StartFlying()
    {
        flyingCoroutine?.Stop();
        flyingCoroutine = StartRoutine(Flying());
    }

    IEnumerator Flying()
    {
        yield return Wait.Seconds(waitBetweenAnimations);
        if (flyingAnimations.Length == 0)
            yield break;
        StopAllFlyingAnimations();
        ExecuteFlyingAnimation(World.Random.Next(flyingAnimations.Length));
    }

    public void ExecuteFlyingAnimation(int index)
    {
        flyingCoroutine?.Stop();
        PlaceHelicopter(
            flyingAnimationStartPositions[index],
            flyingAnimationStartScale[index],
            SortingLayer.Default,
            flyingAnimationSorting[index]
        );
        flyingAnimations[index].Execute();
        flyingCoroutine = StartRoutine(Flying());
    }

    void PlaceHelicopter(Vector2 place, Vector2 scale, int layer, int order)
    {
        bigHelicopter.localPosition = new(place, 0);
        bigHelicopter.localScale = new(scale, 0);
        (bigHelicopterSorting.sortingLayer, bigHelicopterSorting.order) = (layer, order);
    }

    public void StopAllFlyingAnimations()
    {
        foreach (var flight in flyingAnimations)
        {
            flight.Revert();
            flight.Halt(finish: false);
        }
    }

    void FlyingAnimationEnd()
    {
        if (hasToLand)
            StartLanding();
    }

    // ---- down ----

    void LandWhenFinished(object display, int frame, int count) => LandWhenFinished();

    public void LandWhenFinished() => hasToLand = true;

    public void StartLanding()
    {
        landingCoroutine?.Stop();
        landingCoroutine = StartRoutine(Landing());
    }

    IEnumerator Landing()
    {
        startHelicopterLever.enabled = false;
        StopFlying();
        hasToLand = true;
        PlaceHelicopter(landingStartPosition, Vector2.One, SortingLayer.Interactive, defaultBigHelicopterSorting);
        TakeBackGolfLever();
        RevertIfOn(helipadAnimation);
        helicopterFlyingProgressDisplay.Revert();
        helicopterFlyingProgressDisplay.sceneObject.SetActive(false);
        yield return Wait.Seconds(BeforeLanding);
        landingAnimation.Execute();
        yield return Wait.Seconds(LandingSeconds);
        startHelicopterLever.enabled = true;
    }

    void StopFlying()
    {
        StopAllFlyingAnimations();
        flyingCoroutine?.Stop();
    }

    void TakeBackGolfLever()
    {
        if (changeToGolfLever == null)
            return;
        changeToGolfLever.sceneObject.Below<ActionTransform>()?.Revert();
        changeToGolfLever.enabled = false;
    }

    static void RevertIfOn(ActionBase action)
    {
        if (action != null && action.isOn)
            action.Revert();
    }

    public void FinishedLanding()
    {
        isOnGround = true;
        EnableCustomizations();
        Switch(bladesButton, true);
    }

    /// <summary>It stands on its pad whenever its room is opened.</summary>
    public void ResetHelicopter(Room room)
    {
        startHelicopterLever.enabled = false;
        StopFlying();
        landingCoroutine?.Stop();
        PlaceHelicopter(RestingPlace, Vector2.One, SortingLayer.Interactive, defaultBigHelicopterSorting);
        TakeBackGolfLever();
        RevertIfOn(helipadAnimation);
        flyAwayLever.OrNull()?.Revert();
        leverLightMask.OrNull()?.Revert();
        helicopterFlyingProgressDisplay.sceneObject.SetActive(false);
        startHelicopterLever.enabled = true;
        EnableCustomizations();
        smallHelicopter.SetActive(true);
        isOnGround = true;
    }

    // ---- its paint and stickers ----

    public void EnableCustomizations()
    {
        foreach (var button in customizationButtons)
            button.enabled = true;
    }

    public void DisableCustomizations()
    {
        foreach (var button in customizationButtons)
        {
            button.Get<ActionSpriteSwap>()?.Revert();
            button.enabled = false;
        }
    }
}
