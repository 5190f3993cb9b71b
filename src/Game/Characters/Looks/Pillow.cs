namespace Game;

/// <summary>On a bed: how heads lie in it. Without one they lie on their side.</summary>
public sealed class Pillow : Component
{
    /// <summary>Degrees, anticlockwise.</summary>
    public float turn;
}
