namespace Town;

/// <summary>Follows the finger that takes it, which soon has its tip, and hangs itself up again when it is let go.</summary>
public sealed class HangsBack : Component
{
    const float Seconds = 0.4f,
        SlipsPerSecond = 15;

    /// <summary>The end that works.</summary>
    [Needed]
    public Transform tip;

    Clickable touched;
    Vector2 home,
        grip;
    Tween way;

    protected override void Created()
    {
        touched = Get<Clickable>();
        touched.onPointerDown += Taken;
        touched.onPointerHold += Held;
        touched.onPointerUp += LetGo;
    }

    protected override void Started() => home = transform.Place;

    protected override void Destroyed()
    {
        touched.onPointerDown -= Taken;
        touched.onPointerHold -= Held;
        touched.onPointerUp -= LetGo;
    }

    void Taken(DownInputData press)
    {
        way.Stop();
        grip = transform.Place - press.worldPosition;
    }

    void Held(HoldInputData hold)
    {
        grip = Vector2.Lerp(grip, transform.Place - tip.Place, SlipsPerSecond * Time.Step);
        transform.Place = hold.worldPosition + grip;
    }

    void LetGo(UpInputData release) => way = this.MoveToWorld(home, Seconds, Ease.OutBack);
}
