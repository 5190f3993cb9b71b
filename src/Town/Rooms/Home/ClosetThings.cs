namespace Town;

/// <summary>What stands under the stairs.</summary>
public static class ClosetThings
{
    /// <summary>Three of five hangers show, and its arrows push them along. The rest lies on its two boards.</summary>
    public static Bookshelf Wardrobe(SceneObject it)
    {
        const float Apart = 0.84f;

        it.Standing(Art.Kids.Wardrobe, shadow: 3);
        var rail = it.Child("Rail", (-Apart, 2.58f));
        Hanger().Holds(Clothes.Gown);
        Hanger().Holds(Clothes.Hero).Dyed(Palette.Red, Palette.Sun);
        Hanger().Holds(Clothes.Bee);
        Hanger().Holds(Clothes.Uniform);
        Hanger().Holds(Clothes.Stripes);
        var pages = rail.Scrolls(shown: 3, Apart, Sfx.Rustle);
        pages.Scrolled.Calls(rail.Wobbles(1.5f).Execute);

        var boards = it.Add(
            new Bookshelf { boards = [it.Surface((0, 0.2f), width: 2.4f, name: "Bags"), it.Surface((0, 1), width: 2.4f, name: "Shoes")] }
        );
        it.Picture(Art.Kids.WardrobeFront);
        Arrow(-1).Calls(pages.PreviousPage);
        Arrow(1).Calls(pages.NextPage);
        return boards;

        Socket Hanger() => rail.Hanger(rail.transform.childCount * Apart, width: Apart);

        FrameworkEvent Arrow(int side) =>
            it.Picture(Art.Kids.ArrowButton, (side * 1.76f, 1.7f), mirror: side < 0).Says(Sfx.Switch).Get<Clickable>().pointerDown;
    }

    /// <summary>A doll that wears whatever it is given, and gives it back to any finger.</summary>
    public static CharacterMannequin Mannequin(SceneObject it)
    {
        it.Shadow(1.3f);
        it.Picture(Art.Kids.MannequinStand);
        return it.Child("Stand", (0, 0.08f))
            .Mannequin(Physiques.Woman, Palette.Cream)
            .Wears(Clothes.TShirt, Palette.Sun)
            .Wears(Clothes.Jacket, Palette.VioletDark)
            .Wears(Clothes.Skirt, Palette.Rose);
    }

    /// <summary>Where Santa waits, unless he is somewhere else in the town already.</summary>
    public static CharacterHolder SantasCorner(SceneObject it)
    {
        it.Add(new SaveableParent());
        return it.Add(new CharacterHolder { characterTag = ShareableAttribute.TagOf(People.Santa) });
    }

    /// <summary>Who stands beside it sees themselves, and in a bubble how they feel.</summary>
    public static SpriteRenderer StandingMirror(SceneObject it)
    {
        const float Scale = 0.95f;

        it.StandsAmongToys();
        it.Shadow(1.2f);
        var mirror = it.Picture(Art.Kids.Mirror, scale: Scale).Says(Sfx.Sparkle);
        it.Reflects(
                glass: Rect.Between(new Vector2(-0.45f, 0.21f) * Scale, new Vector2(0.45f, 2.31f) * Scale),
                sees: (-1.5f, 1.6f),
                height: 3.4f
            )
            .Picture(Art.Kids.MirrorFrame, scale: Scale);

        var window = it.Child("Feeling", (-0.3f, 3.3f));
        var bubble = window.Child("Panel").Shines();
        bubble.Picture(Art.Ui.BubbleFace, (0, 0.6f), scale: 1.7f);
        var mark = bubble.Picture(Art.Ui.FeelingSmile, (0, 0.6f - Art.Ui.FeelingSmile.box.Middle.Y * 0.75f), scale: 0.75f);
        bubble.SetActive(false);
        var feeling = window.Add(
            new MirroredFeeling
            {
                window = window.Add(new EmotionsUI { openTimer = 0.35f, animationCurve = new((0, 0), (0.7f, 1.1f), (1, 1)) }),
                mark = mark,
                likeness = mark.WithLikeness(),
            }
        );
        var before = it.Zone((1.4f, 2.4f), (0, 1.2f)).HeldOver();
        before.comes.Passes(feeling.Show);
        before.goes.Passes(feeling.Show);
        return mirror;
    }

    /// <summary>A hat box on which things can lie.</summary>
    public static PlacementCollider HatBox(SceneObject it)
    {
        it.Shadow(1.1f);
        it.Picture(Art.Kids.HatBox, tint: Palette.CoralLight).Says(Sfx.Knock);
        return it.Surface((0, 0.58f), width: 1);
    }
}
