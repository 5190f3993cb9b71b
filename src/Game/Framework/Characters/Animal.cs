namespace Game;

public enum AnimalPose { Idle, Sit, Sleep, Walk, Run, Jump, Drag }

/// <summary>An animal of a few parts that turn: it breathes, blinks, goes from pose to pose, and answers each tap with its next trick.</summary>
public sealed class Animal : Component
{
    const float BreathSeconds = 2.6f, BreathSize = 0.008f;

    [Needed] public Transform body, head;
    public Transform neck, mouth, tail, ears, wing, backRightLeg, backLeftLeg, frontRightLeg, frontLeftLeg;

    /// <summary>Seen only while the eyes are shut.</summary>
    public SpriteRenderer[] eyelids;
    public List<Part> parts;

    /// <summary>Walking and running are two of the same name in turn.</summary>
    public List<Pose> poses;
    public List<Trick> tricks;

    /// <summary>Where a part is while it rests.</summary>
    public sealed class Part
    {
        public SpriteRenderer drawing;
        public Sprite sprite;
        public Vector2 place;
    }

    /// <summary>All parts that it doesn't name rest.</summary>
    public sealed class Pose
    {
        public AnimalPose name;
        public bool closesEyes;
        public Held[] parts;
    }

    public sealed class Held
    {
        public Transform part;
        public float turn;
        public Vector2 away;

        /// <summary>None = as it rests.</summary>
        public Sprite sprite;

        public static implicit operator Held((Transform part, float turn) it) => new() { part = it.part, turn = it.turn };
        public static implicit operator Held((Transform part, float turn, float x, float y) it) => new() { part = it.part, turn = it.turn, away = new(it.x, it.y) };
        public static implicit operator Held((Transform part, float turn, float x, float y, Sprite sprite) it)
            => new() { part = it.part, turn = it.turn, away = new(it.x, it.y), sprite = it.sprite };
    }

    public sealed class Trick
    {
        public AnimalPose pose;
        public AudioClip sound;
        public float seconds;
    }

    [Stored] AnimalPose now;
    Blinking blinking;
    Sequence playing = Sequence.None;
    int step, trick;
    bool isShut;

    public AnimalPose pose => now;

    /// <summary>Goes there in so many seconds.</summary>
    public void Take(AnimalPose pose, float seconds = 0.15f)
    {
        now = pose;
        step = 0;
        CancelCalls(nameof(Step));
        Step(seconds);
    }

    public void Step() => Step(0.15f);

    void Step(float seconds)
    {
        var steps = poses.FindAll(pose => pose.name == now);
        var next = steps[step++ % steps.Count];
        foreach (var part in parts)
        {
            var held = Array.Find(next.parts, held => ReferenceEquals(held.part, part.drawing.transform));
            part.drawing.sprite = held?.sprite ?? part.sprite;
            var (place, turn) = (part.place + (held?.away ?? default), held?.turn ?? 0);
            if (seconds > 0)
            {
                part.drawing.MoveTo(place, seconds);
                part.drawing.TurnTo(turn, seconds);
                continue;
            }
            part.drawing.transform.localPosition = new(place, 0);
            part.drawing.transform.localRotation = turn;
        }
        Shut(isShut = next.closesEyes);
        if (steps.Count > 1)
            this.CallLater(nameof(Step), seconds);
    }

    void Shut(bool shut)
    {
        foreach (var lid in eyelids)
            lid.enabled = shut;
    }

    public void Tap()
    {
        if (playing.Running || tricks.Count == 0)
            return;
        var next = tricks[trick++ % tricks.Count];
        var before = now;
        Sounds.Play(next.sound, at: transform);
        Take(next.pose);
        playing = Play().Wait(next.seconds).Finally(() => Take(before));
    }

    /// <summary>Somebody picked it up.</summary>
    public void Lift()
    {
        playing.Stop();
        Take(AnimalPose.Drag);
    }

    public void Land()
    {
        if (now == AnimalPose.Drag)
            Take(AnimalPose.Idle);
    }

    protected override void Update()
    {
        if (!Attention.Shows(transform.Place))
            return;
        float size = 1 + BreathSize * MathF.Sin((Time.Now + identity % 97) * (MathF.Tau / BreathSeconds));
        if (MathF.Abs(size - body.localScale.Y) > BreathSize / 8)
            body.localScale = new(1, size, 1);
        if (blinking.Step(out bool open) && !isShut)
            Shut(!open);
    }
}
