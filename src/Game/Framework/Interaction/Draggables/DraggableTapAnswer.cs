namespace Game;

/// <summary>
/// No toy keeps silent when it is tapped: one that has nothing better to do is squashed and sounds like what it is made of. Small fingers
/// press long and tremble; what they soon let go where they took it was tapped, too. What they carry away says so.
/// </summary>
public sealed class DraggableTapAnswer : Component
{
    const float LongestTapSeconds = 0.6f,
        Tremble = 0.15f;

    Draggable toy;
    Tween squash;
    Vector2 pressedAt;
    float pressed;
    bool isCarried;

    protected override void Created()
    {
        toy = Get<Draggable>();
        toy.onPointerDown += Press;
        toy.onPointerDrag += Carry;
        toy.onPointerUp += Release;
        toy.onPointerTap += Answer;
    }

    void Press(DownInputData touch) => (pressed, pressedAt, isCarried) = (Time.Now, touch.worldPosition, false);

    void Carry(DragInputData touch)
    {
        if (isCarried || Vector2.Distance(touch.worldPosition, pressedAt) <= Tremble)
            return;
        isCarried = true;
        if (SoundManager.GetSoundManager() is { } sounds)
            sounds.Play(sounds.soundManagerData.pickUpSound, is3D: true, target: transform);
    }

    void Release(UpInputData touch)
    {
        if (
            touch.isTap
            || touch.discarded
            || Time.Now - pressed > LongestTapSeconds
            || Vector2.Distance(touch.worldPosition, pressedAt) > Tremble
        )
            return;
        toy.pointerTap.Invoke();
        Answer(touch);
    }

    void Answer(UpInputData touch)
    {
        if (toy.pointerTap.listeners.Length > 0 || transform.childCount == 0)
            return;
        squash.Finish();
        squash = transform.Child(0).PunchSize(new(0.12f, -0.12f), seconds: 0.5f, vibrations: 7);
        if (toy.dropSound is not SoundManager.DefaultDropSounds.None && SoundManager.GetSoundManager() is { } sounds)
            sounds.Play(toy.dropSound, is3D: true, target: transform);
    }
}
