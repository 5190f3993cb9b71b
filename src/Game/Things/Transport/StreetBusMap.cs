namespace Game;

/// <summary>Tells the bus where to stop.</summary>
public interface IStreetBusMap
{
    /// <summary>In the world.</summary>
    float XPosition { get; }
}

/// <summary>The map at a bus stop. A tap calls the bus.</summary>
public sealed class StreetBusMap : Component, IStreetBusMap
{
    [Needed]
    public string taskId = "";

    /// <summary>Where the bus stops.</summary>
    public float busXPosition;

    [Needed]
    public Clickable openClickable;

    PhoneSystemManager phoneSystemManager;

    public float XPosition => busXPosition;

    protected override void Created()
    {
        openClickable.onPointerTap += CallBus;
        phoneSystemManager = ManagerRunner.Find<PhoneSystemManager>();
    }

    protected override void Destroyed()
    {
        if (openClickable != null)
            openClickable.onPointerTap -= CallBus;
    }

    void CallBus(UpInputData tap)
    {
        var vehicle = SceneExtensions.FindComponent<ShareableVehicleTask>(static one => one.sceneObject.IsActive);
        if (vehicle == null || vehicle.VehicleState is ShareableVehicleTaskBase.State.Start or ShareableVehicleTaskBase.State.Left)
            phoneSystemManager.StartTask(taskId, Device.Current.appIdentifier);
    }
}
