/*
 * Links daily gifts to RatingPopup: once the runner is there, Started subscribes to the gift
 * manager, and each collected gift leads to OnCollected. RatingPopup is initialized even when no
 * gift manager is found.
 */
namespace Game;

/// <summary>Asks for the review prompt after every daily gift but the first of a series.</summary>
public sealed class RatingPopupManager : BaseManager<RatingPopupManager>
{
    DailyGiftManager _dailyGiftManager;

    public override void Initialize()
    {
        base.Initialize();
        IsInitialized = true;
    }

    protected override async void Started()
    {
        var runner = await ManagerRunner.WaitForRunner();
        if (runner.FillManager(ref _dailyGiftManager))
            _dailyGiftManager.OnCollected += OnCollected;
        RatingPopup.Initialize();
    }

    protected override void Destroyed()
    {
        // Null when the runner had no such manager or Started hadn't got that far.
        if (_dailyGiftManager != null)
            _dailyGiftManager.OnCollected -= OnCollected;
    }

    public void OnCollected()
    {
        Log.Info($"{GetType().Name} Trying to show rating popup");
        // Index 0 asks nothing; 1 and above do.
        bool canShow = _dailyGiftManager.GiftIndex > 0;
        Log.Info($"{GetType().Name} Can show {canShow}");
        if (canShow)
            RatingPopup.RequestRatingWindow();
    }
}
