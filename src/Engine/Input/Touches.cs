namespace Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Cancelled }

/// <summary>One finger on the picture; the mouse is a finger too, with a fresh id for each press.</summary>
public readonly record struct Touch(int Id, Vector2 ScreenPlace, TouchPhase Phase);

/// <summary>The fingers of this tick: one phase for each, and a release that came with its press is told in the next tick.</summary>
public static class Touches
{
    internal static void Tick() { }
}
