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
