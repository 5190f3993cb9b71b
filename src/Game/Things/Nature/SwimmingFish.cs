namespace Game;

/// <summary>Swims one random round trip after the other.</summary>
public sealed class SwimmingFish : Component
{
    [Needed]
    public SmoothTransformMovement smoothMovement;
    public bool swimOnStart = true;

    protected override void Started()
    {
        if (swimOnStart)
            StartSwimming();
        smoothMovement.OnMovementEnded += StartSwimming;
    }

    protected override void Destroyed()
    {
        if (smoothMovement != null)
            smoothMovement.OnMovementEnded -= StartSwimming;
    }

    public void StartSwimming() => smoothMovement.StartMovement();

    public void StopSwimming() => smoothMovement.StopRoutines();
}
