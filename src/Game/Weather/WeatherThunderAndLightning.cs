using System.Collections;

namespace Game;

/// <summary>While it rains: a pause, some flashes of lightning, then a thunder clap, again and again.</summary>
public sealed class WeatherThunderAndLightning : Component
{
    /// <summary>Shown together during a flash.</summary>
    public SpriteRenderer[] lightningSprites;

    /// <summary>The seconds of a pause; each rain is a heavy storm or a light one.</summary>
    public Between randomTimeUntilThunderHeavy = (5, 15),
        randomTimeUntilThunderLight = (15, 60);

    /// <summary>Seconds from the last flash to the thunder, and of a flash and the gap after it.</summary>
    public float delayForThunder = 0.5f,
        timeOfLightning = 0.05f;

    /// <summary>The first follows one flash, the second two, and so on.</summary>
    [Needed]
    public AudioClip[] thunderSounds;

    [Needed]
    public ActionAudioControl audioControl;

    Routine lightningCoroutine;
    EnvironmentManager environmentManager;

    protected override void Created()
    {
        environmentManager = ManagerRunner.Find<EnvironmentManager>();
        if (environmentManager == null)
            Debug.LogWarning("No Environment manager found!", this);
        else
            environmentManager.OnWeatherChanged += WeatherChanged;
    }

    protected override void Destroyed() => environmentManager.OrNull()?.OnWeatherChanged -= WeatherChanged;

    void WeatherChanged(EnvironmentManager.WeatherState weather, bool onRoomLoad)
    {
        StopLightning();
        if (weather is EnvironmentManager.WeatherState.rain)
            StartLightning();
    }

    public void StartLightning() =>
        lightningCoroutine ??= StartRoutine(Storm(World.Random.Next(2) == 0 ? randomTimeUntilThunderHeavy : randomTimeUntilThunderLight));

    public void StopLightning()
    {
        lightningCoroutine?.Stop();
        lightningCoroutine = null;
        Show(false);
    }

    IEnumerator Storm(Between randomTimeUntilThunder)
    {
        while (true)
        {
            yield return Wait.Seconds(randomTimeUntilThunder.Any());
            int clap = World.Random.Next(thunderSounds.Length);
            audioControl.SetAudioClip(thunderSounds[clap]);
            for (int flash = 0; flash <= clap; flash++)
            {
                Show(true);
                yield return Wait.Seconds(timeOfLightning);
                Show(false);
                yield return Wait.Seconds(timeOfLightning);
            }
            yield return Wait.Seconds(delayForThunder);
            audioControl.Execute();
        }
    }

    void Show(bool isLit)
    {
        foreach (var sprite in lightningSprites)
            sprite.enabled = isLit;
    }
}
