namespace Town;

public static partial class Screens
{
    /// <summary>A snail rolls through the picture on its skateboard until the room is ready.</summary>
    public static LoadingScreenHandler LoadingScreen(SceneObject it)
    {
        it.Add(new Area { anchorMin = Vector2.Zero, anchorMax = Vector2.One });
        var background = it.Cover(Art.Ui.LoadingBack, "Background");

        var assets = it.Child("Assets");
        assets.Add(new Area { anchorMin = Vector2.Zero, anchorMax = Vector2.One });
        var sky = assets.TiedTo((0.5f, 1), "Sky");
        sky.Image(Art.Street.Cloud, at: (-483, -148), scale: 0.8f);
        sky.Image(Art.Street.Cloud, at: (507, -118));

        var road = assets.TiedTo((0.5f, 0), "Road");
        road.Image(Art.Map.Tree, at: (-523, 195), scale: 1.3f);
        road.Image(Art.Map.Tree, at: (-433, 175), scale: 0.9f);
        road.Image(Art.Map.Cottage, at: (537, 195), scale: 1.3f, tint: Palette.Cream);
        road.Image(Art.Map.CottageRoof, at: (537, 195), scale: 1.3f, tint: Palette.Coral);
        road.Image(Art.Map.CottageFront, at: (537, 195), scale: 1.3f);

        var snail = road.Child("Snail", at: (-603, 42));
        snail.Image(Icons.Skateboard, scale: 1.05f, turn: -45);
        snail.Image(Icons.Snail, at: (34, 36), scale: 0.95f, mirror: true);
        snail.Add(new Rolling());

        var picture = assets.TiedTo((0.5f, 1), "Picture");
        picture.transform.localPosition = new(0, -313, 0);
        picture.Get<Area>().sizeDelta = new(600, 360);
        picture.Add(new Image());
        picture.Image(Art.Ui.LoadingRope, at: (0, 311));
        picture.Image(Art.Ui.LoadingFrame);

        snail.Add(new LateTooltip());
        it.Add(new Nightfall());
        return it.Add(
            new LoadingScreenHandler
            {
                backgroundImage = background,
                assets = assets.transform,
                progress = snail.transform,
                tooltipsGameObject = picture,
            }
        );
    }
}

/// <summary>Darkens the loading screen at night, so that it doesn't flash up between two dark rooms.</summary>
public sealed class Nightfall : Component
{
    (Graphic graphic, Color byDay)[] pictures;

    protected override void Enabled()
    {
        pictures ??= [.. sceneObject.AllBelow<Graphic>(inactive: true).Select(static graphic => (graphic, graphic.color))];
        var screen = Get<LoadingScreenHandler>();
        foreach (var (graphic, byDay) in pictures)
            graphic.color = (byDay * LightFor(screen.loadingRoom, isSky: graphic == screen.backgroundImage)).WithAlpha(graphic.color.A);
    }

    /// <summary>White for the menu, the map and the mini-games: they know no night.</summary>
    internal static Color LightFor(Room room, bool isSky) =>
        room is { RoomType: Room.RoomTypes.Default or Room.RoomTypes.Entrance or Room.RoomTypes.Metro }
            ? ManagerRunner.Find<EnvironmentManager>().flatLightManager.GetGlobalLight(direct: true, overriden: isSky)
            : Color.White;
}

/// <summary>Asks the loading screen for a tooltip picture once it has been up for a while: most rooms open before anybody could look at one.</summary>
public sealed class LateTooltip : Component
{
    public float seconds = 0.6f;

    protected override void Enabled() => CallLater(nameof(Show), seconds);

    protected override void Disabled() => CancelCalls();

    void Show() => sceneObject.Above<LoadingScreenHandler>().ShowTooltips();
}

/// <summary>Rolls through the picture at every start, and waits near its end.</summary>
public sealed class Rolling : Component
{
    public float seconds = 6,
        distance = 1100;

    [Stored]
    float start = float.NaN;

    protected override void Enabled()
    {
        if (float.IsNaN(start))
            start = transform.localPosition.X;
        this.MoveX(start);
        this.MoveToX(start + distance, seconds, Ease.OutSine);
    }

    protected override void Disabled() => transform.StopTweens();
}
