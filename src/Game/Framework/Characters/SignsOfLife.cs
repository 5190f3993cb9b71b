namespace Game;

static class Breath
{
    /// <summary>From -1 to 1 and back in so many seconds; no two breathe together.</summary>
    internal static float Of(Component who, float seconds) => MathF.Sin((Time.Now + who.identity % 97) * MathF.Tau / seconds);
}

/// <summary>When living eyes close for a moment.</summary>
struct Blinking
{
    float next;
    bool isShut;

    /// <summary>True when they are to open or to close now.</summary>
    public bool Step(out bool open)
    {
        open = isShut;
        if (Time.Now < next)
            return false;
        bool isFirst = next == 0; // those who wake together don't blink together
        isShut = !isShut && !isFirst;
        next = Time.Now + (isShut ? Between(0.1f, 0.2f) : Between(isFirst ? 0.5f : 2, 6));
        return !isFirst;
    }

    static float Between(float least, float most) => least + (most - least) * Random.Shared.NextSingle();
}
