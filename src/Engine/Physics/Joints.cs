using nkast.Aether.Physics2D.Dynamics.Joints;
using SolverJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;

namespace Engine;

/// <summary>Holds the body of its thing at one point, for as long as all that it ties is simulated.</summary>
public abstract class Joint : Component
{
    /// <summary>The point that is held, in the units of its thing.</summary>
    public Vector2 anchor;

    private protected Solver solver;

    /// <summary>Its counterpart in the solver, while it holds.</summary>
    private protected SolverJoint tie;

    /// <summary>The body of its thing, if it is simulated now.</summary>
    private protected Solid Own => Get<Body>()?.solid;

    protected internal override void Enabled() => (solver = Space.Now.solver).joints.Add(this);

    protected internal override void Disabled()
    {
        Tie(null);
        solver.joints.Remove(this);
    }

    /// <summary>Before each step: follows what was changed, switched on or switched off.</summary>
    internal abstract void Refresh();

    private protected void Tie(SolverJoint next)
    {
        if (!ReferenceEquals(tie, next))
            solver.Replace(tie, next);
        tie = next;
    }

    internal void LetGo(Solid solid)
    {
        if (tie is not null && (ReferenceEquals(tie.BodyA, solid.body) || ReferenceEquals(tie.BodyB, solid.body)))
            Tie(null);
    }
}

/// <summary>Two bodies turn around the point that they share: the links of a chain, a seesaw, a swinging sign.</summary>
public sealed class HingeJoint : Joint
{
    /// <summary>Null ties it to a place in the world.</summary>
    public Body connectedBody;

    /// <summary>The same point in the units of the other thing, or of the world. Null: wherever it is when it is tied.</summary>
    public Vector2? connectedAnchor;

    (Solid, Solid, Vector2, Vector2?) tied;

    internal override void Refresh()
    {
        bool isInWorld = ReferenceEquals(connectedBody, null); // one that was destroyed lets go
        var (own, other) = (Own, connectedBody == null ? null : connectedBody.solid);
        bool holds = own is not null && (isInWorld || other is not null);
        var wanted = holds ? (own, other, anchor, connectedAnchor) : default;
        if (wanted == tied && holds == tie is not null)
            return;

        tied = wanted;
        if (!holds)
        {
            Tie(null);
            return;
        }
        var place = transform.ToWorld(anchor);
        if (connectedAnchor is { } point)
            place = isInWorld ? point : connectedBody.transform.ToWorld(point);
        Tie(
            new RevoluteJoint(
                isInWorld ? solver.ground : other.body,
                own.body,
                (isInWorld ? place : other.ToOwn(place)).ToSolver(),
                own.ToOwn(transform.ToWorld(anchor)).ToSolver()
            )
        );
    }
}

/// <summary>Draws a body to a point, as if on a spring: what hangs from a finger.</summary>
public sealed class TargetJoint : Joint
{
    /// <summary>In the world. Null: wherever its anchor is when it is tied.</summary>
    public Vector2? target;

    /// <summary>How hard it pulls at most. Far too much tears chains apart.</summary>
    public float maxForce = 1000;

    /// <summary>Swings a second: the higher, the stiffer.</summary>
    public float frequency = 5;

    /// <summary>0 swings for ever, 1 not at all.</summary>
    public float dampingRatio = 1;

    (Solid, Vector2) tied;

    internal override void Refresh()
    {
        var own = Own;
        if (tied != (own, anchor) || own is not null && tie is null)
        {
            tied = (own, anchor);
            Tie(own is null ? null : new FixedMouseJoint(own.body, transform.ToWorld(anchor).ToSolver()));
        }
        if (tie is not FixedMouseJoint spring)
            return;
        (spring.MaxForce, spring.Frequency, spring.DampingRatio) = (maxForce, frequency, dampingRatio);
        if (target is not { } there || there.ToSolver() == spring.WorldAnchorB)
            return;
        spring.WorldAnchorB = there.ToSolver();
        own.IsAwake = true;
    }
}
