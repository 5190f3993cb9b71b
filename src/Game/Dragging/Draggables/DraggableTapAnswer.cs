namespace Game;

/// <summary>
/// Gives a toy its default feedback: a sound when it is carried off, and a squash at a tap if it has no answer of its own.
/// Small fingers press long and tremble, so it also reports short presses that the draggable doesn't count as taps.
/// </summary>
public sealed class DraggableTapAnswer : Component, IChecksItself
{
    /// <summary>Raised at a tap, and when a slower press ends where it began.</summary>
    public FrameworkEvent poked;

    /// <summary>Whoever listens to the draggable's taps hears of the slower presses too.</summary>
    public bool countsAsTap;

    Draggable toy;
    Tween squash;
    bool isCarried;

    protected override void Created()
    {
        toy = Get<Draggable>();
        toy.onPointerDown += Press;
        toy.onPointerDrag += Carry;
        toy.onPointerUp += Release;
        toy.onPointerTap += Answer;
    }

    void Press(DownInputData touch) => isCarried = toy.IsCarried;

    void Carry(DragInputData touch)
    {
        if (isCarried || !toy.IsCarried)
            return;
        isCarried = true;
        if (SoundManager.GetSoundManager() is { } sounds)
            sounds.Play(sounds.soundManagerData.pickUpSound, is3D: true, target: transform);
    }

    void Release(UpInputData touch)
    {
        if (touch.isTap || touch.discarded || !toy.MayBePoke)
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

    IEnumerable<string> IChecksItself.Mistakes()
    {
        if (!countsAsTap && sceneObject.All<DraggableEventSubscriber>().Any(static one => one.AnswersTaps))
            yield return $"has actions for taps that don't hear a small child's press: say {nameof(Occasions.HearsSlowTaps)}";
    }
}
