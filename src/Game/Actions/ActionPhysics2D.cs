namespace Game;

/// <summary>Pushes the body on or below its target with a force, a torque or a velocity.</summary>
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

        /// <summary>The value is drawn between these two; a torque is in x.</summary>
        public Vector2 value1,
            value2;

        /// <summary>Negates the drawn value half of the time.</summary>
        public bool randomXDirection,
            randomYDirection;

        /// <summary>Raised after the push.</summary>
        public FrameworkEvent events = new();
    }

    public Module[] modules;

    Body rb;

    /// <summary>The first body on or below the target.</summary>
    bool FindBody()
    {
        if (target == null)
            target = transform;
        if (rb == null || !ReferenceEquals(rb.transform, target))
            rb = target.sceneObject.Below<Body>();
        if (rb != null)
            return true;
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
        if (!FindBody() || !enabled || index < 0 || index >= modules.Length || modules[index] is not { enabled: true } module)
            return;
        var value = new Vector2(
            Draw(module.value1.X, module.value2.X, module.randomXDirection),
            Draw(module.value1.Y, module.value2.Y, module.randomYDirection)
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
        module.events.Invoke();
    }

    static float Draw(float from, float to, bool randomSign)
    {
        float drawn = from + (to - from) * World.Random.NextSingle();
        return randomSign && World.Random.NextSingle() < 0.5f ? -drawn : drawn;
    }

    public override void Revert() => Debug.LogWarning("Revert doesn't do anything in " + GetType().Name);
}
