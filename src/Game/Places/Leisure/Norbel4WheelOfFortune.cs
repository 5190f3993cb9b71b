using System.Collections;
using System.Globalization;

namespace Game;

/// <summary>Once for each pair of cards it spins, and where it comes to rest there are points, a present, or nothing left of the score.</summary>
public sealed class Norbel4WheelOfFortune : Component
{
    [InNames(Named.Parts)]
    const string Peg = "fortunecircle",
        Field = "fortunepoint_";

    [Needed]
    public Clickable clickable;

    /// <summary>Its <see cref="ActionPhysics2D"/> gives it the spin.</summary>
    [Needed]
    public Body wheelRb;

    /// <summary>A mask: where its fields and pegs are looked for.</summary>
    public int raycastLayer;

    [Needed]
    public TextRenderer scoreText;

    /// <summary>The tip of the arrow.</summary>
    [Needed]
    public Transform arrowPivot;

    /// <summary>Patterns of four presents.</summary>
    [Needed]
    public SceneObject[] giftsGo;

    [Needed]
    public Transform spawnerTarget;

    /// <summary>One spin is allowed.</summary>
    [NotStored]
    public bool canRotate;
    public AudioClip rouletteSpin,
        bankRupt,
        winPoints;

    [Needed]
    public Norbel4MemoryGame memoryGame;

    [NotStored]
    public bool stopped = true;

    [NotStored]
    public ActionPhysics2D wheelPhysics;

    /// <summary>What the arrow pointed at.</summary>
    [NotStored]
    public Collider[] hits = [];

    /// <summary>It is pushed off a peg.</summary>
    [NotStored]
    public bool forceAgain;

    [NotStored]
    public AudioController audioController;

    [NotStored]
    public SoundManager soundManager;

    [NotStored]
    public int scoreValue;

    protected override void Started()
    {
        soundManager = SoundManager.GetSoundManager();
        audioController = soundManager.OrNull()?.Allocate(rouletteSpin, true, true, transform.Child(0));
        wheelPhysics = wheelRb.Get<ActionPhysics2D>();
        clickable.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        if (canRotate && stopped)
        {
            stopped = false;
            wheelPhysics.Execute();
            StartRoutine(StopTorque());
        }
        canRotate = false;
    }

    /// <summary>The arrow's tip lets the pegs pass, but hears each of them.</summary>
    protected override void TriggerEntered(Collider other)
    {
        if (other.name == Peg && !forceAgain)
            audioController.OrNull()?.Play();
    }

    IEnumerator StopTorque()
    {
        const float OnPeg = 0.058f,
            OnField = 0.04f;

        while (wheelRb.spin != 0)
            yield return Next.Tick;
        FindAtArrow(OnPeg);
        foreach (var hit in hits)
            if (hit.name.Contains(Peg))
            {
                forceAgain = true;
                SetTorque(0.15f, 0.15f);
                wheelPhysics.Execute();
            }
        SetTorque(-5, -12);
        while (forceAgain && wheelRb.spin != 0)
            yield return Next.Tick;

        stopped = true;
        FindAtArrow(OnField);
        foreach (var hit in hits)
            if (hit.name.Contains(Field))
                Score(hit);
        memoryGame.LetUnmatchedBeTapped();
        scoreText.text = scoreValue.ToString(CultureInfo.InvariantCulture);
        forceAgain = false;
    }

    void SetTorque(float from, float to) =>
        (wheelPhysics.modules[0].value1, wheelPhysics.modules[0].value2) = (new(from, from), new(to, to));

    void FindAtArrow(float radius)
    {
        var found = new Hits();
        var all = Physics.InCircle(arrowPivot.Place, radius, found, raycastLayer);
        hits = new Collider[all.Length];
        for (int i = 0; i < all.Length; i++)
            hits[i] = all[i].Collider;
    }

    void Score(Collider field)
    {
        if (field.Get<DataHolderInt>() is { } points)
        {
            Sound(winPoints);
            scoreValue += points.GetValue();
        }
        else if (field.Get<DataHolderString>() is { } kind)
            if (kind.GetValue() == "bankrupt")
            {
                Sound(bankRupt);
                scoreValue = 0;
            }
            else
            {
                Sound(winPoints);
                GiveGift();
            }
    }

    void Sound(AudioClip clip) => soundManager.OrNull()?.Play(clip, is3D: true, target: transform.Child(0));

    void GiveGift()
    {
        const int Gifts = 4;

        var gift = giftsGo[World.Random.Next(Gifts)].Copy(null, active: false);
        gift.transform.Position = spawnerTarget.Position;
        gift.SetActive(true);
        gift.Get<EventDelayer>().StartDelay(0);
    }
}
