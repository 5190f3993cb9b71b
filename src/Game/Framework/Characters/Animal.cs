/*
 * Moves an animal's parts between poses, each pose being one or more entries in a list that share
 * a name. Taps, lifting, landing and the socket events go through Take, which stores the pose and
 * lets Step send the parts to its first entry. Update then breathes and blinks, and calls Step
 * again whenever the time set by the last step has come, so poses with several entries loop.
 */
namespace Game;

public enum AnimalPose
{
    Idle,
    Sit,
    Sleep,
    Walk,
    Run,
    Jump,
    Drag,
}

/// <summary>An animal of a few parts that turn: it breathes, blinks, goes from pose to pose, and answers each tap with its next trick.</summary>
public sealed class Animal : Component
{
    const float BreathSeconds = 2.6f,
        BreathSize = 0.008f,
        StepSeconds = 0.15f;

    [Needed]
    public Transform body,
        head;
    public Transform neck,
        mouth,
        tail,
        ears,
        wing,
        backRightLeg,
        backLeftLeg,
        frontRightLeg,
        frontLeftLeg;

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
        /// <summary>
        /// Compared by reference with the transform of a Part's drawing, so it must be that same
        /// object to have an effect.
        /// </summary>
        public Transform part;
        public float turn;
        public Vector2 away;

        /// <summary>None = as it rests.</summary>
        public Sprite sprite;

        public static implicit operator Held((Transform part, float turn) it) => new() { part = it.part, turn = it.turn };

        public static implicit operator Held((Transform part, float turn, float x, float y) it) =>
            new()
            {
                part = it.part,
                turn = it.turn,
                away = new(it.x, it.y),
            };

        public static implicit operator Held((Transform part, float turn, float x, float y, Sprite sprite) it) =>
            new()
            {
                part = it.part,
                turn = it.turn,
                away = new(it.x, it.y),
                sprite = it.sprite,
            };
    }

    public sealed class Trick
    {
        public AnimalPose pose;
        public AudioClip sound;
        public float seconds;
    }

    [Stored]
    AnimalPose now;
    Blinking blinking;
    Sequence playing = Sequence.None;
    int step,
        trick;
    /// <summary>
    /// Starts at zero, so unless Take came first, an early Update steps into the stored pose.
    /// </summary>
    float nextStep;
    bool isShut;

    public AnimalPose pose => now;

    /// <summary>On a seat it sits, in a basket it sleeps.</summary>
    protected override void Created()
    {
        if (Get<DraggableSocketHandler>() is not { } handler)
            return;
        handler.onReceivingBySocket += place => Take(place.HasTag(SocketTagValues.AREA_PET_SLEEPING) ? AnimalPose.Sleep : AnimalPose.Sit);
        handler.onRemovedFromSocket += _ =>
        {
            // While it is being dragged, leaving the socket must not replace the Drag pose.
            if (now != AnimalPose.Drag)
                Take(AnimalPose.Idle);
        };
    }

    /// <summary>Goes there in so many seconds.</summary>
    public void Take(AnimalPose pose, float seconds = StepSeconds)
    {
        now = pose;
        step = 0;
        Step(seconds);
    }

    /// <summary>
    /// Plays the entry numbered by step and wraps to the first when there are no more: with two
    /// Walk entries it runs 0, 1, 0, 1. The present pose needs at least one entry, or next stays
    /// null.
    /// </summary>
    void Step(float seconds)
    {
        if (Find(step) is not { } next)
            next = Find(step = 0);
        step++;
        isShut = next.closesEyes;
        Shut(isShut);
        foreach (var part in parts)
        {
            var transform = part.drawing.transform;
            Held held = null;
            foreach (var other in next.parts)
                if (ReferenceEquals(other.part, transform))
                    held = other;
            // Parts that the pose doesn't mention get their resting sprite, place and a turn of 0,
            // which undoes the previous pose.
            part.drawing.sprite = held?.sprite.OrNull() ?? part.sprite;
            var (place, turn) = (part.place + (held?.away ?? default), held?.turn ?? 0);
            if (seconds > 0)
            {
                transform.MoveTo(place, seconds);
                transform.TurnTo(turn, seconds);
                continue;
            }
            transform.localPosition = new(place, 0);
            transform.localRotation = turn;
        }
        // A pose with a single entry never steps again; otherwise the next step starts when this
        // movement's time is up.
        nextStep = Find(1) is null ? float.PositiveInfinity : Time.Now + seconds;
    }

    /// <summary>The step of the present pose with this number, if it has so many.</summary>
    Pose Find(int number)
    {
        // The number counts down only on entries of the present pose: for 1, the first match
        // lowers it to 0 and the second is returned.
        foreach (var pose in poses)
            if (pose.name == now && number-- == 0)
                return pose;
        return null;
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
        // Read before Take overwrites it, so that the trick can end in the earlier pose.
        var before = now;
        Sounds.Play(next.sound, at: transform);
        Take(next.pose);
        playing = Play().Wait(next.seconds).Finally(() => Take(before));
    }

    /// <summary>Somebody picked it up.</summary>
    public void Lift()
    {
        // Stopped before Drag is taken, so an ending trick can't put its earlier pose over it.
        playing.Stop();
        Take(AnimalPose.Drag);
    }

    public void Land()
    {
        // A socket may already have made it sit or sleep, and that pose stays.
        if (now == AnimalPose.Drag)
            Take(AnimalPose.Idle);
    }

    protected override void Update()
    {
        if (!Attention.Shows(transform.Place))
            return;
        float size = 1 + BreathSize * Breath.Of(this, BreathSeconds);
        // Changes below 0.001 are skipped, an eighth of the breath's 0.008.
        if (MathF.Abs(size - body.localScale.Y) > BreathSize / 8)
            body.localScale = new(1, size, 1);
        // Blinking steps first, so its rhythm goes on while a pose keeps the eyes shut.
        if (blinking.Step(out bool open) && !isShut)
            Shut(!open);
        if (Time.Now >= nextStep)
            Step(StepSeconds);
    }
}
