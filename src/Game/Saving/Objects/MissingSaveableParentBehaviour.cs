namespace Game;

/// <summary>Marks a restored object whose slot no longer exists.</summary>
public sealed class MissingSaveableParentBehaviour : Component;
