namespace Game;

/// <summary>Things and pets lie on the surface of this object, such as shallow water or a tray. People fall past it, and stand on the ground before it.</summary>
public sealed class NotForPeople : Component
{
    protected override void Created() => Get<PlacementCollider>().canHoldCollider += static what => what.Get<CharacterController>() is null;
}
