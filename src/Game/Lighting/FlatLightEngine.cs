namespace Game;

/// <summary>Drives the light controller: slides between day and night, and relights the room before it is drawn.</summary>
public sealed class FlatLightEngine : Component
{
    [NotStored]
    public FlatLightController manager;

    /// <summary>The light must be worked out anew.</summary>
    [NotStored]
    public bool refresh;

    protected override void Update()
    {
        if (!refresh || manager is not { enabled: true })
            return;
        float left = manager.realPercent - manager.currentPercent;
        refresh = MathF.Abs(left) > Time.Step + FlatLightController.Tolerance;
        manager.currentPercent = refresh ? manager.currentPercent + MathF.CopySign(Time.Step, left) : manager.realPercent;
        manager.RefreshLighting();
    }

    protected override void LateUpdate() => manager?.RelightIfDue();
}
