namespace Game;

/// <summary>Shows one parental gate at a time, and tells whether it was passed.</summary>
public sealed class ParentalViewSystem(IFileClient fileClient, PrefabProvider prefabProvider)
{
    Task<bool> _showTask;
    CancellationTokenSource _cancellationTokenSource;

    /// <summary>From the moment it is asked for.</summary>
    public bool IsVisible => _showTask is { IsCompleted: false };

    /// <summary>False for a wrong answer, and when the gate was closed, cancelled or couldn't be shown.</summary>
    public async Task<bool> Show()
    {
        if (IsVisible)
            throw new InvalidOperationException("Already visible!");
        _cancellationTokenSource = new();
        try
        {
            return await (_showTask = ShowInternal(_cancellationTokenSource.Token));
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception error)
        {
            Log.Info(error.StackTrace);
            throw;
        }
        finally
        {
            prefabProvider.Unload();
            Dispose(cancel: false);
        }
    }

    /// <param name="cancel">Closes an open gate, as not passed.</param>
    public void Dispose(bool cancel)
    {
        if (_cancellationTokenSource is not { } showing)
            return;
        _cancellationTokenSource = null;
        if (cancel)
            showing.Cancel();
        showing.Dispose();
    }

    async Task<bool> ShowInternal(CancellationToken token)
    {
        var template = await prefabProvider.LoadPrefabAsync(fileClient, token);
        token.ThrowIfCancellationRequested();
        if (template == null)
        {
            Log.Error("The parental gate's template could not be loaded");
            return false;
        }
        Log.Info($"Loaded from bundle {prefabProvider.LoadedFromBundle}");
        return PrefabProvider.Instantiate<ParentalGate>(template, out _) is { } gate && await gate.ShowAsync(token);
    }
}
