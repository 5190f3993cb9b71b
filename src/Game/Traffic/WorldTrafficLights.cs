namespace Game;

/// <summary>A map's traffic light: a tap switches between green and red, and red puts colliders in the vehicles' way.</summary>
public sealed class WorldTrafficLights : Component
{
    [Needed]
    public ParticleSystem redLightParticle,
        greenLightParticle;

    [Needed]
    public Clickable clickable;
    public Collider[] trafficStopColliders;

    /// <summary>It is red.</summary>
    public bool isOn { get; private set; }

    protected override void Started() => clickable.onPointerTap += Toggle;

    protected override void Destroyed() => clickable.OrNull()?.onPointerTap -= Toggle;

    void Toggle(UpInputData tap)
    {
        isOn = !isOn;
        var (lit, dark) = isOn ? (redLightParticle, greenLightParticle) : (greenLightParticle, redLightParticle);
        lit.Play();
        dark.Stop();
        dark.Clear();
        foreach (var stop in trafficStopColliders)
            stop.enabled = isOn;
    }
}
