using static Town.PromotionParts;

namespace Town;

/// <summary>The banners of the main menu.</summary>
public static class Banners
{
    public static CornerBanner PlainBanner(SceneObject it) =>
        Corner(it, new CornerBanner { _groupKey = "CornerBanner" }, (1, 0), (-122, 126));

    /// <summary>A cat looks over the edge, and ducks at every new picture. Meanwhile it tilts its head, or pricks up its ears.</summary>
    public static CornerBanner CatBanner(SceneObject it) =>
        Corner(
            it,
            new CornerBanner { _groupKey = "CornerBanner" },
            (1, 0),
            (-122, 126),
            static frame =>
            {
                var cat = frame.TiedTo((0.5f, 1), "Cat").Image(Icons.CatFace, (0, -4), 0.92f);
                var animator = cat.sceneObject.Animator();
                animator.State("Still");
                animator.State("Tilt", 1.2f).OnTrigger("Tilt").Turns(cat, (0, 0), (0.3f, 14), (0.7f, 14), (1, 0)).Then("Still");
                animator.State("Listen", 0.5f).OnTrigger("Listen").Scales(cat, (0, 1, 1), (0.4f, 0.96f, 1.1f), (1, 1, 1)).Then("Still");
                cat.sceneObject.Add(new AnimationController { idleAnimations = ["Tilt", "Listen"], animationInterval = 5 });
                return cat;
            }
        );

    /// <summary>Smaller, with pages behind it.</summary>
    public static CarouselBanner PagesBanner(SceneObject it) =>
        Corner(
            it,
            new CarouselBanner { _groupKey = "CarouselBanner", _changeDisplayedGameDelay = 5 },
            (1, 0),
            (-100, 410),
            frame => frame.TiedTo((0.5f, 0.5f), "Pages").Image(Art.Promo.CornerPages),
            scale: 0.6f
        );

    /// <summary>A cloth that unrolls at the left edge.</summary>
    public static VerticalBanner SideBanner(SceneObject it)
    {
        it.Add(new Canvas { order = BannerOrder });
        var column = it.Panel("Column", (124, 0), at: (80, -26), anchor: (0, 1), pivot: (0.5f, 1));
        column.Shows(Art.Promo.ColumnCloth, border: (1, 40));
        column.sceneObject.TiedTo((0.5f, 1), "Roll").Image(Art.Promo.ColumnRoll);
        return it.Add(
            new VerticalBanner
            {
                _groupKey = "VerticalBanner",
                _shownGamesNumber = 3,
                _parent = column,
                _elementPrefab = Prefab(GameTile),
                _webViewElementPrefab = Prefab(MoreTile),
                BottomSpace = 40,
            }
        );
    }

    public static VerticalBannerWebViewElement MoreTile(SceneObject it) => Tile(it, new VerticalBannerWebViewElement());

    public static VerticalBannerElement GameTile(SceneObject it)
    {
        var tile = Tile(it, new VerticalBannerElement());
        tile._isFreeGameObject = tile._animator.sceneObject.TiedTo((1, 0), "Corner").FreeMark((-10, 10), 0.42f);
        return tile;
    }

    public static HorizontalBanner StripBanner(SceneObject it)
    {
        it.Add(new Canvas { order = BannerOrder });
        var frame = it.TiedTo((0.5f, 0), "Strip").Image(Art.Promo.StripFrame, (0, 46), 0.62f);
        return it.Add(
            new HorizontalBanner
            {
                _groupKey = "HorizontalBanner",
                _changeDisplayedGameDelay = 5,
                backgroundImage = frame,
                rawImageBanner = frame.sceneObject.Panel("Picture", (800, 100), at: (0, 3)).Hosted(),
                smallBannerButton = frame.Pressable().Clicks(),
            }
        );
    }

    /// <param name="behind">Draws what looks out from behind the frame, and bobs at every new picture.</param>
    static T Corner<T>(
        SceneObject it,
        T banner,
        (float, float) anchor,
        (float, float) at,
        Func<SceneObject, Image> behind = null,
        float scale = 1
    )
        where T : CornerBanner
    {
        const float Side = 168;
        it.Add(new Canvas { order = BannerOrder });
        var rect = it.Panel("Banner", (Side, Side), at, anchor);
        var shown = rect.sceneObject;
        shown.transform.localScale = new(scale, scale, 1);
        var peeking = behind?.Invoke(shown);
        var frame = shown.Filling("Frame", margin: -16);
        frame.anchoredPosition = new(0, -4);
        frame.Shows(Art.Promo.CornerFrame, border: (60, 60));
        var window = shown.Filling("Window").sceneObject;
        window.Add(new Mask());

        banner._entries = [Slot("Slot 1"), Slot("Slot 2")];
        banner._bufferOneButton = shown.Filling("Tap 1", margin: -16).TapTarget();
        banner._bufferTwoButton = shown.Filling("Tap 2").TapTarget();
        (banner._animator, banner._rectToScale) = (shown.PopsUp(), rect);
        banner._defaultRezolutionWidth = banner._defaultRezolutionHeight = 256;
        return it.Add(banner);

        CornerBanner.AnimationEntry Slot(string name)
        {
            // The picture slides, not its area: that follows the window.
            var slot = window.Filling(name).sceneObject;
            var picture = slot.Filling("Picture").Hosted();
            return new() { Image = picture, Animator = picture.sceneObject.SlidesThrough(Side + 14, Bob) };
        }

        void Bob(ClipBuilder clip)
        {
            if (peeking != null)
                clip.Moves(peeking, (0, 0, 0), (0.4f, 0, -14), (1, 0, 0));
        }
    }

    /// <summary>Pops up, then sways a little.</summary>
    static T Tile<T>(SceneObject it, T tile)
        where T : VerticalBannerTile
    {
        it.Add(
            new Area
            {
                anchorMin = new(0.5f, 1),
                anchorMax = new(0.5f, 1),
                pivot = new(0.5f, 1),
                sizeDelta = new(104),
            }
        );
        var card = it.Filling("Card").sceneObject;
        tile._button = card.TiedTo((0.5f, 1), "Frame").Image(Art.Promo.TileFrame).Pressable().Clicks();
        tile._rawTexture = card.Panel("Window", (92, 92)).sceneObject.Panel("Picture", (92, 92)).Hosted();
        tile._animator = card.Animator();
        tile._animator.State("Hidden").When(IsVisible, false).Scales(card, (0, 0, 0));
        tile._animator.State("Appear", 0.25f)
            .When(IsVisible, true, from: "Hidden")
            .Scales(card, (0, 0, 0), (0.7f, 1.15f, 1.15f), (1, 1, 1))
            .Then("Sway");
        tile._animator.State("Sway", 3, loops: true, blendSeconds: 0.3f).OffsetBy("Offset").Turns(card, (0, -2), (0.5f, 2), (1, -2));
        return it.Add(tile);
    }
}
