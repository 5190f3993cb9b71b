namespace Game;

/// <summary>Owns the time of day and the weather: both are the same in the whole town, and are saved whenever they change.</summary>
public sealed class EnvironmentManager : ManagerBase
{
    // Saves hold the numbers.
    public enum WeatherState
    {
        sunny,
        rain,
        snow,
    }

    static readonly int weatherStateLength = Enum.GetValues<WeatherState>().Length;

    /// <summary>True when a day begins. Also raised when a room opens.</summary>
    public event Action<bool> onDaytimeChanging;

    /// <summary>Also raised when a room opens in that weather; the second value is true then.</summary>
    public event Action<WeatherState, bool> OnWeatherChanged;

    public event Action onRainStart,
        onRainStop,
        onSnowStart,
        onSnowStop;

    public FlatLightController flatLightManager = new();
    public WeatherController weatherController;
    public bool enableFlatLight = true,
        enableWeather;
    public WeatherState weatherState;

    /// <summary>Holds the tiles of rain and snow, at the open room's upper left corner.</summary>
    [NotStored]
    public Transform weatherEffectParent;

    SaveManager _saveManager;

    public override int Order => ManagerOrder.ENVIRONMENT_MANAGER;

    public bool isDaytime => flatLightManager is not { isDaytime: false };

    /// <summary>How often night has fallen and morning has come in this town.</summary>
    public int daytimeChanges
    {
        get => Preferences.Int("daytime-changes");
        private set => Preferences.Set("daytime-changes", value);
    }

    public override void HandleStart(ManagerRunner runner)
    {
        if (enableWeather)
        {
            weatherController?.Init(runner);
            weatherController ??= new();
            weatherEffectParent = new SceneObject("WeatherEffectParent").transform;
            runner.scene.Add(weatherEffectParent.sceneObject);
        }
        // Before the light controller subscribes: lamps know the time of day by the time it collects them.
        runner.GetManager<RoomManager>().OnRoomLoaded += RoomLoaded;
        flatLightManager?.Init(runner);
        SetActiveFlatLight(enableFlatLight);
        runner.FillManager(ref _saveManager);
    }

    public void SetActiveFlatLight(bool active)
    {
        enableFlatLight = active;
        flatLightManager?.enabled = active && flatLightManager.data != null;
    }

    void RoomLoaded(Room room)
    {
        SetDayTime(_saveManager.IsDaytime);
        if (!enableWeather)
            return;
        weatherController.SetUpWeatherForRoom(room);
        ChangeWeather((WeatherState)_saveManager.WeatherStateIndex, onRoomLoad: true);
        weatherEffectParent.Position = new(room.LeftLimit, room.UpperLimit, 0);
    }

    // Each change is written to the disk at once: none when a room only says the same again.
    public void SetDayTime(bool dayTime)
    {
        flatLightManager?.isDaytime = dayTime;
        if (flatLightManager is null || !enableFlatLight)
            return;
        flatLightManager.SetAmbient(dayTime ? 0 : 1);
        bool changes = _saveManager.IsDaytime != dayTime;
        if (changes)
            daytimeChanges++;
        onDaytimeChanging.Raise(dayTime);
        if (changes)
            _saveManager.IsDaytime = dayTime;
    }

    public void SwapDayTime() => SetDayTime(!isDaytime);

    public void ChangeWeather(WeatherState newWeatherState, bool onRoomLoad)
    {
        weatherState = newWeatherState;
        if (_saveManager.WeatherStateIndex != (int)newWeatherState)
            _saveManager.WeatherStateIndex = (int)newWeatherState;
        if (enableWeather)
            weatherController.ControlWeatherEffects(newWeatherState);
        OnWeatherChanged.Raise(newWeatherState, onRoomLoad);
    }

    public void ChangeWeather(int newWeatherStateIndex) => ChangeWeather((WeatherState)newWeatherStateIndex, onRoomLoad: false);

    public void StartNextWeather() => ChangeWeather(((int)weatherState + 1) % weatherStateLength);

    public void DispatchStartRainEvent() => onRainStart.Raise();

    public void DispatchStopRainEvent() => onRainStop.Raise();

    public void DispatchStartSnowEvent() => onSnowStart.Raise();

    public void DispatchStopSnowEvent() => onSnowStop.Raise();
}
