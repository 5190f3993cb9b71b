namespace Game;

/// <summary>One box that a truck can bring.</summary>
public class StreetTruckLoad
{
    public enum LoadType
    {
        /// <summary>The gift skin of a sibling game.</summary>
        Gifts,

        /// <summary>Skins from the pretend shop.</summary>
        Bought,

        /// <summary>Things from the pretend shop.</summary>
        Unlocked,
    }

    public LoadType type;

    /// <summary>The identifier of the game that this comes from; a load without one is never used.</summary>
    public string gameId = "";

    /// <summary>What its box is made from; on the truck, the box itself.</summary>
    public StreetTruckBox box;

    internal bool IsUsable => gameId != "" && box != null;
}

/// <summary>What a box is told when it drops from the truck.</summary>
public class TruckBoxInfo(string gameBundleId)
{
    public string gameBundleId = gameBundleId;
}

/// <summary>The skins in a box, and the room where they are unboxed.</summary>
public sealed class SkinTruckBoxInfo(string id, string room, Sprite icon, AssetReference<Sprite>[] icons, StreetTruckLoad.LoadType loadType)
    : TruckBoxInfo(id)
{
    /// <summary>The identifier of the game that the skins come from.</summary>
    public string unboxTruckSkinID = id;
    public string unboxTruckSkinRoom = room;

    /// <summary>The picture of the box, known when it opens.</summary>
    public Sprite unboxTruckSkinIcon = icon;
    public AssetReference<Sprite>[] unboxTruckSkinIcons = icons;
    public StreetTruckLoad.LoadType unboxTruckSkinLoadType = loadType;
}
