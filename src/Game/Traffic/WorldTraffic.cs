namespace Game;

/// <summary>Spawns the small vehicles that roam a map, each on a turn point of its own; never more than there are points.</summary>
public sealed class WorldTraffic : Component
{
    /// <summary>The number of vehicles.</summary>
    public int trafficDensity;

    [Needed]
    public Transform vehiclesParent;

    [Needed]
    public WorldTrafficVehicle[] vehiclePrefabs;

    [Needed]
    public WorldTrafficVehiclePoint[] allPoints;

    public readonly List<WorldTrafficVehicle> vehicles = [];

    protected override void Started()
    {
        var availablePoints = Array.FindAll(allPoints, static point => point.possibleTurnPoints.Length > 0);
        World.Random.Shuffle(availablePoints);
        foreach (var start in availablePoints.Take(trafficDensity))
        {
            var vehicle = vehiclePrefabs[World.Random.Next(vehiclePrefabs.Length)]
                .sceneObject.Copy(vehiclesParent)
                .Get<WorldTrafficVehicle>();
            vehicle.currentTrafficTargetPoint = start;
            vehicles.Add(vehicle);
        }
    }
}
