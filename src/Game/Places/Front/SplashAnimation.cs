namespace Game;

/// <summary>The game's first picture: the main camera draws into it, live, while it grows to fill the window.</summary>
public sealed class SplashAnimation : Component
{
    /// <summary>When its movements have ended, the splash is over. Those that loop don't count.</summary>
    [Needed]
    public TweenAnimation _completedAnimation;

    /// <summary>Shows what the camera sees.</summary>
    [Needed]
    public RawImage _rawImage;

    TweenAnimation[] _animations;
    Texture _renderTexture;
    Camera _camera;
    int _count;

    /// <summary>Called once the splash is gone.</summary>
    public Action FinishedAnimation;

    public bool IsPlaying => _renderTexture is not null;

    protected override void Created()
    {
        _animations = [.. sceneObject.AllBelow<TweenAnimation>(inactive: true)];
        _camera = Camera.Main;
    }

    protected override void Destroyed() => Release();

    public void Play()
    {
        if (IsPlaying)
            return;
        _renderTexture = new(Screen.Width, Screen.Height);
        _rawImage.texture = _renderTexture;
        if (_camera != null)
            _camera.targetTexture = _renderTexture;
        foreach (var animation in _animations)
            animation.Play();
        _count = 0;
        foreach (var (tween, loops) in _completedAnimation.tweens)
            if (!loops)
            {
                tween.Do(TweenComplete);
                _count++;
            }
    }

    void TweenComplete()
    {
        if (--_count > 0)
            return;
        var finished = FinishedAnimation;
        sceneObject.DestroyNow();
        finished?.Invoke();
    }

    protected override void Update()
    {
        if (!IsPlaying || Camera.Main == _camera || Camera.Main == null)
            return;
        if (_camera != null)
            _camera.targetTexture = null;
        _camera = Camera.Main;
        _camera.targetTexture = _renderTexture;
    }

    /// <summary>Gives the camera back to the window.</summary>
    public void Release()
    {
        if (!IsPlaying)
            return;
        if (_camera != null)
            _camera.targetTexture = null;
        _rawImage.texture = null;
        _renderTexture.Dispose();
        _renderTexture = null;
    }
}
