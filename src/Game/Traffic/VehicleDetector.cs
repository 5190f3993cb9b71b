using static Game.Vehicle;

namespace Game;

/// <summary>The trigger on a car's bumper: pauses the car behind another vehicle, and reports it to intersections.</summary>
public sealed class VehicleDetector : Component
{
    /// <summary>Cars that wait for each other in a longer ring aren't looked for.</summary>
    const int LongestQueue = 50;

    public VehicleCar vehicle { get; private set; }

    /// <summary>What it is waiting behind.</summary>
    public Vehicle detectedVehicle => vehicle.waitsFor;

    protected override void Created() => vehicle = sceneObject.Above<VehicleCar>();

    protected override void TriggerEntered(Collider other)
    {
        if (vehicle.vehicleState is VehicleState.STOP)
            return;
        bool isFree = detectedVehicle == null && vehicle.vehicleState is not VehicleState.PAUSE;
        if (isFree && other.sceneObject.Above<Vehicle>() is { } ahead)
        {
            if (ahead == vehicle || ahead is VehicleCar car && car.carDirection == vehicle.carDirection.Opposite())
                return;
            vehicle.waitsFor = ahead;
            vehicle.SetVehicleState(VehicleState.PAUSE);
        }
        other.sceneObject.Above<IntersectionPriority>()?.VehicleEnter(vehicle);
        if (WaitsForItself())
            DriveOn();
    }

    protected override void TriggerLeft(Collider other)
    {
        if (other == null ? HasVanished(detectedVehicle) : detectedVehicle != null && other.sceneObject.Above<Vehicle>() == detectedVehicle)
            DriveOn();
    }

    /// <summary>It was there, and has been destroyed.</summary>
    static bool HasVanished(Vehicle ahead) => ahead == null && !ReferenceEquals(ahead, null);

    bool WaitsForItself()
    {
        var ahead = detectedVehicle;
        for (int i = 0; i < LongestQueue && ahead != null && ahead != vehicle; i++)
            ahead = ahead.waitsFor;
        return ahead == vehicle;
    }

    void DriveOn()
    {
        vehicle.waitsFor = null;
        if (vehicle.vehicleState is not VehicleState.STOP)
            vehicle.SetVehicleState(VehicleState.CONTINUE);
    }
}
