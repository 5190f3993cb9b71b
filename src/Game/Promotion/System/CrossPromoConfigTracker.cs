namespace Game;

/// <summary>Holds the current configuration, and tells each subscriber when its group has a new value.</summary>
public class CrossPromoConfigTracker(IFileClient fileClient)
{
    readonly Dictionary<string, StateData> _dataListeners = [];

    /// <summary>The subscribers of one group, and its last value.</summary>
    public sealed class StateData
    {
        public Action<GamesGroup> Callbacks;
        public GamesGroup CurrentValue;
    }

    /// <summary>Null until one has been read.</summary>
    public CrossPromoConfiguration Configuration { get; private set; }

    public event Action<CrossPromoConfiguration> ConfigurationChanged;

    protected virtual string FailureMessage => "Failed to get cross promo config ";

    /// <summary>Null, and nothing changes, when the file can't be read. A group that it no longer has keeps its last value.</summary>
    public async Task<CrossPromoConfiguration> UpdateConfigAsync(string key, CancellationToken token)
    {
        if (await fileClient.LoadObjectFromJsonAsync<CrossPromoConfiguration>(key, token) is not { } configuration)
        {
            Log.Error(FailureMessage + key);
            return null;
        }
        configuration.Groups.RemoveAll(group => group?.GroupKey is null);
        Configuration = configuration;
        foreach (var group in configuration.Groups)
        {
            var state = GetStateData(group.GroupKey);
            state.CurrentValue = group;
            state.Callbacks.Raise(group);
        }
        ConfigurationChanged.Raise(configuration);
        return configuration;
    }

    /// <summary>Called at once when the group is known already.</summary>
    public void SubscribeGroupChange(Action<GamesGroup> callback, string key)
    {
        ArgumentNullException.ThrowIfNull(callback);
        var state = GetStateData(key);
        state.Callbacks += callback;
        if (state.CurrentValue is { } group)
            callback(group);
    }

    public void UnsubscribeGroupChange(Action<GamesGroup> callback, string key)
    {
        ArgumentNullException.ThrowIfNull(callback);
        GetStateData(key).Callbacks -= callback;
    }

    public StateData GetStateData(string key)
    {
        ArgumentNullException.ThrowIfNull(key);
        return _dataListeners.TryGetValue(key, out var state) ? state : _dataListeners[key] = new();
    }
}
