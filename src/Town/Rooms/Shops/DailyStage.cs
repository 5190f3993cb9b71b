using static Game.DailySkinChanger;

namespace Town;

/// <summary>
/// The furniture of the day, on a stage: another set for each day of the week, each for another room at home. Whoever taps a price tag signs a
/// cheque, and finds it there.
/// </summary>
public static class DailyStage
{
    const float Top = 0.36f;

    /// <summary>On the board, in the order of the days.</summary>
    static readonly Sprite[] signs =
    [
        Icons.CouchAndLamp,
        Icons.Cooking,
        Icons.TeddyBear,
        Icons.Bed,
        Icons.Bathtub,
        Icons.Sunflower,
        Icons.Socks,
    ];

    public static DailySkinChanger DayStage(SceneObject it)
    {
        it.Shadow(8.6f);
        it.Picture(Art.Mall.Stage).Says(Sfx.Knock);
        var all = it.Child("Sets");
        var shop = it.Add(
            new DailySkinChanger { chequeObject = it.LooksFor<Canvas>(Boards.ShopCheque), skins = new DailySkinSet[signs.Length] }
        );
        shop.sets =
        [
            Set<LivingRoom>(
                Looks.SofaNight,
                Art.Phone.SofaNight,
                tag: 2.4f,
                [(Art.Room.PictureBoat, 0.9f, 2.84f), (Art.Room.LampOn, -3.1f, 0), (Art.Phone.SofaNight, 0, 0), (Art.Room.Plant, 3.1f, 0)],
                seats: [(-1.1f, 0.58f), (0, 0.58f), (1.1f, 0.58f)]
            ),
            Set<Kitchen>(
                Looks.FridgeBerry,
                Looks.BerryFridgeDoor,
                tag: -1.35f,
                [
                    (Art.Kitchen.Fridge, -2.7f, 0),
                    (Looks.BerryFridgeDoor, -2.7f, 0),
                    (Looks.BerryFreezerDoor, -2.7f, 0),
                    (Art.Kitchen.Cooker, 0, 0),
                    (Art.Kitchen.OvenDoorClosed, 0, 0),
                    (Art.Kitchen.Kettle, -0.46f, 1.36f),
                ]
            ),
            Set<KidsRoom>(
                Looks.BeanbagRaspberry,
                Looks.RaspberryBeanbag,
                tag: -0.5f,
                [(Art.Kids.Tipi, -2.2f, 0), (Art.Kids.TipiFront, -2.2f, 0), (Looks.RaspberryBeanbag, 0.6f, 0)],
                seats: [(0.6f, 0.58f)]
            ),
            Set<Bedroom>(
                Looks.BedSky,
                Looks.SkyBed,
                tag: 1.9f,
                [
                    (Looks.SkyBed, -0.8f, 0),
                    (Art.Bedroom.BedPillow, -1.72f, 1.56f),
                    (Art.Bedroom.BedPillow, 0.12f, 1.56f),
                    (Art.Bedroom.BedDuvet, -0.8f, 0),
                    (Art.Bedroom.BedSheet, -0.8f, 0),
                    (Looks.SkyBedFoot, -0.8f, 0),
                ]
            ),
            Set<Bathroom>(
                Looks.BathMint,
                Looks.MintBath,
                tag: 1.3f,
                [(Art.Bedroom.Bath, -1.2f, 0), (Looks.MintBath, -1.2f, 0), (Art.Bedroom.Basin, 2.6f, 0), (Art.Bedroom.BasinFront, 2.6f, 0)]
            ),
            Set<Garden>(
                Looks.FlowerBedViolet,
                Looks.VioletFlowerBed,
                tag: 0,
                [(Art.Outdoors.PicnicBench, -1.9f, 0), (Art.Outdoors.PicnicTable, -1.9f, 0), (Looks.VioletFlowerBed, 1.4f, 0)]
            ),
            Set<LaundryRoom>(
                Looks.WasherSky,
                Looks.SkyWasher,
                tag: -1,
                [
                    (Looks.SkyWasher, -2.2f, 0),
                    (Art.Bedroom.WasherDrum, -2.2f, 1),
                    (Art.Bedroom.WasherDoorClosed, -2.2f, 1),
                    (Art.Bedroom.IroningBoard, 1, 0),
                ]
            ),
        ];
        shop.dailySkinDraggable = it.Add(new DailySkinDraggable { dailySkinChanger = shop, dailySkinItems = Goods.ForSale() });
        Board(it, shop);
        WayThere(it, shop);
        return shop;

        Transform Set<TRoom>(
            SkinTag look,
            Sprite seen,
            float tag,
            (Sprite Drawn, float X, float Y)[] parts,
            (float x, float y)[] seats = null
        )
            where TRoom : IRoom
        {
            int day = all.transform.childCount;
            var set = all.Child(typeof(TRoom).Name);
            var furniture = set.Child("Furniture");
            foreach (var (drawn, x, y) in parts)
                furniture.Picture(drawn, (x, Top + y));
            foreach (var (x, y) in seats ?? [])
                set.Seat($"Seat {set.transform.childCount}", (x, Top + y), width: 1.1f);
            var button = PriceTag(set, (tag, Top));
            button.pointerTap.Calls(shop.BuyItem, button.transform, false);
            shop.skins[day] = new()
            {
                price = 20 + 5 * day,
                icon = seen,
                item = furniture.transform,
                buybutton = button,
                skintag = look,
                roomname = Room.Of<TRoom>().name,
            };
            return set.transform;
        }
    }

    /// <summary>On its stand. It turns over when somebody has signed, and again when the truck has been.</summary>
    static Clickable PriceTag(SceneObject set, (float x, float y) at)
    {
        const float Size = 0.8f;

        set.Picture(Art.Mall.PriceStand, at, Size);
        var looks = set.Child("Price", (at.x, at.y + Goods.PriceHeight * Size));
        looks.transform.localScale = new(Size, Size, 1);
        var forSale = Side("pricetag", Palette.CreamLight, Icons.Coin);
        Side("Sold", Palette.Sun, Icons.CheckMark).SetActive(false);
        Side("Delivered", Palette.LeafLight, Icons.DeliveryTruck).SetActive(false);
        return forSale.Tappable().WhenTapped(forSale.Wobbles()).TapsAtLast(Sfx.Rustle);

        SceneObject Side(string name, Color colour, Sprite sign)
        {
            var side = looks.Child(name);
            side.Picture(Art.Mall.PriceTag, tint: colour);
            side.Picture(sign, (0, -0.74f), 0.42f);
            return side;
        }
    }

    /// <summary>Shows whose day it is. The other days are only burnt into its wood.</summary>
    static void Board(SceneObject it, DailySkinChanger shop)
    {
        const float Apart = 1.04f;

        var board = it.Child("Board", (0, 4.86f));
        board.Picture(Art.Mall.DayBoard);
        for (int i = 0; i < signs.Length; i++)
            board.Picture(signs[i].Filled(Palette.WoodDark), ((i - 3) * Apart, 0.2f), 0.5f);
        var today = board.Child("Today", (0, 0.45f));
        today.Picture(Art.Mall.DayBoardMark);
        var sign = today.Picture(signs[0], (0, -0.34f), 0.68f, name: "Sign");
        today.Add(
            new TodaysSign
            {
                shop = shop,
                sign = sign,
                signs = signs,
                apart = Apart,
            }
        );
        board.Tappable().WhenTapped(board.Wobbles(1.5f), sign.Hops(0.2f), it.Plays(Sfx.Knock.Up(4)));
    }

    static void WayThere(SceneObject it, DailySkinChanger shop)
    {
        var canvas = it.WorldCanvas("Way there", (3.9f, 3.8f));
        var face = canvas.sceneObject.Image(Art.Ui.ButtonRound, scale: 1.5f);
        face.sceneObject.Image(Icons.DeliveryTruck, (0, -30), 0.62f).catchesFingers = false;
        face.Pressable(Art.Ui.ButtonRoundPressed);
        canvas.sceneObject.SetActive(false);
        it.Add(
            new SkinRoomButton
            {
                canvasGo = canvas.sceneObject,
                skinChanger = shop,
                buttonSound = Sfx.Motor,
            }
        );
    }
}

/// <summary>Stands on the board where the day is whose furniture is for sale, with its sign.</summary>
public sealed class TodaysSign : Component
{
    [Needed]
    public DailySkinChanger shop;

    [Needed]
    public SpriteRenderer sign;
    public Sprite[] signs = [];

    /// <summary>From one day to the next.</summary>
    public float apart;

    protected override void Started() => CallLater(nameof(Show), 0);

    void Show()
    {
        sign.sprite = signs[shop.currentSetIndex];
        transform.MoveX((shop.currentSetIndex - signs.Length / 2) * apart);
    }
}
