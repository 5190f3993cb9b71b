namespace Game;

/// <summary>
/// What knocks its target about. However it ends, the target is back where it was before: else a fast finger would move it bit by bit.
/// </summary>
public abstract class ActionModuleShaking : ActionModule
{
    /// <summary>Begins again and again until it is taken back or halted.</summary>
    public bool loop;

    /// <summary>World units, parts of its size, or in x degrees.</summary>
    public Vector2 strength = Vector2.One;

    /// <summary>Times a second.</summary>
    public int vibrato = 10;

    /// <summary>Where it goes when it is taken back: a place in the room, a size, or in z an angle.</summary>
    public Vector3 origin;

    /// <summary>Units or degrees a second.</summary>
    public float revertSpeed = 1;

    Tween tween,
        wayHome;
    Transform target;

    protected enum Kind
    {
        Position,
        Scale,
        Rotation,
    }

    protected abstract Kind What { get; }
    protected abstract Tween Start(Transform target, float seconds);

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        if (target != null)
        {
            Rest();
            this.target = target;
            tween = Start(target, property.duration).After(property.inDelay);
            if (loop)
                tween.Repeat();
            else
                tween.Do(AtExecuteEnd);
        }
        base.Execute(target, property);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        if (target == null)
            target = lastTarget;
        if (target != null)
        {
            tween.Stop();
            wayHome.Stop();
            this.target = target;
            if (revertSpeed == 0)
                Debug.LogWarning(GetType().FullName + " revert speed can not be 0! Please set an appropiate value.");
            else
                wayHome = (
                    What switch
                    {
                        Kind.Position => target.MoveToWorld(origin),
                        Kind.Scale => target.ScaleTo(origin),
                        _ => target.TurnToWorld(origin.Z),
                    }
                )
                    .AtSpeed(revertSpeed)
                    .Do(AtRevertEnd);
        }
        base.Revert(target, property);
    }

    void Rest()
    {
        tween.Undo();
        wayHome.Forget(AtRevertEnd).Finish();
    }

    /// <summary>It comes to rest at once.</summary>
    public override void Halt(bool finish)
    {
        tween.Undo();
        if (target != null)
            target.StopTweens();
        base.Halt(finish);
    }
}

/// <summary>A springy knock.</summary>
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

    protected override Kind What => (Kind)punchType;

    protected override Tween Start(Transform target, float seconds) =>
        punchType switch
        {
            PunchType.position => target.PunchPlace(strength, seconds, vibrato, elasticity),
            PunchType.scale => target.PunchSize(strength, seconds, vibrato, elasticity),
            _ => target.PunchTurn(strength.X, seconds, vibrato, elasticity),
        };
}

/// <summary>Trembles to all sides.</summary>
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
