namespace Game;

/// <summary>Caps the frame rate. The game ticks at the same rate whatever is set here.</summary>
public sealed class QualitySettingsManager : ManagerBase
{
    /// <summary>Pictures in a second at most; 0 for as many as the screen shows.</summary>
    public int TargetFramerate = 30;

    public override int Order => ManagerOrder.QUALITY_MANAGER;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        Window.TargetFramerate = TargetFramerate;
    }
}
