namespace Game;

public sealed class SkinTruckLoad : StreetTruckLoad
{
    /// <summary>What is shown when the skins are unboxed, and where that happens.</summary>
    public AssetReference<Sprite>[] icons = [];
    public Room room;
}

/// <summary>Brings the gift skin of a sibling game.</summary>
public sealed class SkinTruck : StreetTruck
{
    public SkinTruckLoad[] load = [];

    /// <summary>The skins that it brings.</summary>
    [NotStored]
    public SkinData[] ids = [];

    public override StreetTruckLoad[] TruckLoads => load;

    protected override void Started()
    {
        base.Started();
        if (ids is not { Length: > 0 })
        {
            sceneObject.Destroy();
            return;
        }
        IntstantiateTruckLoads();
        // The others are for another visit: a child would only see its present drive away.
        foreach (var one in load)
            if (one.IsUsable && !Array.Exists(ids, skin => skin.gameBundleID == one.gameId))
                one.box.sceneObject.SetActive(false);
    }

    public override void Unload()
    {
        foreach (var skin in ids.Take(maxBoxes))
        foreach (var one in load)
        {
            if (one.gameId != skin.gameBundleID || one.box is not SkinTruckBox box || box == null)
                continue;
            box.DropBoxFromTruck(new SkinTruckBoxInfo(skin.gameBundleID, one.room.name, null, one.icons, one.type));
            if (one.type == StreetTruckLoad.LoadType.Gifts)
                box.OnOpen += streetTrucksManager.NoteGift; // the truck may have left by then
        }
        LeaveSoon();
    }
}

public sealed class BoughtSkinsTruckLoad : StreetTruckLoad
{
    /// <summary>Not looked at: the skins know where they go.</summary>
    public Room room;
}

/// <summary>Brings skins from the pretend shop, all of them in one box.</summary>
public sealed class BoughtSkinsTruck : StreetTruck
{
    public BoughtSkinsTruckLoad[] load = [];

    /// <inheritdoc cref="SkinTruck.ids"/>
    [NotStored]
    public SkinData[] ids = [];

    public override StreetTruckLoad[] TruckLoads => load;

    protected override void Started()
    {
        base.Started();
        IntstantiateTruckLoads();
    }

    public override void Unload()
    {
        DropBox();
        LeaveSoon();
    }

    void DropBox()
    {
        foreach (var skin in ids.Take(maxBoxes))
        foreach (var one in load)
        {
            if (
                one.gameId != skin.gameBundleID
                || one.box == null
                || Array.FindLast(roomManager.Rooms, room => room.name == skin.originalRoomName) is not { } room
            )
                continue;
            AssetReference<Sprite>[] icons = [.. ids.Select(static skin => skin.PreviewIconReference)];
            one.box.DropBoxFromTruck(new SkinTruckBoxInfo(skin.gameBundleID, room.name, null, icons, one.type));
            return;
        }
    }
}

/// <summary>A box of skins. Who opens it is taken to the room that they are for.</summary>
public sealed class SkinTruckBox : StreetTruckBox
{
    [Stored]
    string id = "";

    /// <summary>The name of the room that its skins are for.</summary>
    public string room = "";

    [Stored]
    Sprite[] icons = [];

    SkinTruckBoxInfo skinTruckInfo;

    public string Id => id;
    public Sprite[] Icons => icons;

    public override void DropBoxFromTruck(TruckBoxInfo info)
    {
        skinTruckInfo = (SkinTruckBoxInfo)info;
        if (!enabled)
            return;
        StartDropAnimation();
        ShakeBeforeOpening().Do(ShakeComplete);
    }

    /// <summary>It opens by itself for whoever watches it. Else it shakes again later, and waits for a tap.</summary>
    public void ShakeComplete()
    {
        if (Camera.Main.SeesRenderers(sceneObject) && ManagerRunner.Find<StreetTrucksManager>() is { IsPlayerBusy: false })
            OnTapped(default);
        else
            ShakeBeforeOpening().After(4).Do(ShakeComplete);
    }

    public override void OnTapped(UpInputData tap)
    {
        if (sceneObject.IsLeaving || ManagerRunner.Find<SkinsManager>()?.SkinUnboxAnimationHandler is not { } unboxing)
            return;
        skinTruckInfo.unboxTruckSkinIcon = sceneObject.Below<SpriteRenderer>().OrNull()?.sprite;
        sceneObject.dontSave = true;
        sceneObject.Destroy();
        unboxing.GoToRoomAndCollectSkins(skinTruckInfo);
        ManagerRunner.Find<SkinsManager>().SaveLastReceivedRoom(room);
        InvokeOpenEvent();
    }
}
