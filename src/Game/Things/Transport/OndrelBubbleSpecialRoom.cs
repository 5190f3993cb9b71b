namespace Game;

/// <summary>The room behind the bubbles.</summary>
public sealed class OndrelBubbleSpecialRoom : Room
{
    public bool hasSpecialBook = true;
}
