/*
 * Fits the rotation of its base class to two images and a tap button. The base picks the next
 * game, loads its picture and calls ShowPicture; the overrides here supply the picture key, show
 * the images when there are games, and stop the rotation when the strip is hidden.
 */
namespace Game;

/// <summary>A strip that shows the wide pictures of its games in turn.</summary>
public sealed class HorizontalBanner : RotatingBanner
{
    [Needed]
    public RawImage rawImageBanner;

    [Needed]
    public Image backgroundImage;

    [Needed]
    public Button smallBannerButton;

    protected override void Started()
    {
        smallBannerButton.tapped += ClickActiveGame;
        ShowImages(false);
        base.Started();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Deactivate();
    }

    public override Customizer GetCusomizer(GameInfo game) => game.ShownAs("horizontalbanner", GameInfoExtensions.HorizontalBannerKey);

    protected override string PictureKeyOf(GameInfo game) => game.PictureKey(GameInfoExtensions.HorizontalBannerKey);

    protected override void ShowPicture(Texture texture) => rawImageBanner.Replace(texture);

    protected override bool ShouldShowGame(GameInfoReference reference, GameInfo game)
    {
        if (PictureKeyOf(game) is not null)
            return base.ShouldShowGame(reference, game);
        Log.Warning($"Option {GameInfoExtensions.HorizontalBannerKey} not defined on game {game.PublicName}!");
        // Refusing one game also stops the rotation and hides the images.
        Deactivate();
        return false;
    }

    /// <summary>The first step then shows the second game.</summary>
    protected override void UseShownGames()
    {
        // With three games the next step takes 0 + 1 = 1; with one game, 1 is past the end and
        // wraps to 0.
        _activeGameIndex = 0;
        base.UseShownGames();
    }

    protected override void Activate()
    {
        if (ShownGames.Count > 0)
            ShowImages(true);
        base.Activate();
    }

    protected override void Deactivate()
    {
        // Cancelled before the picture is cleared, or a load still under way could put its picture
        // back.
        CancelIteration();
        rawImageBanner.Replace(null);
        ShowImages(false);
    }

    void ShowImages(bool areShown) => rawImageBanner.enabled = backgroundImage.enabled = areShown;
}
