namespace Game;

/// <summary>Somebody who lives in the town. A tap makes them laugh, the next one do what they always do.</summary>
public sealed class Person : Component
{
    [Needed] public Figure figure;
    [Needed] public BoxCollider touched;

    /// <summary>Added to the speed at which the voice is played, which is 1.</summary>
    public float voicePitch;
    public Gesture laugh, habit;

    Sequence doing = Sequence.None;
    bool laughedLast;

    /// <summary>Who stands is placed by the feet, who sits by the seat, who lies by the chin.</summary>
    public CharacterState state
    {
        get => figure.state;
        set
        {
            doing.Stop();
            figure.state = value;
            (touched.offset, touched.size) = (figure.box.Middle, figure.box.Size);
        }
    }

    public void Tap()
    {
        if (doing.Running)
            return;
        laughedLast = !laughedLast;
        Do(laughedLast ? laugh : habit);
    }

    /// <summary>For a while; then arms and mood are again as they were.</summary>
    public void Do(Gesture gesture)
    {
        doing.Stop();
        var (face, rightArm, leftArm) = (figure.face, figure.rightArm, figure.leftArm);
        var (mood, right, left) = (face.emotion, rightArm.pose, leftArm.pose);

        face.emotion = gesture.emotion;
        face.isAsleep = gesture.closesEyes;
        if (gesture.sound is null)
            Sounds.Play(figure.build.voices[(int)gesture.emotion], at: transform, pitch: 1 + voicePitch);
        else
            Sounds.Play(gesture.sound, at: transform);
        rightArm.MoveTo(gesture.rightArm ?? right, gesture.wagging);
        leftArm.MoveTo(gesture.leftArm ?? left, gesture.wagging);
        foreach (var prop in gesture.props)
            prop.enabled = true;

        doing = Play(figure.HopTo(new(0, figure.transform.localPosition.Y), gesture.hop, hops: 2, 0.5f)).Wait(gesture.seconds).Finally(() =>
        {
            face.emotion = mood;
            face.isAsleep = false;
            rightArm.MoveTo(right);
            leftArm.MoveTo(left);
            foreach (var prop in gesture.props)
                prop.enabled = false;
        });
    }
}
