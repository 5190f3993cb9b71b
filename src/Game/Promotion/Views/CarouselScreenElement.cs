/*
 * Loads one game's picture into its page and passes on taps of the button. CarouselScreen copies
 * the prefab, calls Setup and listens to DownloadClicked. A new Setup or the end of the page
 * cancels the load in progress.
 */
namespace Game;

/// <summary>One page of the carousel: a game's wide picture, and the button that leads to the game.</summary>
public sealed class CarouselScreenElement : Component
{
    public string _abTextureProperty = "carousel_banner";

    [Needed]
    public Button _button;

    [Needed]
    public RawImage _rawImage;

    [Needed]
    public AspectFitter _ratioFitter;

    CancellationTokenSource _tokenSource;

    public event Action<CarouselScreenElement, Customizer> DownloadClicked;

    public ResolvedGameInfo TargetGame { get; private set; }

    protected override void Started() => _button.tapped += ClickedDownload;

    protected override void Destroyed()
    {
        _tokenSource?.Cancel();
        _rawImage.Replace(null);
    }

    /// <param name="syncLoad">The picture is decoded on this thread, so that the screen opens with it.</param>
    public async void Setup(IFileClient fileClient, ResolvedGameInfo game, bool syncLoad)
    {
        sceneObject.name = game.Info.BundleIdentifier ?? "";
        TargetGame = game;
        _tokenSource?.Cancel();
        var token = (_tokenSource = new()).Token;
        if (game.Info.PictureKey(_abTextureProperty) is not { } key)
        {
            Log.Warning($"Game {game.Info.PublicName} have no {_abTextureProperty}");
            return;
        }
        try
        {
            var texture = await fileClient.CreateTextureFromKeyAsync(key, nonReadable: true, token, trySync: syncLoad);
            // A load can finish although it was cancelled meanwhile; this keeps its picture off a
            // page that is destroyed or set up for another game. The exception ends quietly in the
            // catch below.
            token.ThrowIfCancellationRequested();
            _rawImage.Replace(texture);
            if (texture is null)
                Log.Error("Failed to load " + key + "!");
            else
                UpdateRatio(texture);
        }
        catch (Exception error) when (error is InternetNotReachableException or OperationCanceledException) { }
    }

    /// <summary>
    /// CarouselScreen uses this for impressions too, so views and clicks of a page name the same
    /// placement and property.
    /// </summary>
    public Customizer GetCusomizer(GameInfo game) => game.ShownAs("carouselscreenelement", _abTextureProperty);

    /// <summary>
    /// The cast prevents whole-number division: 1000 by 600 gives about 1.67, not 1.
    /// </summary>
    void UpdateRatio(Texture texture) => _ratioFitter.aspectRatio = (float)texture.width / texture.height;

    void ClickedDownload() => DownloadClicked.Raise(this, GetCusomizer(TargetGame.Info));
}
