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
            ],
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
