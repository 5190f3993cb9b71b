using static Game.GiftMenu;

namespace Town;

/// <summary>The sticker book: a page for each game of the family, where the stickers stand along a way through its land.</summary>
public static class GiftBook
{
    const float PageWidth = 1176;

    /// <summary>Where the stickers stand, in parts of the page's width and height.</summary>
    static readonly (float x, float y)[] way =
    [
        (0.1f, 0.56f),
        (0.15f, 0.27f),
        (0.22f, 0.53f),
        (0.275f, 0.24f),
        (0.345f, 0.5f),
        (0.4f, 0.22f),
        (0.45f, 0.52f),
        (0.55f, 0.52f),
        (0.59f, 0.24f),
        (0.665f, 0.54f),
        (0.715f, 0.25f),
        (0.785f, 0.54f),
        (0.845f, 0.26f),
        (0.905f, 0.55f),
    ];

    /// <summary>What grows and stands behind the stickers.</summary>
    delegate void Land(SceneObject page);

    public static GiftMenu Book(SceneObject it)
    {
        var book = it.Add(Area.Filling());
        book.sizeDelta = new(-186, -128);
        it.Filling("Behind", margin: -2000).Shows(null, tint: Palette.DuskDark.WithAlpha(0.55f));

        ItemSet[] pages =
        [
            Page(
                it,
                Apps.Town,
                Palette.LeafLight,
                Town,
                [
                    Icons.Snail,
                    Icons.Bicycle,
                    Icons.Taxi,
                    Icons.Duck,
                    Icons.Balloon,
                    Icons.Croissant,
                    Icons.Kite,
                    Icons.TeddyBear,
                    Icons.SoftIceCream,
                    Icons.Umbrella,
                    Icons.PottedPlant,
                    Icons.Guitar,
                    Icons.Trophy,
                    Icons.Rocket,
                ]
            ),
            Page(
                it,
                Apps.Farm,
                Palette.SunLight,
                Farm,
                [
                    Icons.BabyChick,
                    Icons.Carrot,
                    Icons.PigFace,
                    Icons.Tractor,
                    Icons.Egg,
                    Icons.CowFace,
                    Icons.Sunflower,
                    Icons.Rooster,
                    Icons.CheeseWedge,
                    Icons.Ewe,
                    Icons.EarOfCorn,
                    Icons.Horse,
                    Icons.Honeybee,
                    Icons.Goat,
                ]
            ),
            Page(
                it,
                Apps.Snow,
                Palette.SkyLight,
                SnowVillage,
                [
                    Icons.Snowflake,
                    Icons.Scarf,
                    Icons.Penguin,
                    Icons.Sled,
                    Icons.HotBeverage,
                    Icons.Snowman,
                    Icons.Gloves,
                    Icons.Deer,
                    Icons.IceSkate,
                    Icons.Owl,
                    Icons.Skis,
                    Icons.PolarBear,
                    Icons.ChristmasTree,
                    Icons.Moose,
                ]
            ),
            Page(
                it,
                Apps.Harbour,
                Palette.Sky,
                Harbour,
                [
                    Icons.SpiralShell,
                    Icons.Crab,
                    Icons.Fish,
                    Icons.Anchor,
                    Icons.RingBuoy,
                    Icons.Sailboat,
                    Icons.Shrimp,
                    Icons.Octopus,
                    Icons.Lobster,
                    Icons.Seal,
                    Icons.Squid,
                    Icons.Dolphin,
                    Icons.Compass,
                    Icons.SpoutingWhale,
                ],
                Availability.Uninstalled
            ),
            Page(
                it,
                Apps.Circus,
                Palette.CoralLight,
                Circus,
                [
                    Icons.AdmissionTickets,
                    Icons.Popcorn,
                    Icons.Elephant,
                    Icons.Drum,
                    Icons.Lollipop,
                    Icons.ClownFace,
                    Icons.Monkey,
                    Icons.TopHat,
                    Icons.Parrot,
                    Icons.Accordion,
                    Icons.Tiger,
                    Icons.CarouselHorse,
                    Icons.FerrisWheel,
                    Icons.Lion,
                ],
                Availability.ComingSoon
            ),
        ];

        var comingSoon = it.Panel("Coming soon", (0, 0)).sceneObject;
        comingSoon.Image(Art.Phone.BookTape, scale: 0.86f, turn: -6);
        comingSoon.Image(Icons.Construction, (0, -44), 0.9f);
        var frame = it.Panel("Frame", (0, 0)).sceneObject;
        frame.Add(new AspectFitter { aspectRatio = Art.Phone.Book.box.Width / Art.Phone.Book.box.Height });
        var menu = it.Add(
            new GiftMenu
            {
                itemSets = pages,
                comingSoon = comingSoon,
                butPrev = Arrow(frame, "Page before", (-0.074f, 0.416f), 1),
                butNext = Arrow(frame, "Next page", (1.074f, 0.416f), -1),
                bookOpen = Sfx.Book,
                bookClose = Sfx.Book.Up(-3),
                bookStick = Sfx.Point,
                butAudio = Sfx.Page,
                buttonScaleStrength = 1.3f,
            }
        );
        frame.TiedTo((1, 1), "Corner").CloseButton((-16, -10)).onClick.Calls(menu.CloseBook, false);
        return menu;
    }

    static Button Arrow(SceneObject on, string name, (float x, float y) anchor, int side)
    {
        var face = Art.Ui.ButtonRound.Recoloured("#FFFFFF", Palette.SkyDark);
        var arrow = on.Panel(name, (96, 101), anchor: anchor).Shows(face).Pressable();
        arrow.sceneObject.Image(Art.Ui.MarkBack, mirror: side < 0).catchesFingers = false;
        return arrow;
    }

    static ItemSet Page(
        SceneObject book,
        int app,
        Color ground,
        Land land,
        Sprite[] stickers,
        Availability availability = Availability.Installed
    )
    {
        var page = book.Panel(Apps.GameNameOf(app), (PageWidth, 640)).Shows(Art.Phone.Book).sceneObject;
        var scene = page.Panel("Land", (PageWidth, 640)).sceneObject;
        scene.Add(new ShrinksToFit { width = PageWidth });
        scene.Image(Art.Phone.BookScene, tint: ground);
        land(scene);
        scene.Image(Art.Phone.BookRings);
        return new()
        {
            gameName = Apps.GameNameOf(app),
            availability = availability,
            page = page.Add(new GiftPage()),
            items = [.. stickers.Select((sticker, i) => Sticker(page, way[i], sticker))],
        };
    }

    /// <summary>Drawn twice as large as the book shows it.</summary>
    static GiftItem Sticker(SceneObject page, (float x, float y) at, Sprite picture)
    {
        var sticker = page.TiedTo(at, $"Sticker {picture.source["icon:".Length..]}");
        Decoration(sticker, Art.Phone.GiftPaper, 1.75f); // it also flies over rooms that are played in
        Decoration(sticker, picture, 1.7f, up: -84);
        return sticker.Add(new GiftItem { disabledColor = Palette.VioletLight.WithAlpha(0.45f) });
    }

    static void Town(SceneObject page)
    {
        page.Image(Art.Map.Home, (-310, 94), 0.78f);
        page.Image(Art.Map.Fir, (-500, 90), 0.9f);
        page.Image(Art.Map.Tree, (-130, 78), 0.9f);
        page.Image(Art.Map.Tree, (110, 86), 0.7f);
        page.Image(Art.Map.Mall, (290, 110), 0.72f);
        page.Image(Art.Map.Fir, (490, 80), 0.8f);
    }

    static void Farm(SceneObject page)
    {
        page.Image(Art.Map.Farm, (-300, 94), 0.8f);
        page.Image(Art.Map.Tree, (-500, 86), 0.8f);
        page.Image(Art.Map.Tree, (120, 86), 0.8f);
        page.Image(Art.Map.Windmill, (310, 104), 0.8f);
        page.Image(Art.Map.WindmillSails, (310, 230), 0.8f);
    }

    static void SnowVillage(SceneObject page)
    {
        foreach (var (x, size) in new[] { (-510, 0.8f), (-440, 1.1f), (-120, 0.9f), (110, 0.8f), (420, 1.1f), (500, 0.8f) })
            page.Image(Art.Map.Fir, (x, 84), size);
        Cottage((-280, 94), Palette.Sky, Palette.VioletDark);
        Cottage((260, 104), Palette.Cream, Palette.Coral);

        void Cottage((float x, float y) at, Color wall, Color roof)
        {
            page.Image(Art.Map.Cottage, at, 1.2f, tint: wall);
            page.Image(Art.Map.CottageRoof, at, 1.2f, tint: roof);
            page.Image(Art.Map.CottageFront, at, 1.2f);
        }
    }

    static void Harbour(SceneObject page)
    {
        page.Image(Art.Map.Harbour, (-290, 94), 0.8f);
        page.Image(Icons.Sailboat, (270, 110), 1.3f);
    }

    static void Circus(SceneObject page)
    {
        page.Image(Art.Map.Circus, (-290, 94), 0.8f);
        page.Image(Icons.FerrisWheel, (290, 100), 1.6f);
    }

    // ---- a new one ----

    /// <summary>Grows at the upper edge before turning rays, then flies home. Fingers play on, and see what they do.</summary>
    public static GiftShow NewSticker(SceneObject it)
    {
        it.Add(Area.Filling());
        var stage = it.Panel("Stage", (0, 0), at: (0, -112), anchor: (0.5f, 1)).sceneObject;
        var glow = stage.Image(Art.Phone.GiftGlow, tint: Color.White.WithAlpha(0));
        glow.catchesFingers = false;
        var burst = stage.Child("Burst");
        Decoration(burst, Art.Phone.Burst);
        GiftShow.Rotator[] rays = [Rays(0.72f, 14), Rays(0.56f, 9)];
        return it.Add(
            new GiftShow
            {
                itemParent = stage.Child("Sticker").transform,
                enterEffect = burst.transform,
                rotators = rays,
                scaleCurveRay = new((0, 0), (0.2f, 1), (0.6f, 1), (0.8f, 0)),
                scaleCurveItem = new((0, 0), (0.18f, 0.74f), (0.26f, 0.62f), (0.6f, 0.65f), (1, 0.5f)),
                positionCurve = new((0, 0), (0.6f, 0), (1, 1)),
                showoffTime = 2.6f,
                audioClip = Sfx.GiftOpen,
                darkBG = glow,
            }
        );

        GiftShow.Rotator Rays(float scale, float seconds)
        {
            var part = stage.Child($"Rays {scale}");
            Decoration(part, Art.Phone.Rays, scale);
            return new() { transform = part.transform, duration = seconds };
        }
    }

    static void Decoration(SceneObject on, Sprite picture, float scale = 1, float up = 0) =>
        on.Image(picture, (0, up), scale).catchesFingers = false;
}
