namespace Game;

/// <summary>A turn point of a map's road network.</summary>
public sealed class WorldTrafficVehiclePoint : Component
{
    /// <summary>Vehicles jump here instead of driving.</summary>
    public bool instMoveToPoint;
    public WorldTrafficVehiclePoint[] possibleTurnPoints;

    /// <summary>Any point but the one that the vehicle came from. A dead end sends it back; null where nothing leads on.</summary>
    public WorldTrafficVehiclePoint ChooseTurnPoint(WorldTrafficVehiclePoint source)
    {
        int back = Array.IndexOf(possibleTurnPoints, source);
        if (possibleTurnPoints.Length < 2)
            return possibleTurnPoints.Length == 0 ? null : possibleTurnPoints[0];
        int chosen = World.Random.Next(possibleTurnPoints.Length - (back < 0 ? 0 : 1));
        return possibleTurnPoints[back >= 0 && chosen >= back ? chosen + 1 : chosen];
    }
}
