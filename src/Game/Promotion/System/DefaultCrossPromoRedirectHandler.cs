/*
 * Turns clicks into an opened page and a stored track entry, and impressions into bundled reports.
 * Initialize comes first, since it sets the property key, the system and the tracker that the
 * other calls use. Impression fills the batcher and starts a timer; the timer, a pause of the app
 * or a successful click then empties it through SendBatchesAsync. Every report waits on
 * WaitAnalyticsReady except the click event, which Redirect sends directly.
 */
namespace Game;

/// <summary>Gets the clicks that have passed the parental gate, and all impressions.</summary>
public interface ICrossPromoRedirectHandler
{
    void Initialize(CrossPromoSystem system, CrossPromoSettings settings);
    void Redirect(CrossPromoConfiguration configuration, GamesGroup group, ResolvedGameInfo game, Customizer customizer);
    void Impression(CrossPromoConfiguration configuration, GamesGroup group, GameInfo game, Customizer customizer);
}

/// <summary>
/// Opens the page of a clicked game and leaves a note for it; collects impressions and reports them in batches;
/// at the start, looks whether this app was itself installed after a click. Subclasses send the reports.
/// </summary>
public class DefaultCrossPromoRedirectHandler : ICrossPromoRedirectHandler
{
    const float BatchSeconds = 6;

    string _urlPropertyKey;
    CrossPromoSystem _promoSystem;
    IInstallTracker _installTracker;
    readonly ImpressionBatcher _impressionBatcher = new();
    /// <summary>
    /// Starts out completed, so that the first impression finds no batch pending and starts the
    /// timer.
    /// </summary>
    Task _sendBatch = Task.CompletedTask;

    /// <summary>The games that one placement has shown, as many as fit into one parameter of an event.</summary>
    public sealed class BundledImpressionData(string sender)
    {
        /// <summary>
        /// The joined text must stay shorter than this, so 99 characters still fit and 100 do not.
        /// </summary>
        const int TooLong = 100;

        public readonly string Sender = sender;
        public readonly List<string> Targets = [];
        public readonly List<int> Indexes = [];

        /// <summary>Such as "a1:0;b2:-1".</summary>
        public string GetTargetString() => string.Join(';', Targets.Zip(Indexes, static (target, index) => $"{target}:{index}"));

        /// <summary>
        /// Adds the pair first, measures the joined text and takes the pair out again if it is too
        /// long. "a1:0" has 4 characters; adding b2 with index -1 makes "a1:0;b2:-1", which has 10.
        /// Targets and Indexes change together, because GetTargetString pairs them by position.
        /// </summary>
        public bool TryAdd(string target, int index)
        {
            Targets.Add(target);
            Indexes.Add(index);
            if (GetTargetString().Length < TooLong)
                return true;
            Targets.RemoveAt(Targets.Count - 1);
            Indexes.RemoveAt(Indexes.Count - 1);
            return false;
        }
    }

    public sealed class ImpressionBatcher
    {
        readonly List<BundledImpressionData> _bundledImpressions = [];

        public void AddImpression(string sender, int index, string target)
        {
            // The search itself does the adding: it stops at the first bundle of this sender that
            // accepts the pair. Full bundles refuse and stay in the list, so one sender can have
            // several.
            if (_bundledImpressions.Exists(bundle => bundle.Sender == sender && bundle.TryAdd(target, index)))
                return;
            var next = new BundledImpressionData(sender);
            next.TryAdd(target, index);
            _bundledImpressions.Add(next);
        }

        /// <summary>
        /// Hands out the live list, so nothing may be added or cleared while a caller loops over
        /// it.
        /// </summary>
        public IEnumerable<BundledImpressionData> IterateImpressions() => _bundledImpressions;

        public void ClearImpressions() => _bundledImpressions.Clear();
    }

    public virtual void Initialize(CrossPromoSystem system, CrossPromoSettings settings)
    {
        (_urlPropertyKey, _promoSystem) = (settings.UrlPropertyKey, system);
        CrosspromoEvents.AddApplicationPauseListener(isPaused =>
        {
            // Sends what has gathered when the app pauses, without waiting for the timer to run
            // out.
            if (isPaused)
                SendBatchesAsync().Forget();
        });
        _installTracker = new AndroidFileInterfaceInstallTracker();
        CheckInstall().Forget();
    }

    public virtual async void Redirect(
        CrossPromoConfiguration configuration,
        GamesGroup group,
        ResolvedGameInfo game,
        Customizer customizer
    )
    {
        // The most specific address wins: the game's reference, then its group, then the whole
        // configuration. With none of them, the click ends here, before an entry is stored or a
        // page opened.
        if (
            (game.Reference.Text(_urlPropertyKey) ?? group.Text(_urlPropertyKey) ?? configuration.Text(_urlPropertyKey)) is not { } template
        )
        {
            Log.Error($"Group {group.GroupKey} and crosspromoconfig {configuration.PublicName} is missing property: {_urlPropertyKey}");
            return;
        }
        var sender = customizer.FullPath();
        Log.Info("Click sender:" + sender + " Game:" + game.Info.BundleIdentifier);
        var variables = VariablesOf(game.Info, sender);
        // Awaited before the page opens, so that the entry is already stored when the player
        // leaves this app for the other one.
        await _installTracker.AddInstallTrackEntry(CrossPromoUtils.CreateTrackEntry(game.Info.BundleIdentifier, customizer));
        var url = variables.Replace(template);
        Log.Info("URL: " + url);
        // If the page does not open, no click is reported, though the track entry has been stored
        // by then.
        if (!Device.Current.OpenUrl(url))
            return;
        SendBatchesAsync().Forget();
        SendClickEvent(game.Info, sender, customizer);
    }

    /// <summary>What the address of a game's page may name in braces.</summary>
    public static SimpleVarReplacer VariablesOf(GameInfo game, string sender)
    {
        var variables = new SimpleVarReplacer();
        variables.AddEntry("APPLICATION_IDENTIFIER", Device.Current.appIdentifier);
        // The URL-safe forms only drop the dots: "com.a.b" becomes "comab".
        variables.AddEntry("APPLICATION_IDENTIFIER_URL_SAFE", Device.Current.appIdentifier.Replace(".", ""));
        variables.AddEntry("TARGET_IDENTIFIER", game.BundleIdentifier);
        variables.AddEntry("TARGET_IDENTIFIER_URL_SAFE", game.BundleIdentifier?.Replace(".", ""));
        variables.AddEntry("SENDER", sender);
        game.AddDynamicReplacements(variables);
        return variables;
    }

    public virtual void Impression(CrossPromoConfiguration configuration, GamesGroup group, GameInfo game, Customizer customizer)
    {
        // Reports carry short identifiers, so without a shortener nothing is recorded and no timer
        // starts.
        if (_promoSystem.IdentifierShortner is not { } shortner)
            return;
        var sender = customizer.FullPath();
        if (shortner.TryGetShortIdentifier(game.BundleIdentifier, out var target))
            _impressionBatcher.AddImpression(sender, CrossPromoUtils.GetABIndex(customizer.GetFullCustomizations(), sender), target);
        else
            Log.Error("Could not get short id for: " + game.BundleIdentifier + " !");
        // One timer serves all impressions that come while it runs: the first starts the wait of
        // BatchSeconds, later ones just join the list. A send that failed also counts as
        // completed, so it does not block the next batch.
        if (_sendBatch.IsCompleted)
            (_sendBatch = QueueBatchSend()).Forget();
    }

    /// <summary>False when analytics will never be ready.</summary>
    protected virtual Task<bool> WaitAnalyticsReady() => Task.FromResult(true);

    protected virtual void SendClickEvent(GameInfo gameInfo, string sender, Customizer customizer) =>
        Log.Info("You should send click event to analytics!");

    protected virtual void SendImpression(BundledImpressionData data) => Log.Info("You should send impression bunlde to analytics!");

    protected virtual void SendInstallEvent(InstallTrackEntry trackEntry) => Log.Info("You should send install event to analytics!");

    async Task CheckInstall()
    {
        // If analytics will never be ready, the entry is not even looked up, as it could not be
        // reported.
        if (!await WaitAnalyticsReady())
            return;
        if (await _installTracker.TryGetInstallTrackEntry() is not { } entry)
        {
            Log.Info("Null track entry ");
            return;
        }
        Log.Info("This app installed from " + entry.SenderApplication);
        SendInstallEvent(entry);
    }

    async Task QueueBatchSend()
    {
        await Wait.Seconds(BatchSeconds);
        await SendBatchesAsync();
    }

    async Task SendBatchesAsync()
    {
        // There is no await between this loop and the clearing, so impressions that arrive during
        // the wait for analytics are sent too. If analytics will never be ready, the list is still
        // cleared, which keeps it from growing.
        if (await WaitAnalyticsReady())
            foreach (var bundle in _impressionBatcher.IterateImpressions())
                SendImpression(bundle);
        _impressionBatcher.ClearImpressions();
    }
}
