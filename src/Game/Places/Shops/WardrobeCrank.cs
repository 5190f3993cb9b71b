using System.Collections;

namespace Game;

/// <summary>Turns a wardrobe by its small wheel, which follows the finger. A tap turns it until the next hanger is where the last one was.</summary>
public sealed class WardrobeCrank : Component
{
    [Needed]
    public Norbel5RotatingWardrobe wardrobe;

    /// <summary>On the small wheel.</summary>
    [Needed]
    public Clickable handle;

    /// <summary>Is heard at every notch.</summary>
    [Needed]
    public ActionAudioControl notch;

    /// <summary>How far the wheel is turned from where the finger points.</summary>
    float grip;
    int steps;
    Routine turning;

    protected override void Created()
    {
        handle.onPointerDown += Grip;
        handle.onPointerHold += Follow;
        handle.onPointerTap += TurnOn;
    }

    protected override void Destroyed()
    {
        handle.onPointerDown -= Grip;
        handle.onPointerHold -= Follow;
        handle.onPointerTap -= TurnOn;
    }

    Transform Wheel => wardrobe.smallWheel;

    float DirectionOf(Vector2 finger) => (finger - Wheel.Place).Angle();

    void Grip(DownInputData finger)
    {
        turning?.Stop();
        grip = Wheel.Rotation - DirectionOf(finger.worldPosition);
    }

    void Follow(HoldInputData finger)
    {
        const float TooNear = 0.12f;

        if (Vector2.Distance(finger.worldPosition, Wheel.Place) < TooNear)
            return;
        float behind = MathF.IEEERemainder(DirectionOf(finger.worldPosition) + grip - Wheel.Rotation, 360);
        if (MathF.Abs(behind) >= wardrobe.smallSpeed)
            Step(isForward: behind < 0);
    }

    void Step(bool isForward)
    {
        const int Notch = 8;

        if (isForward)
            wardrobe.RotateForward();
        else
            wardrobe.RotateBackward();
        if (steps++ % Notch == 0)
            notch.Execute();
    }

    void TurnOn(UpInputData tap) => turning = StartRoutine(ToTheNextHanger());

    IEnumerator ToTheNextHanger()
    {
        for (float left = 360f / wardrobe.mannequins.Length; left > 0; left -= wardrobe.bigSpeed)
        {
            Step(isForward: true);
            yield return null;
        }
    }
}
