using System.Collections;

namespace Game;

/// <summary>Closes a pet's eyes for a moment every few seconds.</summary>
public sealed class PetBlinkBehaviour(PetBase pet) : PetBehaviour(pet), IPetBlinkBehaviour
{
    const float BLINK_TIME_MIN = 0.1f,
        BLINK_TIME_MAX = 0.3f,
        BLINK_PAUSE_MIN = 2,
        BLINK_PAUSE_MAX = 6;

    Routine _blinkRoutine;
    float _blinkInterval;
    bool _shouldBlink;

    public bool IsExecuting { get; private set; }

    public void StartBlinking()
    {
        StopBlinking();
        pet.OpenEyes();
        _shouldBlink = true;
        _blinkRoutine = StartRoutine(Blinking());
        IsExecuting = true;
    }

    /// <summary>Leaves the eyes as they are.</summary>
    public void StopBlinking()
    {
        _shouldBlink = false;
        StopRoutine(_blinkRoutine);
        IsExecuting = false;
    }

    // It watches the clock itself: a Wait for each blink would allocate in a room at rest.
    IEnumerator Blinking()
    {
        while (_shouldBlink)
        {
            _blinkInterval = new Between(BLINK_PAUSE_MIN, BLINK_PAUSE_MAX).Any();
            float closes = Time.Now + _blinkInterval,
                opens = closes + new Between(BLINK_TIME_MIN, BLINK_TIME_MAX).Any();
            while (Time.Now < closes)
                yield return null;
            pet.CloseEyes();
            while (Time.Now < opens)
                yield return null;
            pet.OpenEyes();
        }
    }
}
