namespace Game;

/// <summary>Lets people fall through the surface on this object, be it water or a tray: they stand on the ground before it.</summary>
public sealed class ShallowWater : Component
{
    protected override void Created() => Get<PlacementCollider>().canHoldCollider += static what => what.Get<CharacterController>() is null;
}
