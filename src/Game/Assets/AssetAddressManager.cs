namespace Game;

/// <summary>Has no behaviour of its own: each <see cref="AssetHandleBehaviour{T}"/> looks after its own asset.</summary>
public sealed class AssetAddressManager : Component;
