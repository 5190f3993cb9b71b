using System.Collections;

namespace Game;

/// <summary>Two warning lights. Each execution blinks in another way, every fifth one leaves them as they are.</summary>
public sealed class Norbel1Barriers : Component
{
    [Needed]
    public SpriteRenderer leftLight,
        rightLight;

    /// <summary>Seconds of one step.</summary>
    public float slowBlink = 0.6f,
        fastBlink = 0.2f;

    [NotStored]
    public int typeIndex;

    /// <summary>Whole seconds before the first step, so that neighbours don't blink together.</summary>
    [NotStored]
    public float randomStart;

    Routine blinking;

    protected override void Started()
    {
        randomStart = World.Random.Next(4);
        blinking = StartRoutine(Blink(slowBlink, isSame: false, randomStart));
    }

    public void Execute()
    {
        blinking?.Stop();
        typeIndex = (typeIndex + 1) % 5;
        blinking = typeIndex switch
        {
            0 => StartRoutine(Blink(slowBlink, isSame: false)),
            1 => StartRoutine(Blink(fastBlink, isSame: false)),
            2 => StartRoutine(Blink(slowBlink, isSame: true)),
            3 => StartRoutine(Blink(fastBlink, isSame: true)),
            _ => null,
        };
    }

    IEnumerator Blink(float seconds, bool isSame, float wait = 0)
    {
        if (wait > 0)
            yield return Wait.Seconds(wait);
        var step = Wait.Seconds(seconds);
        for (bool isOn = true; ; isOn = !isOn)
        {
            (leftLight.enabled, rightLight.enabled) = (isOn, isOn == isSame);
            yield return step;
        }
    }
}
