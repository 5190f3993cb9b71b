/*
 * Gives Vehicle's drive a lane and a picture. At each new road Vehicle calls TurnToTarget, then
 * Drive, which aims at the target plus the same LaneOffset.
 */
namespace Game;

/// <summary>A vehicle with a colour, a lane, and a view for each direction.</summary>
public sealed class VehicleCar : Vehicle
{
    [Needed]
    public SceneObject carSpriteRight,
        carSpriteLeft,
        carSpriteUp,
        carSpriteDown;

    /// <summary>They get the car's colour.</summary>
    public SpriteRenderer[] coloreRenderers;
    public MovementDirection carDirection = MovementDirection.MOVE_RIGHT;

    /// <summary>
    /// The enum value is the index, so the offsets must stand in the order left, right, up, down.
    /// </summary>
    protected override Vector3 LaneOffset => directionOffset[(int)carDirection];

    public void ApplyColor(Color color)
    {
        foreach (var renderer in coloreRenderers)
            renderer.ownColor = color;
    }

    public void UpdateCarDirection(MovementDirection direction)
    {
        carDirection = direction;
        carSpriteLeft.SetActive(direction is MovementDirection.MOVE_LEFT);
        carSpriteRight.SetActive(direction is MovementDirection.MOVE_RIGHT);
        carSpriteUp.SetActive(direction is MovementDirection.MOVE_UP);
        carSpriteDown.SetActive(direction is MovementDirection.MOVE_DOWN);
    }

    protected override void TurnToTarget()
    {
        // LaneOffset still belongs to the old heading, as the car's position does, so the lane
        // shift cancels out.
        var way = newTargetRoadIntersection.transform.Position + LaneOffset - transform.Position;
        if (Headings.Of(new(way.X, way.Y)) is { } direction)
            UpdateCarDirection(direction);
        // LaneOffset now follows the new heading, so the car shifts into its new lane before
        // driving.
        transform.Position = oldTargetRoadIntersection.transform.Position + LaneOffset;
    }
}
