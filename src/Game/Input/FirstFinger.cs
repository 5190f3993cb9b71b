namespace Game;

/// <summary>The first finger on the picture, for games that read it themselves while the room gets none.</summary>
static class FirstFinger
{
    /// <summary>False while no finger is down, and after the tick in which it was lifted.</summary>
    public static bool Read(Camera through, out Vector2 place, out TouchPhase phase)
    {
        (place, phase) = (default, default);
        if (Touches.Now is not [var first, ..])
            return false;
        (place, phase) = (through.ToWorld(first.ScreenPlace), first.Phase);
        return true;
    }
}

/// <summary>
/// Tells a finger that rests from one that is just not heard of: pointers report once a picture, and a slow picture spans several ticks.
/// </summary>
struct Stillness
{
    const int ReportGapTicks = 4;

    int ticks;

    /// <summary>Asked once in every tick. True while it is too early to say that the finger rests.</summary>
    public bool MayBeAGap(bool isStill)
    {
        ticks = isStill ? ticks + 1 : 0;
        return isStill && ticks < ReportGapTicks;
    }
}
