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

    /// <summary>What is added once in every period of so many seconds, by whoever owns it.</summary>
    public float refillAmount,
        refillPeriod;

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

    /// <summary>From 0 to 1.</summary>
    public float Percent => maximum == minimum ? 0 : Math.Clamp((current - minimum) / (maximum - minimum), 0, 1);
    public bool isEmpty => current < minimum + damp;
    public bool isFull => current > maximum - damp;
}
