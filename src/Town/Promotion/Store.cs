/*
 * Answers the device's requests for a store page or a review with panels inside the game. StandIn
 * sets both handlers on Device.Current, and each of them calls Open, which copies a template and
 * destroys that copy once it is hidden. Both templates are built on Card, whose button closes the
 * panel. A store page then fills itself in Show from the hosted game files.
 */
using System.Web;
using static Town.PromotionParts;

namespace Town;

/// <summary>What a phone's store would show: plain panels here. Nothing is bought, fetched or sent.</summary>
public static class Store
{
    /// <summary>Lets the device show its pages and its review prompt this way.</summary>
    public static void StandIn()
    {
        // Show is not awaited, so the caller goes on at once while the name and icon are still
        // loading.
        Device.Current.showPage = static page => Open(StorePage).Show(page).Forget();
        Device.Current.showReviewPrompt = static async () =>
        {
            var prompt = Open(ReviewPrompt);
            // The variable is not set again: it equals null once the copy is destroyed, which Open
            // arranges for the moment the panel hides. So the task ends when the card has been
            // closed.
            await Wait.Until(() => prompt == null);
        };
    }

    public static StorePage StorePage(SceneObject it)
    {
        var card = Card(it, out _);
        card.Image(Icons.ShoppingBags, (-190, 120), 0.8f, turn: 10);
        return it.Add(
            new StorePage
            {
                loading = card.Image(Art.Ui.Spinner, (0, 140), 0.9f).sceneObject.Add(new UILoading()),
                icon = card.Panel("Icon", (200, 200), at: (0, 140)).Hosted(),
                title = card.Text("Name", (0, -16), 38, Palette.VioletDeep, width: 440, lines: 2),
            }
        );
    }

    /// <summary>Five stars that appear one after the other, also when the face is tapped, and light up under a finger. Nobody learns how many.</summary>
    public static UIObject ReviewPrompt(SceneObject it)
    {
        var card = Card(it, out var panel);
        var stars = new SceneObject[5];
        for (int i = 0; i < stars.Length; i++)
        {
            // i - 2 runs from -2 to 2, which centres the row: x is -172, -86, 0, 86 and 172. The
            // pale star stays, and the full one on top of it is what the toggle switches.
            var star = card.Image(Icons.Star, ((i - 2) * 86, -50), 0.76f, tint: Color.White.WithAlpha(0.3f));
            star.Pressable().Clicks().Toggles(star.sceneObject.Image(Icons.Star));
            stars[i] = star.sceneObject;
        }
        var row = card.Add(new AnimationChainEnableElements { gameObjectsToEnable = stars, elementsPerSecond = 6 });

        var face = card.Image(Icons.SmilingFaceWithHearts, (0, 90), 1.5f);
        var again = face.sceneObject.Add(new UIButton { Button = face.Pressable().Clicks() });
        // Off has to come before on: setting true on a row that is already enabled would change
        // nothing, and the stars would not appear again.
        again.Action.Sets(() => row.enabled, false);
        again.Action.Sets(() => row.enabled, true);
        return panel;
    }

    /// <summary>
    /// The UIObject sits on the root and not on the card, so the button hides the canvas with all
    /// that is on it.
    /// </summary>
    static SceneObject Card(SceneObject it, out UIObject panel)
    {
        it.Add(new Canvas { order = StoreOrder });
        it.Dims();
        panel = it.Add(new UIObject());
        var card = it.TiedTo((0.5f, 0.5f), "Card");
        card.Image(Art.Ui.Panel, scale: 1.25f);
        card.RoundButton("Done", Art.Ui.MarkConfirm, Palette.Leaf, (0, -140), 1.15f).sceneObject.Add(new UICloseButton { Target = panel });
        return card;
    }

    /// <summary>
    /// Each call copies the template's root, so a panel starts untouched however the last one was
    /// left.
    /// </summary>
    static T Open<T>(Func<SceneObject, T> panel)
        where T : Component
    {
        var copy = Template.Of(panel).root.Copy();
        Scenes.Keep(copy);
        copy.Get<UIObject>().HideEvent += copy.Destroy;
        return copy.Get<T>();
    }
}

/// <summary>Shows the name and icon of the app that an address names, or else the address itself.</summary>
public sealed class StorePage : Component
{
    [Needed]
    public RawImage icon;

    [Needed]
    public Label title;

    [Needed]
    public UILoading loading;

    protected override void Destroyed() => icon.Replace(null);

    /// <summary>
    /// An address with "?id=abc" shows "abc" first, then the public name if Games/abc.json can be
    /// loaded. Without an id the host is shown and nothing is loaded.
    /// </summary>
    public async Task Show(Uri page)
    {
        var app = HttpUtility.ParseQueryString(page.Query)["id"];
        title.text = app ?? page.Host;
        loading.Show();
        var files = new FileClientWrapper(Hosting.Client, "CrossPromo/");
        // Without internet the title stays as it was set above, and the icon stays as built. Other
        // failures go on to the caller, after the finally block.
        try
        {
            if (app is null || await files.LoadObjectFromJsonAsync<GameInfo>($"Games/{app}.json", default) is not { } game)
                return;
            title.text = game.PublicName;
            if (game.PictureKey(GameInfoExtensions.GameIconKey) is { } key)
                icon.Replace(await files.CreateTextureFromKeyAsync(key, nonReadable: true, default));
        }
        catch (InternetNotReachableException) { }
        finally
        {
            // This runs after the early return and after a failure too. The panel may have been
            // closed during the loading, hence the check that the sign still exists.
            loading.OrNull()?.Hide();
        }
    }
}
