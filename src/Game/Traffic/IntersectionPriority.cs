/*
 * A car that VehicleDetector reports at a closed entrance is paused and listed until
 * RefreshWaitingCars resumes it. Opening an entrance releases nobody by itself, so
 * RefreshWaitingCars must follow.
 */
using static Game.MovementDirection;

namespace Game;

/// <summary>Holds cars at the closed entrances of an intersection, whose trigger is on or below it.</summary>
public sealed class IntersectionPriority : Component
{
    public enum MovementDirection
    {
        OPEN,
        CLOSED,
    }

    public MovementDirection leftEntrance,
        rightEntrance,
        upEntrance,
        downEntrance;

    readonly List<Vehicle> waitingCars = [];

    public void SetAllEntrances(MovementDirection state) => leftEntrance = rightEntrance = upEntrance = downEntrance = state;

    public void VehicleEnter(VehicleCar car)
    {
        // A car comes in on the side opposite to its heading: one moving left arrives at the right
        // entrance.
        var entrance = car.carDirection switch
        {
            MOVE_LEFT => rightEntrance,
            MOVE_RIGHT => leftEntrance,
            MOVE_UP => downEntrance,
            _ => upEntrance,
        };
        if (entrance is MovementDirection.OPEN)
            return;
        car.SetVehicleState(Vehicle.VehicleState.PAUSE);
        waitingCars.Add(car);
    }

    /// <summary>Lets the waiting cars drive on.</summary>
    public void RefreshWaitingCars()
    {
        // Destroyed cars are skipped, and so are those no longer in PAUSE, whose state CONTINUE
        // would overwrite.
        foreach (var car in waitingCars)
            if (car != null && car.vehicleState is Vehicle.VehicleState.PAUSE)
                car.SetVehicleState(Vehicle.VehicleState.CONTINUE);
        waitingCars.Clear();
    }
}
