namespace Game;

/// <summary>A small creature that lives by itself in the area around it.</summary>
public sealed class Norbel1Movement : WanderingMovement;

/// <summary>Calls small creatures to whatever is held over its socket.</summary>
public sealed class Norbel1MovementFollowTargetReceiver : FollowTargetReceiver<Norbel1Movement>;
