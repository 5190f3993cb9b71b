namespace Game;

/// <summary>A blackboard whose chalks have another colour at every height.</summary>
public sealed class BlackboardRainbow : Blackboard
{
    /// <inheritdoc/>
    public new sealed class Chalk : Blackboard.Chalk
    {
        /// <summary>From the lower edge of the board to the upper one.</summary>
        public Gradient gradColor;
    }

    protected override float LyingAngle => 0;

    protected override Color ColorAt(float y) => GetCurrentGradientColorByVerticalPointerPosition(y);

    public Color GetCurrentGradientColorByVerticalPointerPosition(float y) =>
        ((Chalk)currentChalk).gradColor.At(Math.Clamp((y - Limits.Bottom) / Limits.Height, 0, 1));
}

/// <summary>A chalk of many colours, or the sponge, on the ledge of its board.</summary>
public sealed class ChalkRainbow : BlackboardChalk;
