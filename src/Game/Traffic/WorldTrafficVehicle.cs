/*
 * Update moves the vehicle straight towards its current point; on arrival it asks that point for
 * the next one, turns the picture and, for some points, jumps there at once. A spawner must set
 * currentTrafficTargetPoint before Started runs, since the vehicle is placed there. The proximity
 * detector and the police tap both change vehicleSpeed, and defaultSpeed is the value they lead
 * back to.
 */
namespace Game;

/// <summary>A small vehicle that roams a map's turn points for ever, and flashes its lights when it is tapped.</summary>
public class WorldTrafficVehicle : Component
{
    public enum VehicleOrientation
    {
        Up,
        Down,
        Left,
        Right,
    }

    /// <summary>
    /// Compared with a squared distance, so it arrives within about 0.03 units.
    /// </summary>
    const float ArrivedSquared = 0.001f;

    /// <summary>Units a second.</summary>
    public float vehicleSpeed;

    [Needed]
    public SceneObject sideViewRight,
        sideViewLeft,
        diagonalUpView,
        diagonalDownView;

    public WorldTrafficVehiclePoint currentTrafficTargetPoint,
        lastTrafficPoint;

    /// <summary>Its body gets one of the colours.</summary>
    public bool useRandomColors;
    public SpriteRenderer[] bodyRenderers;
    public Color[] colors;

    [Needed]
    public Clickable clickable;
    public ParticleSystem[] allPerspectiveLights;
    public VehicleOrientation currentOrientation;

    /// <summary>The speed that it began with.</summary>
    public float defaultSpeed { get; private set; }

    protected override void Started()
    {
        defaultSpeed = vehicleSpeed;
        transform.Place = currentTrafficTargetPoint.transform.Place;
        clickable.onPointerTap += OnVehicleTapped;
        if (!useRandomColors)
            return;
        // One colour is drawn for all body renderers, so the views match; colors needs at least
        // one entry here.
        var color = colors[World.Random.Next(colors.Length)];
        foreach (var body in bodyRenderers)
            body.ownColor = color;
    }

    protected virtual void OnVehicleTapped(UpInputData tap)
    {
        foreach (var lights in allPerspectiveLights)
            lights.Play();
    }

    protected override void Update()
    {
        var way = currentTrafficTargetPoint.transform.Place - transform.Place;
        if (way.LengthSquared() > ArrivedSquared)
        {
            // The cap of 1 prevents overshooting. At speed 2 and a step of 0.02 seconds it moves
            // 0.04 units; with only 0.035 left, it lands exactly on the point.
            transform.Place += way * MathF.Min(1, Time.Step * vehicleSpeed / way.Length());
            return;
        }
        // Without a way on it stays here and asks again at the next update.
        if (currentTrafficTargetPoint.ChooseTurnPoint(lastTrafficPoint) is not { } next)
            return;
        (lastTrafficPoint, currentTrafficTargetPoint) = (currentTrafficTargetPoint, next);
        // Must come before the jump, after which the way would have no length and give no heading.
        Turn(next.transform.Place - transform.Place);
        if (next.instMoveToPoint)
            transform.Place = next.transform.Place;
    }

    void Turn(Vector2 way)
    {
        // Keeps the previous view when none suits, for example at 120 degrees.
        if (Headings.Of(way) is not { } heading)
            return;
        currentOrientation = heading switch
        {
            MovementDirection.MOVE_LEFT => VehicleOrientation.Left,
            MovementDirection.MOVE_RIGHT => VehicleOrientation.Right,
            MovementDirection.MOVE_UP => VehicleOrientation.Up,
            _ => VehicleOrientation.Down,
        };
        sideViewLeft.SetActive(currentOrientation is VehicleOrientation.Left);
        sideViewRight.SetActive(currentOrientation is VehicleOrientation.Right);
        diagonalUpView.SetActive(currentOrientation is VehicleOrientation.Up);
        diagonalDownView.SetActive(currentOrientation is VehicleOrientation.Down);
    }
}

/// <summary>A tap also doubles its speed, up to twice the usual; that wears off.</summary>
public sealed class WorldTrafficVehiclePolice : WorldTrafficVehicle
{
    /// <summary>Units a second, each second.</summary>
    const float Slowing = 0.5f;

    protected override void OnVehicleTapped(UpInputData tap)
    {
        base.OnVehicleTapped(tap);
        // Min drops what is left of an earlier boost, so taps don't add up: with a default of 2, a
        // tap at 3.5 gives 4, and one while braked to 0.5 gives 1.
        vehicleSpeed = MathF.Min(vehicleSpeed, defaultSpeed) * 2;
    }

    protected override void Update()
    {
        base.Update();
        // Unless it is braked, falling from 4 to a default of 2 takes about four seconds.
        if (vehicleSpeed > defaultSpeed)
            vehicleSpeed -= Time.Step * Slowing;
    }
}
