namespace Game;

/// <summary>Day or night, sun, rain or snow: the same in the whole town, and the same again tomorrow.</summary>
public sealed class EnvironmentManager : ManagerBase
{
    // Saves hold the numbers.
    public enum WeatherState
    {
        sunny,
        rain,
        snow,
    }

    /// <summary>True when a day begins.</summary>
    public event Action<bool> onDaytimeChanging;

    /// <summary>Also told when a room opens in that weather; the second value is true then.</summary>
    public event Action<WeatherState, bool> OnWeatherChanged;

    public FlatLightController flatLightManager = new();
    public bool enableFlatLight = true;
    public bool enableWeather = true;
    public WeatherState weatherState;

    SaveManager saveManager;

    public override int Order => ManagerOrder.ENVIRONMENT_MANAGER;

    public bool isDaytime => flatLightManager is not { isDaytime: false };

    public override void HandleStart(ManagerRunner runner)
    {
        runner.FillManager(ref saveManager);
        runner.GetManager<RoomManager>().OnRoomLoaded += RoomLoaded;
        if (flatLightManager is null)
            return;
        flatLightManager.Init(runner);
        SetActiveFlatLight(enableFlatLight);
    }

    public void SetActiveFlatLight(bool active)
    {
        enableFlatLight = active;
        flatLightManager?.enabled = active && flatLightManager.data != null;
    }

    void RoomLoaded(Room room)
    {
        SetDayTime(saveManager.IsDaytime);
        ChangeWeather((WeatherState)saveManager.WeatherStateIndex, onRoomLoad: true);
    }

    // Each change is written to the disk at once: none when a room only says the same again.
    public void SetDayTime(bool dayTime)
    {
        flatLightManager?.isDaytime = dayTime;
        if (flatLightManager is null || !enableFlatLight)
            return;
        flatLightManager.SetAmbient(dayTime ? 0 : 1);
        onDaytimeChanging.Raise(dayTime);
        if (saveManager.IsDaytime != dayTime)
            saveManager.IsDaytime = dayTime;
    }

    public void SwapDayTime() => SetDayTime(!isDaytime);

    public void ChangeWeather(WeatherState newWeatherState, bool onRoomLoad)
    {
        weatherState = newWeatherState;
        if (saveManager.WeatherStateIndex != (int)newWeatherState)
            saveManager.WeatherStateIndex = (int)newWeatherState;
        OnWeatherChanged.Raise(newWeatherState, onRoomLoad);
    }

    public void StartNextWeather() => ChangeWeather((WeatherState)(((int)weatherState + 1) % 3), onRoomLoad: false);
}
