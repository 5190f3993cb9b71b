namespace Game;

/// <summary>Marks a trigger for a map's vehicles of one orientation. Nothing reacts to it.</summary>
public sealed class WorldTrafficDynamicLayerControl : Component
{
    public WorldTrafficVehicle.VehicleOrientation triggeringOrientation;
}
