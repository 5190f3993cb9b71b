namespace Game;

/// <summary>Loads an asset by address, applies it, and holds it until another one replaces it. The last request always wins.</summary>
public abstract class AssetHandleBehaviour<T> : Component
    where T : EngineObject
{
    AssetHandle<T> _handle;
    CancellationTokenSource _tokenSource;

    /// <summary>Raised after each applied change, with the new asset or with null.</summary>
    public event Action<T> ReferenceChanged;

    /// <summary>Returns at once; the asset is applied in a later tick. No reference clears the target.</summary>
    public void SetReference(AssetReference<T> reference)
    {
        _tokenSource?.Cancel();
        _tokenSource = new();
        _ = LoadAsync(reference, _tokenSource.Token);
    }

    public void ReleaseHandle()
    {
        _handle?.Release();
        _handle = null;
    }

    protected abstract void SetObjectReference(T asset);

    protected override void Destroyed()
    {
        _tokenSource?.Cancel();
        ReleaseHandle();
    }

    async Task LoadAsync(AssetReference<T> reference, CancellationToken token)
    {
        try
        {
            var handle = reference is { IsSet: true } ? reference.Load() : null;
            while (handle is { IsDone: false })
                await Next.Tick;

            // A failed load has been logged by the assets, and leaves what was shown before.
            if (token.IsCancellationRequested || IsGone || handle is { Status: AssetStatus.Failed })
            {
                handle?.Release();
                return;
            }
            ReleaseHandle();
            _handle = handle; // before anybody is told: a listener may ask for the next one
            SetObjectReference(handle?.Result);
            ReferenceChanged.Raise(handle?.Result);
        }
        catch (Exception error)
        {
            Debug.LogException(error, this);
            throw;
        }
    }
}
