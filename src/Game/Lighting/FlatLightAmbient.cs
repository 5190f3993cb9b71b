namespace Game;

/// <summary>Shifts a whole indoor room towards day or night while it is active and enabled: a lamp, a drawn curtain.</summary>
public sealed class FlatLightAmbient : FlatLightPrimitive
{
    /// <summary>Below 0 it darkens, above 0 it lightens; 1 is all the way from night to day.</summary>
    public float amount;

    bool wasEnabled;

    public override void Init(FlatLightController controller)
    {
        base.Init(controller);
        manager?.ambients.TryAdd(this, amount);
        if (inited)
            enabled = wasEnabled;
        (wasEnabled, inited) = (enabled, true);
    }

    public void Toggle()
    {
        if (!TakesPart)
            return;
        enabled = !enabled;
        manager.RefreshLighting();
        manager.RefreshAmbient();
    }

    protected override void Enabled()
    {
        if (!TakesPart)
            return;
        wasEnabled = true;
        manager.RefreshAmbient();
        base.Enabled();
    }

    protected override void Disabled()
    {
        if (!TakesPart)
            return;
        wasEnabled = false;
        manager.RefreshAmbient();
        base.Disabled();
    }

    protected override void Destroyed()
    {
        if (!TakesPart)
            return;
        manager.ambients.Remove(this);
        base.Destroyed();
    }
}
