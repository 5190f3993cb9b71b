namespace Game;

/// <summary>Hands out a gift a day. This is as much of it as the menus need.</summary>
public abstract class DailyGiftManager : ManagerBase
{
    public event Action OnCollectTry,
        OnCollectLater,
        OnCollected;

    public override int Order => ManagerOrder.DAILYGIFT_MANAGER;

    public abstract void ShowCurrentDayGiftWindow();

    protected void DispatchCollectTry() => OnCollectTry.Raise(this);

    protected void DispatchCollectLater() => OnCollectLater.Raise(this);

    protected void DispatchCollected() => OnCollected.Raise(this);
}
