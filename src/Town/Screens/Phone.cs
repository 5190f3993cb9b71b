/*
 * Builds the phone, its pages and dock, and the bar over the street, and hands the screens and
 * buttons the images, labels and parents they work with. Phone assembles everything from the back
 * to the front: Page and Dock attach a screen or a button to a new child, while Tiles and Cards
 * make the parents that fill with tiles and cards. The builders keep no state of their own and
 * only work on the object they are given. TaskLook and NeedsNo act later, when the object they sit
 * on starts, is shown or is hidden.
 */
using static Town.PromotionParts;

namespace Town;

/// <summary>The phone, with nothing on it that has to be read.</summary>
public static class PhoneParts
{
    /// <summary>
    /// Children added later lie in front, so the order is part of the look: dusk, ears, case,
    /// pages, dock, buttons, shine. The returned PhoneUI still lacks its vehicleNavigationUI, which
    /// Screens.UICanvas sets before it switches the phone off.
    /// </summary>
    public static PhoneUI Phone(SceneObject it)
    {
        it.Add(Area.Filling());
        // Has to come before the phone, or it would lie over it and take its touches. With no
        // sprite it is a plain tint at 0.45 opacity, and PhoneUI gets it as its background button.
        var around = it.Filling("Around").Shows(null, tint: Palette.DuskDark.WithAlpha(0.45f)).Pressable();
        var phone = it.Panel("Phone", (0, 0), at: (0, -16)).sceneObject;
        // Sits on the phone and not on the root, so the case and pages spring from 0.8 to full
        // size while the dusk behind keeps covering the view.
        phone.Add(new SpringsUp { from = 0.8f, seconds = 0.3f });
        phone.Image(Art.Phone.PhoneEars);
        phone.Image(Art.Phone.Case);

        var home = Page(phone, "Tasks", new MixedScreen(), ScreenType.Mixed, Palette.Sky);
        home.isDefaultScreen = true;
        home.buttonsParent = Tiles(home.sceneObject, top: 288).transform;
        // Template.Of is given the builder method itself, so a change to ContactsTile also changes
        // what this field holds.
        home.contactsScreenReference = Template.Of(ContactsTile).root;
        home.santaButtonPrefab = Template.Of(SleighTile).root;

        var contacts = Page(phone, "Contacts", new ContactsScreen(), ScreenType.Contacts, Palette.LeafLight);
        contacts.iconsParent = Cards(contacts.sceneObject);
        contacts.contactsButtonPrefab = Template.Of(Contact).root;

        Pizzas(Page(phone, "Pizzas", new PizzaScreen(), ScreenType.Pizza, Palette.Sun).sceneObject);
        Games(Page(phone, "Games", new InstalledGamesScreen(), ScreenType.InstalledGames, Palette.Violet));
        Tip(Page(phone, "Tip", new TooltipsScreen(), ScreenType.Tooltips, Palette.CoralLight).sceneObject);
        Shop(Page(phone, "Shop", new GoToStoreScreen(), ScreenType.GoToStore, Palette.Teal));

        // Follows the pages so that it covers their lower end whichever page is shown.
        phone.Image(Art.Phone.Dock);
        var back = Dock(phone, new BackUIButton(), "Back", x: -78, Art.Ui.MarkBack, Palette.SkyDark);
        var leadsHome = Dock(phone, new HomeUIButton(), "Home", x: 78, Icons.House, Palette.CreamLight);
        // Sits on the home page, so the page's own showing and hiding switches the button: it is
        // away on the home page and back on the others.
        home.sceneObject.Add(new NeedsNo { thing = leadsHome.sceneObject });
        // The shine lies in front of the whole phone and would otherwise take the touches meant
        // for the pages and buttons below it.
        phone.Image(Art.Phone.ScreenShine).catchesFingers = false;

        return it.Add(
            new PhoneUI
            {
                taskButtonPrefab = Template.Of(TaskTile).root,
                backButton = back.sceneObject,
                backgroundUIButton = around,
                showAudioClip = Sfx.MenuOpen,
                startTaskAudioClip = Sfx.Phone,
                notificationTaskIds = PhoneTasks.New,
                showSantaButton = true,
            }
        );
    }

    /// <summary>
    /// The type is set before the screen is added, so the component knows it from its first moment
    /// on the page. T is returned as it came, which lets Phone go on to fill fields that only that
    /// kind of screen has.
    /// </summary>
    static T Page<T>(SceneObject phone, string name, T screen, ScreenType type, Color paper)
        where T : PhoneScreen
    {
        var page = phone.Child(name);
        page.Image(Art.Phone.Screen, tint: paper);
        screen.screenType = type;
        return page.Add(screen);
    }

    /// <summary>
    /// Here the round face itself is the button's icon and the mark is only a picture on it; in
    /// Tile the icon is the inner picture. Code that changes a button's icon therefore changes
    /// different things in the two.
    /// </summary>
    static T Dock<T>(SceneObject phone, T button, string name, float x, Sprite mark, Color tint)
        where T : PhoneSystemUIButton
    {
        var face = phone.Panel(name, (81, 85), at: (x, -246)).Shows(Art.Ui.ButtonRound, tint: tint);
        face.sceneObject.Panel("Mark", (46, 46), at: (0, 2)).Shows(mark);
        (button.icon, button.tapAudioClip) = (face, Sfx.Button);
        return face.sceneObject.Add(button);
    }

    // ---- tiles: one for each thing to call ----

    static SceneObject Tiles(SceneObject page, float top)
    {
        // Height 0 with the pivot on the top edge lets the grid grow downwards from top as rows
        // are added. Three columns take 3 * 106 + 2 * 4 = 326 of the 330 in width, so a wider tile
        // or gap needs a wider panel.
        var tiles = page.Panel("Tiles", (330, 0), at: (0, top), pivot: (0.5f, 1));
        var grid = tiles.Grid((106, 112), columns: 3, spacing: 4);
        (grid.alignment, grid.fitsHeight) = (new(0.5f, 1), true);
        return tiles.sceneObject;
    }

    /// <summary>Its look is that of its task.</summary>
    public static TaskSelectUIButton TaskTile(SceneObject it)
    {
        var button = Tile(it, new TaskSelectUIButton(), Icons.Taxi);
        // Has to follow Tile, which makes the images this search looks for. No tint is passed to
        // Tile, because TaskLook colours the image once the task is known.
        it.Add(new TaskLook { tile = it.Below<Image>(inactive: true) });
        // No tapAudioClip is set on this button; Click plays the sound instead, as soon as a
        // finger goes down.
        it.Add(new Click());
        return button;
    }

    public static SantaButton SleighTile(SceneObject it)
    {
        var button = Tile(it, new SantaButton(), Icons.Deer, Palette.SkyLight);
        button.tapAudioClip = Sfx.SleighBells;
        return button;
    }

    public static ContactsButton ContactsTile(SceneObject it)
    {
        var button = Tile(it, new ContactsButton(), Art.Phone.MarkCall, Palette.Leaf);
        button.tapAudioClip = Sfx.Button;
        return button;
    }

    /// <summary>
    /// Shared by the phone's tiles, on the home page and among the games alike. Without a tint the
    /// background keeps the colours of its sprite.
    /// </summary>
    static T Tile<T>(SceneObject it, T button, Sprite icon, Color? tint = null)
        where T : PhoneSystemUIButton
    {
        // Same size as a cell of the grid in Tiles; change both together.
        it.Add(new Area { sizeDelta = new(106, 112) });
        it.Image(Art.Phone.Tile, scale: 1.06f, tint: tint);
        button.icon = it.Panel("Icon", (72, 72), at: (0, 2)).Shows(icon);
        button.notificationImage = it.Image(Art.Ui.Badge, (40, 40), 1.3f);
        button.lockedIcon = it.Image(Icons.Locked, (36, -56), 0.44f);
        // Only the images are switched off, not their objects, and the button holds both
        // references to switch them on.
        button.notificationImage.enabled = button.lockedIcon.enabled = false;
        return it.Add(button);
    }

    // ---- cards: somebody to call, or something to choose ----

    static SceneObject Cards(SceneObject page)
    {
        // Grows downwards from its top edge like the grid in Tiles, but in a single column.
        var cards = page.Panel("Cards", (312, 0), at: (0, 290), pivot: (0.5f, 1));
        var column = cards.Column(spacing: 5);
        (column.alignment, column.fitsHeight) = (new(0.5f, 1), true);
        return cards.sceneObject;
    }

    /// <summary>
    /// Builds its parts itself instead of through Tile, since a card is wide and carries a face and
    /// a call mark. The face starts as an empty child, which TaskLook fills with the driver's
    /// portrait.
    /// </summary>
    public static TaskSelectUIButton Contact(SceneObject it)
    {
        it.Add(new Area { sizeDelta = new(316, 116) });
        it.Image(Art.Phone.Card, scale: 0.98f);
        var button = it.Add(new TaskSelectUIButton { icon = it.Panel("Icon", (72, 72)).Shows(Icons.Taxi) });
        button.notificationImage = it.Image(Art.Ui.Badge, (36, 36), 1.3f);
        button.lockedIcon = it.Image(Icons.Locked, (36, -46), 0.4f);
        button.notificationImage.enabled = button.lockedIcon.enabled = false;
        it.Image(Art.Ui.ButtonRound, (108, 0), 0.84f, tint: Palette.Leaf).sceneObject.Image(Art.Phone.MarkCall);
        it.Add(new TaskLook { face = it.Child("Face", at: (-100, -28)) });
        it.Add(new Click());
        return button;
    }

    static void Pizzas(SceneObject page)
    {
        (Sprite pizza, Sprite topping)[] menu =
        [
            (Art.Cafe.Pizza1, Icons.BrownMushroom),
            (Art.Cafe.Pizza2, Icons.Pineapple),
            (Art.Cafe.Pizza3, Icons.BellPepper),
        ];
        for (int i = 0; i < menu.Length; i++)
        {
            // The cards are 126 high and 136 apart, which leaves 10 between them: their centres
            // lie at 220, 84 and -52.
            var card = page.Panel($"Pizza {i + 1}", (316, 126), at: (0, 220 - 136 * i));
            card.sceneObject.Image(Art.Phone.Card, scale: 1.02f);
            var icon = card.sceneObject.Image(menu[i].pizza, (-42, -18), 1.26f);
            card.sceneObject.Panel("Topping", (66, 66), at: (106, 0)).Shows(menu[i].topping);
            // The index is the place in menu, counted from 0, though the object's name counts from
            // 1. Reordering menu therefore changes which index each pizza reports.
            card.sceneObject.Add(
                new PizzaSelectUIButton
                {
                    icon = icon,
                    index = i,
                    tapAudioClip = Sfx.Yum,
                }
            );
        }
    }

    /// <summary>The other games, below the road on which the vehicle sets off.</summary>
    static void Games(InstalledGamesScreen screen)
    {
        var page = screen.sceneObject;
        page.Image(Art.Phone.Banner, (0, 212));
        screen.topBanner = page.Panel("Vehicle", (88, 88), at: (0, 212)).Shows(Icons.Taxi);
        var tiles = Tiles(page, top: 134);
        foreach (var (app, icon, tint) in Siblings)
        {
            var button = Tile(tiles.Child($"{app}"), new AppSelectUIButton { gameId = app }, icon, tint);
            button.tapAudioClip = Sfx.Button;
        }
    }

    /// <summary>
    /// The order here is the order of the tiles. The number goes into gameId and also names the
    /// tile's object, so each should occur once.
    /// </summary>
    static (int, Sprite, Color)[] Siblings =>
        [
            (Apps.Town, Icons.Houses, Palette.CreamLight),
            (Apps.Farm, Icons.Tractor, Palette.SunLight),
            (Apps.Snow, Icons.SnowCappedMountain, Palette.SkyLight),
            (Apps.Harbour, Icons.Sailboat, Palette.Sky),
            (Apps.Circus, Icons.CircusTent, Palette.CoralLight),
        ];

    static void Tip(SceneObject page)
    {
        page.Image(Art.Phone.Speech, (0, 110));
        page.Text("Text", (0, 114), 26, Palette.VioletDeep, width: 250, lines: 4);
        page.Panel("Face", (150, 150), at: (-10, -90)).Shows(Icons.MobilePhoneWithArrow);
    }

    static void Shop(GoToStoreScreen screen)
    {
        var page = screen.sceneObject;
        screen.backgroundImage = page.Image(Art.Phone.Tile, (0, 120), 2.1f, tint: Palette.CoralLight);
        screen.gameIcon = page.Panel("Icon", (150, 150), at: (0, 126)).Shows(Icons.CircusTent);
        screen.unlockText = page.Text("Unlock", (0, -20), 26, Palette.CreamLight, width: 280, lines: 1);
        // Stands in the same place as the unlock text, so the two would overlap if both were shown
        // with words in them.
        screen.okText = page.Text("Ok", (0, -20), 26, Palette.CreamLight, width: 280, lines: 1);
        screen.okText.sceneObject.Add(new LocalizedText { Text = screen.okText, key = Texts.PopupBtnOk });
        var button = page.Image(Art.Ui.ButtonWide, (0, -110), tint: Palette.Leaf);
        button.sceneObject.Image(Art.Ui.MarkConfirm);
        (screen.button, screen.audioClip) = (button.Pressable(), Sfx.Button);
    }

    // ---- the bar over the street ----

    public static VehicleNavigatorUIButton NavigatorBar(SceneObject it)
    {
        // Both anchors are the middle of the upper edge, so the bar keeps its distance from the
        // top whatever the window's size.
        it.Add(new Area { anchorMin = new(0.5f, 1), anchorMax = new(0.5f, 1) });
        var bar = it.Child("Bar", at: (0, -164)); // below the menu: people are fetched from there for the ride
        bar.Image(Art.Phone.NavigatorBar);
        var icon = bar.Panel("Vehicle", (60, 60), at: (0, 2)).Shows(Icons.Taxi);
        // With no TaskSelectUIButton beside it, only the Enabled half of TaskLook does anything
        // here: the taxi is replaced by the running task's picture each time the bar is shown.
        bar.Add(new TaskLook { running = icon });
        bar.Add(new SpringsUp { from = 0.8f, seconds = 0.3f });
        return it.Add(
            new VehicleNavigatorUIButton
            {
                cancelVehicleTaskButton = bar.RoundButton("Send away", Art.Ui.MarkClose, Palette.Coral, (-92, 0), 0.9f),
                goToPhoneInstalledAppsScreenButton = bar.RoundButton("Go on", Art.Ui.MarkBack, Palette.Leaf, (92, 0), 0.9f, mirror: true),
                cancelSound = Sfx.WhistleDown,
                navigateSound = Sfx.Horn,
            }
        );
    }
}

/// <summary>Offers the pizzas, and no tile for the courier: that was what led here.</summary>
public sealed class PizzaScreen : PhoneScreen;

/// <summary>Shows what belongs to a task: the colour of its tile, the driver's face, or the picture of the one that runs.</summary>
public sealed class TaskLook : Component
{
    /// <summary>
    /// TaskTile sets this one, Contact sets face and NavigatorBar sets running; those left null are
    /// skipped.
    /// </summary>
    public Image tile;

    /// <summary>The chin.</summary>
    public SceneObject face;

    public Image running;

    protected override void Started()
    {
        // The pattern also fails when TaskInfo is null, so the button must have its task by the
        // time this runs, or the tile and face stay as they were built.
        if (Get<TaskSelectUIButton>() is not { TaskInfo.taskId: var task })
            return;
        if (tile != null)
            tile.color = PhoneTasks.TileOf(task);
        // A task without a driver leaves the face empty.
        if (face != null && PhoneTasks.DriverOf(task) is { } driver)
            face.Portrait(driver, scale: 0.46f);
    }

    protected override void Enabled()
    {
        // Checked on each showing, as another task may have started meanwhile. Without a manager
        // or an active task the last picture stays.
        if (running != null && ManagerRunner.Find<PhoneSystemManager>() is { HasActiveTask: true } phone)
            running.sprite = phone.LoadTaskSprite(phone.CurrentlyStartedTask.TaskId);
    }
}

/// <summary>While this is shown, a thing is away.</summary>
public sealed class NeedsNo : Component
{
    /// <summary>
    /// Must not be the object this sits on or one above it: hiding it would disable this component
    /// too.
    /// </summary>
    [Needed]
    public SceneObject thing;

    protected override void Enabled() => thing.SetActive(false);

    /// <summary>
    /// Also runs when the whole phone is closed with the page open, so the thing is switched on
    /// again until the page is next shown.
    /// </summary>
    protected override void Disabled() => thing.SetActive(true);
}
