/*
 * Plays a helicopter's flights one after another as tweens, with the engine's volume following
 * each. While a flight is playing, TakeOff and Land only note the wanted state; otherwise they
 * start one at once through ExecuteAnimation, which hands the matching MoveAnimation to
 * DoAnimation. The end of the move calls ExecuteNextanimation, which compares the flight just
 * played with the wanted state, so the chain keeps itself going until a landing is completed or a
 * loaded room cuts it short through Reset.
 */
using System.Collections;

namespace Game;

/// <summary>A helicopter that takes off, flies about until it is called back, and lands. It is on the ground whenever its room is opened.</summary>
public sealed class SimpleHelicopterControl : Component
{
    public enum FlyghtStates
    {
        NONE = 0,
        TAKEOFF = 1,
        LAND = 2,
        FLYGHTS = 3,
    }

    [Needed]
    public Transform helicopter;

    [Needed]
    public AudioSource helicopterAudioSource;
    public MoveAnimation takeOffAnimation = new(),
        landAnimation = new();
    public MoveAnimation[] flyAnimations = [];
    public FrameworkEvent onEngineStart = new(),
        onEngineStop = new(),
        onTakeOff = new(),
        onLand = new(),
        onReset = new();

    [NotStored]
    public bool isAnimationOn;

    /// <summary>
    /// flyghtStates is the wish and can change in mid-flight; lastFlyghtState is copied from it
    /// when a flight starts, so the two differ if a new wish came in on the way.
    /// </summary>
    [NotStored]
    public FlyghtStates flyghtStates,
        lastFlyghtState;

    RoomManager roomManager;
    SortingGroup sortingGroup;
    Routine volume;

    protected override void Started()
    {
        sortingGroup = helicopter.Get<SortingGroup>();
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomLoaded += Reset;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= Reset;
    }

    void Reset(Room room)
    {
        onReset.Invoke();
        helicopter.StopTweens();
        volume?.Stop();
        helicopter.localPosition = new(takeOffAnimation.StartPosition, 0);
        helicopter.localScale = new(1, 1, 0);
        isAnimationOn = false;
    }

    public void TakeOff()
    {
        flyghtStates = FlyghtStates.TAKEOFF;
        if (isAnimationOn)
            return;
        TurnOnEngine();
        ExecuteAnimation();
    }

    public void Land()
    {
        flyghtStates = FlyghtStates.LAND;
        if (!isAnimationOn)
            ExecuteAnimation();
    }

    public void TurnOnEngine()
    {
        helicopterAudioSource.Play();
        onEngineStart.Invoke();
    }

    public void TurnOffEngine()
    {
        onEngineStop.Invoke();
        helicopterAudioSource.Stop();
    }

    public void ExecuteAnimation()
    {
        switch (flyghtStates)
        {
            case FlyghtStates.TAKEOFF:
                onTakeOff.Invoke();
                DoAnimation(takeOffAnimation);
                break;
            case FlyghtStates.LAND:
                DoAnimation(landAnimation);
                break;
            case FlyghtStates.FLYGHTS:
                DoAnimation(GetRandomAnimation());
                break;
        }
    }

    /// <summary>
    /// Needs at least one entry in flyAnimations, since an empty array throws here once the
    /// take-off is over.
    /// </summary>
    public MoveAnimation GetRandomAnimation() => flyAnimations[World.Random.Next(flyAnimations.Length)];

    public void DoAnimation(MoveAnimation anim)
    {
        isAnimationOn = true;
        lastFlyghtState = flyghtStates;
        helicopter.StopTweens();
        (sortingGroup.order, sortingGroup.sortingLayer) = (anim.sortingOrder, anim.sortingLayer);
        helicopter.localPosition = new(anim.StartPosition, 0);
        helicopter.localScale = new(anim.StartScale, 0);
        // The end of the move, not of the scaling, starts the next flight.
        helicopter.MoveTo(anim.EndPosition, anim.MovementTime, anim.TransformEase).After(anim.StartMoveDelay).Do(ExecuteNextanimation);
        helicopter.ScaleTo(new Vector3(anim.EndScale, 0), anim.ScaleTime, anim.ScaleEase);
        volume?.Stop();
        volume = StartRoutine(UpdateVolumeOverTime(anim.MovementTime, anim.soundCurve, anim.StartMoveDelay));
    }

    /// <summary>
    /// Waits out the same delay as the move, so that sound and motion begin together. With a time
    /// of 4, t = 1 reads the curve at 0.25; the last step can pass 4, and the clamp then holds it
    /// at 1. A time of 0 leaves the volume as it was.
    /// </summary>
    IEnumerator UpdateVolumeOverTime(float time, Curve soundCurve, float startDelay)
    {
        yield return Wait.Seconds(startDelay);
        for (float t = 0; t < time; )
        {
            t += Time.Step;
            yield return Next.EndOfFrame;
            helicopterAudioSource.volume = soundCurve.At(Math.Clamp(t / time, 0, 1));
        }
    }

    public void ExecuteNextanimation()
    {
        isAnimationOn = false;
        // An unchanged take-off turns into random flights, and an unchanged landing into NONE,
        // which matches no case in ExecuteAnimation and ends the chain. If Land was called during
        // the take-off, neither branch applies and the landing plays next.
        if (lastFlyghtState == FlyghtStates.TAKEOFF && flyghtStates == FlyghtStates.TAKEOFF)
            flyghtStates = FlyghtStates.FLYGHTS;
        else if (lastFlyghtState == FlyghtStates.LAND && flyghtStates == FlyghtStates.LAND)
        {
            onLand.Invoke();
            flyghtStates = FlyghtStates.NONE;
        }
        ExecuteAnimation();
    }
}
