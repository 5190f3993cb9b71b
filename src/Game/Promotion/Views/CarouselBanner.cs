/*
 * Narrows the corner banner to games with both an icon and a carousel picture, and fetches both
 * kinds in PrepareAsync.
 */
namespace Game;

/// <summary>A corner banner of the games that also have a page for the <see cref="CarouselScreen"/>.</summary>
public sealed class CarouselBanner : CornerBanner
{
    public string _abCarouselBannerTextureProperty = "carousel_banner";

    protected override string AnalyticsKey => "carousel";

    protected override bool ShouldShowGame(GameInfoReference reference, GameInfo game)
    {
        if (PageKeyOf(game) is not null)
            return base.ShouldShowGame(reference, game);
        Log.Warning($"Game {game.PublicName} have no {_abCarouselBannerTextureProperty} ");
        return false;
    }

    protected override async Task PrepareAsync(GamesGroup group, CancellationToken token)
    {
        // Started before the pages are fetched but awaited after them, so that the two downloads
        // can overlap.
        var icons = base.PrepareAsync(group, token);
        await FetchEach(PageKeyOf, token);
        await icons;
    }

    string PageKeyOf(GameInfo game) => game.PictureKey(_abCarouselBannerTextureProperty);
}
