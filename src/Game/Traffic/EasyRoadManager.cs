namespace Game;

/// <summary>One kind of car in a street.</summary>
public sealed class Car
{
    public VehicleCar carPrefab;
    public int ammount;

    /// <summary>Each car gets one of them.</summary>
    public Color[] colors = [];
}

/// <summary>Spawns a street's cars, and lets those that left come back one by one. Nothing of it is saved.</summary>
public sealed class EasyRoadManager : Component
{
    /// <summary>Between the places of two cars, so that they don't touch.</summary>
    const float Distance = 3.2f;

    static readonly Vector3 offTheRoad = new(0, 10, 0);

    public Car[] cars;

    /// <summary>Where the first cars may stand, and where returning ones enter.</summary>
    [Needed]
    public EasyRoad[] defaultRoads,
        respawnRoads;

    /// <summary>Seconds between two returning cars.</summary>
    public Between respawnInterval;

    public readonly List<Vehicle> poolLoopVehicles = [];
    readonly List<Vehicle> all = [];

    public bool isPoolEmpty => poolLoopVehicles.Count == 0;

    /// <summary>Cars for which no start point is free begin in the pool.</summary>
    protected override void Started()
    {
        foreach (var kind in cars)
            for (int i = 0; i < kind.ammount; i++)
            {
                var car = kind.carPrefab.sceneObject.Copy(transform.parent).Get<VehicleCar>();
                if (kind.colors.Length > 0)
                    car.ApplyColor(Any(kind.colors));
                var free = Array.FindAll(defaultRoads, static road => road.roadTye is EasyRoad.RoadType.Default && !road.hasCar);
                car.newTargetRoadIntersection = Any(free.Length > 0 ? free : respawnRoads);
                car.newTargetRoadIntersection.hasCar = free.Length > 0;
                car.InitCar(this);
                all.Add(car);
                car.SetVehicleState(free.Length > 0 ? Vehicle.VehicleState.START : Vehicle.VehicleState.STOP);
            }
        foreach (var road in defaultRoads)
            road.hasCar = false;
    }

    static T Any<T>(IReadOnlyList<T> of) => of[World.Random.Next(of.Count)];

    public void AddToPool(Vehicle vehicle)
    {
        if (poolLoopVehicles.Contains(vehicle))
            return;
        if (isPoolEmpty)
            CallLater(nameof(ReaddCarToCirculation), respawnInterval.Any());
        vehicle.transform.Position = offTheRoad;
        vehicle.sceneObject.SetActive(false); // the picture may follow somebody up there
        poolLoopVehicles.Add(vehicle);
    }

    void ReaddCarToCirculation()
    {
        var free = Array.FindAll(respawnRoads, IsFree);
        if (free.Length == 0)
        {
            CallLater(nameof(ReaddCarToCirculation), respawnInterval.Any());
            return;
        }
        var vehicle = Any(poolLoopVehicles);
        poolLoopVehicles.Remove(vehicle);
        if (!isPoolEmpty)
            CallLater(nameof(ReaddCarToCirculation), respawnInterval.Any());
        vehicle.newTargetRoadIntersection = Any(free);
        vehicle.sceneObject.SetActive(true);
        vehicle.InitCar(this);
        vehicle.SetVehicleState(Vehicle.VehicleState.START);
    }

    /// <summary>A queue may have grown back to the entry.</summary>
    bool IsFree(EasyRoad entry) => !all.Exists(car => Vector2.Distance(car.transform.Place, entry.transform.Place) < Distance);
}
