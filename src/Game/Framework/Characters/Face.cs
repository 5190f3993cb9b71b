namespace Game;

/// <summary>The drawings that all faces share.</summary>
public sealed class FaceDrawings : DataAsset
{
    public Sprite eyesOpen,
        eyesClosed;

    /// <summary>One for each <see cref="CharacterEmotionType"/>.</summary>
    public Emotion[] emotions;

    public sealed class Emotion
    {
        public Sprite eyes,
            brows,
            mouthInner,
            mouthOuter;
        public bool cries;
    }
}

/// <summary>A head that lives: it breathes, blinks, looks where a finger is, and shows how it feels.</summary>
public sealed class Face : Component
{
    const float BreathSeconds = 3.8f,
        BreathHeight = 0.006f;

    /// <summary>How far eyes, nose and mouth move to a side to look there, and where they are when nothing happens.</summary>
    const float LookFar = 0.1f,
        LookAhead = 0.04f;

    [Needed]
    public FaceDrawings drawings;

    /// <summary>Carries all that moves when it looks aside.</summary>
    [Needed]
    public Transform features;

    [Needed]
    public SpriteRenderer eyes,
        brows,
        mouthInner,
        mouthOuter,
        tears;

    /// <summary>None on most boys and men.</summary>
    public SpriteRenderer lashes;

    [Stored]
    CharacterEmotionType feeling = CharacterEmotionType.Smile;

    [Stored]
    bool sleeps;
    Blinking blinking;
    float breath;

    public CharacterEmotionType emotion
    {
        get => feeling;
        set
        {
            feeling = value;
            var look = Look;
            brows.sprite = look.brows;
            mouthInner.sprite = look.mouthInner;
            mouthOuter.sprite = look.mouthOuter;
            tears.enabled = look.cries;
            Open(!sleeps);
        }
    }

    /// <summary>Keeps its eyes shut, however it feels.</summary>
    public bool isAsleep
    {
        get => sleeps;
        set
        {
            sleeps = value;
            Open(!value);
        }
    }

    /// <summary>Shows the next mood; after the last, the first.</summary>
    public void PullFace() => emotion = (CharacterEmotionType)(((int)feeling + 1) % drawings.emotions.Length);

    FaceDrawings.Emotion Look => drawings.emotions[(int)feeling];

    void Open(bool open)
    {
        eyes.sprite = open ? Look.eyes : drawings.eyesClosed;
        if (lashes != null)
            lashes.enabled = ReferenceEquals(eyes.sprite, drawings.eyesOpen);
    }

    protected override void Update()
    {
        if (!Attention.Shows(transform.Place))
            return;
        Breathe();
        Blink();
        LookAround();
    }

    void Breathe()
    {
        float now = BreathHeight * Breath.Of(this, BreathSeconds);
        if (MathF.Abs(now - breath) < BreathHeight / 8)
            return;
        this.MoveY(transform.localPosition.Y + now - breath);
        breath = now;
    }

    void Blink()
    {
        if (blinking.Step(out bool open) && !sleeps && ReferenceEquals(Look.eyes, drawings.eyesOpen))
            Open(open);
    }

    void LookAround()
    {
        float aim = LookAhead;
        if (!sleeps && Attention.FindFinger(out var finger))
            aim = Math.Clamp(transform.ToLocal(finger).X * 0.05f, -LookFar, LookFar);
        float x = features.localPosition.X;
        if (MathF.Abs(aim - x) > 0.002f)
            features.MoveX(x + (aim - x) * 0.15f);
    }
}
