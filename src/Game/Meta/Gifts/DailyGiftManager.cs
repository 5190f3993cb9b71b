namespace Game;

/// <summary>Hands out a gift a day. This is as much of it as the menus and the review prompt need.</summary>
public abstract class DailyGiftManager : ManagerBase
{
    public event Action OnWindowShow,
        OnCollectTry,
        OnCollectLater,
        OnCollected;

    /// <summary>The phone's games and the unboxing of a skin switch the gifts off for a while.</summary>
    public bool enableDailyGifts = true;

    /// <summary>Of the gift that was collected last, within its series.</summary>
    public int GiftIndex { get; protected set; }

    public override int Order => ManagerOrder.DAILYGIFT_MANAGER;

    public abstract void ShowCurrentDayGiftWindow();

    protected void DispatchWindowShow() => OnWindowShow.Raise(this);

    protected void DispatchCollectTry() => OnCollectTry.Raise(this);

    protected void DispatchCollectLater() => OnCollectLater.Raise(this);

    protected void DispatchCollected() => OnCollected.Raise(this);
}
