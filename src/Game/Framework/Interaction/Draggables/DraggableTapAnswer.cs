namespace Game;

/// <summary>
/// No toy keeps silent when it is tapped: one that has nothing better to do is squashed and sounds like what it is made of. Small fingers
/// press long and tremble; what they soon let go where they took it was tapped, too.
/// </summary>
public sealed class DraggableTapAnswer : Component
{
    const float LongestTapSeconds = 0.6f, Tremble = 0.15f;

    Draggable toy;
    Tween squash;
    Vector2 pressedAt;
    float pressed;

    protected override void Created()
    {
        toy = Get<Draggable>();
        toy.onPointerDown += Press;
        toy.onPointerUp += Release;
        toy.onPointerTap += Answer;
    }

    void Press(DownInputData touch) => (pressed, pressedAt) = (Time.Now, touch.worldPosition);

    void Release(UpInputData touch)
    {
        if (touch.isTap || touch.discarded || Time.Now - pressed > LongestTapSeconds || Vector2.Distance(touch.worldPosition, pressedAt) > Tremble)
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
