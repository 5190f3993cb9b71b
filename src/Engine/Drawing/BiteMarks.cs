namespace Engine;

/// <summary>How pictures look that somebody has bitten into, from the right. One number more is one bite more for all food.</summary>
public static class BiteMarks
{
    /// <summary>How much of a picture's width is left: before the first bite, then after each.</summary>
    public static readonly float[] left = [1, 0.85f, 0.6f, 0.32f];
}
