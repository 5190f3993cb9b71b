using System.Runtime.CompilerServices;
using nkast.Aether.Physics2D;
using nkast.Aether.Physics2D.Collision;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Dynamics;
using SolverBody = nkast.Aether.Physics2D.Dynamics.Body;
using SolverContact = nkast.Aether.Physics2D.Dynamics.Contacts.Contact;
using SolverJoint = nkast.Aether.Physics2D.Dynamics.Joints.Joint;
using SolverType = nkast.Aether.Physics2D.Dynamics.BodyType;
using SolverVector = nkast.Aether.Physics2D.Common.Vector2;
using SolverWorld = nkast.Aether.Physics2D.Dynamics.World;
using Vector2 = System.Numerics.Vector2;
using Vector3 = System.Numerics.Vector3;

namespace Engine;

static class SolverVectors
{
    public static SolverVector ToSolver(this Vector2 it) => Unsafe.BitCast<Vector2, SolverVector>(it);

    public static Vector2 ToGame(this SolverVector it) => Unsafe.BitCast<SolverVector, Vector2>(it);
}

/// <summary>
/// The rigid-body solver: things fall, bounce, stack and rest. It knows only solid colliders; queries and triggers belong to
/// <see cref="Space"/>.
/// </summary>
sealed class Solver
{
    /// <summary>Polygons keep this distance, so they are built smaller by it.</summary>
    const float Skin = Settings.PolygonRadius;

    /// <summary>What the game carries may stretch by so little, as with a breath, before it gets a new shape.</summary>
    const float Slack = 0.01f;

    /// <summary>Slower hits don't bounce: bouncy things would never rest.</summary>
    const float SlowestBounce = 2;

    public readonly Space space;
    readonly SolverWorld world = new(Physics.Gravity.ToSolver());
    readonly List<Solid> solids = [],
        pushed = [];
    bool isResting = true;

    /// <summary>Those that moved in the last step: they are drawn between their last two poses.</summary>
    public readonly List<Solid> moving = [];

    public readonly List<Joint> joints = [];

    /// <summary>Never moves: what is tied to a place in the world is tied to it.</summary>
    public readonly SolverBody ground = new();

    // Its search for the hull loses corners of shapes that are convex already.
    static Solver() => Settings.UseConvexHullPolygons = false;

    public Solver(Space space)
    {
        this.space = space;
        world.Add(ground);
        var contacts = world.ContactManager;
        contacts.ContactFilter = static (a, b) => Space.MayTouch((Collider)a.Tag, (Collider)b.Tag);
        contacts.BeginContact = contact =>
        {
            Tell(contact, 1);
            return true;
        };
        contacts.EndContact = contact => Tell(contact, -1);
        contacts.PreSolve = Feel;
    }

    void Tell(SolverContact contact, int change) =>
        space.encounters.Touch((Collider)contact.FixtureA.Tag, (Collider)contact.FixtureB.Tag, change);

    static void Feel(SolverContact contact, ref Manifold _)
    {
        PhysicsMaterial a = ((Collider)contact.FixtureA.Tag).material,
            b = ((Collider)contact.FixtureB.Tag).material;
        contact.Friction = MathF.Sqrt((a?.friction ?? 0.4f) * (b?.friction ?? 0.4f));
        contact.Restitution = MathF.Max(a?.bounciness ?? 0, b?.bounciness ?? 0);
        if (contact.Restitution == 0)
            return;
        contact.GetWorldManifold(out var normal, out var points);
        var speed =
            contact.FixtureB.Body.GetLinearVelocityFromWorldPoint(points[0])
            - contact.FixtureA.Body.GetLinearVelocityFromWorldPoint(points[0]);
        if (Vector2.Dot(speed.ToGame(), normal.ToGame()) > -SlowestBounce)
            contact.Restitution = 0;
    }

    /// <summary>Wakes the solver, so that the next step isn't skipped.</summary>
    public void Stir() => isResting = false;

    public Solid Add(Body owner) => Add(new Solid(this, owner.transform, owner));

    Solid Add(Solid solid)
    {
        world.Add(solid.body);
        solids.Add(solid);
        solid.Adopt();
        return solid;
    }

    public void Remove(Solid solid)
    {
        Stir();
        foreach (var joint in joints)
            joint.LetGo(solid);
        world.Remove(solid.body);
        solids.Remove(solid);
        moving.Remove(solid);
        pushed.Remove(solid);
    }

    /// <summary>Removes one joint and adds another; either may be null.</summary>
    public void Replace(SolverJoint old, SolverJoint next)
    {
        Stir();
        if (old is not null)
            world.Remove(old);
        if (next is null)
            return;
        world.Add(next);
        next.BodyA.Awake = true;
        if (next.BodyB is { } other)
            other.Awake = true;
    }

    /// <summary>Its transform was written.</summary>
    public void Moved(Solid solid)
    {
        if (solid.Notice())
            pushed.Add(solid);
    }

    // ---- one step ----

    /// <summary>Samples the poses of bodies that the game moves; called in every tick.</summary>
    public void Watch()
    {
        foreach (var solid in pushed)
            solid.Watch();
    }

    /// <summary>Takes one step. <paramref name="late"/> is the part of a tick by which it lies before the current tick.</summary>
    public void Step(float late)
    {
        if (pushed.Count > 0)
        {
            int kept = 0;
            for (int i = 0; i < pushed.Count; i++)
                if (!pushed[i].Follow(late))
                    pushed[kept++] = pushed[i];
            pushed.RemoveRange(kept, pushed.Count - kept);
            world.ContactManager.BroadPhase.UpdatePairs(world.ContactManager.OnBroadphaseCollision);
        }
        moving.Clear();
        foreach (var joint in joints)
            joint.Refresh();
        if (isResting)
            return;

        foreach (var solid in solids)
            solid.Prepare();
        world.Step(Physics.Step);
        isResting = true;
        foreach (var solid in solids)
        {
            if (solid.TakeOver())
                moving.Add(solid);
            isResting &= !solid.IsMoving;
        }
    }

    // ---- shapes ----

    /// <summary>Gives a collider the shape in the solver that it has in the world, or none.</summary>
    public void Fit(Collider collider)
    {
        var home =
            collider.leaf < 0 || collider.isTrigger ? null
            : collider.owner is { } owner ? owner.solid
            : collider.solid is { owner: null } own ? own
            : Add(new Solid(this, collider.transform, null));
        if (home is null)
        {
            Drop(collider);
            return;
        }

        var shape = collider.Shape;
        var (sin, cos) = MathF.SinCos(home.transform.Rotation * MathF.PI / 180);
        var place = home.transform.Place;
        var toHome = new Matrix3x2(cos, -sin, sin, cos, -place.X * cos - place.Y * sin, place.X * sin - place.Y * cos);
        bool isSame = ReferenceEquals(collider.solid, home) && collider.solidParts.Length == shape.Length;
        float tolerance = home.owner is { type: BodyType.Kinematic } ? Slack : Convex.Rounding;
        for (int i = 0; isSame && i < shape.Length; i++)
            isSame = shape[i].Through(toHome, shape[i].radius).IsLike(collider.solidParts[i], tolerance);

        if (isSame)
        {
            if (collider.isRefiltered || collider.solidLayer != collider.sceneObject.Layer)
                foreach (var fixture in collider.fixtures)
                    Refilter(fixture);
        }
        else
        {
            Drop(collider, keep: home);
            Stir();
            collider.solid = home;
            collider.solidParts = new Convex[shape.Length];
            for (int i = 0; i < shape.Length; i++)
            {
                var part = collider.solidParts[i] = shape[i].Through(toHome, shape[i].radius);
                var fixture = new Fixture(Solidify(part, new(-sin, -cos))) { Tag = collider };
                home.body.Add(fixture);
                collider.fixtures.Add(fixture);
            }
            home.Weigh();
        }
        collider.isRefiltered = false;
        collider.solidLayer = collider.sceneObject.Layer;
    }

    void Drop(Collider collider, Solid keep = null)
    {
        var home = collider.solid;
        if (home is null)
            return;
        Stir();
        if (home.body.World is not null)
        {
            foreach (var fixture in collider.fixtures)
                home.body.Remove(fixture);
            if (home.owner is null && !ReferenceEquals(home, keep))
                Remove(home);
            else
                home.Weigh();
        }
        // The solver doesn't wipe what it no longer uses: a room that was left would stay there.
        foreach (var fixture in collider.fixtures)
            fixture.Tag = null;
        collider.fixtures.Clear();
        collider.solid = null;
    }

    /// <summary>Applies the collision filter anew to a fixture's contacts.</summary>
    void Refilter(Fixture fixture)
    {
        Stir();
        fixture.CollisionGroup = 1;
        fixture.CollisionGroup = 0;
    }

    static Shape Solidify(in Convex part, Vector2 down)
    {
        if (part.count == 1)
            return new CircleShape(part.radius, 1) { Position = part[0].ToSolver() };

        float radius = MathF.Max(part.radius, Skin);
        float less = radius - part.radius;
        if (part.count == 2)
        {
            var (from, to) = (part[0] + down * less, part[1] + down * less);
            if (less > 0)
                return new EdgeShape(from.ToSolver(), to.ToSolver());
            // Boxes tremble for ever on a thick edge, but rest on a thin box.
            var side = Vector2.Normalize(to - from) * 0.001f;
            side = new(-side.Y, side.X);
            return Rounded([from - side, to - side, to + side, from + side]);
        }

        // Each corner goes inwards so far that both its sides do by the same amount.
        Span<Vector2> corners = stackalloc Vector2[part.count];
        var size = part.Bounds.Size;
        less = MathF.Min(less, MathF.Min(size.X, size.Y) / 4);
        for (int i = 0; i < part.count; i++)
        {
            var before = Vector2.Normalize(part[i] - part[(i + part.count - 1) % part.count]);
            var after = Vector2.Normalize(part[(i + 1) % part.count] - part[i]);
            float sine = before.X * after.Y - before.Y * after.X;
            var inwards = sine < 0.1f ? new Vector2(-after.Y, after.X) : (after - before) / sine;
            corners[i] = part[i] + inwards * less / MathF.Max(1, inwards.Length() / 4);
        }
        return Rounded(corners);

        Shape Rounded(ReadOnlySpan<Vector2> corners)
        {
            var vertices = new Vertices(corners.Length);
            foreach (var corner in corners)
                vertices.Add(corner.ToSolver());
            return new PolygonShape(vertices, 1) { Radius = radius };
        }
    }
}

/// <summary>A place and an angle in radians.</summary>
readonly record struct Pose(Vector2 Place, float Turn)
{
    public static Pose Between(Pose from, Pose to, float part) =>
        new(Vector2.Lerp(from.Place, to.Place, part), from.Turn + (to.Turn - from.Turn) * part);

    public bool IsAt(Pose other) => Vector2.DistanceSquared(Place, other.Place) < 1e-10f && MathF.Abs(Turn - other.Turn) < 1e-6f;
}

/// <summary>A body in the solver, or a collider without one.</summary>
sealed class Solid
{
    const float Radians = MathF.PI / 180;

    /// <summary>A body that the game moves by less than this in a step pushes and carries others; beyond it, it teleports.</summary>
    const float FarthestPush = 0.5f;

    readonly Solver solver;
    public readonly Body owner;
    public readonly Transform transform;
    public readonly SolverBody body = new();

    /// <summary>The game moved it, and the solver has not yet caught up.</summary>
    bool isPushed;
    bool isWriting,
        isCarrying,
        isShownBetween;

    /// <summary>In the solver, now and before the last step.</summary>
    Pose pose,
        poseBefore;

    /// <summary>Where the game had it in this tick and in the one before, while it is pushed.</summary>
    Pose seen,
        seenBefore;
    (Vector3 place, float turn) kept;

    public Solid(Solver solver, Transform transform, Body owner)
    {
        (this.solver, this.transform, this.owner) = (solver, transform, owner);
        pose = seen = new(transform.Place, transform.Rotation * Radians);
        body.Position = pose.Place.ToSolver();
        body.Rotation = pose.Turn;
        body.BodyType = owner is null ? SolverType.Static : Of(owner.type);
    }

    static SolverType Of(BodyType type) =>
        type switch
        {
            BodyType.Dynamic => SolverType.Dynamic,
            BodyType.Kinematic => SolverType.Kinematic,
            _ => SolverType.Static,
        };

    public void SetType(BodyType type)
    {
        solver.Stir();
        body.BodyType = Of(type);
        Weigh();
    }

    /// <summary>Copies the settings of its <see cref="Body"/>.</summary>
    public void Adopt()
    {
        solver.Stir();
        if (owner is null)
            return;
        body.LinearDamping = owner.drag;
        body.AngularDamping = owner.angularDrag;
        body.IgnoreGravity = owner.gravityScale != 1 || owner.freezeY;
        body.IsBullet = owner.continuous;
        body.FixedRotation = owner.freezeRotation;
        Weigh();
        if (owner.type == BodyType.Dynamic)
            body.Awake = true;
    }

    /// <summary>Spreads its mass over its solid shapes; without any, over a disc as large as its triggers.</summary>
    public void Weigh()
    {
        if (body.BodyType != SolverType.Dynamic)
            return;
        float area = 0;
        foreach (var fixture in body.FixtureList)
        {
            fixture.Shape.Density = 1;
            area += fixture.Shape.MassData.Mass;
        }
        float mass = MathF.Max(owner.mass, 1e-4f);
        if (area > 0)
            foreach (var fixture in body.FixtureList)
                fixture.Shape.Density = mass / area;
        body.ResetMassData();
        if (area > 0)
            return;

        body.Mass = mass;
        float radius = 0;
        foreach (var collider in owner.colliders)
            radius = MathF.Max(radius, collider.Bounds.Size.Length() / 2);
        body.Inertia = mass * (radius > 0 ? radius * radius : 0.25f) / 2;
    }

    public Vector2 Velocity
    {
        get => body.LinearVelocity.ToGame();
        set
        {
            solver.Stir();
            body.LinearVelocity = value.ToSolver();
        }
    }

    public float Spin
    {
        get => body.AngularVelocity / Radians;
        set
        {
            solver.Stir();
            body.AngularVelocity = value * Radians;
        }
    }

    public bool IsAwake
    {
        get => body.Awake;
        set
        {
            solver.Stir();
            body.Awake = value;
        }
    }

    public bool IsMoving => body.Awake && body.BodyType != SolverType.Static;

    public void Push(Vector2 force, ForceMode mode)
    {
        solver.Stir();
        if (mode == ForceMode.Impulse)
            body.ApplyLinearImpulse(force.ToSolver());
        else
            body.ApplyForce(force.ToSolver(), body.WorldCenter);
    }

    public void Turn(float torque, ForceMode mode)
    {
        solver.Stir();
        solver.space.Fit(); // how hard it is to turn depends on its shapes
        if (body.FixtureList.Count == 0)
            Weigh();
        body.ApplyAngularImpulse(mode == ForceMode.Impulse ? torque : torque * Physics.Step);
    }

    // ---- before and after a step ----

    /// <summary>From the world to its own units in the solver, which knows no scale.</summary>
    public Vector2 ToOwn(Vector2 place)
    {
        var (sin, cos) = MathF.SinCos(transform.Rotation * Radians);
        var (x, y) = (place.X - transform.Place.X, place.Y - transform.Place.Y);
        return new(x * cos + y * sin, y * cos - x * sin);
    }

    /// <summary>Where its thing is, its angle counted on from where the solver has it.</summary>
    Pose Now => new(transform.Place, pose.Turn + MathF.IEEERemainder(transform.Rotation * Radians - pose.Turn, MathF.Tau));

    /// <summary>Notes that its transform was written. True when the solver must follow it from now on.</summary>
    public bool Notice()
    {
        if (isWriting || isPushed)
            return false;
        seenBefore = seen;
        return isPushed = true;
    }

    public void Watch() => (seenBefore, seen) = (seen, Now);

    /// <summary>
    /// Goes where the game moved it. There are 60 ticks but 50 steps in a second, so it follows a little late and evenly:
    /// what lies on a rising lift would hop otherwise. True once it has arrived.
    /// </summary>
    public bool Follow(float late)
    {
        var now = Now;
        bool isPushing =
            body.BodyType != SolverType.Dynamic
            && body.LinearVelocity == default
            && body.AngularVelocity == 0
            && (Vector2.Distance(now.Place, pose.Place) < FarthestPush || body.JointList is not null)
            && MathF.Abs(now.Turn - pose.Turn) < 1;
        if (!isPushing)
            seen = seenBefore = now;
        var next = Pose.Between(seen, seenBefore, late);
        float far = Vector2.Distance(next.Place, pose.Place);
        if (isPushing && far > FarthestPush) // what hangs on it can't follow faster
            next = next with { Place = Vector2.Lerp(pose.Place, next.Place, FarthestPush / far) };
        if (!next.IsAt(pose))
        {
            solver.Stir();
            for (var edge = body.ContactList; edge is not null; edge = edge.Next)
                edge.Other.Awake = true; // else what lies on it hangs in the air
            for (var edge = body.JointList; edge is not null; edge = edge.Next)
                if (edge.Other is { } tied)
                    tied.Awake = true;
            if (isPushing)
            {
                if (body.BodyType == SolverType.Static)
                    body.BodyType = SolverType.Kinematic;
                body.LinearVelocity = ((next.Place - pose.Place) / Physics.Step).ToSolver();
                body.AngularVelocity = (next.Turn - pose.Turn) / Physics.Step;
                isCarrying = true;
            }
            pose = next;
            if (!isPushing)
                Place();
            body.Awake = true;
        }
        isPushed = !next.IsAt(now);
        return !isPushed;
    }

    void Place()
    {
        var there = pose.Place.ToSolver();
        body.SetTransformIgnoreContacts(ref there, pose.Turn);
    }

    public void Prepare()
    {
        if (owner is null || body.BodyType != SolverType.Dynamic || !body.Awake)
            return;
        if (body.IgnoreGravity && !owner.freezeY && owner.gravityScale != 0)
            body.ApplyForce((Physics.Gravity * owner.gravityScale * body.Mass).ToSolver(), body.WorldCenter);
        Hold();
    }

    /// <summary>Zeroes the velocity along frozen axes.</summary>
    void Hold()
    {
        if (!owner.freezeX && !owner.freezeY)
            return;
        var speed = body.LinearVelocity;
        body.LinearVelocity = new(owner.freezeX ? 0 : speed.X, owner.freezeY ? 0 : speed.Y);
    }

    /// <summary>Puts its thing where the solver brought it. False when it stayed.</summary>
    public bool TakeOver()
    {
        if (isCarrying)
        {
            isCarrying = false;
            body.LinearVelocity = default;
            body.AngularVelocity = 0;
            Place();
            return false;
        }
        var now = new Pose(body.Position.ToGame(), body.Rotation);
        if (owner is null || now == pose)
            return false;

        poseBefore = pose;
        pose = now;
        if (owner.freezeX || owner.freezeY)
        {
            Hold();
            pose = pose with
            {
                Place = new(owner.freezeX ? poseBefore.Place.X : now.Place.X, owner.freezeY ? poseBefore.Place.Y : now.Place.Y),
            };
            Place();
        }
        seen = pose;
        Write(pose, poseBefore.Turn);
        return true;
    }

    void Write(Pose to, float turnBefore)
    {
        isWriting = true;
        transform.Place = to.Place;
        if (to.Turn != turnBefore)
            transform.Rotation = to.Turn / Radians;
        _ = transform.World; // read, so that the next change is told again
        isWriting = false;
    }

    // ---- the picture ----

    public void ShowBetween(float part)
    {
        isShownBetween = !isPushed;
        if (!isShownBetween)
            return;
        kept = (transform.localPosition, transform.localRotation);
        Write(Pose.Between(poseBefore, pose, part), pose.Turn);
    }

    public void ShowStep()
    {
        if (!isShownBetween)
            return;
        isWriting = true;
        (transform.localPosition, transform.localRotation) = kept;
        _ = transform.World;
        isWriting = false;
    }
}
