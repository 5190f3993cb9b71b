namespace Town;

/// <summary>What banners, screens and the gate are put together from.</summary>
static class PromotionParts
{
    public const string IsVisible = "IsVisible";

    /// <summary>The orders of their canvases: banners lie below the menus and the loading screen, the popups over everything.</summary>
    public const int BannerOrder = -1,
        ScreenOrder = 5,
        GateOrder = 8,
        StoreOrder = 9;

    /// <summary>A part that code copies as often as it needs.</summary>
    public static T Prefab<T>(Func<SceneObject, T> part)
        where T : Component => (T)Template.Of(part).main;

    /// <summary>Shows a hosted picture. Fingers pass through it.</summary>
    public static RawImage Hosted(this Area area) => area.sceneObject.Add(new RawImage { catchesFingers = false });

    /// <summary>A button that can't be seen, as large as the area.</summary>
    public static Button TapTarget(this Area area) => area.sceneObject.Add(new Image { color = Color.Clear }).Pressable().Clicks();

    public static Button Clicks(this Button button)
    {
        button.sceneObject.Add(new Click());
        return button;
    }

    public static Button RoundButton(
        this SceneObject on,
        string name,
        Sprite mark,
        Color tint,
        (float x, float y) at = default,
        float scale = 1,
        bool mirror = false
    )
    {
        var button = on.Button(Art.Ui.ButtonRound, Art.Ui.ButtonRoundPressed, mark, at, scale, tint, mirror).Clicks();
        button.sceneObject.name = name;
        return button;
    }

    public static Button CloseButton(this SceneObject on, (float x, float y) at) =>
        on.RoundButton("Close", Art.Ui.MarkClose, Palette.Coral, at, 1.05f);

    public static Label Text(
        this SceneObject on,
        string name,
        (float x, float y) at,
        float size,
        Color color,
        float width = 0,
        int lines = 0
    ) =>
        on.Child(name, at)
            .Add(
                new Label
                {
                    color = color,
                    style = new()
                    {
                        size = size,
                        width = width,
                        maxLines = lines,
                    },
                }
            );

    /// <summary>Dims all that lies behind, and keeps fingers from it.</summary>
    public static void Dims(this SceneObject it) => it.Cover(null, "Dim").color = Palette.DuskDark.WithAlpha(0.55f);

    /// <summary>Fills the window, and shrinks with what is on it when that is narrower than so many units.</summary>
    public static SceneObject Stage(this SceneObject it, float width)
    {
        var stage = it.Panel("Stage", (1366, 768)).sceneObject;
        stage.Add(new ShrinksToFit { width = width });
        return stage;
    }

    public static SceneObject FreeMark(this SceneObject on, (float x, float y) at, float scale)
    {
        var rosette = on.Image(Art.Promo.Rosette, at, scale, tint: Palette.Leaf).sceneObject;
        rosette.name = "Free";
        rosette.Image(Icons.WrappedGift, (0, -30), 0.6f);
        return rosette;
    }

    /// <summary>Grows out of nothing while its animator's flag is set.</summary>
    public static Animator PopsUp(this SceneObject part)
    {
        var animator = part.Animator();
        animator.State("Hidden").When(IsVisible, false).Scales(part, (0, 0, 0));
        animator.State("Appear", 0.35f).When(IsVisible, true, from: "Hidden").Scales(part, (0, 0, 0), (0.65f, 1.12f, 1.12f), (1, 1, 1));
        return animator;
    }

    /// <summary>A slot whose picture comes from below and leaves upwards, so far; for use inside a mask.</summary>
    public static Animator SlidesThrough(this SceneObject slot, float way, Action<ClipBuilder> meanwhile = null)
    {
        var animator = slot.Animator();
        animator.State("Waiting").Moves(slot, (0, 0, -way));
        var comes = animator.State("In", 0.45f).When(IsVisible, true).Moves(slot, (0, 0, -way), (1, 0, 0));
        meanwhile?.Invoke(comes);
        animator.State("Out", 0.45f).When(IsVisible, false, from: "In").Moves(slot, (0, 0, 0), (1, 0, way));
        return animator;
    }

    /// <summary>A pinwheel that is seen, and turns, while the other is at work.</summary>
    public static void SpinsWhile(this SceneObject on, WorkingBehaviour work, (float x, float y) at = default)
    {
        var wheel = on.Image(Art.Ui.Spinner, at, 0.9f);
        var animator = on.Animator();
        animator.State("Done").When("IsLoading", false).Activates(wheel, (0, false));
        animator.State("Loading", 3.6f, loops: true).When("IsLoading", true).With(Interpolation.Linear).Turns(wheel, (0, 0), (1, 360));
        on.Add(new AnimateWork { _workingBehaviour = work, _loadingAnimator = animator });
    }
}

/// <summary>Scales its area down in a narrow window, and lets it fill that all the same.</summary>
public sealed class ShrinksToFit : Arranger
{
    public float width;

    public override void Arrange()
    {
        var around = Area.Around.Size;
        float scale = MathF.Min(1, around.X / width);
        if (scale <= 0)
            return;
        if (transform.localScale.X != scale)
            transform.localScale = new(scale, scale, 1);
        Area.Size = around / scale;
    }
}
