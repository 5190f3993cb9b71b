/*
 * Whenever a room other than the entrance or world map loads, gathers the purchases still
 * undelivered for it and hands their pictures to the unbox handler of SkinsManager as one box.
 * That handler gives out the skins and things once its animation completes. Nothing is marked as
 * delivered here, so what is left over is found again on a later load.
 */
namespace Game;

/// <summary>What was bought in the pretend shop waits in its room, and is unboxed when the player comes in.</summary>
public sealed class WorldSkinsManager : ManagerBase
{
    const string BUNDLE_ID = "norbel.world";

    RoomManager roomManager;
    SkinsManager skinsManager;
    SaveManager saveManager;

    public override int Order => ManagerOrder.WORLD_SKINS_MANAGER;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        if (runner.FillManager(ref roomManager))
            roomManager.OnRoomLoaded += RoomLoaded;
        runner.FillManager(ref saveManager);
        runner.FillManager(ref skinsManager);
    }

    void RoomLoaded(Room room)
    {
        if (room.RoomType is Room.RoomTypes.Entrance or Room.RoomTypes.WorldMap || skinsManager.OrNull()?.SkinUnboxAnimationHandler is null)
            return;
        var (skins, things) = (CheckForBoughtSkins(), CheckForBoughtDraggables());
        if (skins.Count + things.Count == 0)
            return;

        // Pictures can be fewer than purchases: with two skins and three things, one of them
        // lacking an icon, four are shown, yet all three things are passed on.
        List<AssetReference<Sprite>> icons = [];
        foreach (var skin in skins)
            if (skin.SpriteReferences.Length > 0)
                icons.Add(skin.UnboxIcon);
            else
                Debug.LogError($"SkinData with name {skin.skinTag.name} has no sprites added");
        icons.AddRange(things.Select(static thing => thing.UnboxSpriteReference).Where(static icon => icon is { IsSet: true }));

        // The Bought load type makes the handler take the skins from the save data rather than
        // look them up by bundle ID, which still must not be empty or nothing plays.
        skinsManager.SkinUnboxAnimationHandler.CollectSkins(
            new(BUNDLE_ID, room.name, null, [.. icons], StreetTruckLoad.LoadType.Bought),
            things
        );
        skinsManager.SaveLastReceivedRoom(room.name);
    }

    public List<SkinData> CheckForBoughtSkins() =>
        [.. GetSkinDataForBoughtSkins().Where(skin => skin.originalRoomName == roomManager.CurrentRoom.name)];

    /// <summary>
    /// Empty rather than null without draggable data, as RoomLoaded counts the result.
    /// </summary>
    public List<DraggableData> CheckForBoughtDraggables() =>
        skinsManager
            .draggableData.OrNull()
            ?.draggableSkinData.FindAll(thing =>
                thing.roomName == roomManager.CurrentRoom.name
                && saveManager.IsDraggableBought(thing.keyTag)
                && !saveManager.IsDraggableDelivered(thing.keyTag)
            )
        ?? [];

    /// <summary>All that no furniture has got yet, with the room for which it was bought.</summary>
    public SkinData[] GetSkinDataForBoughtSkins() => skinsManager.GetUndeliveredSkins(this);
}
