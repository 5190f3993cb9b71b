namespace Game;

/// <summary>
/// What somebody always does when they are tapped: a movement of the free arms, a sound, and perhaps a thing out of the pocket. It is drawn
/// over the limbs' own pose for a moment and changes nothing that is saved.
/// </summary>
public sealed class Habit : Component
{
    const float Seconds = 1.6f,
        BlendSeconds = 0.25f;

    public sealed class Gesture
    {
        public Elbow arm;
        public ArmPose pose;

        /// <summary>In the hand meanwhile.</summary>
        public List<SpriteRenderer> props = [];
    }

    public List<Gesture> gestures;

    /// <summary>Degrees by which the forearms swing.</summary>
    public float wagging;
    public AudioClip sound;

    readonly List<Gesture> playing = [];
    float elapsed;

    protected override void Created() => Get<Draggable>().onPointerMoved += _ => Stop();

    protected override void Disabled() => Stop();

    public void Begin()
    {
        if (playing.Count > 0 || sceneObject.Below<Limbs>() is not { enabled: true, Frozen: false })
            return;
        playing.AddRange(gestures.Where(static gesture => gesture.arm.sceneObject.IsActive && gesture.arm.hand.Count == 0));
        if (playing.Count == 0)
            return;
        (elapsed, enabled) = (0, true);
        playing.ForEach(static gesture => Show(gesture, true));
        this.PlayHere(sound);
    }

    // Runs only meanwhile.
    protected override void LateUpdate()
    {
        elapsed += Time.Step;
        float part = Ease.InOutSine.At(Math.Clamp(MathF.Min(elapsed, Seconds - elapsed) / BlendSeconds, 0, 1));
        foreach (var gesture in playing)
        {
            var (from, to) = (gesture.arm.Wanted, gesture.pose);
            float bend = to.bend + wagging * MathF.Sin(elapsed * 14);
            gesture.arm.Take(new(float.Lerp(from.lift, to.lift, part), float.Lerp(from.bend, bend, part)));
        }
        enabled = playing.Count > 0 && elapsed < Seconds;
    }

    void Stop()
    {
        foreach (var gesture in playing)
        {
            gesture.arm.Take(gesture.arm.Wanted);
            Show(gesture, false);
        }
        playing.Clear();
    }

    static void Show(Gesture gesture, bool show)
    {
        foreach (var prop in gesture.props)
            prop.enabled = show;
    }
}
