namespace Game;

public enum MovementDirection
{
    MOVE_LEFT,
    MOVE_RIGHT,
    MOVE_UP,
    MOVE_DOWN,
}

static class Headings
{
    /// <summary>Which of a vehicle's four views suits a way. Up is drawn up to the right, down to the left; null where none does.</summary>
    internal static MovementDirection? Of(Vector2 way) =>
        ((way.Angle() + 360) % 360) switch
        {
            < 10 or > 350 => MovementDirection.MOVE_RIGHT,
            > 165 and < 195 => MovementDirection.MOVE_LEFT,
            > 10 and < 90 => MovementDirection.MOVE_UP,
            > 195 and < 270 => MovementDirection.MOVE_DOWN,
            _ => null,
        };

    internal static MovementDirection Opposite(this MovementDirection direction) =>
        direction switch
        {
            MovementDirection.MOVE_LEFT => MovementDirection.MOVE_RIGHT,
            MovementDirection.MOVE_RIGHT => MovementDirection.MOVE_LEFT,
            MovementDirection.MOVE_UP => MovementDirection.MOVE_DOWN,
            _ => MovementDirection.MOVE_UP,
        };
}
