using static Game.ActionModuleTransformCurves;

namespace Town;

/// <summary>The snail, and what grows and lives on her tree.</summary>
public static class ClimberGameThings
{
    const int Holds = 0,
        Breaks = 1,
        Missing = 2;

    internal static SceneObject[] SafeLedges => [Of(BothHold), Of(BothHold)];

    internal static SceneObject[] EasyLedges => [Of(GapOnRight), Of(BothHold), Of(GapOnLeft), Of(BothHold)];

    internal static SceneObject[] AllLedges =>
        [
            Of(GapOnRight),
            Of(BothHold),
            Of(GapOnLeft),
            Of(GapOnRight),
            Of(GapOnLeft),
            Of(RightBreaks),
            Of(LeftBreaks),
            Of(LeftBreaksOrGap),
            Of(RightBreaksOrGap),
        ];

    static SceneObject Of(Func<SceneObject, DataHolderInt> ledges) => Template.Of(ledges).root;

    public static DataHolderInt BothHold(SceneObject it) => Ledges(it, Holds, Holds);

    public static DataHolderInt RightBreaks(SceneObject it) => Ledges(it, Holds, Breaks);

    public static DataHolderInt LeftBreaks(SceneObject it) => Ledges(it, Breaks, Holds);

    public static DataHolderInt GapOnRight(SceneObject it) => Ledges(it, Holds, Missing);

    public static DataHolderInt GapOnLeft(SceneObject it) => Ledges(it, Missing, Holds);

    public static DataHolderInt LeftBreaksOrGap(SceneObject it) => Ledges(it, Breaks, Missing);

    public static DataHolderInt RightBreaksOrGap(SceneObject it) => Ledges(it, Missing, Breaks);

    static DataHolderInt Ledges(SceneObject it, int left, int right)
    {
        Ledge(it.Child("Left", (-1.4f, 0)), left, isRight: false);
        Ledge(it.Child("Right", (1.4f, 0)), right, isRight: true);
        return it.Add(new DataHolderInt { values = [left, right] });
    }

    /// <summary>A breaking one bends down, slowly at first, and crumbles.</summary>
    static void Ledge(SceneObject it, int kind, bool isRight)
    {
        const float Bends = 35;

        Sprite[] looks = [Art.Games.Ledge, Art.Games.LedgeCracked, Art.Games.LedgeGone];
        it.Picture(looks[kind], mirror: isRight);
        var crumbs = Effects.Crumbs(it);
        (crumbs.startColor, crumbs.area) = (Palette.VioletLight, new(1.4f, 0.1f));
        it.FollowsCurves(
            1,
            new()
            {
                type = AnimationType.LocalRotation,
                value = new(isRight ? Bends : -Bends, 0),
                curveExecute = new() { curveX = new((0, 0), (0.6f, 0.25f), (1, 1)) },
            }
        );
    }

    // ---- the trunk ----

    internal static Sprite[] Views =>
        [Art.Games.TreeWindowClosed.Centred(), Icons.Owl.Centred(), Icons.Hamster.Centred(), Art.Games.TreeWindow.Centred()];

    /// <summary>A lit hole with a sill; between them is whatever the game shows. Its place is the middle of the hole.</summary>
    internal static SpriteRenderer Window(SceneObject it, int step)
    {
        const float Foot = -0.7f;

        ClimberGame.Row(it, step);
        var view = it.Add(new SpriteRenderer { sprite = Views[0], order = 2 });
        it.Picture(Art.Games.TreeWindow, (0, Foot)).order = 1;
        it.Picture(Art.Games.TreeWindowFront, (0, Foot)).order = 3;
        return view;
    }

    public static ParticleSystem Stars(SceneObject it) =>
        it.Add(
            new ParticleSystem
            {
                sprites = [Icons.Sparkles],
                startColor = Color.White.WithAlpha(0.7f),
                loop = true,
                playsAtOnce = true,
                prewarm = true,
                area = new(9, 0.5f),
                rate = 0.5f,
                direction = -90,
                speed = (0.3f, 0.5f),
                lifetime = 20,
                size = (0.3f, 0.6f),
            }
        );

    // ---- the snail ----

    /// <summary>Looks to the left, as she does on the right of the tree.</summary>
    public static Body Snail(SceneObject it)
    {
        it.Add(new SortingGroup());
        var spring = it.Picture(Art.Games.Spring2);
        spring.sceneObject.Add(
            new ActionSpriteAnimator
            {
                target = spring.transform,
                sprites = [Art.Games.Spring1, Art.Games.Spring3, Art.Games.Spring3, Art.Games.Spring1, Art.Games.Spring2],
                changeInterval = 0.05f,
                rewindOnStart = true,
                currentIndex = 4,
            }
        );
        var rider = it.Child("Rider");
        rider.Picture(Art.Games.ClimberFlag, (0.18f, 0.88f), mirror: true).KeepsSwaying(degrees: 5, seconds: 0.7f);
        rider.Picture(Icons.Snail, scale: 1.15f);
        rider.Add(new RidesOn { spring = spring });
        return it.Add(new Body { type = BodyType.Kinematic });
    }

    /// <summary>The same on a panel, looking to the right.</summary>
    internal static void Likeness(SceneObject on, (float x, float y) at, Sprite spring)
    {
        var she = on.Child("Climber", at);
        float up = spring.box.Top * Canvas.UnitsPerWorldUnit;
        she.Image(spring);
        she.Image(Art.Games.ClimberFlag, (-18, up + 88));
        she.Image(Icons.Snail, (0, up), 1.15f, mirror: true);
    }
}

/// <summary>Stays on top of a spring, however long that is.</summary>
public sealed class RidesOn : Component
{
    [Needed]
    public SpriteRenderer spring;

    protected override void LateUpdate()
    {
        float top = spring.sprite.box.Top;
        if (top != transform.localPosition.Y)
            this.MoveY(top);
    }
}
