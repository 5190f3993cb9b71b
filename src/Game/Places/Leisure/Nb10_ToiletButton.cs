namespace Game;

/// <summary>A picture that goes through all colours, again and again.</summary>
public sealed class Nb10_ToiletButton : Component
{
    [Needed]
    public Gradient colorGradient;

    [Needed]
    public SpriteRenderer buttonSprite;
    public float colorChangeSpeed = 0.3f;

    /// <summary>Seconds between two colours.</summary>
    public float updateTime = 0.1f;

    /// <summary>How far it is, from 0 to 1.</summary>
    [NotStored]
    public float t;

    protected override void Started() => CallEvery(nameof(ColorUpdate), 0, updateTime);

    void ColorUpdate()
    {
        t += Time.Step * colorChangeSpeed;
        if (t > 1)
            t = 0;
        buttonSprite.ownColor = colorGradient.At(t);
    }
}
