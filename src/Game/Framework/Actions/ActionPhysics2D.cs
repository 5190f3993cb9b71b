/*
 * Kicks a physics body through a list of modules, each with a force, torque or velocity drawn at
 * random between two values. Execute finds the body and runs the modules in array order;
 * ExecuteModule runs a single one and makes the same checks itself. The kicked body is left
 * dynamic, a draggable on it begins to fall, and the module's events come last. A kick can't be
 * undone, so Revert only logs a warning.
 */
namespace Game;

/// <summary>Kicks its target.</summary>
public sealed class ActionPhysics2D : ActionBase
{
    public sealed class Module
    {
        public enum Type
        {
            AddForce,
            AddTorque,
            AddVelocity,
            SetVelocity,
        }

        public Type type;
        public bool enabled = true;
        public ForceMode mode;

        /// <summary>Anything between these two; a torque is in x.</summary>
        public Vector2 value1,
            value2;

        /// <summary>Half of the times to the other side.</summary>
        public bool randomXDirection,
            randomYDirection;

        /// <summary>Told when it has been kicked.</summary>
        public FrameworkEvent events = new();
    }

    public Module[] modules;

    Body rb;

    /// <summary>The first body on or below the target.</summary>
    bool FindBody()
    {
        if (target == null)
            target = transform;
        // The kept body is reused only while it sits on the target itself; one found further down
        // is looked up again at each call.
        if (rb == null || !ReferenceEquals(rb.transform, target))
            rb = target.sceneObject.Below<Body>(inactive: true);
        if (rb != null)
            return true;
        // An empty holder is no error: the action stays enabled, so a later call can find what was
        // put there.
        if (target.Get<IHoldGameObject>() is not null) // nothing stands on it now
            return false;
        Debug.LogError($"No Rigidbody2D found on {target.name} on on its children.");
        enabled = false;
        return false;
    }

    public override void Execute()
    {
        if (!FindBody() || !enabled)
            return;
        for (int i = 0; i < modules.Length; i++)
            ExecuteModule(i);
    }

    public void ExecuteModule(int index)
    {
        // Checked again for each module, as an event of the one before may have disabled the
        // action. Empty entries are skipped.
        if (!FindBody() || !enabled || index < 0 || index >= modules.Length || modules[index] is not { enabled: true } module)
            return;
        var value = new Vector2(
            Any(module.value1.X, module.value2.X, module.randomXDirection),
            Any(module.value1.Y, module.value2.Y, module.randomYDirection)
        );
        rb.type = BodyType.Dynamic;
        switch (module.type)
        {
            case Module.Type.AddForce:
                rb.AddForce(value, module.mode);
                break;
            case Module.Type.AddTorque:
                rb.AddTorque(value.X, module.mode);
                break;
            case Module.Type.AddVelocity:
                rb.velocity += value;
                break;
            case Module.Type.SetVelocity:
                rb.velocity = value;
                break;
        }
        if (rb.Get<Draggable>() is { } toy)
            toy.BeginFall();
        module.events.Invoke();
    }

    static float Any(float from, float to, bool canTurn)
    {
        // From 2 to 6, a draw of 0.25 gives 3, or -3 when turned.
        float drawn = from + (to - from) * Random.Shared.NextSingle();
        return canTurn && Random.Shared.NextSingle() < 0.5f ? -drawn : drawn;
    }

    public override void Revert() => Debug.LogWarning("Revert doesn't do anything in " + GetType().Name);
}
