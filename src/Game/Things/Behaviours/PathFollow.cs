using System.Collections;

namespace Game;

/// <summary>Takes something along straight legs at a steady pace, in front of what stands farther up. Who builds on it chooses the legs.</summary>
public class PathFollow : Component
{
    /// <summary>Counted as if it stood so much higher, for what stands in front of what.</summary>
    public float sortingOrderOffset;

    /// <summary>What moves; its own thing when there is none.</summary>
    public Transform target;

    /// <summary>Units a second.</summary>
    public float moveSpeed = 1.2f;

    [NotStored]
    public Vector3 initialPoint,
        startPoint,
        endPoint;

    /// <summary>A route is under way.</summary>
    [NotStored]
    public bool isOn;

    /// <summary>How much of the leg lies behind it, and all of it, in world units.</summary>
    [NotStored]
    public float currentMoveTime,
        moveTime = 1;

    protected SortingGroup sortingGroup;
    Routine moving;

    protected override void Started() => StartSetup();

    public virtual void StartSetup()
    {
        if (target == null)
            target = transform;
        initialPoint = target.Position;
        sortingGroup = target.Get<SortingGroup>();
    }

    public virtual void SetMovementFromToPositions(Transform from, Transform to) => (startPoint, endPoint) = (from.Position, to.Position);

    public virtual void StartMovement()
    {
        CalculateMoveTimeOverDistance(GetDistanceToNextPoint());
        moving = StartRoutine(MoveToNextPoint());
    }

    /// <summary>It stays where it is, and goes on from there later.</summary>
    public virtual void StopMovement() => moving?.Stop();

    public virtual void MovementEnded() => StopMovement();

    public virtual Vector3 GetNewPositionInTime(float time) => Vector3.Lerp(startPoint, endPoint, Math.Clamp(time, 0, 1));

    public void ToggleMovement()
    {
        if (isOn)
            StopMovement();
        else
            StartMovement();
    }

    public float GetDistanceToNextPoint() => Vector3.Distance(transform.Position, endPoint);

    public void SetNewPositionInTime() => target.Position = GetNewPositionInTime(NormalizeCurrentTime());

    public float NormalizeCurrentTime() => currentMoveTime / moveTime;

    public void ResetTimer() => currentMoveTime = 0;

    public void CalculateMoveTimeOverDistance(float distance) => moveTime = distance;

    IEnumerator MoveToNextPoint()
    {
        while (currentMoveTime < moveTime)
        {
            currentMoveTime += Time.Step * moveSpeed;
            yield return Next.EndOfFrame;
            if (sortingGroup != null)
                sortingGroup.order = SortingGroupExtensions.GetOrderByY(target.GetYPosition() + sortingOrderOffset);
            SetNewPositionInTime();
        }
        ResetTimer();
        MovementEnded();
    }
}
