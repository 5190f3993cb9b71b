namespace Town;

/// <summary>Other looks for furniture. Saves know them by these names.</summary>
public static class Looks
{
    public static SkinTag ArmchairPlain => Tag(nameof(ArmchairPlain));
    public static SkinTag ArmchairFrog => Tag(nameof(ArmchairFrog));
    public static SkinTag ArmchairBerry => Tag(nameof(ArmchairBerry));
    public static SkinTag ArmchairBee => Tag(nameof(ArmchairBee));

    public static SkinTag SofaPlain => Tag(nameof(SofaPlain));
    public static SkinTag SofaMelon => Tag(nameof(SofaMelon));
    public static SkinTag SofaCloud => Tag(nameof(SofaCloud));
    public static SkinTag SofaNight => Tag(nameof(SofaNight));

    public static SkinTag RugPlain => Tag(nameof(RugPlain));
    public static SkinTag RugPizza => Tag(nameof(RugPizza));
    public static SkinTag RugEgg => Tag(nameof(RugEgg));

    public static SkinTag BeanbagPlain => Tag(nameof(BeanbagPlain));
    public static SkinTag BeanbagCow => Tag(nameof(BeanbagCow));
    public static SkinTag BeanbagPenguin => Tag(nameof(BeanbagPenguin));

    public static SkinTag BeanbagRaspberry => Tag(nameof(BeanbagRaspberry));
    internal static Sprite RaspberryBeanbag => Art.Kids.BeanbagCow.Recoloured("#433B6B", Palette.Rose);

    public static SkinTag FridgePlain => Tag(nameof(FridgePlain));
    public static SkinTag FridgeBerry => Tag(nameof(FridgeBerry));
    internal static Sprite BerryFridgeDoor => Berry(Art.Kitchen.FridgeDoorClosed);
    internal static Sprite BerryFreezerDoor => Berry(Art.Kitchen.FreezerDoorClosed);

    public static SkinTag BedPlain => Tag(nameof(BedPlain));
    public static SkinTag BedSky => Tag(nameof(BedSky));
    internal static Sprite SkyBed => Painted(Art.Bedroom.Bed);
    internal static Sprite SkyBedFoot => Painted(Art.Bedroom.BedFoot).Recoloured("#C98244", Palette.SkyDark);

    public static SkinTag BathPlain => Tag(nameof(BathPlain));
    public static SkinTag BathMint => Tag(nameof(BathMint));
    internal static Sprite MintBath => Art.Bedroom.BathFront.Recoloured("#FF9A8F", Palette.TealLight).Recoloured("#F0685F", Palette.Teal);

    public static SkinTag FlowerBedPlain => Tag(nameof(FlowerBedPlain));
    public static SkinTag FlowerBedViolet => Tag(nameof(FlowerBedViolet));
    internal static Sprite VioletFlowerBed =>
        Art.Outdoors.FlowerBed.Recoloured("#FF8177", Palette.Violet).Recoloured("#FFC83D", Palette.Pink);

    public static SkinTag WasherPlain => Tag(nameof(WasherPlain));
    public static SkinTag WasherSky => Tag(nameof(WasherSky));
    internal static Sprite SkyWasher => Art.Bedroom.Washer.Recoloured("#FF9A8F", Palette.Sky).Recoloured("#F0685F", Palette.Azure);

    static Sprite Berry(Sprite door) => door.Recoloured("#7CC7BB", Palette.CoralLight).Recoloured("#4FA79A", Palette.Coral);

    static Sprite Painted(Sprite wood) => wood.Recoloured("#E8A663", Palette.Sky).Recoloured("#F3BC7C", Palette.SkyLight);

    static SkinTag Tag(string name) => new() { name = name };

    /// <summary>Made anew for every game: play writes into it where a skin was bought.</summary>
    static SkinsManagerData All() =>
        new()
        {
            menuButton = PromotionParts.Prefab(SkinScreens.MenuButton),
            skinsAreHiddenSprite = Art.Phone.LooksButton,
            skinsAreVisibleSprite = Art.Phone.LooksButtonOn,
            buttonSound = Sfx.Button,
            notificationSprite = Art.Ui.Badge,
            skins =
            [
                Look(ArmchairPlain, Art.Room.Armchair),
                Look(ArmchairFrog, Art.Living.ChairFrog),
                Look(ArmchairBerry, Art.Living.ChairBerry),
                Look(ArmchairBee, Art.Phone.ArmchairBee),
                Look(SofaPlain, Art.Room.Sofa),
                Look(SofaMelon, Art.Living.SofaMelon),
                Look(SofaCloud, Art.Living.SofaCloud),
                Look(SofaNight, Art.Phone.SofaNight),
                Look(RugPlain, Art.Room.Rug),
                Look(RugPizza, Art.Living.RugPizza),
                Look(RugEgg, Art.Living.RugEgg),
                Look(BeanbagPlain, Art.Kids.Beanbag),
                Look(BeanbagCow, Art.Kids.BeanbagCow, from: Apps.Farm),
                Look(BeanbagPenguin, Art.Kids.BeanbagPenguin, from: Apps.Snow),
                Look(BeanbagRaspberry, RaspberryBeanbag),
                Look(FridgePlain, Art.Kitchen.FridgeDoorClosed, Art.Kitchen.FreezerDoorClosed),
                Look(FridgeBerry, BerryFridgeDoor, BerryFreezerDoor),
                Look(BedPlain, Art.Bedroom.Bed, Art.Bedroom.BedFoot),
                Look(BedSky, SkyBed, SkyBedFoot),
                Look(BathPlain, Art.Bedroom.BathFront),
                Look(BathMint, MintBath),
                Look(FlowerBedPlain, Art.Outdoors.FlowerBed),
                Look(FlowerBedViolet, VioletFlowerBed),
                Look(WasherPlain, Art.Bedroom.Washer),
                Look(WasherSky, SkyWasher),
            ],
        };

    /// <summary>Furniture of two pictures: the first one stands for it.</summary>
    static SkinData Look(SkinTag tag, Sprite picture, Sprite second) =>
        new()
        {
            skinTag = tag,
            PreviewIconReference = picture,
            UnboxSpriteReference = picture,
            SpriteReferences = [picture, second],
        };

    /// <param name="from">The sibling game that gives it away.</param>
    static SkinData Look(SkinTag tag, Sprite picture, int? from = null) =>
        new()
        {
            skinTag = tag,
            PreviewIconReference = picture,
            SpriteReferences = [picture],
            gameBundleID = from is { } app ? Apps.IdentifierOf(app) : "",
        };

    internal static SkinsManager Manager() =>
        new()
        {
            data = All(),
            draggableData = Goods.UnboxedInRooms(),
            skinController = (SkinController)Template.Of(SkinScreens.Chooser).main,
            appInfoData = new() { appInfo = [new() { GameId = Apps.Farm }, new() { GameId = Apps.Snow }] },
            dailyGiftUnbox = PromotionParts.Prefab(SkinScreens.DailyBox),
            boughtSkinsUnbox = PromotionParts.Prefab(SkinScreens.DeliveredBox),
        };
}
