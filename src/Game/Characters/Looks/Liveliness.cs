namespace Game;

/// <summary>On a head: lets it rise and sink with the breath and look towards the finger, while it is in the picture. A sleeper's breath blows a bubble.</summary>
public sealed class Liveliness : Component
{
    const float BreathSeconds = 3.8f,
        BreathHeight = 0.006f;

    /// <summary>How far the features move to a side to look there, and where they are when nothing happens.</summary>
    public const float LookFar = 0.1f,
        LookAhead = 0.04f;

    /// <summary>Carries eyes, nose and mouth.</summary>
    [Needed]
    public Transform features;

    /// <summary>None on a picture of somebody.</summary>
    public SpriteRenderer snoreBubble;

    CharacterController character;
    float restingHeight;

    protected override void Created() => (character, restingHeight) = (sceneObject.Above<CharacterController>(), transform.localPosition.Y);

    protected override void Update()
    {
        if (!Attention.Shows(transform.Place))
            return;
        bool sleeps = character != null && character.isSleeping;
        float breath = MathF.Sin((Time.Now + identity % 97) * MathF.Tau / BreathSeconds); // no two breathe together
        float height = restingHeight + BreathHeight * breath;
        if (MathF.Abs(height - transform.localPosition.Y) > BreathHeight / 4)
            this.MoveY(height);
        if (snoreBubble != null && snoreBubble.enabled != sleeps)
            snoreBubble.enabled = sleeps;
        if (sleeps && snoreBubble != null)
            snoreBubble.transform.localScale = new(0.6f + 0.45f * breath);
        LookAround(sleeps);
    }

    void LookAround(bool sleeps)
    {
        float aim = LookAhead;
        if (!sleeps && Attention.FindFinger(out var finger))
            aim = Math.Clamp(transform.ToLocal(finger).X * 0.05f, -LookFar, LookFar);
        float x = features.localPosition.X;
        if (MathF.Abs(aim - x) > 0.002f)
            features.MoveX(float.Lerp(x, aim, 0.15f));
    }
}
