namespace Game;

/// <summary>Further slots in which a draggable may respawn when its own is taken.</summary>
public sealed class DraggableAlternateParents : Component
{
    /// <summary>The slots' identifiers, in order of preference.</summary>
    public SGUID[] AlternateParents;
}
