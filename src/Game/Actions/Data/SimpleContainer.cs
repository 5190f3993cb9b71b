namespace Game;

/// <summary>An amount between two bounds. A value written beyond them is clamped, and reported, by the next write.</summary>
public sealed class SimpleContainer
{
    const float damp = 0.01f;

    public Action OnFull,
        OnEmpty;
    public float minimum,
        maximum,
        current;

    /// <summary>What <see cref="Refill"/> adds once in every period of so many seconds; less than 0 drains.</summary>
    public float refillAmount,
        refillPeriod;

    /// <summary>When that was done last, in seconds of game time.</summary>
    float lastRefill;

    public float Current
    {
        get => current;
        set
        {
            if (current > maximum)
            {
                current = maximum;
                OnFull.Raise();
            }
            else if (current < minimum)
            {
                current = minimum;
                OnEmpty.Raise();
            }
            current = value;
        }
    }

    /// <summary>For its owner's update: adds what is due, unless it is as full or as empty as it can be.</summary>
    public void Refill()
    {
        if (refillPeriod <= 0 || refillAmount == 0 || (refillAmount > 0 ? isFull : isEmpty) || Time.Now < lastRefill + refillPeriod)
            return;
        Current += refillAmount;
        lastRefill += refillPeriod;
    }

    /// <summary>From 0 to 1.</summary>
    public float Percent => maximum == minimum ? 0 : Math.Clamp((current - minimum) / (maximum - minimum), 0, 1);
    public bool isEmpty => current < minimum + damp;
    public bool isFull => current > maximum - damp;
}
