namespace Engine;

/// <summary>Everything that goes on by itself between two ticks: delayed calls, routines, awaited work, tweens.</summary>
static class Motion
{
    internal static void Tick() { }

    /// <summary>Routines that wait for the end of the frame go on here, drawn or not.</summary>
    internal static void EndOfFrame() { }
}
