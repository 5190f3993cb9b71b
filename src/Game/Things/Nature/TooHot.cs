namespace Game;

/// <summary>Only food stays on the surface on this object. People, animals and all else fall through and stand on the ground before it.</summary>
public sealed class TooHot : Component
{
    protected override void Created() =>
        Get<PlacementCollider>().canHoldCollider += static what =>
            what.sceneObject.Below<FoodItem>() is not null && !Living.AreOn(what.sceneObject);
}
