namespace Game;

/// <summary>Gives a toy its default feedback: a sound when it is carried off, and a squash at a tap if it has no answer of its own.</summary>
public sealed class DraggableTapAnswer : Component
{
    Draggable toy;
    Tween squash;
    bool isCarried;

    protected override void Created()
    {
        toy = Get<Draggable>();
        toy.onPointerDown += Press;
        toy.onPointerDrag += Carry;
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

    void Answer(UpInputData tap)
    {
        if (toy.HasTapListeners() || transform.childCount == 0)
            return;
        squash.Finish();
        squash = toy.Look.transform.PunchSize(new(0.12f, -0.12f), seconds: 0.5f, vibrations: 7);
        if (toy.dropSound is not SoundManager.DefaultDropSounds.None && SoundManager.GetSoundManager() is { } sounds)
            sounds.Play(toy.dropSound, is3D: true, target: transform);
    }
}
