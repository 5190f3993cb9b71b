namespace Game;

/// <summary>Marks an object in content; it has no behaviour.</summary>
public sealed class GameObjectIdentifier : Component;
