namespace Game;

/// <summary>An arm with two joints that reaches after the finger, away from where that went down.</summary>
public sealed class RobotArm : Clickable
{
    [Needed]
    public Transform mainRod,
        shortRod;

    /// <summary>The tool at its end: it never turns.</summary>
    [Needed]
    public Transform scanner;

    /// <summary>How much of the way each rod turns in a tick.</summary>
    public float mainRodSpeed = 0.2f,
        shortRodSpeed = 0.2f;

    [Needed]
    public ActionAudioControl mooveSound;

    float length1,
        length2;
    Vector2 lastPos;

    protected override void Started()
    {
        base.Started();
        length1 = Vector2.Distance(mainRod.Place, shortRod.Place);
        length2 = Vector2.Distance(shortRod.Place, scanner.Place);
    }

    public override void PointerDown(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        base.PointerDown(worldPosition, pointerID, pointerIndex);
        lastPos = worldPosition;
    }

    public override void PointerHold(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        base.PointerHold(worldPosition, pointerID, pointerIndex);
        Vector2 pulled = Towards(worldPosition - lastPos),
            reach = Towards(worldPosition - mainRod.Place);
        Turn(mainRod, reach + pulled * length2, mainRodSpeed);
        if (worldPosition == lastPos)
            mooveSound.Revert();
        else if (!mooveSound.isOn)
            mooveSound.Execute();
        Turn(shortRod, pulled, shortRodSpeed);
        shortRod.Place = mainRod.Place + Right(mainRod) * length1;
        scanner.Place = shortRod.Place + Right(shortRod) * length2;
    }

    public override void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex, bool discarded)
    {
        base.PointerUp(worldPosition, pointerID, pointerIndex, discarded);
        mooveSound.Revert();
    }

    static Vector2 Towards(Vector2 way) => way == Vector2.Zero ? way : Vector2.Normalize(way);

    static Vector2 Right(Transform rod)
    {
        var (sin, cos) = MathF.SinCos(rod.Rotation * MathF.PI / 180);
        return new(cos, sin);
    }

    static void Turn(Transform rod, Vector2 target, float speed)
    {
        var right = Vector2.Lerp(Right(rod), target, Math.Clamp(speed, 0, 1));
        if (right != Vector2.Zero)
            rod.Rotation = right.Angle();
    }
}
