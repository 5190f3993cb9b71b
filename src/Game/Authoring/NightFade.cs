namespace Game;

/// <summary>Makes a picture as opaque as the night is dark.</summary>
public sealed class NightFade : Component
{
    [Needed]
    public SpriteRenderer picture;

    FlatLightController light;
    float shown = -1;

    protected override void Created()
    {
        light = ManagerRunner.Find<EnvironmentManager>()?.flatLightManager;
        Update();
    }

    protected override void Update()
    {
        float night = light?.currentPercent ?? 0;
        if (night != shown)
            picture.Fade(shown = night);
    }
}
