namespace Game;

/// <summary>Loads the hosted icon of a sibling app, one at a time: a new request cancels the last.</summary>
public sealed class AppIconLoader
{
    readonly AppManager _appManager = ManagerRunner.Find<AppManager>();
    CancellationTokenSource _tokenSource;

    /// <summary>Null when the app or its icon isn't known, the load fails, or it is cancelled.</summary>
    /// <param name="iconProperty">Without it a pixel is a unit, and the pivot is the lower left corner.</param>
    public async Task<Sprite> LoadIconAsync(int gameId, AppStatusController.IconProperty iconProperty)
    {
        if (_appManager.FindAppById(gameId) is not { } game)
            return null;
        Cancel();
        var token = (_tokenSource = new()).Token;
        if (!game.TryGetProperty<TextureAssetDynamicProperty>(GameInfoExtensions.GameIconKey, out var icon))
        {
            Debug.LogWarning($"{GetType().Name} Could not find `game_icon` property!");
            return null;
        }
        if (await TryToLoad(icon.Value, token) is not { } texture)
            return null;
        if (token.IsCancellationRequested)
        {
            texture.Dispose();
            return null;
        }

        var shape =
            iconProperty
            ?? new()
            {
                Width = texture.width,
                Height = texture.height,
                PixelsPerUnit = 1,
            };
        var size = new Vector2(shape.Width, shape.Height) / shape.PixelsPerUnit;
        return Sprite.Of(texture, Rect.Between(-shape.Anchor * size, (Vector2.One - shape.Anchor) * size), $"{gameId}");
    }

    public void Cancel()
    {
        _tokenSource?.Cancel();
        _tokenSource = null;
    }

    /// <inheritdoc cref="Cancel"/>
    public void CancelAsyncTask() => Cancel();

    async Task<Texture> TryToLoad(string key, CancellationToken token)
    {
        try
        {
            return string.IsNullOrEmpty(key) ? null : await _appManager.FileClient.CreateTextureFromKeyAsync(key, nonReadable: true, token);
        }
        catch (Exception)
        {
            return null; // whoever asked goes on showing what they have
        }
    }
}
