namespace Game;

/// <summary>Marks the upper or the lower half of a sleeve or a trouser leg, so that the <see cref="BentLimb"/> which wears it can place it.</summary>
public sealed class LimbHalf : Component
{
    public bool isLower;

    protected override void Enabled() => sceneObject.Above<BentLimb>()?.Fit(this);
}
