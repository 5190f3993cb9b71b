namespace Game;

/// <summary>Keeps its thing under the finger that holds it, within the rectangle between two markers.</summary>
public sealed class Magnets : Component
{
    [Needed]
    public Transform min,
        max;

    Clickable clickable;

    protected override void Started()
    {
        clickable = Get<Clickable>();
        clickable.onPointerHold += Held;
        clickable.onPointerUp += Released;
    }

    protected override void Destroyed()
    {
        if (clickable == null)
            return;
        clickable.onPointerHold -= Held;
        clickable.onPointerUp -= Released;
    }

    void Held(HoldInputData hold) => MoveTo(hold.worldPosition);

    void Released(UpInputData release) => MoveTo(release.worldPosition);

    void MoveTo(Vector2 finger) => clickable.transform.Place = Vector2.Clamp(finger, min.Place, max.Place);
}
