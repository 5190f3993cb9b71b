namespace Engine;

/// <summary>Friction and bounciness of a collider. Shared by all that use it.</summary>
public sealed class PhysicsMaterial : DataAsset
{
    public float friction = 0.4f;

    /// <summary>0 stays where it falls, 1 loses nothing. Of two that touch, the bouncier one counts.</summary>
    public float bounciness;
}
