namespace Game;

/// <summary>A dress-up stand: it wears the kinds of clothes that it is set to accept, and holds anything but people.</summary>
public sealed class CharacterMannequin : CharacterBase
{
    public bool acceptOutfitShirt = true,
        acceptOutfitJacket = true,
        acceptOutfitPants = true;

    /// <summary>For a stand of a baby's size; baby clothes follow this setting alone.</summary>
    public bool acceptOutfitBabies;

    /// <summary>Fingers can pick its clothes off.</summary>
    public bool canUndress = true;

    protected override void Created()
    {
        base.Created();
        socketData.outfit.shouldReceiveSocketHandler += ShouldWear;
        socketData.outfit.onReceivedHandlerBase += OutfitReceived;
        socketData.handRight.shouldReceiveSocketHandler += IsNoCharacter;
        socketData.handLeft.shouldReceiveSocketHandler += IsNoCharacter;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        socketData.outfit.shouldReceiveSocketHandler -= ShouldWear;
        socketData.outfit.onReceivedHandlerBase -= OutfitReceived;
        socketData.handRight.shouldReceiveSocketHandler -= IsNoCharacter;
        socketData.handLeft.shouldReceiveSocketHandler -= IsNoCharacter;
    }

    static bool IsNoCharacter(SocketHandlerBase item, ZoneEventData zone, DraggableEventData by) =>
        !item.sceneObject.Has<CharacterController>();

    bool ShouldWear(SocketHandlerBase item, ZoneEventData zone, DraggableEventData by) =>
        item.Get<Outfit>() switch
        {
            null => IsNoCharacter(item, zone, by),
            BabyOutfit => acceptOutfitBabies,
            var outfit => (!outfit.isShirt || acceptOutfitShirt)
                && (!outfit.isJacket || acceptOutfitJacket)
                && (!outfit.isPants || acceptOutfitPants),
        };

    void OutfitReceived(SocketBase socket, SocketHandlerBase item)
    {
        if (item.Get<Outfit>() is { } outfit)
            outfit.Owner.draggableCollider.enabled = canUndress;
    }
}
