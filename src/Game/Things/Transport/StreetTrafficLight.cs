/*
 * Runs a crossing's light as a chain of routines, each starting the next as its last step. A tap
 * blinks the current light twice, the next one once, and then lights the one after that. On red
 * the chain waits and runs the same way back with direction -1; on green it stops and the button
 * works again. The routines share stateIndex, so only one chain may run at a time.
 */
using System.Collections;

namespace Game;

/// <summary>A crossing's light. A tap on its button brings red for a while, by way of amber, and then green again.</summary>
public sealed class StreetTrafficLight : Component
{
    const int NR_OF_BLINKS = 2,
        Red = 2;
    const float BLINK_DURATION = 0.5f;

    /// <summary>Green, amber, red.</summary>
    [Needed]
    public SceneObject[] lights = [];

    [Needed]
    public Clickable crosswalkClickable;
    public float redLightDuration = 5;
    public AudioClip blinkSound;

    /// <summary>The lit one.</summary>
    int stateIndex;
    readonly Wait waitBlinkDuration = Wait.Seconds(BLINK_DURATION);
    AudioController blinksoundAudioController;

    protected override void Started()
    {
        blinksoundAudioController = this.AllocateHere(blinkSound);
        crosswalkClickable.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (crosswalkClickable != null)
            crosswalkClickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        // Stays off until green is lit again: a second chain would move stateIndex as well and
        // could push it past the ends of lights.
        crosswalkClickable.clickableCollider.enabled = false;
        StartRoutine(RepeatBlinkCurrentLight(direction: 1));
    }

    IEnumerator RepeatBlinkCurrentLight(int direction)
    {
        var light = lights[stateIndex];
        for (int i = 0; i < NR_OF_BLINKS; i++)
        {
            light.SetActive(false);
            yield return waitBlinkDuration;
            TurnOn(light);
            yield return waitBlinkDuration;
        }
        light.SetActive(false);
        // The index goes up by one here and by one after amber, so 0 becomes 2 on the way to red,
        // and 2 becomes 0 on the way back.
        stateIndex += direction;
        StartRoutine(BlinkCurrentLightOnce(direction));
    }

    IEnumerator BlinkCurrentLightOnce(int direction)
    {
        var light = lights[stateIndex];
        light.SetActive(false);
        yield return waitBlinkDuration;
        TurnOn(light);
        yield return waitBlinkDuration;
        light.SetActive(false);
        stateIndex += direction;
        StartRoutine(ActivateCurrentLight());
    }

    /// <summary>
    /// Red comes on 3.5 seconds after the tap: 2 for the double blink, 1 for amber and 0.5 of
    /// darkness here.
    /// </summary>
    IEnumerator ActivateCurrentLight()
    {
        yield return waitBlinkDuration;
        TurnOn(lights[stateIndex]);
        if (stateIndex == Red)
            StartRoutine(StartMakingItGreen());
        else
            crosswalkClickable.clickableCollider.enabled = true;
    }

    IEnumerator StartMakingItGreen()
    {
        yield return Wait.Seconds(redLightDuration);
        StartRoutine(RepeatBlinkCurrentLight(direction: -1));
    }

    void TurnOn(SceneObject light)
    {
        light.SetActive(true);
        if (blinksoundAudioController != null)
            blinksoundAudioController.Play();
    }
}
