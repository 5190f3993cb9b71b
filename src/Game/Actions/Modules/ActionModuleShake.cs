namespace Game;

/// <summary>A random shake.</summary>
public sealed class ActionModuleShake : ActionModuleShaking
{
    public enum ShakeType
    {
        position,
        scale,
        rotation,
    }

    public ShakeType shakeType;

    /// <summary>Degrees by which each direction may stray from the opposite of the last.</summary>
    public float randomness = 90;

    /// <summary>Weakens towards its end.</summary>
    public bool fadeOut = true;

    protected override Kind What => (Kind)shakeType;

    protected override Tween Start(Transform target, float seconds) =>
        shakeType switch
        {
            ShakeType.position => target.ShakePlace(strength, seconds, vibrato, randomness, fadeOut),
            ShakeType.scale => target.ShakeSize(strength, seconds, vibrato, randomness, fadeOut),
            _ => target.ShakeTurn(strength.X, seconds, vibrato, randomness, fadeOut),
        };
}
