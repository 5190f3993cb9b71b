/*
 * Picks the punch tween for place, size or turn; the base class delays it, repeats it, undoes it
 * and reverts it.
 */
namespace Game;

/// <summary>A springy punch.</summary>
public sealed class ActionModulePunch : ActionModuleShaking
{
    public enum PunchType
    {
        position,
        scale,
        rotation,
    }

    public PunchType punchType;

    /// <summary>How far it swings past its rest, 0 to 1.</summary>
    public float elasticity = 1;

    /// <summary>
    /// The cast goes by number, so both enums must list position, scale and rotation in the same
    /// order.
    /// </summary>
    protected override Kind What => (Kind)punchType;

    protected override Tween Start(Transform target, float seconds) =>
        punchType switch
        {
            PunchType.position => target.PunchPlace(strength, seconds, vibrato, elasticity),
            PunchType.scale => target.PunchSize(strength, seconds, vibrato, elasticity),
            _ => target.PunchTurn(strength.X, seconds, vibrato, elasticity),
        };
}
