/*
 * Builds the developers' tools in code and hands their parts to ManualTest. Panel makes two
 * canvases under one object: the tools, which it lays out itself, and the wardrobe, which
 * WardrobeViewer.Fill lays out. Tool, Choice and Switch make the controls, and Card makes the side
 * panels, which start hidden and are opened through ManualTest. RoomButton, LogLine and
 * SiblingGame are templates, copied when rows are needed. Places on the stage go through At, which
 * counts from the lower left corner, while places on a card count from its middle.
 */
namespace Town;

/// <summary>
/// What developers see over every room: the testers' panel, and behind it the wardrobe viewer. Players never load any of it. Places are written
/// as in the test room: in hundredths from the floor's left end.
/// </summary>
public static class TestersPanel
{
    /// <summary>
    /// At subtracts half of these to get from the corner to the middle. WardrobeViewer gives its
    /// stage the same 1366 as a plain number, so a new width has to be written there as well.
    /// </summary>
    const float Width = 1366,
        Height = 768;

    /// <summary>The panel with all that it needs, for the main scene.</summary>
    public static ManualTest Panel(SceneObject it)
    {
        var panel = new ManualTest();
        var real = it.Child("Tools");
        real.Add(new Canvas { order = 3 }); // before the menus and banners
        var other = it.Child("Wardrobe");
        other.Add(new Canvas { placement = Canvas.Placement.BeforeCamera, sortingLayer = SortingLayer.Overlay }); // people stand on it
        (panel.realDimensionPanel, panel.otherDimensionPanel) = (real, other);

        var main = real.Filling("Panel").sceneObject;
        panel.mainPanel = main;
        var stage = main.Stage(Width);
        // 683 is half of 1366 and 450 is 66 more than half of 768, so At gives (0, 66): centred, a
        // little above the middle.
        stage.Image(Art.Living.TestPanel, At(683, 450));

        var names = stage.Panel("Rooms", (820, 236), At(683, 584)).Scrolls(vertical: true, padding: 8).content;
        // Four columns of 200 make 800, which fits into the 820 of the panel less 8 of padding on
        // either side.
        panel.roomButtonsParent = NamesOn(names, columns: 4).transform;
        panel.roomButtonPrefab = Template.Of(RoomButton).root;

        var log = stage.Panel("Log", (700, 106), At(640, 262)).Scrolls(vertical: true, spacing: 2).content;
        log.Get<LineLayout>().alignment = new(0, 1);
        panel.logContentParent = log.transform;
        panel.logTextPrefab = Template.Of(LogLine).root;
        panel.clearLogContentButton = stage.RoundButton("Clear log", Art.Ui.MarkClose, Palette.CoralLight, At(1030, 260), 0.6f);

        // The tools stand 100 apart in one row, from 230 to 1030. The place at 230 is taken by the
        // options button, which is made further down.
        panel.transferModuleButton = Tool(stage, "Send", Icons.Package, Palette.SkyLight, 330);
        panel.destroyModuleButton = Tool(stage, "Destroy", Icons.Wastebasket, Palette.CoralLight, 430);
        panel.respawnModuleButton = Tool(stage, "Bring back", Icons.RecyclingSymbol, Palette.LeafLight, 530);
        panel.dailyGiftModuleButton = Tool(stage, "Gifts", Icons.WrappedGift, Palette.SunLight, 630);
        panel.appSimulationModuleButton = Tool(stage, "Apps", Icons.MobilePhone, Palette.VioletLight, 730);
        panel.gamePlayLoggerModuleButton = Tool(stage, "Logger", Icons.Memo, Color.White, 830);
        panel.dimensionChangerButton = Tool(stage, "To wardrobe", Icons.TShirt, Palette.SunLight, 930);
        var smokeTests = Tool(stage, "Smoke test", Icons.PlayButton, Palette.SkyLight, 1030);

        // One card at a time lies beside the panel.
        var send = Card(stage, "Send to");
        panel.transferModulePanel = send;
        NamesOn(send.Panel("Targets", (200, 420)).Scrolls(vertical: true).content, columns: 1);

        var destroy = Card(stage, "Destroying");
        panel.destroyModulePanel = destroy;
        panel.destroyTransferedButton = Choice(destroy, "What was sent", Icons.Package, 90);
        panel.destroyAllButton = Choice(destroy, "All", Icons.Wastebasket, -50);

        var respawn = Card(stage, "Coming back");
        panel.respawnModulePanel = respawn;
        panel.debugRespawnButton = Choice(respawn, "Who is coming", Icons.MagnifyingGlassTiltedLeft, 90);
        panel.forceRespawnButton = Choice(respawn, "At once", Icons.RecyclingSymbol, -50);

        panel.dailyGiftModulePanel = Card(stage, "Daily gift");
        panel.showNextDailyGiftButton = Choice(panel.dailyGiftModulePanel, "Next gift", Icons.WrappedGift, 0);

        var logger = Card(stage, "Logging");
        panel.loggerPanel = logger;
        panel.loggerToggle = Switch(logger, "Write a log", (0, 90), scale: 1);
        panel.deleteLoggerButton = Choice(logger, "Delete log", Icons.Wastebasket, -50);

        panel.appSimulationModulePanel = Card(stage, "Sibling games");
        SiblingGames(panel.appSimulationModulePanel);

        // 138 is 1366 - 1228, so this card lies at the left edge, mirroring the place where the
        // other cards open at the right.
        var runs = Card(stage, "Smoke tests", 138);
        // The smoke tests and the options are not handed to the panel as fields, so their buttons
        // are wired here, to the same SwitchToPanel.
        smokeTests.onClick.Calls(panel.SwitchToPanel, runs);
        runs.Add(
            new AutoTestUI
            {
                startButton = Choice(runs, "Start test", Icons.PlayButton, 140),
                stopButton = Choice(runs, "Stop test", Icons.StopButton, 0),
                hideButton = Choice(runs, "Hide test", Icons.CrossMark, -140),
            }
        );

        var options = Card(stage, "Options");
        // OptionPages sits on the card itself because it rebuilds its rows whenever it is enabled:
        // each opening of the card then shows the present values. Card has already switched the
        // card off, so nothing is listed while the panel is being built.
        options.Add(
            new OptionPages { rows = NamesOn(options.Panel("Pages", (200, 340), at: (0, 40)).Scrolls(vertical: true).content, columns: 1) }
        );
        options.RoundButton("Close options", Art.Ui.MarkClose, Palette.CoralLight, (0, -185), 0.6f).onClick.Calls(options.SetActive, false);
        Tool(stage, "Options", Icons.Gear, Palette.StoneLight, 230).onClick.Calls(panel.SwitchToPanel, options);

        // This button hangs on the canvas and not on the main panel, so it can still be pressed
        // while the main panel is hidden.
        panel.toggleButton = real.Panel("Toggle panel", (52, 52), at: (0, -30), anchor: (0.5f, 1)).Shows(Art.Ui.ButtonRound).Pressable();
        panel.toggleButton.sceneObject.Panel("Mark", (30, 30), at: (0, 2)).Shows(Icons.Wrench);
        // At first only the toggle button is to be seen. In the test room OpensTestersPanel
        // switches the main panel on.
        main.SetActive(false);
        other.SetActive(false);
        // The component is added only now that its fields are filled and both canvases are hidden,
        // so whatever it does on being added finds them ready.
        it.Add(panel);
        WardrobeViewer.Fill(it, other, real);
        return panel;
    }

    /// <summary>A place on a stage that fills the window, from a place in the test room.</summary>
    internal static (float x, float y) At(float x, float y) => (x - Width / 2, y - Height / 2);

    /// <summary>
    /// The height is the same for the whole row, and only x differs: At(330, 388) is (-353, 4) from
    /// the middle.
    /// </summary>
    static Button Tool(SceneObject stage, string name, Sprite icon, Color tint, float x)
    {
        var face = stage.Image(Art.Ui.ButtonRound, At(x, 388), 0.8f, tint: tint);
        face.sceneObject.name = name;
        face.sceneObject.Panel("Mark", (58, 58), at: (0, 3)).Shows(icon);
        return face.Pressable(Art.Ui.ButtonRoundPressed).Clicks();
    }

    /// <summary>
    /// A card is 228 wide, so at 1228 it reaches from 1114 to 1342 and stays inside the 1366 of the
    /// stage. Cards share that place unless x is given, so two open at once would cover each other.
    /// </summary>
    static SceneObject Card(SceneObject stage, string name, float x = 1228)
    {
        var card = stage.Panel(name, (228, 480), At(x, 450)).Shows(Art.Ui.Panel, border: (40, 40)).sceneObject;
        card.SetActive(false);
        return card;
    }

    /// <summary>
    /// Unlike in Tool, y counts from the middle of the card, which is 480 high: 140 and -140 still
    /// lie well inside.
    /// </summary>
    static Button Choice(SceneObject card, string name, Sprite icon, float y)
    {
        var face = card.Image(Art.Ui.ButtonRound, (0, y));
        face.sceneObject.name = name;
        face.sceneObject.Panel("Mark", (56, 56), at: (0, 3)).Shows(icon);
        return face.Pressable(Art.Ui.ButtonRoundPressed).Clicks();
    }

    /// <summary>
    /// With answers set to false the toggle gets no button, so it only shows a state that code sets
    /// and ignores fingers.
    /// </summary>
    static Toggle Switch(SceneObject on, string name, (float x, float y) at, float scale, bool answers = true)
    {
        var face = on.Image(Art.Ui.Bubble, at, scale);
        face.sceneObject.name = name;
        var mark = face.sceneObject.Panel("On", (34, 34)).Shows(Icons.CheckMarkButton);
        // The mark lies over the bubble and would otherwise take the touches meant for it.
        mark.catchesFingers = false;
        if (answers)
            return face.Pressable().Clicks().Toggles(mark);
        return face.sceneObject.Add(new Toggle { mark = mark });
    }

    /// <summary>
    /// A column is a cell of 192 and a gap of 8: four columns need 4 * 192 + 3 * 8 = 792 of the
    /// 800. The pivot is at the top and the height follows the content, so the list grows downwards
    /// as names are added.
    /// </summary>
    static SceneObject NamesOn(Area content, int columns)
    {
        var grid = content.sceneObject.Panel("Names", (200 * columns, 0), pivot: (0.5f, 1));
        grid.Grid((192, 46), columns, spacing: 8).fitsHeight = true;
        return grid.sceneObject;
    }

    /// <summary>A room's name to press.</summary>
    public static Button RoomButton(SceneObject it)
    {
        // The same size as a cell of the grid in NamesOn, so change both together.
        it.Add(new Area { sizeDelta = new(192, 46) });
        var button = it.Add(
                new Image
                {
                    sprite = Art.Ui.TextPlace,
                    border = new(9, 9),
                    color = Color.White,
                }
            )
            .Pressable()
            .Clicks();
        var label = it.Text("Name", (0, 0), 24, Palette.VioletDeep);
        // Holds long names within 180 by 40, which leaves 6 free at either side and 3 above and
        // below.
        label.sceneObject.Add(new Fitting { text = label, room = new(180, 40) });
        return button;
    }

    public static Label LogLine(SceneObject it) => it.Add(new Label { style = new() { size = 20 } });

    /// <summary>
    /// The list starts hidden, and it is the list that gets toggled, not the card, so the button
    /// above it stays in reach.
    /// </summary>
    static void SiblingGames(SceneObject card)
    {
        var rows = card.Panel("Games", (216, 330), at: (0, -46));
        rows.Column(spacing: 2);
        rows.sceneObject.SetActive(false);
        card.Add(
            new AppSimulationsTest
            {
                appInfoData = Apps.All,
                toggleSimulationButton = Choice(card, "Pretend", Icons.MobilePhone, 170),
                appElementsParent = rows.transform,
                dataPanelToToggle = rows.sceneObject,
                elementPrefab = PromotionParts.Prefab(SiblingGame),
            }
        );
    }

    /// <summary>Its number; whether it is installed and published; whether it is pretended to be.</summary>
    public static AppSimulationElement SiblingGame(SceneObject it)
    {
        // As wide as the column of games that holds it. The switches stand in two pairs, 34 apart
        // within a pair and 44 between the pairs, so that what is real and what is pretended can
        // be told apart.
        it.Add(new Area { sizeDelta = new(216, 34) });
        return it.Add(
            new AppSimulationElement
            {
                gameIdText = it.Text("Id", (-74, 0), 20, Palette.VioletDeep),
                realInstalledToggle = Switch(it, "Is installed", (-32, 0), 0.5f, answers: false),
                realPublishedToggle = Switch(it, "Is published", (2, 0), 0.5f, answers: false),
                simulatedInstalledToggle = Switch(it, "Pretend installed", (46, 0), 0.5f),
                simulatedPublishedToggle = Switch(it, "Pretend published", (80, 0), 0.5f),
            }
        );
    }
}
