using System.Collections;

namespace Game;

/// <summary>Presses a clickable by itself after some seconds, once or again and again.</summary>
public sealed class Norbel1TemporaryWaitAction : Component
{
    /// <summary>Seconds.</summary>
    public float waitTime;

    [Needed]
    public Clickable clickableToActivate;
    public bool loopOnStart;

    protected override void Started()
    {
        if (loopOnStart)
            Execute();
    }

    public void Execute() => StartRoutine(TouchLater());

    IEnumerator TouchLater()
    {
        do
        {
            yield return Wait.Seconds(waitTime);
            if (clickableToActivate == null)
                yield break;
            var at = clickableToActivate.transform.localPosition;
            clickableToActivate.PointerDown(new(at.X, at.Y), 0, 1);
        } while (loopOnStart);
    }
}
