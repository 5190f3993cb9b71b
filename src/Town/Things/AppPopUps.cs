namespace Town;

/// <summary>The small windows about sibling games that aren't here yet.</summary>
public static class AppPopUps
{
    /// <summary>
    /// Makes a sign stand for a game: beside it hangs an hourglass while that isn't out, and a shopping bag while it is in the store.
    /// </summary>
    internal static AppNavigationController Announces(SceneObject it, SceneObject sign, int app, (float x, float y) besideIt)
    {
        sign.Tappable().TapsAtLast(Sfx.Tap);
        var about = it.Add(new AppNavigationController()).StandsFor(app);
        about.appNavigator = it.Child("Way").Add(new AppNavigator { goToApp = about });
        about.comingSoonGameObject = it.Hourglass(besideIt);
        about.comingSoonGameObject.Tappable().TapsAtLast(Sfx.Tap);
        var store = about.goToStoreGameObject = it.Child("Store");
        var bag = store.ShoppingBag(besideIt);
        bag.Tappable().TapsAtLast(Sfx.ShopBell).WhenTapped(bag.Squashes()).pointerTap.Calls(about.DisplayStoreWindow);
        foreach (var mark in (ReadOnlySpan<SceneObject>)[about.appNavigator.sceneObject, about.comingSoonGameObject, store])
            mark.SetActive(false);
        return about;
    }

    /// <summary>A tap on any of these signs, or on its hourglass, opens the window about its game.</summary>
    public static StreetPopUpHandler OpensStreetPopUps(this SceneObject it, params AppNavigationController[] signs) =>
        it.Opens(AboutAGame, signs);

    /// <summary>The same in a station of the metro.</summary>
    internal static StreetPopUpHandler OpensMetroPopUps(this SceneObject it, params AppNavigationController[] signs) =>
        it.Opens(AboutAStation, signs);

    internal static StreetPopUpHandler.PopupAnimationProperties Bounces =>
        new()
        {
            WaitTime = 2,
            AnimationDuration = 0.5f,
            EndScale = Vector2.One,
            offsetFromCameraBounds = new(1.8f, 1.5f),
        };

    static StreetPopUpHandler Opens<T>(this SceneObject it, Func<SceneObject, T> window, AppNavigationController[] signs)
        where T : StreetPopUp
    {
        it.LiesBeforeAll();
        return it.Add(
            new StreetPopUpHandler
            {
                clickables =
                [
                    .. signs.Select(static sign => sign.sceneObject.Below<Clickable>()),
                    .. signs.Select(static sign => sign.comingSoonGameObject.Get<Clickable>()),
                ],
                popUpWindow = Template.Of(window).root,
                sound = it.Plays(Sfx.Notice),
                canvas = it.WorldCanvas("Popups"),
                PopupAnimation = Bounces,
            }
        );
    }

    /// <summary>The family's sign on a card, and what will be there some day.</summary>
    public static StreetPopUp AboutAGame(SceneObject it) => Card(it, new StreetPopUp(), Icons.House);

    /// <summary>No train goes there yet.</summary>
    public static MetroPopUp AboutAStation(SceneObject it)
    {
        var card = Card(it, new MetroPopUp(), Icons.Tram);
        card.OkButton.onClick.Calls(card.Stop);
        card.OkButton.onClick.Calls(card.DestroyMe);
        return card;
    }

    static T Card<T>(SceneObject it, T window, Sprite picture)
        where T : StreetPopUp
    {
        it.Image(Art.Ui.Panel, scale: 0.7f);
        var sign = it.Panel("Sign", size: (200, 90));
        sign.sceneObject.Image(Art.Street.Sign, (0, 22));
        var icon = sign.sceneObject.Image(picture, (0, 0), scale: 0.7f);
        Image[] samples = [it.Image(Icons.Sparkles, (-78, 20), 0.6f), it.Image(Icons.Sparkles, (78, 20), 0.6f, mirror: true)];
        var words = it.Text("Words", (0, -36), 28, Palette.VioletDeep, width: 250, lines: 1);
        var ok = it.RoundButton("OK", Art.Ui.MarkConfirm, Palette.Leaf, (0, -100), 0.8f);
        (window.OkButton, window.Icon, window.SampleImages) = (ok, icon, [.. samples]);
        window.GameName = words.sceneObject.Add(new LocalizedText { Text = words, key = Texts.ComingSoon });
        window.NorbelSign = new() { sign = sign.sceneObject };
        return it.Add(window);
    }
}
