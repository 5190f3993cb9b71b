namespace Game;

/// <summary>A juice tank whose level drops with every glass, and refills after a while.</summary>
public sealed class Tank : Component
{
    const float Lowest = 0.12f,
        Seconds = 1.2f;

    /// <summary>Counted in glasses.</summary>
    public SimpleContainer juice;

    Tween level;

    public void Pour() => Change(-1);

    public void Refill() => Change(juice.refillAmount);

    void Change(float by)
    {
        juice.Current = Math.Clamp(juice.Current + by, juice.minimum, juice.maximum);
        level.Stop();
        level = this.ScaleToY(float.Lerp(Lowest, 1, juice.Percent), Seconds);
        CancelCalls(nameof(Refill));
        if (!juice.isFull)
            CallLater(nameof(Refill), juice.refillPeriod);
    }
}
