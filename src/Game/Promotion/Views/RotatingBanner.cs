namespace Game;

/// <summary>A banner that shows one game at a time: it loads the next one's picture, shows it, waits, and goes on.</summary>
public abstract class RotatingBanner : BaseBanner
{
    /// <summary>In <see cref="GroupLoader.ShownGames"/>. It survives hiding, so that the rotation goes on where it was.</summary>
    protected int? _activeGameIndex;

    /// <summary>The picture of this one couldn't be had: the rotation goes on after it, and tries it again when its turn comes round.</summary>
    int? missedGameIndex;

    /// <summary>Each game is reported once in an activation.</summary>
    readonly List<GameInfo> _impressions = [];
    CancellationTokenSource _tokenSource;

    public event ClickedGameDelegate ClickedGame;

    public abstract Customizer GetCusomizer(GameInfo game);

    protected abstract string PictureKeyOf(GameInfo game);

    /// <param name="texture">Null when the host has no such picture.</param>
    protected abstract void ShowPicture(Texture texture);

    protected override void Activate()
    {
        if (ShownGames.Count > 0)
        {
            _impressions.Clear();
            IterateGame();
        }
        SendDisplayEvent(ShownGames.Count > 0);
    }

    protected virtual void HandleClicked(ResolvedGameInfo game) => ClickedGame?.Invoke(Group, game, GetCusomizer(game.Info));

    protected void ClickActiveGame()
    {
        if (_activeGameIndex is { } index && index < ShownGames.Count)
            HandleClicked(ShownGames[index]);
    }

    protected void CancelIteration()
    {
        _tokenSource?.Cancel();
        CancelCalls(nameof(IterateGame));
    }

    async void IterateGame()
    {
        CancelIteration();
        if (ShownGames.Count == 0)
            return;
        var token = (_tokenSource = new()).Token;
        int next = (missedGameIndex ?? _activeGameIndex) + 1 ?? 0;
        if (next >= ShownGames.Count)
            next = 0;
        _activeGameIndex ??= 0;
        var game = ShownGames[next].Info;
        try
        {
            var texture = await FileClient.CreateTextureFromKeyAsync(PictureKeyOf(game), nonReadable: true, token);
            token.ThrowIfCancellationRequested();
            _activeGameIndex = next;
            ShowPicture(texture);
            if (_impressions.Contains(game))
                return;
            _impressions.Add(game);
            DispatchImpressionGameEvent(game, GetCusomizer(game));
        }
        catch (Exception error) when (error is InternetNotReachableException or OperationCanceledException) { }
        finally
        {
            if (!token.IsCancellationRequested)
            {
                missedGameIndex = _activeGameIndex == next ? null : next;
                CallLater(nameof(IterateGame), _changeDisplayedGameDelay);
            }
        }
    }
}
