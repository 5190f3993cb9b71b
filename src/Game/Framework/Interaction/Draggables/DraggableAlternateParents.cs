namespace Game;

/// <summary>Where else in its room a thing comes back to when its own place is taken; the first one that is free.</summary>
public sealed class DraggableAlternateParents : Component
{
    /// <summary>Slots.</summary>
    public SGUID[] AlternateParents;
}
