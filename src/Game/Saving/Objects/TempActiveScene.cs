namespace Game;

/// <summary>Makes a scene the active one until it is disposed, so that objects made without a parent land there.</summary>
public struct TempActiveScene : IDisposable
{
    Scene _initialScene;

    public TempActiveScene(Scene target)
    {
        if (target is not { IsLoaded: true })
        {
            Debug.LogError("target is invalid!");
            return;
        }
        _initialScene = Scenes.Active;
        Scenes.Active = target;
    }

    public void Dispose()
    {
        if (_initialScene is { IsLoaded: true })
            Scenes.Active = _initialScene;
        _initialScene = null;
    }
}
