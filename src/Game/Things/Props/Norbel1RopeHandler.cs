namespace Game;

/// <summary>A crank that follows the finger: turned to the left it winds a basket up, to the right it lets it down.</summary>
public sealed class Norbel1RopeHandler : Component
{
    const float Lowest = -8.44f,
        Highest = -0.42f;

    /// <summary>The handle of the crank.</summary>
    [Needed]
    public Clickable clickable;

    [Needed]
    public Transform rope,
        lever,
        basket;
    public float practicalRotation;

    /// <summary>The last turn let it down.</summary>
    [NotStored]
    public bool goingRight;

    [Needed]
    public ActionAudioControl soundAc;

    /// <summary>Until then the sound isn't started again.</summary>
    float oldTime;

    protected override void Started()
    {
        clickable.onPointerHold += PointerHold;
        clickable.onPointerUp += Clickable_onPointerUp;
    }

    protected override void Destroyed()
    {
        if (clickable == null)
            return;
        clickable.onPointerHold -= PointerHold;
        clickable.onPointerUp -= Clickable_onPointerUp;
    }

    void PointerHold(HoldInputData input)
    {
        const float Pull = 0.08f,
            SoundSeconds = 5.33f,
            Slack = 1.1f;

        float oldRot = lever.GetLocalRotation();
        var way = input.worldPosition - lever.Place;
        lever.Rotation = way.Angle() - 90;
        float delta = lever.GetLocalRotation() - oldRot;
        if (delta == 0)
        {
            Clickable_onPointerUp(default);
            return;
        }
        if (Time.Now > oldTime)
            soundAc.Execute();
        goingRight = delta < 0;
        float up = basket.localPosition.Y + (goingRight ? -Pull : Pull);
        basket.localPosition = new(basket.localPosition.X, Math.Clamp(up, Lowest, Highest), 0);
        rope.localScale = rope.localScale with { Y = Vector2.Distance(rope.Place, basket.Place) * Slack };
        oldTime = Time.Now + SoundSeconds;
    }

    void Clickable_onPointerUp(UpInputData input)
    {
        soundAc.Revert();
        oldTime = 0;
    }
}
