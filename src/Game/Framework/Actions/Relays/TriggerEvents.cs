namespace Game;

/// <summary>
/// Tells what comes into an area and leaves it: whatever touches the triggers of its thing, or what a look around it finds now and then.
/// </summary>
public sealed class TriggerEvents : Component
{
    public enum TriggerType
    {
        Collider2D,
        Raycast2D,
    }

    public enum RaycastType
    {
        Circle,
        Rectangle,
    }

    public sealed class FrameworkEventGO : FrameworkEvent<SceneObject>;

    public sealed class Module
    {
        public bool enabled = true;
        public RawConditions.Block conditions = new();
        public FrameworkEventGO enterEvents = new(),
            exitEvents = new();
        public FrameworkEventTransform enterSendTarget = new(),
            exitSendTarget = new();

        [NotStored]
        public Action<SceneObject> onEnter,
            onExit;

        /// <summary>What was let in by a look, and not seen to leave since.</summary>
        internal readonly List<SceneObject> inside = [];

        internal bool Wants(SceneObject thing) => conditions.Check(null, thing);

        internal void Enter(SceneObject thing)
        {
            enterEvents.Invoke(thing);
            enterSendTarget.Invoke(thing.transform);
            onEnter.Raise(thing);
        }

        internal void Exit(SceneObject thing)
        {
            exitEvents.Invoke(thing);
            exitSendTarget.Invoke(thing.transform);
            onExit.Raise(thing);
        }
    }

    public TriggerType triggerType;
    public RaycastType raycastType;

    /// <summary>The layers on which it looks around; without any it doesn't.</summary>
    public int raycastMask;

    /// <summary>Of the rectangle; x is also the circle's radius.</summary>
    public Vector2 raycastSize = Vector2.One;

    /// <summary>Seconds from one look to the next.</summary>
    public float raycastCooldown = 0.1f;
    public Vector2 raycastOffset;
    public Module[] modules = [];

    float time;
    readonly List<SceneObject> oldHits = [],
        newHits = [];

    // ---- what touches it; switched off modules are told too, and the first one that doesn't want it hides it from the others ----

    protected override void TriggerEntered(Collider other)
    {
        if (!enabled || triggerType != TriggerType.Collider2D)
            return;
        foreach (var module in modules)
            if (module.Wants(other.sceneObject))
                module.Enter(other.sceneObject);
            else
                return;
    }

    protected override void TriggerLeft(Collider other)
    {
        if (!enabled || triggerType != TriggerType.Collider2D)
            return;
        foreach (var module in modules)
            if (module.Wants(other.sceneObject))
                module.Exit(other.sceneObject);
            else
                return;
    }

    // ---- what is found around it ----

    protected override void Update()
    {
        if (raycastMask == 0 || Time.Now < time)
            return;
        time = Time.Now + raycastCooldown;
        Evaluate();

        for (int i = oldHits.Count - 1; i >= 0; i--)
            if (i < oldHits.Count && oldHits[i] is var old && !newHits.Contains(old)) // whoever is told may clear them
            {
                oldHits.RemoveAt(i);
                foreach (var module in modules)
                    if (module.inside.Remove(old) && old != null)
                        module.Exit(old);
            }
        foreach (var found in newHits)
            if (!oldHits.Contains(found))
            {
                oldHits.Add(found);
                foreach (var module in modules)
                    if (module.enabled && module.Wants(found))
                    {
                        module.inside.Add(found);
                        module.Enter(found);
                    }
            }
    }

    void Evaluate()
    {
        var hits = new Hits();
        var middle = transform.Place + raycastOffset;
        newHits.Clear();
        foreach (
            var hit in raycastType == RaycastType.Circle
                ? Physics.InCircle(middle, raycastSize.X, hits, raycastMask)
                : Physics.InBox(middle, raycastSize, transform.Rotation, hits, raycastMask)
        )
            if (hit.Collider.sceneObject is var found && !ReferenceEquals(found, sceneObject) && !newHits.Contains(found))
                newHits.Add(found);
    }

    /// <summary>What is still inside is found anew.</summary>
    public void Clear()
    {
        oldHits.Clear();
        foreach (var module in modules)
            module.inside.Clear();
    }

    public void ActivateModule(int index, bool active)
    {
        if ((uint)index < modules.Length)
            modules[index].enabled = active;
    }

    public void ToggleModule(int index)
    {
        if ((uint)index < modules.Length)
            modules[index].enabled = !modules[index].enabled;
    }
}
