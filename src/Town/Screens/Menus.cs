namespace Town;

/// <summary>The menus that lie over the rooms. None of them has a word to read.</summary>
public static class Menus
{
    /// <summary>How far the middle of a corner button is from the window's edges.</summary>
    const float Corner = 63;

    /// <summary>From one button of the bar to the next, and what is added between the people and the rest.</summary>
    const float Step = 76,
        Gap = 26;

    static readonly Sprite PageFace = Art.Ui.ButtonRound.Recoloured("#FFFFFF", Palette.SkyLight),
        OptionFace = Art.Ui.ButtonRound.Recoloured("#FFFFFF", Palette.Cream);

    static readonly MenuManagerData Data = new()
    {
        mainMenuSprite = Art.Ui.MarkMenu,
        resetMenuSprite = Art.Ui.ResetArrow,
        backMenuSprite = Art.Ui.MarkBack,
        charMaleAdult = Art.Ui.FaceMan,
        charFemaleAdult = Art.Ui.FaceWoman,
        charMaleTeen = Art.Ui.FaceTeenBoy,
        charFemaleTeen = Art.Ui.FaceTeenGirl,
        charMaleChild = Art.Ui.FaceBoy,
        charFemaleChild = Art.Ui.FaceGirl,
        charBaby = Art.Ui.FaceBaby,
        charFav = Icons.RedHeart,
        favOnSprite = Icons.RedHeart,
        favOffSprite = Icons.WhiteHeart,
        mainMenuOpen = Sfx.MenuOpen,
        mainMenuClose = Sfx.MenuClose,
        mainMenuClick = Sfx.Button,
        backSprite = Icons.Houses,
        hubSprite = Icons.WorldMap,
        giftSprite = Icons.WrappedGift,
        giftMenu = Template.Of(GiftBook.Book).root,
        giftShow = Template.Of(GiftBook.NewSticker).root,
        lightSprite = Icons.Sun,
        darkSprite = Icons.CrescentMoon,
        phoneSystemSprite = Icons.MobilePhone,
        phoneSystemNotificationSprite = Icons.MobilePhoneWithArrow,
        weatherSprites = [Icons.SunBehindCloud, Icons.CloudWithRain, Icons.CloudWithSnow],
        resetTimerSprite = Art.Ui.ResetFill,
        charMenuBackgroundSprite = Art.Ui.Drawer,
        laughSpriteM = Art.Ui.FeelingLaugh,
        laughSpriteF = Art.Ui.FeelingLaugh,
        smileSpriteM = Art.Ui.FeelingSmile,
        smileSpriteF = Art.Ui.FeelingSmileLashes,
        normalSpriteM = Art.Ui.FeelingNormal,
        normalSpriteF = Art.Ui.FeelingNormalLashes,
        wonderSpriteM = Art.Ui.FeelingWonder,
        wonderSpriteF = Art.Ui.FeelingWonderLashes,
        angrySpriteM = Art.Ui.FeelingAngry,
        angrySpriteF = Art.Ui.FeelingAngryLashes,
        crySpriteM = Art.Ui.FeelingCry,
        crySpriteF = Art.Ui.FeelingCry,
        shirtSprite = Icons.TShirt,
        jacketSprite = Icons.Coat,
        pantsSprite = Icons.Jeans,
        babySprite = Icons.BabyBottle,
        characterMenuOpen = Sfx.MenuOpen,
        characterMenuClick = Sfx.Pop,
    };

    /// <summary>There and back again, with a little bounce.</summary>
    static Curve Wobble => new((0, 0), (0.3f, 1.5f), (0.7f, -0.4f), (1, 0));

    /// <summary>Only the town has a map, and there is neither phone nor sticker book under water.</summary>
    static MenuManagerData DataOf(int app)
    {
        var data = Data.Copy();
        if (app != Apps.Town)
            data.hubSprite = null;
        if (Apps.IsLagoon(app))
        {
            data.phoneSystemSprite = data.giftSprite = null;
            data.giftMenu = null;
        }
        return data;
    }

    public static MenuManager Manager() =>
        new()
        {
            menuManagerData = DataOf(Apps.Running),
            loadingScreen = Template.Of(Screens.LoadingScreen).root,
            resetButton = Template.Of(ResetButton).root,
            defaultAnimationWoble = Wobble,
        };

    /// <summary>The corner button, and the bar that slides out of it.</summary>
    public static MenuMain MainMenuBar(SceneObject it)
    {
        string[] names =
        [
            "Men",
            "Women",
            "Teen boys",
            "Teen girls",
            "Boys",
            "Girls",
            "Babies",
            "Favourites",
            "To street",
            "To map",
            "Gifts",
            "Day and night",
            "Weather",
            "Call",
        ];

        it.Add(new Area { anchorMin = new(0, 1), anchorMax = new(0, 1) });
        var holder = it.Child("Buttons", at: (Corner, -Corner));
        var pill = holder.Panel("Menu bar", size: (0, 98), at: (-46, -1), pivot: (0, 0.5f));
        pill.Shows(Art.Ui.MenuBar, border: (48, 0));

        var sprites = Data.MainMenuSprites;
        var buttons = new ContextMenuUIButton[names.Length];
        var modules = new ContextMenuModule[names.Length];
        float x = 18;
        for (int i = 0; i < names.Length; i++)
        {
            bool isPage = i < MenuMain.CHARACTER_BUTTONS_COUNT,
                isFace = i < MenuCharacterBase.keys.Count;
            if (sprites[i] != null)
                x += i == MenuMain.CHARACTER_BUTTONS_COUNT ? Step + Gap : Step;
            buttons[i] = RoundButton(holder, names[i], isPage ? PageFace : OptionFace, sprites[i], size: 70, markSize: isFace ? 61 : 44);
            modules[i] = new() { interactionBase = buttons[i], position = new(x, 0, 0) };
        }
        buttons[MenuManager.DAY_NIGHT_BUTTON_INDEX].coolDown = 0.3f;

        var corner = RoundButton(it, "Menu button", Art.Ui.ButtonRound, Data.mainMenuSprite, size: 96, markSize: 52, at: (Corner, -Corner));
        var fan = it.Add(
            new ContextMenu
            {
                modules = modules,
                duration = 0.25f,
                sequencing = 0.015f,
                interruptable = true,
                autoClose = 30,
                clickAnimation = Wobble,
                closeMode = ContextMenu.CloseMode.Toggle,
            }
        );
        var bar = it.Add(
            new MenuBar
            {
                data = Data,
                pill = pill,
                length = x + 46 + 54,
                dots = corner.image,
                cross = corner.sceneObject.Image(Art.Ui.MarkClose, at: (0, 2), scale: 0.8f, tint: Palette.Coral),
                pages = [.. buttons[..MenuMain.CHARACTER_BUTTONS_COUNT].Select(static page => page.Get<Image>())],
                pageFace = PageFace,
                openPageFace = Art.Ui.ButtonRound.Recoloured("#FFFFFF", Palette.Sun),
            }
        );
        fan.Opened.Calls(bar.Unfold);
        fan.Closed.Calls(bar.Fold);

        var menu = it.Add(
            new MenuMain
            {
                mainMenuButton = corner,
                entranceButton = buttons[8],
                goToMainMenuButton = buttons[9],
                stickerBookButton = buttons[10],
                dayNightButton = buttons[11],
                weatherButton = buttons[12],
                phoneSystemButton = buttons[13],
            }
        );
        corner.tapped.Calls(menu.Open);
        return menu;
    }

    static ContextMenuUIButton RoundButton(
        SceneObject on,
        string name,
        Sprite face,
        Sprite mark,
        float size,
        float markSize,
        (float x, float y) at = default
    )
    {
        var button = on.Panel(name, (size, size * 1.05f), at, anchor: (0, 0)).Shows(face).Pressable().sceneObject;
        var image = button.Panel("Mark", (markSize, markSize), at: (0, 2)).Shows(mark);
        return button.Add(new ContextMenuUIButton { image = image });
    }

    /// <summary>On the map: the way back to the main menu.</summary>
    public static MenuWorld MapMenu(SceneObject it)
    {
        var face = Art.Ui.ButtonRound.Recoloured("#FFFFFF", Palette.SkyDark);
        var back = RoundButton(it, "To main menu", face, Data.backMenuSprite, size: 96, markSize: 56, at: (Corner, -Corner));
        back.sceneObject.Add(new Click());
        return it.Add(new MenuWorld { backMenuButton = back });
    }

    /// <summary>Stands before the camera, so that its sparks can fly in the room.</summary>
    internal static MenuReset ResetMenu(SceneObject canvas)
    {
        var it = canvas.Child("ResetMenu", at: (70, 70));
        it.transform.localScale = new(0.75f, 0.75f, 1);
        it.Image(Data.resetTimerSprite);
        var inRoom = it.Child("Reset ring").Shines();
        inRoom.transform.localScale = new(new Vector2(Canvas.UnitsPerWorldUnit), 1);
        inRoom.Add(new SortingGroup { sortingLayer = SortingLayer.Overlay, order = -1 });
        inRoom.Picture(Art.Ui.ResetRing);
        var sparks = inRoom.Put(Effects.Sparkles);
        (sparks.loop, sparks.speed) = (true, (1, 2.5f));
        return it.Add(new MenuReset { holdLength = 4, audioClip = Sfx.Renew });
    }

    public static MenuResetButton ResetButton(SceneObject it)
    {
        it.Add(new Image { sprite = Art.Ui.ButtonRound });
        it.Image(Art.Ui.ResetArrow);
        return it.Add(new MenuResetButton());
    }

    public static MenuCollectLater WaitingGift(SceneObject it)
    {
        it.Image(Art.Ui.ButtonRound, at: (0, Corner)).sceneObject.Image(Icons.WrappedGift, at: (0, -28), scale: 0.6f);
        return it.Add(new MenuCollectLater { giftPointerUpSound = Sfx.GiftHop });
    }

    /// <summary>Hangs below the lower edge of the picture while it is closed.</summary>
    public static MenuCharacter PeopleDrawer(SceneObject it)
    {
        const float Height = 296;

        it.Add(new Area { anchorMin = Vector2.Zero, anchorMax = Vector2.UnitX });
        var background = it.Filling("Background");
        (background.pivot, background.sizeDelta) = (new(0.5f, 1), new(4, Height));
        background.anchoredPosition = new(0, -2); // the drawing has air around it
        background.Shows(Data.charMenuBackgroundSprite, border: (40, 0));
        var handle = it.Panel("Drawer handle", size: (240, 56), at: (0, -10)).Shows(null, tint: Color.Clear).sceneObject;
        handle.Image(Art.Ui.DrawerHandle, at: (0, -6));

        // Whoever is let go over the floor stays in the room, even with their feet behind its rim.
        var zone = it.Zone(size: (6000, Height), middle: (0, -Height / 2 - 100));
        zone.sortingGroup.sortingLayer = SortingLayer.Panels;
        (zone.isBlocker, zone.enabled) = (true, false);

        // People are shown smaller than they are, so that the tallest fits in with a hat on.
        var shelf = background.sceneObject.Filling("Row of people", margin: 26).Scrolls(spacing: 90);
        var row = shelf.content;
        row.transform.localScale = new(0.68f, 0.68f, 1);
        (row.anchorMax, row.pivot) = (Vector2.Zero, Vector2.Zero);
        row.Get<LineLayout>().padding = new(Left: 80, Right: 130, Top: 0, Bottom: 12);
        row.Get<LineLayout>().alignment = Vector2.Zero;
        var drawer = it.Add(new MenuCharacter { elementsParent = row, elementSample = Template.Of(Snapshot).root });
        handle.Add(new DrawerHandle { drawer = drawer });
        return drawer;
    }

    /// <summary>A person in the drawer, with a heart at their feet. Fingers also catch them a little to the side.</summary>
    public static MenuCharacterElement Snapshot(SceneObject it)
    {
        it.Add(new Area { pivot = new(0.5f, 0.35f), sizeDelta = new(0, 340) });
        it.Add(new LayoutElement());
        it.Filling("Reach", margin: -30).Shows(null, tint: Color.Clear);
        var picture = it.Panel("Picture", size: (0, 0), anchor: (0.5f, 0), pivot: (0.5f, 0)).sceneObject.Add(new RawImage());

        var heart = it.Panel("Favourite mark", size: (76, 80), at: (22, 36), anchor: (1, 0)).Shows(Art.Ui.Bubble).Pressable().sceneObject;
        heart.Panel("On", (50, 50), at: (0, 1)).Shows(Data.favOnSprite);
        heart.Panel("Off", (50, 50), at: (0, 1)).Shows(Data.favOffSprite);
        heart.Add(new Click());
        return it.Add(new MenuCharacterElement { captureRawImage = picture });
    }
}

/// <summary>Shuts its drawer as soon as a finger takes hold of it: whoever pulls it down means the same as whoever taps it.</summary>
public sealed class DrawerHandle : Component, ITouchable
{
    [Needed]
    public MenuCharacter drawer;

    void ITouchable.TouchDown(Touch touch) => drawer.Hide(force: false);
}
