/*
 * Lays out the wardrobe canvas, where one person at a time stands between arrows for body and
 * clothes. Fill puts the viewer and Models on the object that is always there, and draws the rest
 * on the panel. Models waits for the main menu and leaves hidden copies of the people in it.
 * StandsOnTheGround sits on the parent of whoever is shown and corrects the height every frame,
 * since bodies and poses differ.
 */
using static Town.TestersPanel;

namespace Town;

/// <summary>Somebody on a stand, and arrows to change them and all that they wear.</summary>
static class WardrobeViewer
{
    /// <summary>One of every kind of body.</summary>
    static readonly Func<SceneObject, CharacterController>[] models =
    [
        People.Mia,
        People.Kofi,
        People.Hana,
        People.Jonas,
        People.Tilda,
        People.Leo,
        People.Nilo,
    ];

    /// <param name="on">What is always there: it listens for new rooms.</param>
    public static void Fill(SceneObject on, SceneObject panel, SceneObject tools)
    {
        panel.Cover(null, "Back").color = Palette.StoneLight;
        var stage = panel.Stage(1366);
        stage.Image(Art.Living.TestStand, At(500, 120));
        var people = stage.Child("People", At(500, 134));
        // People are measured in world units and the stage in canvas units, so without this scale
        // they would be tiny.
        people.transform.localScale = new(new Vector2(Canvas.UnitsPerWorldUnit), 1);
        // The height is read before the component first moves the object, and it stays the ground
        // from then on.
        people.Add(new StandsOnTheGround { ground = people.transform.localPosition.Y });
        people.Add(new SortingGroup { sortingLayer = SortingLayer.Overlay, order = 1 });

        on.Add(new Models { people = [.. models.Select(static who => Template.Of(who).Bare)] });
        var viewer = on.Add(new TeoriticalManualTest { charactersParent = people.transform });
        (viewer.otherDimensionPanel, viewer.realDimensionPanel) = (panel, tools);
        (viewer.previousCharacter, viewer.nextCharacter) = Arrows(stage, "person", null, (284, 716), 280, 1);
        (viewer.previousHat, viewer.nextHat) = Arrows(stage, "hat", Icons.TopHat, (854, 1054), 600);
        (viewer.previousGlasses, viewer.nextGlasses) = Arrows(stage, "glasses", Icons.Glasses, (854, 1054), 500);
        (viewer.previousNecklace, viewer.nextNecklace) = Arrows(stage, "necklace", Icons.PrayerBeads, (854, 1054), 400);
        (viewer.previousGlove, viewer.nextGlove) = Arrows(stage, "glove", Icons.Gloves, (854, 1054), 300);
        (viewer.previousShoe, viewer.nextShoe) = Arrows(stage, "shoe", Icons.RunningShoe, (854, 1054), 200);

        // Tops, middles and bottoms are wired to the viewer's methods instead of being handed over
        // as buttons. The two variables are used again for each pair, so a pair has to be wired
        // before the next one is made.
        var (previous, next) = Arrows(stage, "top", Icons.Coat, (64, 224), 600);
        previous.onClick.Calls(viewer.HandlePreviousTopOutfitClicked);
        next.onClick.Calls(viewer.HandleNextTopOutfitClicked);
        (previous, next) = Arrows(stage, "middle", Icons.TShirt, (64, 224), 500);
        previous.onClick.Calls(viewer.HandlePreviousMiddleOutfitClicked);
        next.onClick.Calls(viewer.HandleNextMiddleOutfitClicked);
        (previous, next) = Arrows(stage, "bottom", Icons.Jeans, (64, 224), 400);
        previous.onClick.Calls(viewer.HandlePreviousBottomOutfitClicked);
        next.onClick.Calls(viewer.HandleNextBottomOutfitClicked);

        var lit = stage.Child("Categories");
        // The end is included, because the last index is the baby category itself.
        for (int i = 0; i <= TeoriticalManualTest.BABY_CATEGORY_BUTTON_INDEX; i++)
        {
            var at = At(340 + 80 * i, 640);
            // Taking the index of the lit group pushes that group one place on, so the plain
            // bubbles lie beneath it. They stay outside the group, which leaves child i of it as
            // the lit bubble of category i.
            stage.Image(Art.Ui.Bubble, at).sceneObject.transform.siblingIndex = lit.transform.siblingIndex;
            lit.Image(Art.Ui.Bubble, at, tint: Palette.Sun);
        }
        // This is the place of i = 4, since 340 + 80 * 4 = 660. If the row moves, the bottle has
        // to move with it.
        stage.Panel("Baby", (36, 36), At(660, 642)).Shows(Icons.BabyBottle);
        viewer.OutfitCategoriesButtons = lit.transform;

        viewer.changeCharacterState = Round(stage, "Sit or stand", Icons.Chair, Color.White, 520);
        viewer.changeCategoryButton = Round(stage, "Category", Icons.Dress, Palette.SunLight, 400);
        viewer.dimensionChangerButton = Round(stage, "To tools", Icons.Memo, Color.White, 260);
    }

    static (Button Previous, Button Next) Arrows(
        SceneObject stage,
        string what,
        Sprite icon,
        (float Left, float Right) x,
        float y,
        float scale = 0.8f
    )
    {
        // The arrows for the person have no icon. Otherwise it goes halfway between them: 854 and
        // 1054 give 954.
        if (icon != null)
            stage.Panel(what, (60, 60), At((x.Left + x.Right) / 2, y)).Shows(icon);
        return (Arrow("Previous", x.Left, mirror: true), Arrow("Next", x.Right, mirror: false));

        Button Arrow(string way, float at, bool mirror)
        {
            var face = stage.Image(Art.Kids.ArrowButton, At(at, y), scale, mirror: mirror);
            face.sceneObject.name = $"{way} {what}";
            return face.Pressable().Clicks();
        }
    }

    static Button Round(SceneObject stage, string name, Sprite icon, Color tint, float y)
    {
        var face = stage.Image(Art.Ui.ButtonRound, At(1224, y), tint: tint);
        face.sceneObject.name = name;
        face.sceneObject.Panel("Mark", (56, 56), at: (0, 3)).Shows(icon);
        return face.Pressable(Art.Ui.ButtonRoundPressed).Clicks();
    }
}

/// <summary>Lets one person of every kind wait unseen in the main menu, where the wardrobe viewer looks for people to copy.</summary>
public sealed class Models : Component
{
    public SceneObject[] people = [];

    protected override void Created() => ManagerRunner.Find<RoomManager>().OnRoomLoaded += RoomLoaded;

    void RoomLoaded(Room room)
    {
        if (room.RoomType != Room.RoomTypes.MainMenu)
            return;
        // The copies are kept out of the save and switched off, so a player's menu neither shows
        // nor stores them.
        foreach (var person in people)
        {
            var model = person.CopyApart();
            model.dontSave = true;
            model.SetActive(false);
            model.Get<Shareable>().Destroy(); // the real one is somewhere in town
            room.SaveScene.Add(model);
        }
        // The handler stays attached, so the emptied list is what keeps a second visit to the menu
        // from adding everybody again.
        people = [];
    }
}

/// <summary>Everybody's middle is at the same place here: this lifts them until their feet, or what they sit on, are on the ground.</summary>
public sealed class StandsOnTheGround : Component
{
    public float ground;

    /// <summary>
    /// Works late in the frame, when a change of person or pose has been made. The lower edge of
    /// the box is its offset less half its size: offset -1 and size 0.5 give -1.25, so the object
    /// is lifted 1.25 world units above the ground, in canvas units. With nobody there, or a
    /// support that is no box, the height stays as it is.
    /// </summary>
    protected override void LateUpdate()
    {
        if (sceneObject.Below<Draggable>() is { supportCollider: BoxCollider feet })
            this.MoveY(ground - (feet.offset.Y - feet.size.Y / 2) * Canvas.UnitsPerWorldUnit);
    }
}
