namespace Game;

/// <summary>How dark it is.</summary>
public sealed class FlatLightController
{
    [NotStored]
    public bool isDaytime = true;

    /// <summary>0 by day, 1 by night.</summary>
    [NotStored]
    public float currentPercent;

    public void SetAmbient(float percent) => currentPercent = percent;

    public float GetRealAmbientAmount() => Math.Clamp(currentPercent, 0, 1);
}
