namespace Game;

/// <summary>What other services know of the daily gifts. The town hands out none yet, so no runner has one.</summary>
public class DailyGiftManager : ManagerBase
{
    public event Action OnCollected;

    /// <summary>Of the gift that was collected last, within its series.</summary>
    public int GiftIndex { get; protected set; }

    public override int Order => ManagerOrder.DAILYGIFT_MANAGER;

    protected void DispatchCollected() => OnCollected.Raise();
}
