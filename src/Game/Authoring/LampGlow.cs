namespace Game;

/// <summary>Turns the light source beside it up as its room gets darker, and off in full daylight, where it would only bleach things.</summary>
public sealed class LampGlow : Component
{
    [Needed]
    public FlatLightSource source;

    /// <summary>The source's intensity in the darkest room.</summary>
    public float intensity;

    protected override void Update()
    {
        if (source.manager is not { enabled: true } light)
            return;
        float darkness = light.IsOutsideLight() ? light.currentPercent : light.GetRealAmbientAmount();
        source.intensity = intensity * darkness;
        if (source.enabled != darkness > 0)
            source.Toggle();
    }
}
