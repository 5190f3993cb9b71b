namespace Game;

/// <summary>One link of a road graph.</summary>
public sealed class Roads
{
    public EasyRoad Road;
    public bool isClosed;

    /// <summary>The drawing order of a car that drives along it.</summary>
    public int sortingOrder;
}

/// <summary>One point of a street's road graph.</summary>
public class EasyRoad : Component
{
    public enum RoadType
    {
        Default,
        Enter,
        Exit,
        Pause,
    }

    const int NoSortingOrder = -101;

    public RoadType roadTye;
    public List<Roads> NextRoads;

    /// <summary>Only while the first cars are placed.</summary>
    [NotStored]
    public bool hasCar;

    public virtual void VehicleEnteredOnRoad(Vehicle vehicle) { }

    public virtual void VehicleLeftRoad(Vehicle vehicle) { }

    /// <summary>A random open link's road. A lone link is taken even when it is closed; null when there is no way on.</summary>
    /// <param name="mayPark">Otherwise parking points are taken only where nothing else is open.</param>
    public EasyRoad GetRandomRoad(bool mayPark = true)
    {
        if (NextRoads.Count < 2)
            return NextRoads.FirstOrDefault()?.Road;
        var open = NextRoads.FindAll(static link => !link.isClosed);
        if (!mayPark && open.Exists(static link => link.Road.roadTye is not RoadType.Pause))
            open.RemoveAll(static link => link.Road.roadTye is RoadType.Pause);
        return open.Count == 0 ? null : open[World.Random.Next(open.Count)].Road;
    }

    public int GetSortingOrder(EasyRoad road) => NextRoads.Find(link => link.Road == road)?.sortingOrder ?? NoSortingOrder;

    /// <summary>Closes the links that lead here from the roads that it links to itself.</summary>
    public void CloseThisIntersection() => SetClosed(true);

    public void OpenThisRoad() => SetClosed(false);

    void SetClosed(bool isClosed)
    {
        foreach (var link in NextRoads)
        foreach (var back in link.Road.NextRoads)
            if (back.Road == this)
                back.isClosed = isClosed;
    }
}

/// <summary>A road point that tells when a vehicle heads for it and when it leaves it.</summary>
public sealed class EasyRoadEvent : EasyRoad
{
    public FrameworkEvent<Vehicle> OnVehicleEnterRoad,
        OnVehicleLeftRoad;

    public override void VehicleEnteredOnRoad(Vehicle vehicle) => OnVehicleEnterRoad.Invoke(vehicle);

    public override void VehicleLeftRoad(Vehicle vehicle) => OnVehicleLeftRoad.Invoke(vehicle);
}
