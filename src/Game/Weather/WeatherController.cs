/*
 * Keeps a row of particle tiles for rain and another for snow, and changes the gradients of the
 * outdoor light with the weather. Init must run first, since it finds the managers and remembers
 * the sunny gradients. SetUpWeatherForRoom then fits both rows to a room and leaves them empty,
 * and ControlWeatherEffects starts or stops them. Each start or stop goes through Fade, which
 * replaces the routine that effect still has running, and then dispatches an event on the
 * EnvironmentManager without waiting for the fade to end.
 */
using System.Collections;
using static Game.EnvironmentManager;

namespace Game;

/// <summary>What rain and snow look like.</summary>
public sealed class WeatherControllerData : DataAsset
{
    /// <summary>They stand in for the outdoor light while it rains or snows.</summary>
    public Gradient darkWeatherOutsideFlatLightGradient = new(),
        darkWeatherOverrideOutsideFlatLightGradient = new();

    /// <summary>Templates of one tile: a particle system, as wide as its area, with an <see cref="EnvironmentParticles"/>.</summary>
    public SceneObject rain,
        snow;
}

/// <summary>Lets rain or snow fall from a row of tiles across an outdoor room, and darkens the outdoor light meanwhile.</summary>
public sealed class WeatherController
{
    /// <summary>The particles' lifetime for each unit of the room's height.</summary>
    public const float PARTICLE_SYSTEM_MAIN_MODULE_LIFE_TIME_MULTIPLIER = 1.2f;
    const float FadeSeconds = 0.5f;

    public WeatherControllerData data;

    public readonly List<EnvironmentParticles> rainParticles = [],
        snowParticles = [];

    ManagerRunner managerRunner;
    RoomManager roomManager;
    EnvironmentManager environmentManager;
    FlatLightController flatLightController;
    /// <summary>
    /// Init takes them from the light data before ChangeAmbientLight overwrites it, so they are the
    /// way back to the sunny look.
    /// </summary>
    Gradient defaultOutsideFlatLightGradient,
        defaultOverrideOutsideFlatLightGradient;

    /// <summary>One for each effect: an old fade-out must not clear what has begun to fall again.</summary>
    Routine rainFade,
        snowFade;

    /// <summary>
    /// True until Init has found the EnvironmentManager, which it doesn't look for when data is
    /// missing.
    /// </summary>
    bool IsInert => environmentManager == null;

    public void Init(ManagerRunner runner)
    {
        managerRunner = runner;
        if (data == null)
        {
            Debug.LogError("No WeatherControllerData was given to the WeatherController!");
            return;
        }
        runner.FillManager(ref roomManager);
        runner.FillManager(ref environmentManager);
        flatLightController = environmentManager.flatLightManager;
        // Only an empty field is filled, so a second Init during rain keeps the sunny gradients
        // instead of taking the dark ones.
        defaultOutsideFlatLightGradient ??= LightData.OrNull()?.outside;
        defaultOverrideOutsideFlatLightGradient ??= LightData.OrNull()?.overrideOutside;
    }

    FlatLightManagerData LightData => flatLightController?.data;

    public void SetUpWeatherForRoom(Room room)
    {
        if (IsInert)
            return;
        SetUpWeatherEffectForRoom(data.rain, rainParticles, room);
        SetUpWeatherEffectForRoom(data.snow, snowParticles, room);
        // Indoors the tiles are laid out as well, but both effects are then hidden without a fade
        // and their stop events go out.
        if (room.environmentType is not EnvironmentType.Indoors)
            return;
        StopRain(hide: true);
        StopSnow(hide: true);
    }

    void SetUpWeatherEffectForRoom(SceneObject template, List<EnvironmentParticles> tiles, Room room)
    {
        float width = template.Get<ParticleSystem>().area.X;
        // Rounded up so that the row covers the whole room: limits of -12 and 13 with tiles 10
        // wide give 2.5, so 3 tiles, centred at 5, 15 and 25 in the parent's space. The template's
        // width must be above zero.
        int needed = (int)MathF.Ceiling((room.RightLimit - room.LeftLimit) / width);
        for (int made = 0; tiles.Count < needed; made++)
        {
            var tile = template.Copy(environmentManager.weatherEffectParent);
            tile.name += made;
            tiles.Add(tile.Get<EnvironmentParticles>());
        }
        // Nothing is removed from the list here: tiles beyond the needed ones are switched off and
        // wait for a wider room. Stop and Clear take away what fell in the last room.
        for (int i = 0; i < tiles.Count; i++)
        {
            tiles[i].sceneObject.SetActive(i < needed);
            tiles[i].transform.localPosition = new(width / 2 + width * i, 0, 0);
            tiles[i].Stop();
            tiles[i].Clear();
            tiles[i].Get<ParticleSystem>().lifetime = room.UpperLimit * PARTICLE_SYSTEM_MAIN_MODULE_LIFE_TIME_MULTIPLIER;
        }
    }

    public void ControlWeatherEffects(WeatherState weatherState)
    {
        if (IsInert || !Enum.IsDefined(weatherState))
            return;
        if (roomManager.CurrentRoom != null && roomManager.CurrentRoom.environmentType is EnvironmentType.Outdoors)
        {
            // The stops come before the start, so a change from rain to snow dispatches the end of
            // the rain first.
            if (weatherState is not WeatherState.rain)
                StopRain();
            if (weatherState is not WeatherState.snow)
                StopSnow();
            if (weatherState is WeatherState.rain)
                StartRain();
            if (weatherState is WeatherState.snow)
                StartSnow();
        }
        // This is outside the check of the room, so the light follows the weather indoors and
        // without a current room too.
        if (weatherState is WeatherState.sunny)
            ChangeAmbientLight(defaultOutsideFlatLightGradient, defaultOverrideOutsideFlatLightGradient);
        else
            ChangeAmbientLight(data.darkWeatherOutsideFlatLightGradient, data.darkWeatherOverrideOutsideFlatLightGradient);
    }

    void ChangeAmbientLight(Gradient outside, Gradient overrideOutside)
    {
        if (LightData == null)
            return;
        (LightData.outside, LightData.overrideOutside) = (outside, overrideOutside);
        flatLightController.Refresh();
    }

    public void StartRain()
    {
        Fade(ref rainFade, rainParticles, isFadingOut: false, FadeSeconds);
        environmentManager.DispatchStartRainEvent();
    }

    /// <param name="hide">Without a fade.</param>
    public void StopRain(bool hide = false)
    {
        Fade(ref rainFade, rainParticles, isFadingOut: true, hide ? 0 : FadeSeconds);
        environmentManager.DispatchStopRainEvent();
    }

    public void StartSnow()
    {
        Fade(ref snowFade, snowParticles, isFadingOut: false, FadeSeconds);
        environmentManager.DispatchStartSnowEvent();
    }

    /// <param name="hide">Without a fade.</param>
    public void StopSnow(bool hide = false)
    {
        Fade(ref snowFade, snowParticles, isFadingOut: true, hide ? 0 : FadeSeconds);
        environmentManager.DispatchStopSnowEvent();
    }

    void Fade(ref Routine running, List<EnvironmentParticles> tiles, bool isFadingOut, float duration)
    {
        running?.Stop();
        running = managerRunner.StartRoutine(FadeWeather(tiles, isFadingOut, duration));
    }

    static IEnumerator FadeWeather(List<EnvironmentParticles> tiles, bool isFadingOut, float duration)
    {
        if (!isFadingOut)
            tiles.ForEach(static tile => tile.Play());
        // The end is included, so a duration of 0 still gets one pass, with a time of 1, and a
        // fade-out clears the tiles a tick later. With 0.5 seconds and steps of 0.1 the times are
        // 0, 0.2, 0.4 and so on.
        for (float gone = 0; gone <= duration; gone += Time.Step)
        {
            LerpGradientOnEnvironmentParticles(tiles, duration > 0 ? gone / duration : 1, isFadingOut);
            yield return Next.Tick;
        }
        if (!isFadingOut)
            yield break;
        tiles.ForEach(static tile => tile.Stop());
        tiles.ForEach(static tile => tile.Clear());
    }

    static void LerpGradientOnEnvironmentParticles(List<EnvironmentParticles> tiles, float time, bool toFadeOutGradientValue)
    {
        foreach (var tile in tiles)
        {
            if (!tile.IsOn)
                continue;
            // With opacities of 0 in fadeOutGradient and 0.8 in originalGradient, a time of 0.25
            // gives 0.2 on the way in and 0.6 on the way out. The colours come from the first
            // argument throughout, so a fade-in keeps those of fadeOutGradient to its end.
            var blend = toFadeOutGradientValue
                ? Lerp(tile.originalGradient, tile.fadeOutGradient, time)
                : Lerp(tile.fadeOutGradient, tile.originalGradient, time);
            foreach (var system in tile.sceneObject.AllBelow<ParticleSystem>(inactive: true))
                system.colorOverLife = blend;
        }
    }

    /// <summary>Blends the opacities only; the colours stay those of the first.</summary>
    static Gradient Lerp(Gradient from, Gradient to, float t) =>
        new()
        {
            colorKeys = from.colorKeys,
            alphaKeys =
            [
                .. from
                    .alphaKeys.Concat(to.alphaKeys)
                    .Select(static key => key.Time)
                    .Distinct()
                    .Order()
                    .Select(time => new Gradient.AlphaKey(time, float.Lerp(from.At(time).A, to.At(time).A, Math.Clamp(t, 0, 1)))),
            ],
        };
}
