namespace Game;

/// <summary>
/// Gives a toy its default feedback: a sound when it is carried off, and a squash at a tap if it has no answer of its own.
/// Small fingers press long and tremble, so it also reports short presses that the draggable doesn't count as taps.
/// </summary>
public sealed class DraggableTapAnswer : Component
{
    const float LongestPressSeconds = 0.6f,
        TrembleDistance = 0.15f;

    /// <summary>Raised at a tap, and when a slower press ends where it began.</summary>
    public FrameworkEvent poked;

    /// <summary>Whoever listens to the draggable's taps hears of the slower presses too.</summary>
    public bool countsAsTap;

    Draggable toy;
    Tween squash;
    Vector2 pressPosition;
    float pressTime;
    bool isCarried;

    protected override void Created()
    {
        toy = Get<Draggable>();
        toy.onPointerDown += Press;
        toy.onPointerDrag += Carry;
        toy.onPointerUp += Release;
        toy.onPointerTap += Answer;
    }

    void Press(DownInputData touch) => (pressTime, pressPosition, isCarried) = (Time.Now, touch.worldPosition, toy.skipNextTap);

    void Carry(DragInputData touch)
    {
        if (isCarried || Vector2.Distance(touch.worldPosition, pressPosition) <= TrembleDistance)
            return;
        isCarried = true;
        if (SoundManager.GetSoundManager() is { } sounds)
            sounds.Play(sounds.soundManagerData.pickUpSound, is3D: true, target: transform);
    }

    void Release(UpInputData touch)
    {
        if (touch.isTap || touch.discarded || isCarried || Time.Now - pressTime > LongestPressSeconds)
            return;
        if (countsAsTap)
            toy.OnPointerTap(touch.worldPosition, touch.pointerIndex);
        else
            Answer(touch);
    }

    void Answer(UpInputData touch)
    {
        poked.Invoke();
        if (poked.listeners.Length > 0 || toy.HasTapListeners() || transform.childCount == 0)
            return;
        squash.Finish();
        squash = toy.Look.transform.PunchSize(new(0.12f, -0.12f), seconds: 0.5f, vibrations: 7);
        if (toy.dropSound is not SoundManager.DefaultDropSounds.None && SoundManager.GetSoundManager() is { } sounds)
            sounds.Play(toy.dropSound, is3D: true, target: transform);
    }
}
