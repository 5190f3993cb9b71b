namespace Game;

/// <summary>Sends promotion's clicks, impressions and installs to analytics.</summary>
public sealed class CrossPromoEventsHandler : DefaultCrossPromoRedirectHandler
{
    /// <summary>Called once, right after the first scene has opened.</summary>
    public static void SetupRedirectHandler() => CrossPromoSystem.SetRedirectHandlerType<CrossPromoEventsHandler>();

    protected override async Task<bool> WaitAnalyticsReady()
    {
        while (ServicesManager.CurrentState == ServicesManager.State.Initializing)
            await Next.Tick;
        return ServicesManager.CurrentState == ServicesManager.State.Initialized;
    }

    protected override void SendClickEvent(GameInfo gameInfo, string sender, Customizer customizer) =>
        AnalyticsClient.Current.LogEvent(
            "click",
            new("target_game", gameInfo.BundleIdentifier),
            new("placement", sender),
            new("ab", CrossPromoUtils.GetABIndex(customizer.GetFullCustomizations(), sender))
        );

    protected override void SendImpression(BundledImpressionData data) =>
        AnalyticsClient.Current.LogEvent("impression", new("game_list", data.GetTargetString()), new("placement", data.Sender));

    protected override void SendInstallEvent(InstallTrackEntry trackEntry) =>
        AnalyticsClient.Current.LogEvent(
            "install",
            new("sender_game", trackEntry.SenderApplication),
            new("placement", trackEntry.Sender),
            new("ab", CrossPromoUtils.GetABIndex(trackEntry.Customizations, trackEntry.Sender))
        );
}
