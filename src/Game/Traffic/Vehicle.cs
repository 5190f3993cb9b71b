using System.Collections;

namespace Game;

/// <summary>Drives from road point to road point, turning at random, and parks at parking points.</summary>
public class Vehicle : Component
{
    public enum VehicleState
    {
        START,
        STOP,
        CONTINUE,
        PAUSE,
    }

    /// <summary>Seconds before it looks again when all ways on are closed.</summary>
    const float RetrySeconds = 0.5f;

    /// <summary>Seconds for which it parks, and for which it doesn't park again afterwards.</summary>
    public Between StopIntervals;
    public float StopCooldown = 3;

    /// <summary>Units a second.</summary>
    public float speed = 3;

    /// <summary>The lane's offset from the road points, for each <see cref="MovementDirection"/>.</summary>
    public Vector3[] directionOffset = new Vector3[4];

    /// <summary>The point that it drives to, and the one it comes from.</summary>
    public EasyRoad newTargetRoadIntersection,
        oldTargetRoadIntersection;

    [NotStored]
    public VehicleState vehicleState = VehicleState.STOP;

    EasyRoadManager manager;
    float parksAgainAt;

    /// <summary>The vehicle that it is queueing behind.</summary>
    internal Vehicle waitsFor;

    public bool canPauseMovement => Time.Now >= parksAgainAt;

    protected virtual Vector3 LaneOffset => Vector3.Zero;

    /// <summary>Puts it on its target point.</summary>
    public void InitCar(EasyRoadManager manager)
    {
        this.manager = manager;
        transform.Position = newTargetRoadIntersection.transform.Position;
        // It may have to queue right here.
        if (newTargetRoadIntersection.NextRoads is [var ahead, ..])
            sceneObject.Below<SortingGroup>()?.order = ahead.sortingOrder;
    }

    public void SetVehicleState(VehicleState state)
    {
        vehicleState = state;
        switch (state)
        {
            case VehicleState.START:
                Drive();
                break;
            case VehicleState.STOP:
                transform.StopTweens();
                manager.AddToPool(this);
                break;
            case VehicleState.CONTINUE:
                CallLater(nameof(ResumeMovement), 1 / speed);
                break;
            case VehicleState.PAUSE:
                CancelCalls(nameof(ResumeMovement));
                transform.PauseTweens();
                break;
        }
    }

    void ResumeMovement() => transform.ResumeTweens();

    void Drive()
    {
        var way = this.MoveToWorld(newTargetRoadIntersection.transform.Position + LaneOffset, ease: Ease.Linear).AtSpeed(speed).Do(Arrive);
        if (vehicleState is VehicleState.PAUSE)
            way.Pause();
    }

    void Arrive()
    {
        if (newTargetRoadIntersection.roadTye is EasyRoad.RoadType.Exit)
            SetVehicleState(VehicleState.STOP);
        else if (newTargetRoadIntersection.roadTye is EasyRoad.RoadType.Pause)
            StartRoutine(Park());
        else
            TakeNewRoad();
    }

    void TakeNewRoad()
    {
        if (newTargetRoadIntersection.GetRandomRoad(canPauseMovement) is not { } next)
        {
            CallLater(nameof(TakeNewRoad), RetrySeconds);
            return;
        }
        (oldTargetRoadIntersection, newTargetRoadIntersection) = (newTargetRoadIntersection, next);
        oldTargetRoadIntersection.VehicleLeftRoad(this);
        next.VehicleEnteredOnRoad(this);
        sceneObject.Below<SortingGroup>()?.order = oldTargetRoadIntersection.GetSortingOrder(next);
        TurnToTarget();
        Drive();
    }

    protected virtual void TurnToTarget() { }

    IEnumerator Park()
    {
        var bay = newTargetRoadIntersection;
        bay.CloseThisIntersection();
        yield return Wait.Seconds(StopIntervals.Any());
        bay.OpenThisRoad();
        while ((newTargetRoadIntersection = bay.GetRandomRoad(canPauseMovement)) == null)
            yield return Wait.Seconds(RetrySeconds);
        parksAgainAt = Time.Now + StopCooldown;
        Drive();
    }
}
