namespace Game;

public delegate void ClickedGameDelegate(GamesGroup group, ResolvedGameInfo game, Customizer customizer);

public delegate void ImpressionDelegate(GamesGroup group, GameInfo game, Customizer customizer);

/// <summary>Follows one group of the configuration, and makes of each of its values a short list of games to show.</summary>
public abstract class GroupLoader : Component
{
    public string _groupKey = "";
    public string _newGamePropertyKey = "new_game";
    public int _shownGamesNumber = 4;
    public string _enabledPropertyKey = "enabled";
    public string _randomizeItemsPropertyKey = "randomize_order";
    public string _orderNewGames = "order_new";
    public string _urlSchemeKey = "url_scheme";

    readonly List<ResolvedGameInfo> _shownGames = [];

    public GamesGroup Group { get; private set; }
    public IReadOnlyList<ResolvedGameInfo> ShownGames => _shownGames;

    /// <summary>Set by whoever makes it, before its first step.</summary>
    public CrossPromoConfigTracker CrossPromoConfigTracker { get; set; }

    /// <inheritdoc cref="CrossPromoConfigTracker"/>
    public IFileClient FileClient { get; set; }

    protected override void Started()
    {
        if (string.IsNullOrEmpty(_groupKey))
            throw new InvalidOperationException(nameof(_groupKey));
        if (CrossPromoConfigTracker is null)
            throw new InvalidOperationException(nameof(CrossPromoConfigTracker));
        CrossPromoConfigTracker.SubscribeGroupChange(Updated, _groupKey);
    }

    protected override void Destroyed() => CrossPromoConfigTracker?.UnsubscribeGroupChange(Updated, _groupKey);

    protected abstract bool ShouldShow(GamesGroup group);

    /// <summary>Fetches what the list needs before it is used.</summary>
    protected virtual Task PrepareAsync(GamesGroup group, CancellationToken token) => Task.CompletedTask;

    /// <summary>Neither this app nor one that is installed.</summary>
    protected virtual bool ShouldShowGame(GameInfoReference reference, GameInfo game)
    {
        if (game.BundleIdentifier == Device.Current.appIdentifier)
            return false;
        if (Device.Current.platform != "iOS")
            return !game.IsAppInstalled();
        if (game.Text(_urlSchemeKey) is { } scheme)
            return !ApplicationHandler.IsAppInstalled(scheme);
        Log.Error("Could not get url scheme for " + game.PublicName);
        return true;
    }

    protected abstract void UseShownGames();

    /// <summary>Brings one picture of every shown game to this machine, one after the other.</summary>
    protected async Task FetchEach(Func<GameInfo, string> keyOf, CancellationToken token)
    {
        foreach (var game in _shownGames.ToArray())
            await FileClient.GetFileAsync(new(keyOf(game.Info)), token);
    }

    async void Updated(GamesGroup group)
    {
        Group = group;
        if (group.Flag(_enabledPropertyKey) == false)
        {
            Log.Info("Won t show " + group.GroupKey + " group because its disabled");
            return;
        }
        if (!ShouldShow(group))
            return;
        try
        {
            var games = await group.Items.LoadInfosAsync(FileClient, CancellationToken.None);
            if (IsLeaving)
                return;
            group.CheckRandomize(games, _randomizeItemsPropertyKey);
            group.CheckOrder(games, _orderNewGames, game => game.IsNew(_newGamePropertyKey));
            _shownGames.Clear();
            _shownGames.AddRange(games.Where(game => ShouldShowGame(game.Reference, game.Info)).Take(_shownGamesNumber));
            await PrepareAsync(group, CancellationToken.None);
            if (!IsLeaving)
                UseShownGames();
        }
        catch (InternetNotReachableException) { }
    }
}
