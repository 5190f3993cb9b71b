namespace Game;

/// <summary>The trigger in front of a map's vehicle: brakes it while anything is there, and speeds it up again afterwards.</summary>
public sealed class WorldTrafficVehicleProximityDetector : Component
{
    /// <summary>Units a second, each second.</summary>
    const float Acceleration = 3;

    [Needed]
    public WorldTrafficVehicle linkedVehicle;

    readonly List<Collider> ahead = [];

    public bool vehicleInProximity => ahead.Count > 0;

    // Two detectors that brake for each other would never drive on.
    protected override void TriggerEntered(Collider other)
    {
        if (!other.sceneObject.Has<WorldTrafficVehicleProximityDetector>())
            ahead.Add(other);
    }

    protected override void TriggerLeft(Collider other) => ahead.Remove(other);

    protected override void Disabled() => ahead.Clear();

    protected override void Update()
    {
        ref float speed = ref linkedVehicle.vehicleSpeed;
        if (vehicleInProximity)
            speed -= Time.Step * speed;
        else if (speed < linkedVehicle.defaultSpeed)
            speed = MathF.Min(speed + Time.Step * Acceleration, linkedVehicle.defaultSpeed);
    }
}
