namespace Game;

/// <summary>Shows its list of games while it may, and starts over when the list changes.</summary>
public abstract class BaseBanner : GroupLoader
{
    public string _isVisibleAnimatorKey = "IsVisible";

    /// <summary>Seconds.</summary>
    public float _changeDisplayedGameDelay = 2;

    bool _loaded;

    public event ImpressionDelegate Impression;

    /// <summary>At every activation: whether there is a game to show.</summary>
    public event Action<bool> Display;

    public bool CanShow
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (!_loaded)
                return;
            if (value)
                Activate();
            else
                Deactivate();
        }
    }

    protected override bool ShouldShow(GamesGroup group) => true;

    protected override void UseShownGames()
    {
        if (_loaded && CanShow)
            Deactivate();
        _loaded = true;
        if (CanShow)
            Activate();
    }

    protected abstract void Activate();
    protected abstract void Deactivate();

    protected void DispatchImpressionGameEvent(GameInfo game, Customizer customizer) => Impression?.Invoke(Group, game, customizer);

    protected void SendDisplayEvent(bool isShown) => Display.Raise(isShown);
}
