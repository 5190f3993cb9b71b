using static Game.EnvironmentManager;
using static Game.WeatherRoomElementBase;

namespace Game;

/// <summary>
/// Follows the weather and tells a room's weather elements to grow or shrink from where they are. It keeps their progress only while the
/// room is open.
/// </summary>
public sealed class WeatherRoomElementSaver : Component
{
    /// <summary>How far one look had grown, 0 to 1, when its present animation started.</summary>
    sealed class Look(WeatherElementType type)
    {
        public readonly WeatherElementType type = type;
        public float progress,
            startTime;

        /// <param name="duration">Of all the way; below 0 for shrinking.</param>
        public void CatchUp(float duration) =>
            (progress, startTime) = (Math.Clamp(progress + (Time.Now - startTime) / duration, 0, 1), Time.Now);
    }

    /// <summary>It drives the active elements on and below this object; without one, those of its own.</summary>
    public GuidReference weatherElementsParent;

    /// <summary>Seconds for all the way.</summary>
    public float growAnimationDuration = 20,
        shrinkAnimationDuration = 5;

    readonly Look rain = new(WeatherElementType.Rain),
        snow = new(WeatherElementType.Snow);
    WeatherState savedWeatherState;
    EnvironmentManager environmentManager;
    RoomManager roomManager;
    bool firstStart;

    public float rainProgressPercent => rain.progress;
    public float snowProgressPercent => snow.progress;

    Look Growing =>
        savedWeatherState switch
        {
            WeatherState.rain => rain,
            WeatherState.snow => snow,
            _ => null,
        };

    Found<WeatherRoomElementBase> Elements => (weatherElementsParent.gameObject.OrNull() ?? sceneObject).AllBelow<WeatherRoomElementBase>();

    protected override void Started()
    {
        firstStart = true;
        (environmentManager, roomManager) = (ManagerRunner.Find<EnvironmentManager>(), ManagerRunner.Find<RoomManager>());
        if (environmentManager == null || roomManager == null)
            return;
        environmentManager.OnWeatherChanged += WeatherChanged;
        roomManager.OnRoomBeforeSave += RoomBeforeSave;
        WeatherChanged(environmentManager.weatherState, onRoomLoad: true);
    }

    protected override void Destroyed()
    {
        environmentManager.OrNull()?.OnWeatherChanged -= WeatherChanged;
        roomManager.OrNull()?.OnRoomBeforeSave -= RoomBeforeSave;
    }

    void RoomBeforeSave(Room room) => Growing?.CatchUp(growAnimationDuration);

    void WeatherChanged(WeatherState state, bool onRoomLoad)
    {
        if (state == savedWeatherState)
            return;
        foreach (var element in Elements)
            element.Setup(growAnimationDuration, shrinkAnimationDuration);
        if (Growing is { } ending)
        {
            ending.CatchUp(growAnimationDuration);
            foreach (var element in Elements)
                element.ShrinkElements(ending.type, ending.progress, firstStart);
        }
        savedWeatherState = state;
        if (Growing is not { } starting)
            return;
        starting.CatchUp(-shrinkAnimationDuration);
        foreach (var element in Elements)
            element.GrowElements(starting.type, starting.progress, firstStart);
        firstStart = false;
    }
}
